using Quennarvolt.Game.App;
using Quennarvolt.Game.App.Online;
using Quennarvolt.Game.Services.Configuration;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Services.Analytics;

/// <summary>Brings what happens in the game to whoever measures it. As long as nobody does, it goes nowhere.</summary>
public static class ProjectAnalyticsFacade
{
    static ProjectAnalyticsFacade() => StaticState.OnReset(static () => Recorded = null);

    public static event Action<RecordedEvent>? Recorded;

    public static void Record(GameEvent happened) =>
        Recorded?.Raise(new RecordedEvent(happened, InternetTime.FallbackNow, AppSessionEvents.AllSessionsLength, RemoteConfigFacade.FullConfigId));
}
