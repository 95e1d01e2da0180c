using Quennarvolt.Game.App;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Jobs;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Races.Championship;
using Quennarvolt.Game.Races.Results;
using Quennarvolt.Game.Races.Review;
using Quennarvolt.Game.Tables.Championship;
using Quennarvolt.Platform.Diagnostics;

namespace Quennarvolt.Game.Races;

/// <summary>What follows from the result of a round and of the whole race.</summary>
public static partial class RaceSession
{
    public static event Action<RoundResult>? RoundFinished;

    /// <summary>Raised when a race of the championship is over. The flags tell whether it was won, and whether for the first time.</summary>
    public static AutoEvent<Cup, Race, bool, bool> CupRaceFinished { get; private set; } = new();

    /// <summary>Raised with the number of rounds when any race is over.</summary>
    public static event Action<int>? RaceCompleted;

    private static void Settle(ChosenRace chosen, RoundResult result)
    {
        chosen.Scoreboard.SetResult(result, chosen.RoundIndex);
        RoundFinished.Raise(result);
        if (!chosen.IsFinalRound)
            return;
        chosen.SpendBoost();
        Reward(chosen);
        RaceCompleted.Raise(chosen.Race.Challenges.Length);
    }

    /// <summary>
    /// Gives the player what the race has earned, before any of it is shown, so that nothing is lost if the game ends. A boss has a
    /// single round, which is worth a whole race.
    /// </summary>
    private static void Reward(ChosenRace chosen)
    {
        var (cup, race, scoreboard) = (chosen.Cup, chosen.Race, chosen.Scoreboard);
        bool isWon = scoreboard.IsPlayerWinningOverall;
        if (chosen.Mode == GameModes.GameMode.QuickRace)
        {
            if (!isWon)
                return;
            PilotProgress.NumQuickRaceWins++;
            if (!chosen.IsLesson)
                RewardPicks.Earn(cup, race, [true]);
        }
        else if (chosen.Mode == GameModes.GameMode.Championship)
        {
            bool isNewlyWon = isWon && !CupProgress.GetRaceWon(cup.Id, race.IndexInCup);
            if (scoreboard.NumRoundsWonByPlayer > 0)
                RewardPicks.Earn(
                    cup,
                    race,
                    race.IsBoss ? Enumerable.Repeat(isWon, Race.UsualRoundCount) : scoreboard.GetRoundsWon(),
                    isNewlyWon
                );
            if (isNewlyWon)
            {
                CupProgress.SetRaceWon(cup.Id, race.IndexInCup);
                if (race.IsBoss && cup.Id + 1 < CupId.NUM_CUPS)
                    CupProgress.NewCup = cup.Id + 1;
            }
            CupRaceFinished.Raise(cup, race, isWon, isNewlyWon);
        }
    }
}
