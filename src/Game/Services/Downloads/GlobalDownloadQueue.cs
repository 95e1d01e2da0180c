using System.Collections;
using Quennarvolt.Game.Framework.Timing;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Services.Downloads;

/// <summary>Lets one download run after the other, so that the game never takes more than a little of the player's line.</summary>
public static class GlobalDownloadQueue
{
    private static readonly Queue<DownloadRequest> _waiting = [];
    private static Routine? _work;

    static GlobalDownloadQueue() =>
        StaticState.OnReset(static () =>
        {
            _waiting.Clear();
            _work = null;
        });

    /// <returns>The same request; a routine can wait for it.</returns>
    public static DownloadRequest Download(DownloadRequest request)
    {
        _waiting.Enqueue(request);
        if (_work is not { IsOver: false })
            _work = CoroutineManager.Instance.StartRoutine(Work());
        return request;
    }

    private static IEnumerator Work()
    {
        while (_waiting.TryDequeue(out var request))
            yield return request.Run();
    }
}
