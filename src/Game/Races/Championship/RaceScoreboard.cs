using Quennarvolt.Game.Tables.Championship;
using Quennarvolt.Platform.Diagnostics;

namespace Quennarvolt.Game.Races.Championship;

/// <summary>The results of a race's rounds so far, and who is ahead.</summary>
public sealed class RaceScoreboard
{
    private readonly ChallengeResult?[] _results = new ChallengeResult?[Race.UsualRoundCount];

    /// <summary>Results by round; null for a round that isn't decided yet.</summary>
    public IReadOnlyList<ChallengeResult?> ChallengeResults => _results;

    public int TotalPointsPlayer => _results.Sum(result => result?.PointsPlayer ?? 0);

    public int TotalPointsOpponent => _results.Sum(result => result?.PointsOpponent ?? 0);

    public int NumRacesWonByPlayer => _results.Count(result => result is { PlayerWon: true });

    /// <summary>What has cost the player most time, over all rounds.</summary>
    public Setback? WorstSetback => _results.Select(static result => result?.Setback).MaxBy(static setback => setback?.Seconds);

    /// <summary>Whether the player has at least as many points as the opponent.</summary>
    public bool IsPlayerWinningOverall => TotalPointsPlayer >= TotalPointsOpponent;

    public void Reset() => Array.Clear(_results);

    public void SetResult(ChallengeResult result, int challengeIndex) => _results[challengeIndex] = result;

    /// <summary>The result of a round. Null, with an error in the log, if it isn't decided yet.</summary>
    public ChallengeResult? GetResult(int challengeIndex)
    {
        if (_results[challengeIndex] is { } result)
            return result;
        Log.Error($"{nameof(RaceScoreboard)}.{nameof(GetResult)}() - Result for challenge index {challengeIndex} has not yet been determined!");
        return null;
    }

    /// <summary>Which rounds the player has won.</summary>
    public bool[] GetRacesWon() => Array.ConvertAll(_results, result => result is { PlayerWon: true });
}
