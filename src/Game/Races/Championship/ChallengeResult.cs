namespace Quennarvolt.Game.Races.Championship;

/// <param name="PlayerWinMarginSeconds">Below zero when the player lost.</param>
public sealed record ChallengeResult(int PointsPlayer, int PointsOpponent, bool PlayerWon, float PlayerWinMarginSeconds)
{
    public int PointsWinner => PlayerWon ? PointsPlayer : PointsOpponent;

    /// <summary>What has cost the player most, in a round that was lost.</summary>
    public Setback? Setback { get; init; }
}
