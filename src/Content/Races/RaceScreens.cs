using Quennarvolt.Content.Hub.Reveal;
using Quennarvolt.Content.Hub.Tracks;
using Quennarvolt.Content.Merge.Armoury;
using Quennarvolt.Content.Merge.Ships;
using Quennarvolt.Content.Meta.Achievements;
using Quennarvolt.Content.Meta.Cards;
using Quennarvolt.Content.Meta.Career;
using Quennarvolt.Content.Meta.Events;
using Quennarvolt.Content.Races.Hud;
using Quennarvolt.Content.Races.Menus;
using Quennarvolt.Content.Races.Results;
using Quennarvolt.Content.Tutorials.Comics;
using Quennarvolt.Content.Ui.Guide;
using Quennarvolt.Content.Ui.Loading;
using Quennarvolt.Content.Ui.Popups;
using Quennarvolt.Content.Ui.Screens;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Hub.Reveal;
using Quennarvolt.Game.Hub.Tracks;
using Quennarvolt.Game.Merge.Armoury;
using Quennarvolt.Game.Merge.Economy;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Merge.Ships;
using Quennarvolt.Game.Meta.Achievements;
using Quennarvolt.Game.Meta.Cards;
using Quennarvolt.Game.Meta.Career;
using Quennarvolt.Game.Meta.Events;
using Quennarvolt.Game.Meta.Goals;
using Quennarvolt.Game.Meta.Pilot;
using Quennarvolt.Game.Meta.Profile;
using Quennarvolt.Game.Races;
using Quennarvolt.Game.Races.Menus;
using Quennarvolt.Game.Races.Results;
using Quennarvolt.Game.Ui.Comics;
using Quennarvolt.Game.Ui.Guide;
using Quennarvolt.Game.Ui.Loading;
using Quennarvolt.Game.Ui.Popups;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;
using static Quennarvolt.Content.Ui.Screens.ScreenTemplates;

namespace Quennarvolt.Content.Races;

/// <summary>From the choice of a race to its rewards.</summary>
internal static class RaceScreens
{
    public static void RegisterAll()
    {
        Register<ScreenRaceMenu>(
            ScreenDepth.Menu,
            RaceMenuLayout.Build,
            samples: [new("locked"), new("open", SamplePlayer.Champion, static _ => SampleRace.WinSome()), new("refused", SamplePlayer.Champion, static _ => SampleEvent.RefuseHighRanks())]
        );
        Register<ScreenChampionshipCupSelect>(ScreenDepth.Menu, CupSelectionLayout.Build, samples: [new(Fill: static _ => SampleRace.WinSome())]);
        Register<ScreenChampionshipRaceSelect>(ScreenDepth.Menu, RaceSelectionLayout.Build, samples: [new(Fill: static _ => SampleRace.WinSome())]);
        Register<ScreenSelectShips>(
            ScreenDepth.Menu,
            ShipSelectionLayout.Build,
            samples:
            [
                new("one round", Fill: static _ => SampleRace.Choose(rounds: 1)),
                new("three rounds", Fill: static _ => SampleRace.Choose(rounds: 3)),
                new("lesser ships", SamplePlayer.Champion, static _ => SampleRace.Choose(rounds: 1, CupId.VEXHOLT_1)),
            ]
        );
        Register<ScreenRace>(ScreenDepth.Hub, RaceHudLayout.Build, samples: [new(Fill: static _ => SampleRace.Prepare())]);
        Register<ScreenRaceResults>(
            ScreenDepth.Hub,
            RaceResultsLayout.Build,
            samples: [new("won", Fill: static _ => SampleRace.Finish(1250, -980, 1180)), new("lost", Fill: static _ => SampleRace.Finish(-230))]
        );
        Register<ScreenRewardBoard>(ScreenDepth.Menu, RewardBoardLayout.Build, samples: [new(Fill: static _ => SampleRace.EarnCards())]);
        Register<ScreenLoadingRace>(
            ScreenDepth.Loading,
            VersusLayout.Build,
            samples: [new("three rounds", Fill: static _ => SampleRace.Prepare()), new("one round", Fill: static _ => SampleRace.Prepare(rounds: 1))]
        );
    }
}
