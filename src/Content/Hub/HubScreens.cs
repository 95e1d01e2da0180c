/*
 * Registers the hub's screens with ScreenTemplates: each call ties a screen type to its depth and
 * to the Build method of its layout. Many also pass samples, which are example states made of an
 * optional name, a SamplePlayer and a Fill action that sets up what the screen needs. The layouts
 * and Fill actions are handed over as delegates, so nothing is built or filled by the lines in
 * RegisterAll themselves.
 */
using Quennarvolt.Content.Hub.Bars;
using Quennarvolt.Content.Hub.Encounters;
using Quennarvolt.Content.Hub.Flights;
using Quennarvolt.Content.Hub.Garage;
using Quennarvolt.Content.Hub.Lab;
using Quennarvolt.Content.Hub.Printers;
using Quennarvolt.Content.Hub.Reveal;
using Quennarvolt.Content.Hub.Tracks;
using Quennarvolt.Content.Merge.Armoury;
using Quennarvolt.Content.Merge.Ships;
using Quennarvolt.Content.Ui.Screens;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Hub;
using Quennarvolt.Game.Hub.Bars;
using Quennarvolt.Game.Hub.Encounters;
using Quennarvolt.Game.Hub.Flights;
using Quennarvolt.Game.Hub.Garage;
using Quennarvolt.Game.Hub.Lab;
using Quennarvolt.Game.Hub.Printers;
using Quennarvolt.Game.Hub.Reveal;
using Quennarvolt.Game.Hub.Tracks;
using Quennarvolt.Game.Merge.Armoury;
using Quennarvolt.Game.Merge.Economy;
using Quennarvolt.Game.Merge.Money;
using Quennarvolt.Game.Merge.Ships;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Weapons;
using static Quennarvolt.Content.Ui.Screens.ScreenTemplates;

namespace Quennarvolt.Content.Hub;

/// <summary>The hub, and what opens from it.</summary>
internal static class HubScreens
{
    /// <summary>
    /// The type argument has to be the screen that the layout's Build accepts, as HubLayout.Build
    /// takes a ScreenMainUI. A new screen of the hub needs a call here with a depth that suits its
    /// neighbours.
    /// </summary>
    public static void RegisterAll()
    {
        Register<ScreenMainUI>(
            ScreenDepth.Hub,
            HubLayout.Build,
            samples: [new(), new("new", SamplePlayer.Newcomer), new("full", SamplePlayer.Champion)]
        );
        Register<ScreenShipReveal>(ScreenDepth.AfterHub, ShipRevealLayout.Build, isMoving: false, samples: [new()]);
        Register<ScreenGarage>(
            ScreenDepth.Menu,
            GarageLayout.Build,
            samples: [new(), new("locked", SamplePlayer.Newcomer), new("full", SamplePlayer.Champion)]
        );
        // The popup needs a ship, so both samples call Prepare. They differ only in the take
        // action, which does nothing here but is present in the second. The ship's data is looked
        // up inside the lambda, when the sample is filled, and not at registration.
        Register<ScreenShipPopup>(
            ScreenDepth.Popup,
            ShipPopupLayout.Build,
            samples:
            [
                new(Fill: screen => screen.Prepare(GameData.Instance.GetShipData(ItemId.SHIP_08)!, 1, showColorSlider: true)),
                new(
                    "before a race",
                    Fill: screen =>
                        screen.Prepare(GameData.Instance.GetShipData(ItemId.SHIP_08)!, 1, showColorSlider: true, take: static () => { })
                ),
            ]
        );
        Register<ScreenShipLevelUp>(ScreenDepth.Popup, ShipLevelUpLayout.Build, samples: [new(Fill: ShipLevelUpLayout.ShowExample)]);
        Register<ScreenMergeTrackSelect>(ScreenDepth.Menu, TrackSelectLayout.Build, samples: [new(), new("open", SamplePlayer.Champion)]);
        // The offsets keep the screens after the hub on depths of their own: ship reveal 0, track
        // preview 1, printer room 2, box reward 3.
        Register<ScreenMergeTrackPreview>(
            ScreenDepth.AfterHub + 1,
            TrackPreviewLayout.Build,
            samples: [new(Fill: static screen => screen.TrackId = TrackId.QUORMANT)]
        );
        Register<ScreenNewTrackBonusesPopup>(ScreenDepth.Popup, NewTrackBonusesLayout.Build);
        // Focused is static and outlives a sample, so the first two set it themselves: 1 for the
        // locked printer, 0 for the one without a key. The last three share a player and differ
        // only in hours, where null, 2 and 100 give "key", "printing" and "ready".
        Register<ScreenPrinterRoom>(
            ScreenDepth.AfterHub + 2,
            PrinterRoomLayout.Build,
            samples:
            [
                new("locked", Fill: static _ => PrinterRoom.Focused = 1),
                new("no key", Fill: static _ => PrinterRoom.Focused = 0),
                new("key", SamplePlayer.Champion, static _ => SamplePrinter.Fill(hours: null)),
                new("printing", SamplePlayer.Champion, static _ => SamplePrinter.Fill(hours: 2)),
                new("ready", SamplePlayer.Champion, static _ => SamplePrinter.Fill(hours: 100)),
            ]
        );
        Register<ScreenPrinterBoxReward>(
            ScreenDepth.AfterHub + 3,
            BoxRewardLayout.Build,
            samples: [new(Fill: SamplePrinter.OpenBox), new("weapon", Fill: SamplePrinter.OpenBoxWithWeapon)]
        );
        // These actions add to the owned weapons and don't replace them. In "full" the 2 is the
        // level, as the named argument in the next sample shows. That sample, "two rows", makes
        // one call for each type in WeaponKind.All.
        Register<ScreenWeaponLab>(
            ScreenDepth.Menu,
            WeaponLabLayout.Build,
            samples:
            [
                new("empty"),
                new("full", Fill: static _ => OwnedWeapons.AddOwnedWeapons(WeaponType.MISSILE, 2, 4)),
                new(
                    "two rows",
                    Fill: static _ => Array.ForEach(WeaponKind.All, static type => OwnedWeapons.AddOwnedWeapons(type, level: 1, 1))
                ),
            ]
        );
        Register<ScreenWeaponPopup>(
            ScreenDepth.Popup,
            WeaponPopupLayout.Build,
            samples: [new(Fill: static screen => screen.Weapon = new OwnedWeapon(WeaponType.ROCKET, 3))]
        );
        // The three layers take consecutive depths from Bars on, so a further layer needs a number
        // that isn't used yet.
        Register<ScreenLayerStatsPanel>(ScreenDepth.Bars, StatsPanelLayout.Build);
        Register<ScreenLayerNavigationPanel>(ScreenDepth.Bars + 1, NavigationLayout.Build);
        Register<ScreenLayerReward>(ScreenDepth.Bars + 2, RewardLayout.Build);
        // The screen shows a prize that must have been dropped before, so each sample drops one.
        // The first two drop the same 13,200,000 coins and differ only in the player, which
        // separates the "video" case from the plain one.
        Register<ScreenGoldenShipClaim>(
            ScreenDepth.Popup,
            GoldenShipLayout.Build,
            samples:
            [
                new(Fill: _ => GoldenShipPrize.Drop(new(RewardKind.Coins, 13_200_000))),
                new("video", SamplePlayer.Viewer, _ => GoldenShipPrize.Drop(new(RewardKind.Coins, 13_200_000))),
                new("gems", Fill: _ => GoldenShipPrize.Drop(new(RewardKind.Gems, 5))),
                new("weapon", Fill: _ => GoldenShipPrize.Drop(new(WeaponRewards.KindOf(WeaponType.QUAKE, level: 1), 1))),
            ]
        );
    }
}
