using Quennarvolt.Game.Framework.Jobs;
using Quennarvolt.Game.Framework.Timing;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Services.Downloads;

/// <summary>Lets one download run after the other, so that the game never takes more than a little of the player's line.</summary>
public static class GlobalDownloadQueue
{
    private const int MostAtOnce = 1;

    private static readonly BooleanStateRequests _downloads = new("Downloads", defaultState: true);
    private static readonly Dictionary<QueuedAction, DownloadRequest> _requests = [];
    private static ActionQueue _queue = NewQueue();

    static GlobalDownloadQueue() =>
        StaticState.OnReset(static () =>
        {
            _requests.Clear();
            _queue = NewQueue();
        });

    /// <summary>What runs already goes on.</summary>
    public static bool IsPaused => !_downloads.IsOn;

    /// <summary>What runs and what waits.</summary>
    public static IReadOnlyList<QueuedAction> Downloads => _queue.Actions;

    /// <param name="group">For asking about several at once, and cancelling them.</param>
    /// <returns>The same request; a routine can wait for it.</returns>
    public static DownloadRequest Download(DownloadRequest request, QueuePlace place = QueuePlace.Last, object? group = null)
    {
        _requests[_queue.AddLong(action => Begin(request, action), request.Name, place, group)] = request;
        StartNext();
        return request;
    }

    /// <summary>Those that run are given up, the others never begin.</summary>
    public static void CancelDownloads(object group)
    {
        _queue.CancelGroup(group);
        StartNext();
    }

    /// <param name="group">None stands for all.</param>
    public static bool IsAllDownloadsEnded(object? group = null) => _queue.HaveAllEnded(group);

    /// <summary>Until everybody who wanted a pause has taken that back.</summary>
    public static void Pause(bool wantsPause, object source)
    {
        _downloads.RequestState(wantsPause, source, wantState: false);
        StartNext();
    }

    private static ActionQueue NewQueue()
    {
        var queue = new ActionQueue("Downloads") { RemovePolicy = ActionRemovePolicy.OnOneEnded };
        queue.Ended += static action =>
        {
            if (_requests.Remove(action, out var request) && action.State == ActionState.Cancelled)
                request.GiveUp();
        };
        return queue;
    }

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
