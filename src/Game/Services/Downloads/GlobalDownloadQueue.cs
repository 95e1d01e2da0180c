using System.Collections;
using Quennarvolt.Game.Framework.Jobs;
using Quennarvolt.Game.Framework.Timing;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Services.Downloads;

/// <summary>Lets one download run after the other, so that the game never takes more than a little of the player's line.</summary>
public static class GlobalDownloadQueue
{
    private const int MostAtOnce = 1;

    private static readonly BooleanStateRequests _pauses = new("No downloads");
    private static ActionQueue _queue = new();

    static GlobalDownloadQueue() => StaticState.OnReset(static () => _queue = new ActionQueue());

    /// <summary>What runs already goes on.</summary>
    public static bool IsPaused => _pauses.IsOn;

    /// <returns>The same request; a routine can wait for it.</returns>
    public static DownloadRequest Download(DownloadRequest request, QueuePlace place = QueuePlace.Last)
    {
        _queue.Add(action => CoroutineManager.Instance.StartRoutine(Run(request, action)), place);
        StartNext();
        return request;
    }

    /// <summary>Until everybody who wanted a pause has taken that back.</summary>
    public static void Pause(bool wantsPause, object source)
    {
        _pauses.RequestState(wantsPause, source);
        StartNext();
    }

    private static IEnumerator Run(DownloadRequest request, QueuedAction action)
    {
        try
        {
            yield return request.Run();
        }
        finally
        {
            request.End();
            action.End();
            StartNext();
        }
    }

    private static void StartNext()
    {
        if (!IsPaused)
            _queue.Start(MostAtOnce);
    }
}
