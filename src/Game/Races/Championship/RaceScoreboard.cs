using Quennarvolt.Game.Races.Review;
using Quennarvolt.Game.Tables.Championship;
using Quennarvolt.Platform.Diagnostics;

namespace Quennarvolt.Game.Races.Championship;

/// <summary>The results of a race's rounds so far, and who is ahead.</summary>
public sealed class RaceScoreboard
{
    private readonly RoundResult?[] _results = new RoundResult?[Race.UsualRoundCount];

    /// <summary>Results by round; null for a round that isn't decided yet.</summary>
    public IReadOnlyList<RoundResult?> RoundResults => _results;

    public int TotalPointsPlayer => _results.Sum(result => result?.PointsPlayer ?? 0);

    public int TotalPointsOpponent => _results.Sum(result => result?.PointsOpponent ?? 0);

    public int NumRoundsWonByPlayer => _results.Count(result => result is { PlayerWon: true });

    /// <summary>The round that has brought most to the one who is ahead. Null before the first one is over.</summary>
    public int? DecidingRound =>
        _results
            .Where(result => result?.PlayerWon == IsPlayerWinningOverall)
            .MaxBy(static result => MathF.Abs(result!.PlayerWinMarginSeconds))
            is { } deciding
            ? Array.IndexOf(_results, deciding)
            : null;

    /// <summary>Whether the player has at least as many points as the opponent.</summary>
    public bool IsPlayerWinningOverall => TotalPointsPlayer >= TotalPointsOpponent;

    public void Reset() => Array.Clear(_results);

    public void SetResult(RoundResult result, int roundIndex) => _results[roundIndex] = result;

    /// <summary>The result of a round. Null, with an error in the log, if it isn't decided yet.</summary>
    public RoundResult? GetResult(int roundIndex)
    {
        if (_results[roundIndex] is { } result)
            return result;
        Log.Error($"{nameof(RaceScoreboard)}.{nameof(GetResult)}() - Result for challenge index {roundIndex} has not yet been determined!");
        return null;
    }

    /// <summary>Which rounds the player has won.</summary>
    public bool[] GetRoundsWon() => Array.ConvertAll(_results, result => result is { PlayerWon: true });
}
