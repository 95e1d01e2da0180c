using Quennarvolt.Game.App;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Jobs;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Races.Championship;
using Quennarvolt.Game.Races.Results;
using Quennarvolt.Game.Tables.Championship;
using Quennarvolt.Platform.Diagnostics;

namespace Quennarvolt.Game.Races;

/// <summary>What follows from the result of a round and of the whole race.</summary>
public static partial class ControllerRace
{
    public static event Action<ChallengeResult>? ChallengeFinished;

    /// <summary>Raised when a race of the championship is over. The flags tell whether it was won, and whether for the first time.</summary>
    public static AutoEvent<Cup, Race, bool, bool> CupRaceFinished { get; private set; } = new();

    /// <summary>Raised with the number of rounds when any race is over.</summary>
    public static event Action<int>? RaceCompleted;

    /// <inheritdoc cref="RaceScoreboard.GetResult"/>
    public static ChallengeResult? GetResultForCurrentChallenge() => Scoreboard.GetResult(ChallengeIndex);

    private static void Settle(ChallengeBehaviour challenge)
    {
        var result = challenge.Result;
        Scoreboard.SetResult(result, ChallengeIndex);
        ChallengeFinished.Raise(result);
        if (!IsFinalChallenge)
            return;
        SettleRace();
        RaceCompleted.Raise(Race!.Challenges.Length);
    }

    /// <summary>
    /// Gives the player what the race has earned, before any of it is shown, so that nothing is lost if the game ends. A boss has a
    /// single round, which is worth a whole race.
    /// </summary>
    private static void SettleRace()
    {
        SpendBoost();
        bool isWon = Scoreboard.IsPlayerWinningOverall;
        if (ControllerGameMode.Current == ControllerGameMode.GameMode.QuickRace)
        {
            if (!isWon)
                return;
            ControllerProgression.NumQuickRaceWins++;
            if (!IsLesson)
                RewardPicks.Earn(Cup!, Race!, [true]);
        }
        else if (ControllerGameMode.Current == ControllerGameMode.GameMode.Championship)
        {
            bool isNewlyWon = isWon && !ControllerChampionship.GetRaceWon(Cup!.Id, Race!.IndexInCup);
            if (Scoreboard.NumRacesWonByPlayer > 0)
                RewardPicks.Earn(Cup!, Race!, Race!.IsBoss ? Enumerable.Repeat(isWon, GlobalDefines.ChallengesPerRace) : Scoreboard.GetRacesWon());
            if (isNewlyWon)
            {
                ControllerChampionship.SetRaceWon(Cup!.Id, Race!.IndexInCup);
                if (Race.IsBoss && Cup.Id + 1 < CupId.NUM_CUPS)
                    ControllerChampionship.NewCup = Cup.Id + 1;
            }
            CupRaceFinished.Raise(Cup!, Race!, isWon, isNewlyWon);
        }
    }
}
