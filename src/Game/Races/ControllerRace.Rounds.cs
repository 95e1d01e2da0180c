using Quennarvolt.Game.App;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Races.Championship;
using Quennarvolt.Game.Races.Results;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Tables.Championship;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;
using StatTier = Quennarvolt.Game.Races.Championship.ControllerRaceStatBoost.StatTier;

namespace Quennarvolt.Game.Races;

/// <summary>From the first round to what the race has brought.</summary>
public static partial class ControllerRace
{
    /// <summary>For a ship that never came in.</summary>
    private const float SecondsOfMissing = 240;

    /// <summary>Spent when the race begins.</summary>
    private static StatTier? _boost;

    /// <summary>The scoreboard has the result of a round.</summary>
    public static event Action<ChallengeResult>? ChallengeDecided;

    /// <summary>With the number of its rounds, after everything that the race has brought was given.</summary>
    public static event Action<int>? RaceCompleted;

    /// <summary>A race of the championship is over.</summary>
    public static event Action<CupRaceResult>? CupRaceDecided;

    /// <summary>The player is ready for the next round: its track has to be loaded, and then it can start.</summary>
    public static event Action? ChallengeWanted;

    /// <summary>The player has seen all of it, or has had enough.</summary>
    public static event Action? RaceLeft;

    /// <summary>With a ship for each round. The boost is spent when the first one starts.</summary>
    public static void Begin(IReadOnlyList<Racer> racers, StatTier? boost)
    {
        (PlayerRacers, _boost) = (racers, boost);
        ChallengeWanted.Raise();
    }

    /// <summary>In the scene that has just been loaded. False, with an error in the log, when no race can be flown there.</summary>
    public static bool StartChallenge()
    {
        if (World.FindFirst<ChallengeBehaviour>() is not { } challenge)
        {
            Log.Error($"ControllerRace - {Scenes.Active?.Name} has no place for a race");
            return false;
        }
        float boost = _boost is { } tier ? GameData.Instance.GetStatBoostMultiplier((int)tier) : 1;
        if (!challenge.StartChallenge(PlayerRacers[ChallengeIndex] with { StatBoost = boost }, OpponentRacer()))
            return false;
        challenge.Finished += static finished => Decide(ResultOf(finished));
        if (ChallengeIndex > 0)
            return true;
        if (_boost is { } chosen)
            ControllerRaceStatBoost.UseBoost(chosen);
        RaceStarted.Raise();
        return true;
    }

    /// <summary>Back to where the player came from, also in the middle of it.</summary>
    public static void Leave()
    {
        InitializeForNewRace();
        RaceLeft.Raise();
    }

    /// <summary>False after the last round.</summary>
    public static bool GoToNextChallenge()
    {
        if (IsFinalChallenge)
            return false;
        ChallengeIndex++;
        ChallengeWanted.Raise();
        return true;
    }

    internal static void OnChallengeStarted() => ChallengeStarted.Raise();

    internal static void Decide(ChallengeResult result)
    {
        Scoreboard.SetResult(result, ChallengeIndex);
        ChallengeDecided.Raise(result);
        if (!IsFinalChallenge)
            return;
        if (ControllerGameMode.Current == ControllerGameMode.GameMode.QuickRace)
            SettleQuickRace();
        else if (ControllerGameMode.Current == ControllerGameMode.GameMode.Championship)
            SettleCupRace(Cup!, Race!);
        RaceCompleted.Raise(Race!.Challenges.Length);
    }

    private static Racer OpponentRacer()
    {
        var opponent = Race!.Opponent;
        return new Racer(
            opponent.ShipIdsForChallenges[ChallengeIndex],
            opponent.ShipLevelsForChallenges[ChallengeIndex],
            Criterion.AllowsWeapons ? opponent.WeaponsForChallenges[ChallengeIndex] : WeaponType.NONE,
            Math.Max(1, opponent.WeaponLevelsForChallenges[ChallengeIndex])
        );
    }

    private static ChallengeResult ResultOf(ChallengeBehaviour challenge)
    {
        float margin = (challenge.FinishTimeOpponent ?? SecondsOfMissing) - (challenge.FinishTimePlayer ?? SecondsOfMissing);
        bool isWon = margin >= 0;
        return new ChallengeResult(
            ChallengeBehaviour.CalculatePointsForRacer(isWon, margin),
            ChallengeBehaviour.CalculatePointsForRacer(!isWon, -margin),
            isWon,
            margin
        );
    }

    private static void SettleQuickRace()
    {
        if (!Scoreboard.IsPlayerWinningOverall)
            return;
        ControllerProgression.NumQuickRaceWins++;
        RewardPicks.Earn(Cup!, Race!, [true]);
    }

    /// <summary>A boss has one round, but is worth as much as three.</summary>
    private static void SettleCupRace(Cup cup, Race race)
    {
        bool isWon = Scoreboard.IsPlayerWinningOverall;
        bool isNewlyWon = isWon && !ControllerChampionship.GetRaceWon(cup.Id, race.IndexInCup);
        RewardPicks.Earn(cup, race, race.IsBoss ? Enumerable.Repeat(isWon, GlobalDefines.ChallengesPerRace) : Scoreboard.GetRacesWon());
        if (isNewlyWon)
            ControllerChampionship.SetRaceWon(cup.Id, race.IndexInCup);
        CupRaceDecided.Raise(new CupRaceResult(cup, race, isWon, isNewlyWon));
    }
}
