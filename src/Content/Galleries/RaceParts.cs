/*
 * Fills a page of the widget kit with samples of weapons, pilots, race buttons and round results.
 * AddTo makes a row for each group, and the helpers set their widgets at fixed places within it.
 * Levels, ranks and progress are invented, but the class tag takes a real ship from the game
 * tables, so these must be readable when the page is built.
 */
using Quennarvolt.Content.Art.Props;
using Quennarvolt.Content.Races.Hud;
using Quennarvolt.Content.Races.Results;
using Quennarvolt.Content.Ui;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Weapons;
using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Content.Galleries;

/// <summary>Parts of the kit that tell about ships, weapons and pilots, and the buttons over a race.</summary>
internal static class RaceParts
{
    public static void AddTo(InterfaceRect page)
    {
        Weapons(page.Element("Weapons", Place.Sized(KitMenus.Width, 262)));
        Pilots(page.Element("Pilots", Place.Sized(KitMenus.Width, 120)));
        Buttons(page.Element("Round buttons", Place.Sized(KitMenus.Width, 180)));
        page.Element("Round results", Place.Sized(KitMenus.Width, 80))
            .StarBar(Place.Fill(40, 0, 40, 0), [RoundOutcome.Won, RoundOutcome.Lost, RoundOutcome.Coming]);
    }

    private static void Weapons(InterfaceRect row)
    {
        row.WeaponCard("Card", Place.At(0, 0, 190, 262), WeaponType.MISSILE, 4);
        // Counts through the enum up to NUM_WEAPONS, so a weapon added before that end mark gets
        // its token without a change here.
        for (var weapon = WeaponType.ROCKET; weapon < WeaponType.NUM_WEAPONS; weapon++)
        {
            // Five tokens fit in a row, and value 1 takes the first cell. Value 7 gives index 6,
            // which is column 1 of the second row, at 302 across and 100 down.
            int index = (int)weapon - 1;
            var place = Place.At(206 + index % 5 * 96, index / 5 * 100, 86, 90);
            // The level follows the column, so each full row shows levels 1 to 5.
            row.WeaponToken($"{weapon}", place, weapon, 1 + index % 5);
        }
    }

    private static void Pilots(InterfaceRect row)
    {
        var ship = GameData.Instance.GetShipData(ItemId.SHIP_22)!;
        row.Portrait(Place.At(0, 10, 100, 104), AssetLibrary.Find<Sprite>(PropPictures.PilotOf(7)), isPlayer: true);
        row.RankTag(Place.At(114, 14, 100, 36), 27, Palette.Player);
        row.ClassTag(Place.At(114, 64, 50, 32), ship, 3);
        row.SpeechBubble("Remark", Place.At(300, 20, 260, 80), Place.TopRight(-9, 27, 26, 26), "My paint!");
        row.Portrait(Place.At(580, 10, 100, 104), AssetLibrary.Find<Sprite>(PropPictures.PilotOf(3)), isPlayer: false);
    }

    private static void Buttons(InterfaceRect row)
    {
        (WeaponType Weapon, WeaponPhase Phase, float Progress, TargetPlace Target)[] buttons =
        [
            (WeaponType.MISSILE, WeaponPhase.LockingOn, 0.6f, TargetPlace.InReach),
            (WeaponType.MINES, WeaponPhase.Searching, 0, TargetPlace.Ahead),
            (WeaponType.ROCKET, WeaponPhase.Ready, 1, TargetPlace.InReach),
            (WeaponType.QUAKE, WeaponPhase.Resting, 0.4f, TargetPlace.InReach),
        ];
        // A step of 174 leaves 24 between buttons of 150; the fourth ends at 682.
        for (int i = 0; i < buttons.Length; i++)
        {
            var (weapon, phase, progress, target) = buttons[i];
            var button = row.Element($"{weapon} button", Place.At(10 + i * 174, 20, 150, 150));
            button.WeaponFace(weapon, level: 3, phase);
            button.TargetSign(target);
            // Progress sets the ring and the phase its colour, so the two must fit together in the
            // table above.
            button.Ring(progress).Color = WeaponControlLayout.ColorOf(phase);
        }
    }
}
