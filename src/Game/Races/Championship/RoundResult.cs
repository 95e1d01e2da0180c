namespace Quennarvolt.Game.Races.Championship;

/// <param name="PlayerWinMarginSeconds">Seconds by which the player has won; negative after a defeat.</param>
public sealed record RoundResult(int PointsPlayer, int PointsOpponent, bool PlayerWon, float PlayerWinMarginSeconds)
{
    public int PointsWinner => PlayerWon ? PointsPlayer : PointsOpponent;

    /// <summary>What has cost the rival most in a round that the player has won; null if nothing stands out.</summary>
    public Setback? RivalsSetback { get; init; }

    /// <summary>What has cost the player time in a lost round, the worst of it first; nothing in one that was won.</summary>
    public IReadOnlyList<Setback> Setbacks { get; init; } = [];
}
