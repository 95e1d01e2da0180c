using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Services.Reviews;

/// <summary>What has become of a request for a review. Values below 0 mean that something went wrong.</summary>
public enum ReviewResult
{
    ErrorReviewSystem = -2,

    /// <summary>No system for reviews is connected.</summary>
    OkNoReviewSystem = 1,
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
public static class InAppReviewFacade
{
    private const int Unknown = -1;

    private static readonly Saved<int> _isSatisfied = Saved.Int("IARFIS", Unknown);

    static InAppReviewFacade() => StaticState.OnReset(static () => System = null);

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

    public static void CheckRequestReview(Action<ReviewResult> onResult)
    {
        if (System is { } system)
            system.CheckRequestReview(onResult);
        else
            onResult(ReviewResult.OkNoReviewSystem);
    }
}
