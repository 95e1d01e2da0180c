using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Statics;

namespace Quennarvolt.Game.Services.Reviews;

/// <summary>What has become of a request for a review. Values below 0 mean that something went wrong.</summary>
public enum ReviewResult
{
    ErrorReviewSystem = -2,

    /// <summary>The game hasn't started far enough.</summary>
    ErrorNotInitialized = -1,

    /// <summary>No system for reviews is connected.</summary>
    OkNoReviewSystem = 1,

    /// <summary>The player is where reviews are written. Only that place knows what comes of it.</summary>
    OkReviewRequested = 2,
    OkReviewDenied = 3,
    OkReviewComplete = 4,
}

/// <summary>A system that collects reviews of the game.</summary>
public interface IReviewSystem
{
    /// <summary>Asks for a review. The system decides how often the player is really asked.</summary>
    /// <param name="onResult">Called exactly once.</param>
    void CheckRequestReview(Action<ReviewResult> onResult);
}

/// <summary>Remembers whether the player likes the game, and asks the connected system for a review.</summary>
public static class ReviewRequests
{
    private const int Unknown = -1;

    private const string LogTag = "[InAppReviewFacade] ";

    private static readonly Saved<int> _isSatisfied = Saved.Int("IARFIS", Unknown);

    private static bool _isInitialized;

    static ReviewRequests() => StaticState.OnReset(static () => (System, _isInitialized) = (null, false));

    public static IReviewSystem? System { get; set; }

    /// <summary>Null as long as the player hasn't answered.</summary>
    public static bool? IsSatisfied
    {
        get =>
            _isSatisfied.Value switch
            {
                0 => false,
                1 => true,
                _ => null,
            };
        set => _isSatisfied.Value = value is { } isSatisfied ? Convert.ToInt32(isSatisfied) : Unknown;
    }

    /// <summary>To be called once, before anybody is asked.</summary>
    /// <param name="system">Counts if the program has connected no other one. Null if nobody collects reviews.</param>
    public static void Initialize(IReviewSystem? system)
    {
        System ??= system;
        _isInitialized = true;
    }

    /// <summary>Asks whether the player likes the game, unless there is an answer already.</summary>
    /// <param name="requestUserSatisfied">Asks the player. Its argument has to be called once, with null if there is no answer.</param>
    public static void CheckSatisfied(Action<Action<bool?>> requestUserSatisfied, Action onComplete)
    {
        if (!_isInitialized)
        {
            Log.Error(LogTag + "CheckSatisfied: Facade not initialized");
            onComplete();
        }
        else if (IsSatisfied is not null)
            onComplete();
        else
            requestUserSatisfied(isSatisfied =>
            {
                IsSatisfied = isSatisfied;
                onComplete();
            });
    }

    public static void CheckRequestReview(Action<ReviewResult> onResult)
    {
        if (!_isInitialized)
        {
            Log.Error(LogTag + "CheckBeginReview: Facade not initialized");
            onResult(ReviewResult.ErrorNotInitialized);
        }
        else if (System is { } system)
            system.CheckRequestReview(onResult);
        else
            onResult(ReviewResult.OkNoReviewSystem);
    }
}
