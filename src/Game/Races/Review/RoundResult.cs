namespace Quennarvolt.Game.Races.Review;

/// <param name="PlayerWinMarginSeconds">Seconds by which the player has won; negative after a defeat.</param>
public sealed record RoundResult(int PointsPlayer, int PointsOpponent, bool PlayerWon, float PlayerWinMarginSeconds)
{
    public int PointsWinner => PlayerWon ? PointsPlayer : PointsOpponent;

    /// <summary>All that counted in the round, for either side, the weightiest first.</summary>
    public IReadOnlyList<Reason> Reasons { get; init; } = [];

    /// <summary>Whether the winner has only come past near the finish.</summary>
    public bool WasTurnedLate { get; init; }

    /// <summary>What has decided the round, the weightiest first; nothing if the winner was just faster.</summary>
    public IEnumerable<Reason> ReasonsOfWinner => Reasons.Where(reason => reason.Seconds > 0 == PlayerWon);
}
