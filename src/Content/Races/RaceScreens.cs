/*
 * Ties each screen of a race to its depth, the Build method of its layout and samples of the
 * states it can be seen in. RegisterAll makes one Register call per screen, roughly in the order
 * in which a player meets them. A sample may name a player and a Fill action that sets up the
 * state; what it leaves out falls back to the defaults. The race and its results are registered at
 * hub depth, the loading screen at its own, the others as menus.
 */
using Quennarvolt.Content.Meta.Events;
using Quennarvolt.Content.Races.Hud;
using Quennarvolt.Content.Races.Menus;
using Quennarvolt.Content.Races.Results;
using Quennarvolt.Content.Races.Versus;
using Quennarvolt.Content.Ui.Screens;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Races;
using Quennarvolt.Game.Races.Menus;
using Quennarvolt.Game.Races.Results;
using static Quennarvolt.Content.Ui.Screens.ScreenTemplates;

namespace Quennarvolt.Content.Races;

/// <summary>All screens from the choice of a race to its rewards.</summary>
internal static class RaceScreens
{
    public static void RegisterAll()
    {
        // The samples differ in player as well as in state: "locked" gives neither, so it shows
        // the defaults.
        Register<ScreenRaceMenu>(
            ScreenDepth.Menu,
            RaceMenuLayout.Build,
            samples:
            [
                new("closed", SamplePlayer.Newcomer),
                new("locked"),
                new("open", SamplePlayer.Champion, static _ => SampleRace.WinSome()),
                new("refused", SamplePlayer.Champion, static _ => SampleEvent.RefuseHighRanks()),
            ]
        );
        // One sample has some cups won, the other all, which covers a selection in progress and a
        // finished one.
        Register<ScreenChampionshipCupSelect>(
            ScreenDepth.Menu,
            CupSelectionLayout.Build,
            samples: [new(Fill: static _ => SampleRace.WinSome()), new("won", SamplePlayer.Champion, static _ => SampleRace.WinAll())]
        );
        Register<ScreenChampionshipRaceSelect>(
            ScreenDepth.Menu,
            RaceSelectionLayout.Build,
            samples: [new(Fill: static _ => SampleRace.WinSome()), new("boss", Fill: static _ => SampleRace.ReachBoss())]
        );
        // The number of rounds changes what the layout has to fit, hence samples with one and with
        // three. Only "lesser ships" names a cup.
        Register<ScreenSelectShips>(
            ScreenDepth.Menu,
            ShipSelectionLayout.Build,
            samples:
            [
                new("one round", Fill: static _ => SampleRace.Choose(rounds: 1)),
                new("three rounds", Fill: static _ => SampleRace.Choose(rounds: 3)),
                new("event", SamplePlayer.Champion, static _ => SampleRace.ChooseEvent()),
                new("lesser ships", SamplePlayer.Champion, static _ => SampleRace.Choose(rounds: 1, CupId.VEXHOLT_1)),
            ]
        );
        // The round samples pass their screen on to ShowRound, while the others here ignore it.
        // The first number's sign agrees with the name: 142 for a round won, -230 for one lost.
        Register<ScreenRace>(
            ScreenDepth.Hub,
            RaceHudLayout.Build,
            samples:
            [
                new(Fill: static _ => SampleRace.Prepare()),
                new("round won", Fill: static screen => SampleRace.ShowRound(screen, 142, -98, 118)),
                new("round lost", Fill: static screen => SampleRace.ShowRound(screen, -230, 120, 118)),
                new("only round won", Fill: static screen => SampleRace.ShowRound(screen, 142)),
            ]
        );
        // Names follow the majority of signs: 1250, -980, 1180 is won by two rounds to one, and
        // 120, -230, -150 is lost although the first round was won. Keep both when changing the
        // numbers.
        Register<ScreenRaceResults>(
            ScreenDepth.Hub,
            RaceResultsLayout.Build,
            samples:
            [
                new("won", Fill: static _ => SampleRace.Finish(1250, -980, 1180)),
                new("won one round", Fill: static _ => SampleRace.Finish(230)),
                new("lost", Fill: static _ => SampleRace.Finish(-230)),
                new("lost by rounds", Fill: static _ => SampleRace.Finish(120, -230, -150)),
                new("outflown", Fill: static _ => SampleRace.LoseToBetterShip()),
            ]
        );
        Register<ScreenRewardBoard>(ScreenDepth.Menu, RewardBoardLayout.Build, samples: [new(Fill: static _ => SampleRace.EarnCards())]);
        // The plain Prepare call serves as the case of three rounds; the other asks for one.
        Register<ScreenLoadingRace>(
            ScreenDepth.Loading,
            VersusLayout.Build,
            samples:
            [
                new("three rounds", Fill: static _ => SampleRace.Prepare()),
                new("one round", Fill: static _ => SampleRace.Prepare(rounds: 1)),
            ]
        );
    }
}
