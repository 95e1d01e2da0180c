using System.Collections;
using Quennarvolt.Game.Framework.Jobs;
using Quennarvolt.Game.Framework.Timing;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Services.Downloads;

/// <summary>Lets one download run after the other, so that the game never takes more than a little of the player's line.</summary>
public static class GlobalDownloadQueue
{
    private const int MostAtOnce = 1;

    private static ActionQueue _queue = new();
    private static BooleanStateRequests _pauses = NewPauses();

    static GlobalDownloadQueue() => StaticState.OnReset(static () => (_queue, _pauses) = (new ActionQueue(), NewPauses()));

    /// <summary>What runs already goes on.</summary>
    public static bool IsPaused { get; private set; }

    /// <returns>The same request; a routine can wait for it.</returns>
    public static DownloadRequest Download(DownloadRequest request, QueuePlace place = QueuePlace.Last)
    {
        _queue.Add(action => CoroutineManager.Instance.StartRoutine(Run(request, action)), place);
        StartNext();
        return request;
    }

    /// <summary>Until everybody who wanted a pause has taken that back.</summary>
    public static void Pause(bool wantsPause, object source) => _pauses.RequestState(wantsPause, source);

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

    private static BooleanStateRequests NewPauses() =>
        new(
            "No downloads",
            static isPaused =>
            {
                IsPaused = isPaused;
                StartNext();
            },
            static () => IsPaused
        );
}
