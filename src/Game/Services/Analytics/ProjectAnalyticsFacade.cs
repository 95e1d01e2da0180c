using Quennarvolt.Game.App;
using Quennarvolt.Game.App.Online;
using Quennarvolt.Game.Services.Configuration;

namespace Quennarvolt.Game.Services.Analytics;

/// <summary>Brings what happens in the game to whoever measures it, with the time and what the game was tuned with.</summary>
public static class ProjectAnalyticsFacade
{
    private static string? ConfigId => RemoteConfigFacade.IsConfigDataReady ? RemoteConfigFacade.FullConfigId : null;

    public static void Record(GameEvent happened, IAnalyticsSystem? specificSystem = null)
    {
        if (AnalyticsFacade.IsHeard)
            AnalyticsFacade.CustomEvent(new RecordedEvent(happened, InternetTime.FallbackNow, AppSessionEvents.AllSessionsLength, ConfigId), specificSystem);
    }
}
