/*
 * Lays out one racer's part of the race display and hands its elements to a HudRacerInfo. AddRacer
 * builds the panel, with AddShield and AddTimeLost for the parts below it, and stores DrawShip as
 * the function that draws the strip with the ship. Both racers share this code: `isPlayer` decides
 * side, alignment and colours. DrawShip reads the racer and the current RaceSession at the time of
 * drawing, so both have to be set by then.
 */
using Quennarvolt.Content.Ui;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Races;
using Quennarvolt.Game.Races.Hud;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Ui.Widgets;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Content.Races.Hud;

/// <summary>A racer with everything that counts: face, name, points and weapon, and below them the ship with its values.</summary>
internal static class HudRacerLayout
{
    public static HudRacerInfo AddRacer(this InterfaceRect page, bool isPlayer)
    {
        // The first place is for an upright window, the second for a wide one. Elements placed
        // inside the panel move along with it.
        var panel = page.Panel(isPlayer ? "Player racer" : "Opponent racer", Place.At(16, 84, 332, 84).On(isPlayer), Styles.Glass)
            .WhenWide(Place.At(24, 28, 332, 84).On(isPlayer));
        // 0 aligns texts to the left for the player, 1 to the right for the opponent.
        float align = isPlayer ? 0 : 1;
        var racer = panel.Object.Add<HudRacerInfo>();
        racer.IsPlayer = isPlayer;
        racer.RacerAvatarPicture = panel.Portrait(Place.At(8, -6, 84, 96).On(isPlayer), null, isPlayer);
        racer.RacerNameText = panel.Label("Name", Place.At(106, 10, 142, 30).On(isPlayer), "", TextStyles.Title.Sized(27), align);
        racer.ScoreText = panel.Label("Points", Place.At(106, 42, 150, 34).On(isPlayer), "", TextStyles.Number.Sized(32), align);
        racer.ScoreText.Color = KitRaces.LightOf(isPlayer);
        var weaponPlace = Place.At(258, 9, 64, 66).On(isPlayer);
        // Lies in the same place as the weapon's token. The handler below shows exactly one of the
        // two, but only from the first WeaponChanged after it is added.
        var unarmed = panel.NoWeapon(weaponPlace).Object;
        racer.Weapon = panel.WeaponToken("Weapon", weaponPlace, WeaponType.NONE, 1);
        racer.Weapon.WeaponChanged += weapon =>
        {
            weapon.Object.SetActive(weapon.IsWeaponValid);
            unarmed.SetActive(!weapon.IsWeaponValid);
        };
        // The panel leans, and so the strip below it lies a little further to the left, on both sides.
        racer.Ship = panel.Element<DrawnElement>("Ship", Place.Top(64, 90, -2, 2));
        // Keeps the HudRacerInfo and not its present racer, so a later drawing shows whoever is
        // set then.
        racer.Ship.Draw = room => DrawShip(room, racer);
        racer.Shield = AddShield(panel, isPlayer);
        racer.TimeLost = AddTimeLost(panel, isPlayer);
        return racer;
    }

    /// <summary>Adds a tag for what hits cost, below the shield. It is good news if they cost the rival time.</summary>
    private static TimeLost AddTimeLost(InterfaceRect panel, bool isPlayer)
    {
        // Starts at 190, just under the shield's room, which ends at 160 + 26 = 186.
        var tag = panel.Panel(
            "Time lost",
            Place.At(30, 190, 196, 36).On(isPlayer),
            Styles.NumberTag(isPlayer ? Palette.Hot : Palette.Good)
        );
        var lost = tag.Object.Add<TimeLost>();
        lost.Fade = tag.Object.Add<FadeGroup>();
        lost.SecondsText = tag.Label("Seconds", Place.Fill(8, 0, 8, 0), "", TextStyles.Tag.Sized(22).Shadowed(2), align: 0.5f);
        return lost;
    }

    private static ShieldBar AddShield(InterfaceRect panel, bool isPlayer)
    {
        const float Width = 290;
        const float Height = 12;
        var room = panel.Element("Shield", Place.At(0, 160, 332, 26).On(isPlayer));
        var shield = room.Object.Add<ShieldBar>();
        shield.Fade = room.Object.Add<FadeGroup>();
        (shield.UsualColor, shield.LowColor) = (Palette.Cyan, Palette.HotTop);
        // Larger than the bar by 6 each way and placed 3 before it, which leaves an even border of
        // 3 around the bar.
        room.Panel("Ground", Place.At(30, 4, Width + 6, Height + 6).On(isPlayer), RaceHudLayout.Track);
        room.Icon("Icon", Place.At(0, 0, 26, 26).On(isPlayer), KitShips.IconOf(ShipStat.SHIELDS), Palette.Cyan, shadow: 3);
        var bar = room.Panel("Bar", Place.At(33, 7, Width, Height).On(isPlayer), ShapeStyle.Plain(Color.White, 5).Leaning(Styles.Lean));
        // Fixes the bar's end on the racer's own side, so that a change of its width moves only
        // the end towards the middle.
        bar.Pivot = new(isPlayer ? 0 : 1, 0.5f);
        shield.Bar = bar.Object.Get<Shape>()!;
        shield.GoneText = room.Text(
            "Gone",
            Place.At(30, -1, Width + 6, 28).On(isPlayer),
            "UI.RACE.SHIELD_GONE",
            TextStyles.Tag.Sized(20).Shadowed(3),
            align: 0.5f
        );
        shield.GoneText.Color = Palette.Coin;
        return shield;
    }

    /// <summary>Draws the ship with its class, name and values on a low strip, which leaves the view to the race.</summary>
    private static void DrawShip(InterfaceRect room, HudRacerInfo racer)
    {
        const float Step = 64;
        // The ship has to be in the game's data: a null from GetShipData would fail at the first
        // use below.
        var (ship, level, boost) = (GameData.Instance.GetShipData(racer.Racer.Ship)!, racer.Racer.ShipLevel, racer.Racer.StatBoost);
        bool isPlayer = racer.IsPlayer;
        room.Decoration("Ground", Place.Fill(), Styles.Glass);
        room.RacersShip("Picture", Place.At(4, -5, 74, 74).On(isPlayer), ship.ItemId, isPlayer, isLarge: false, racer.Racer.Hue);
        room.ClassTag(Place.At(80, 5, 38, 22).On(isPlayer), ship, level);
        // With a boost, the name ends at 126 + 138 = 264, just before the tag at 268. Without one
        // it may use the room to 326.
        room.Label(
            "Name",
            Place.At(126, 5, boost > 1 ? 138 : 200, 22).On(isPlayer),
            ship.TeamAndModel,
            TextStyles.Label.InCapitals().Sized(17),
            align: isPlayer ? 0 : 1
        );
        // A boost of 1 means none. One below 1 would still lower the values further down, but
        // without a tag or arrow.
        if (boost > 1)
            room.BoostTag(Place.At(268, 3, 58, 24).On(isPlayer), boost);
        for (var stat = ShipStat.SPEED; stat < ShipStat.NUM_STATS; stat++)
        {
            bool counts = stat == RaceSession.Current!.Challenge.Stat;
            // Not mirrored with On, so the values keep the same order from left to right for both
            // racers. Only the start differs, to leave room for the picture: a stat with the
            // number 1 is at 138 for the player and at 70 for the opponent.
            var value = room.Element($"{stat}", Place.At((isPlayer ? 74 : 6) + (int)stat * Step, 29, Step - 2, 30));
            if (counts)
                value.Panel("Counts", Place.Fill(), KitRaces.CountingStat);
            value.Icon("Icon", Place.At(4, 6, 18, 18), KitShips.IconOf(stat), counts ? Palette.Hot : Palette.Cyan);
            // The stat that counts comes before the boost, as its text stands on the panel added
            // above; its arrow takes the same colour.
            var color =
                counts ? Palette.Ink
                : boost > 1 ? KitRaces.Boosted
                : Color.White;
            // Shows the value with its boost, rounded to a whole number: 48 with a boost of 1.2 is
            // 57.6 and reads 58. The text starts 3 further left when an arrow follows.
            value
                .Label(
                    "Value",
                    Place.Fill(boost > 1 ? 21 : 24, 0, 0, 0),
                    $"{ship.GetStat(stat, level) * boost:0}",
                    TextStyles.Label.Sized(18)
                )
                .Color = color;
            if (boost > 1)
                value.Icon("Boost", Place.At(50, 9, 13, 13), "arrow-up-bold", color);
        }
    }
}
