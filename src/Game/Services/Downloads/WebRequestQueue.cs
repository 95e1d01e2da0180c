using Quennarvolt.Game.Framework.Jobs;

namespace Quennarvolt.Game.Services.Downloads;

/// <summary>Runs one download after the other. Its owner calls <see cref="StartDue"/> in each frame.</summary>
public sealed class WebRequestQueue
{
    private readonly Dictionary<QueuedAction, DownloadRequest> _requests = [];
    private readonly BooleanStateRequests _downloads;
    private readonly ActionQueue _queue;

    public WebRequestQueue(string name)
    {
        _downloads = new BooleanStateRequests($"{name} runs", defaultState: true);
        _queue = new ActionQueue(name) { RemovePolicy = ActionRemovePolicy.OnOneEnded };
        _queue.Ended += OnEnded;
    }

    public event Action<QueuedAction> DownloadStarted
    {
        add => _queue.Started += value;
        remove => _queue.Started -= value;
    }

    /// <summary>Raised for cancelled downloads, too.</summary>
    public event Action<QueuedAction> DownloadEnded
    {
        add => _queue.Ended += value;
        remove => _queue.Ended -= value;
    }

    public event Action AllDownloadsEnded
    {
        add => _queue.AllEnded += value;
        remove => _queue.AllEnded -= value;
    }

    /// <summary>Number of downloads that run at the same time. Below 0 there is no limit.</summary>
    public int MaxConcurrentDownloads { get; set; } = 1;

    /// <summary>No download begins. Those that run go on.</summary>
    public bool IsPaused => !_downloads.IsOn;

    /// <summary>All downloads that run or wait.</summary>
    public IReadOnlyList<QueuedAction> Downloads => _queue.Actions;

    /// <summary>Pauses the queue until all sources have taken their requests back.</summary>
    public void Pause(bool wantsPause, object source) => _downloads.RequestState(wantsPause, source, wantState: false);

    /// <param name="place">With <see cref="QueuePlace.Now"/> the download begins at once, however many are running.</param>
    /// <param name="group">Downloads of one group can be asked about and cancelled together.</param>
    /// <returns>
    /// The given request. A routine can wait for it. If it has been sent before and still waits or runs, it begins anew, and gives up
    /// the place that it had.
    /// </returns>
    public DownloadRequest Download(DownloadRequest request, QueuePlace place = QueuePlace.Last, object? group = null)
    {
        CancelDownload(request);
        request.ClearDownload();
        _queue.AddLong(
            action => request.Begin(onOver: () => EndActive(action)),
            request.Name,
            place,
            group,
            onAdded: action => _requests[action] = request
        );
        return request;
    }

    /// <summary>Removes a download that waits. One that runs goes on, but nothing waits for its place any more.</summary>
    public void CancelDownload(DownloadRequest request) => _requests.FirstOrDefault(sent => sent.Value == request).Key?.Cancel();

    /// <summary>Removes the downloads of a group that wait. Those that run go on, but nothing waits for their places any more.</summary>
    /// <param name="group">Null: all groups.</param>
    public void CancelDownloads(object? group = null) => _queue.CancelGroup(group);

    /// <param name="group">Null: all groups.</param>
    public bool IsAllDownloadsEnded(object? group = null) => _queue.HaveAllEnded(group);

    /// <summary>Starts as many downloads as may run now.</summary>
    public void StartDue()
    {
        if (!IsPaused)
            _queue.Start(MaxConcurrentDownloads < 0 ? int.MaxValue : MaxConcurrentDownloads);
    }

    private void OnEnded(QueuedAction action)
    {
        if (_requests.Remove(action, out var request) && action.State == ActionState.Cancelled)
            request.GiveUp();
    }

    /// <summary>One that was cancelled while it ran has left the queue.</summary>
    private static void EndActive(QueuedAction action)
    {
        if (action.State == ActionState.Active)
            action.End();
    }
}
