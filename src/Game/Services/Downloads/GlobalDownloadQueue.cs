using Quennarvolt.Game.Framework.Jobs;
using Quennarvolt.Game.Framework.Timing;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Services.Downloads;

/// <summary>Lets one download run after the other, so that the game never takes more than a little of the player's line.</summary>
public static class GlobalDownloadQueue
{
    private const int MostAtOnce = 1;

    private static readonly BooleanStateRequests _downloads = new("Downloads", defaultState: true);
    private static ActionQueue _queue = NewQueue();

    static GlobalDownloadQueue() => StaticState.OnReset(static () => _queue = NewQueue());

    /// <summary>What runs already goes on.</summary>
    public static bool IsPaused => !_downloads.IsOn;

    /// <summary>What runs and what waits.</summary>
    public static IReadOnlyList<QueuedAction> Downloads => _queue.Actions;

    /// <returns>The same request; a routine can wait for it.</returns>
    public static DownloadRequest Download(DownloadRequest request, QueuePlace place = QueuePlace.Last)
    {
        _queue.AddLong(action => Begin(request, action), request.Name, place);
        StartNext();
        return request;
    }

    /// <summary>Until everybody who wanted a pause has taken that back.</summary>
    public static void Pause(bool wantsPause, object source)
    {
        _downloads.RequestState(wantsPause, source, wantState: false);
        StartNext();
    }

    private static ActionQueue NewQueue() => new("Downloads") { RemovePolicy = ActionRemovePolicy.OnOneEnded };

    private static void Begin(DownloadRequest request, QueuedAction action)
    {
        var steps = new SceneObject($"Download [{request.Name}]").Add<UpdateForwarder>();
        steps.OnUpdateFunction = () =>
        {
            request.Update();
            if (!request.IsOver)
                return;
            steps.Object.Destroy();
            action.End();
            StartNext();
        };
    }

    private static void StartNext()
    {
        if (!IsPaused)
            _queue.Start(MostAtOnce);
    }
}
