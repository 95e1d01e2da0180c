using Quennarvolt.Game.Framework.Jobs;
using Quennarvolt.Game.Framework.Services;
using Quennarvolt.Game.Framework.Timing;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Services.Downloads;

/// <summary>Lets one download run after the other, so that the game never takes more than a little of the player's line.</summary>
public sealed class GlobalDownloadQueue : MonoSingleton<GlobalDownloadQueue>
{
    private const string LogTag = "[GlobalDownloadQueue] ";

    /// <summary>A scene may bring a queue with another limit, which the one that is there takes over. Below 0 there is none.</summary>
    public int MaxConcurrentDownloads = 1;

    private static readonly BooleanStateRequests _downloads = new("Downloads", defaultState: true);

    private readonly Dictionary<QueuedAction, DownloadRequest> _requests = [];
    private readonly ActionQueue _queue = new("Downloads") { RemovePolicy = ActionRemovePolicy.OnOneEnded };

    /// <summary>What runs already goes on.</summary>
    public static bool IsPaused => !_downloads.IsOn;

    /// <summary>What runs and what waits.</summary>
    public IReadOnlyList<QueuedAction> Downloads => _queue.Actions;

    /// <summary>Until everybody who wanted a pause has taken that back.</summary>
    public static void Pause(bool wantsPause, object source) => _downloads.RequestState(wantsPause, source, wantState: false);

    /// <param name="place">With <see cref="QueuePlace.Now"/> it begins at once, whatever runs already.</param>
    /// <param name="group">For asking about several at once, and cancelling them.</param>
    /// <returns>The same request; a routine can wait for it.</returns>
    public DownloadRequest Download(DownloadRequest request, QueuePlace place = QueuePlace.Last, object? group = null)
    {
        _requests[_queue.AddLong(action => Begin(request, action), request.Name, place, group)] = request;
        return request;
    }

    /// <summary>Those that run are given up, the others never begin.</summary>
    public void CancelDownloads(object group) => _queue.CancelGroup(group);

    /// <param name="group">None stands for all.</param>
    public bool IsAllDownloadsEnded(object? group = null) => _queue.HaveAllEnded(group);

    protected override void OnInitialise()
    {
        _queue.Started += static download => Log.Info($"{LogTag}{download.Name} begins");
        _queue.Ended += OnEnded;
        _queue.AllEnded += static () => Log.Info(LogTag + "All are over");
    }

    protected override bool OnResolveSingletonConflict(GlobalDownloadQueue newInstance)
    {
        MaxConcurrentDownloads = newInstance.MaxConcurrentDownloads;
        newInstance.Object.Destroy();
        return true;
    }

    protected override void OnUpdate()
    {
        if (!IsPaused)
            _queue.Start(MaxConcurrentDownloads < 0 ? int.MaxValue : MaxConcurrentDownloads);
    }

    private void OnEnded(QueuedAction action)
    {
        if (_requests.Remove(action, out var request) && action.State == ActionState.Cancelled)
            request.GiveUp();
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
        };
    }
}
