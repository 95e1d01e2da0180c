using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Platform.Diagnostics;

namespace Quennarvolt.Game.Races.Championship;

/// <summary>The results of a race's challenges so far, and who is ahead by them.</summary>
public sealed class RaceScoreboard
{
    private readonly ChallengeResult?[] _results = new ChallengeResult?[GlobalDefines.ChallengesPerRace];

    /// <summary>None for a challenge that isn't decided yet.</summary>
    public IReadOnlyList<ChallengeResult?> ChallengeResults => _results;

    public int TotalPointsPlayer => _results.Sum(result => result?.PointsPlayer ?? 0);

    public int TotalPointsOpponent => _results.Sum(result => result?.PointsOpponent ?? 0);

    public int NumRacesWonByPlayer => _results.Count(result => result is { PlayerWon: true });

    /// <summary>What has cost the player most in any round.</summary>
    public Setback? WorstSetback => _results.Select(static result => result?.Setback).MaxBy(static setback => setback?.Seconds);

    /// <summary>The player wins ties.</summary>
    public bool IsPlayerWinningOverall => TotalPointsPlayer >= TotalPointsOpponent;

    public void Reset() => Array.Clear(_results);

    public void SetResult(ChallengeResult result, int challengeIndex) => _results[challengeIndex] = result;

    /// <summary>None, with an error in the log, before the challenge is decided.</summary>
    public ChallengeResult? GetResult(int challengeIndex)
    {
        if (_results[challengeIndex] is { } result)
            return result;
        Log.Error($"{nameof(RaceScoreboard)}.{nameof(GetResult)}() - Result for challenge index {challengeIndex} has not yet been determined!");
        return null;
    }

    /// <summary>For each challenge whether the player won it.</summary>
    public bool[] GetRacesWon() => Array.ConvertAll(_results, result => result is { PlayerWon: true });
}
