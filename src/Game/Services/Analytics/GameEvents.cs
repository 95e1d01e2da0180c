using Quennarvolt.Game.App.Online;
using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.Services.Configuration;

namespace Quennarvolt.Game.Services.Analytics;

/// <summary>Sends the game's events to all who measure them, with the time and the configuration.</summary>
public static class GameEvents
{
    private static readonly Saved<string> _userType = Saved.Text("PjAnFc_UsTp", ofDevice: true);

    /// <summary>Where the player has come from, such as by an ad. A service that finds it out sets it; until then it is empty.</summary>
    public static string UserType
    {
        get => _userType.Value;
        set
        {
            _userType.Value = value;
            AnalyticsSystems.SetGlobalData("UserTypeProp", value);
        }
    }

    private static string? ConfigId => RemoteConfig.IsConfigDataReady ? RemoteConfig.FullConfigId : null;

    public static void Record(GameEvent happened, IAnalyticsSystem? specificSystem = null)
    {
        if (AnalyticsSystems.IsHeard)
            AnalyticsSystems.CustomEvent(
                new RecordedEvent(happened, InternetTime.FallbackNow, PlayTime.Seconds, ConfigId) { UserType = UserType },
                specificSystem
            );
    }
}
