/*
 * Registers the screens about the pilot, each with a depth, a layout that builds it and, for
 * nearly all, samples that show it in a certain state. A sample can have a name, a player to start
 * from and a Fill action that receives the screen. Most Fill actions ignore the screen and change
 * shared game state through the Sample classes or the game's own progress classes; the others set
 * the screen itself. RegisterAll is the only entry point.
 */
using Quennarvolt.Content.Meta.Achievements;
using Quennarvolt.Content.Meta.Cards;
using Quennarvolt.Content.Meta.Career;
using Quennarvolt.Content.Meta.Events;
using Quennarvolt.Content.Meta.Goals;
using Quennarvolt.Content.Meta.Pilot;
using Quennarvolt.Content.Meta.Profile;
using Quennarvolt.Content.Ui.Screens;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Meta.Achievements;
using Quennarvolt.Game.Meta.Cards;
using Quennarvolt.Game.Meta.Career;
using Quennarvolt.Game.Meta.Events;
using Quennarvolt.Game.Meta.Goals;
using Quennarvolt.Game.Meta.Pilot;
using Quennarvolt.Game.Meta.Profile;
using static Quennarvolt.Content.Ui.Screens.ScreenTemplates;

namespace Quennarvolt.Content.Meta;

/// <summary>The pilot: rank, career, cards, goals and events.</summary>
internal static class MetaScreens
{
    public static void RegisterAll()
    {
        // The "faces" sample changes only the screen, whereas the unnamed one and "accounts"
        // change state outside it.
        Register<ScreenPilotProfile>(
            ScreenDepth.Menu,
            PilotProfileLayout.Build,
            samples:
            [
                new(Fill: static _ => SamplePilot.Fill()),
                new("new", SamplePlayer.Newcomer),
                new("faces", Fill: static screen => screen.IsSelectingAvatar = true),
                new("accounts", Fill: static _ => SampleAccount.ConnectTwo()),
            ]
        );
        // Road is taken to be non-null, so this sample relies on the champion having a career road
        // when Fill runs.
        Register<ScreenCareer>(
            ScreenDepth.Menu,
            CareerLayout.Build,
            samples:
            [
                new(Player: SamplePlayer.Champion, Fill: static _ => PilotCareer.Road!.AddPoints(68)),
                new("pass", SamplePlayer.Champion, static _ => PilotCareer.UnlockVip()),
            ]
        );
        Register<ScreenSeasonParcel>(
            ScreenDepth.Popup,
            SeasonParcelLayout.Build,
            samples:
            [
                new(Player: SamplePlayer.Champion, Fill: static _ => SampleSeason.Leave(points: 60)),
                new("full", SamplePlayer.Champion, static _ => SampleSeason.LeaveMoreThanFits()),
            ]
        );
        // Has no samples, since the optional argument is left out.
        Register<ScreenPilotName>(ScreenDepth.Popup, PilotNameLayout.Build);
        Register<ScreenCardCollection>(
            ScreenDepth.Menu,
            CardCollectionLayout.Build,
            samples: [new("new", SamplePlayer.Newcomer), new(Fill: static _ => SampleCards.Collect())]
        );
        // Both samples go through SetCard with the area from SampleCards, one with a ship's card
        // and one with a track's.
        Register<ScreenCardPopup>(
            ScreenDepth.Popup,
            CardPopupLayout.Build,
            samples:
            [
                new(Fill: static screen => screen.SetCard(CardId.VORTAN_SHIP_5, SampleCards.Area)),
                new("track", Fill: static screen => screen.SetCard(CardId.TRACK_QUORMANT, SampleCards.Area)),
            ]
        );
        // Shares CardPopupLayout.Build with ScreenCardPopup, so a change to that layout shows on
        // both screens. The depth is one above the ordinary popups, and the card is set through
        // the Card property instead of SetCard.
        Register<ScreenCardReward>(
            ScreenDepth.Popup + 1,
            CardPopupLayout.Build,
            samples: [new(Fill: static screen => screen.Card = CardId.BOSS_WONCE)]
        );
        Register<ScreenAchievements>(
            ScreenDepth.Menu,
            AchievementsLayout.Build,
            samples: [new(), new("earned", Fill: static _ => SampleDeeds.Merge(110))]
        );
        // FireInDuels does double duty: it plays out the deeds and returns the achievement that
        // the screen is given.
        Register<ScreenAchievementEarned>(
            ScreenDepth.Popup,
            AchievementEarnedLayout.Build,
            samples: [new(Fill: static screen => screen.SetAchievement(SampleDeeds.FireInDuels(5)))]
        );
        Register<ScreenDailyLoginRewards>(
            ScreenDepth.Popup,
            DailyLoginLayout.Build,
            samples:
            [
                new(Fill: static _ => SampleDeeds.Come(days: 3)),
                new("last day", SamplePlayer.Champion, static _ => SampleDeeds.Come(days: 6)),
            ]
        );
        Register<ScreenEventInfo>(
            ScreenDepth.Menu,
            EventInfoLayout.Build,
            samples: [new(), new("teams", Fill: static _ => SampleEvent.AdmitTeams())]
        );
        // "raced" means twelve races, as SampleEvent.Race adds four losses to the eight wins.
        // "gift" leaves the event without tickets instead.
        Register<ScreenEventStandings>(
            ScreenDepth.Menu,
            EventStandingsLayout.Build,
            samples:
            [
                new("new"),
                new("raced", Fill: static _ => SampleEvent.Race(wins: 8)),
                new("gift", Fill: static _ => SampleEvent.UseAllTickets()),
            ]
        );
        // Finish needs the screen, because it prepares it with the ended event. Thirteen wins make
        // 17 races, and zero wins still make four, all lost.
        Register<ScreenEventResults>(
            ScreenDepth.Popup,
            EventResultLayout.Build,
            samples:
            [
                new("won", Fill: static screen => SampleEvent.Finish(screen, wins: 13)),
                new("lost", Fill: static screen => SampleEvent.Finish(screen, wins: 0)),
            ]
        );
        Register<ScreenGetTickets>(
            ScreenDepth.Popup,
            GetTicketsLayout.Build,
            samples:
            [
                new(Fill: static _ => SampleEvent.UseAllTickets()),
                new("video", SamplePlayer.Viewer, static _ => SampleEvent.UseAllTickets()),
            ]
        );
        // Each sample raises the level from a different start: by one from the sample player's
        // own, from the newcomer's to 9, and from 64 to 65. The with expression makes a changed
        // copy, so the other samples that use Champion keep its rank. The depth is two above the
        // ordinary popups.
        Register<ScreenLevelUp>(
            ScreenDepth.Popup + 2,
            LevelUpLayout.Build,
            samples:
            [
                new(Fill: _ => PilotProgress.SetPlayerLevel(PilotProgress.PlayerLevel + 1)),
                new("features", SamplePlayer.Newcomer, static _ => PilotProgress.SetPlayerLevel(9)),
                new("many rewards", SamplePlayer.Champion with { Rank = 64 }, static _ => PilotProgress.SetPlayerLevel(65)),
            ]
        );
    }
}
