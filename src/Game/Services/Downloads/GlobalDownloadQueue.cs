using Quennarvolt.Game.Framework.Jobs;
using Quennarvolt.Game.Framework.Services;

namespace Quennarvolt.Game.Services.Downloads;

/// <summary>The queue for all downloads of the game, so that they take only a little of the player's bandwidth.</summary>
public sealed class GlobalDownloadQueue : OneOnDemand<GlobalDownloadQueue>
{
    /// <summary>
    /// Number of downloads that run at the same time. Below 0 there is no limit. If a scene brings a second queue, the first one
    /// takes over its limit.
    /// </summary>
    public int MaxConcurrentDownloads = 1;

    private readonly WebRequestQueue _queue = new(nameof(GlobalDownloadQueue));

    /// <inheritdoc cref="WebRequestQueue.DownloadStarted"/>
    public event Action<QueuedAction> DownloadStarted
    {
        add => _queue.DownloadStarted += value;
        remove => _queue.DownloadStarted -= value;
    }

    /// <inheritdoc cref="WebRequestQueue.DownloadEnded"/>
    public event Action<QueuedAction> DownloadEnded
    {
        add => _queue.DownloadEnded += value;
        remove => _queue.DownloadEnded -= value;
    }

    /// <inheritdoc cref="WebRequestQueue.AllDownloadsEnded"/>
    public event Action AllDownloadsEnded
    {
        add => _queue.AllDownloadsEnded += value;
        remove => _queue.AllDownloadsEnded -= value;
    }

    /// <inheritdoc cref="WebRequestQueue.IsPaused"/>
    public bool IsPaused => _queue.IsPaused;

    /// <inheritdoc cref="WebRequestQueue.Downloads"/>
    public IReadOnlyList<QueuedAction> Downloads => _queue.Downloads;

    /// <inheritdoc cref="WebRequestQueue.Pause"/>
    public void Pause(bool wantsPause, object source) => _queue.Pause(wantsPause, source);

    /// <inheritdoc cref="WebRequestQueue.Download"/>
    public DownloadRequest Download(DownloadRequest request, QueuePlace place = QueuePlace.Last, object? group = null) =>
        _queue.Download(request, place, group);

    /// <inheritdoc cref="WebRequestQueue.CancelDownload"/>
    public void CancelDownload(DownloadRequest request) => _queue.CancelDownload(request);

    /// <inheritdoc cref="WebRequestQueue.CancelDownloads"/>
    public void CancelDownloads(object? group = null) => _queue.CancelDownloads(group);

    /// <inheritdoc cref="WebRequestQueue.IsAllDownloadsEnded"/>
    public bool IsAllDownloadsEnded(object? group = null) => _queue.IsAllDownloadsEnded(group);

    protected override bool OnResolveSingletonConflict(GlobalDownloadQueue newInstance)
    {
        MaxConcurrentDownloads = newInstance.MaxConcurrentDownloads;
        newInstance.Object.Destroy();
        return true;
    }

    protected override void OnUpdate()
    {
        _queue.MaxConcurrentDownloads = MaxConcurrentDownloads;
        _queue.StartDue();
    }
}
