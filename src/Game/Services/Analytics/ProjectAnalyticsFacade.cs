using Quennarvolt.Game.App.Online;
using Quennarvolt.Game.Services.Configuration;

namespace Quennarvolt.Game.Services.Analytics;

/// <summary>Sends the game's events to all who measure them, with the time and the configuration.</summary>
public static class ProjectAnalyticsFacade
{
    private static string? ConfigId => RemoteConfigFacade.IsConfigDataReady ? RemoteConfigFacade.FullConfigId : null;

    public static void Record(GameEvent happened, IAnalyticsSystem? specificSystem = null)
    {
        if (AnalyticsFacade.IsHeard)
            AnalyticsFacade.CustomEvent(new RecordedEvent(happened, InternetTime.FallbackNow, PlayTime.Seconds, ConfigId), specificSystem);
    }
}
