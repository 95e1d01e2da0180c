namespace Quennarvolt.Game.Races.Championship;

/// <param name="PlayerWinMarginSeconds">Below zero when the player lost.</param>
public sealed record ChallengeResult(int PointsPlayer, int PointsOpponent, bool PlayerWon, float PlayerWinMarginSeconds)
{
    public int PointsWinner => PlayerWon ? PointsPlayer : PointsOpponent;
}
