/*
 * Draws the round that comes next: a card for each side with ship, values and weapon, the tilted
 * band with the round's number and name over both, and the pilots in the corners. Draw adds the
 * cards first, so that the band lies on top of them. All of it is read from RaceSession.Current,
 * which must be set. Cards and band wait for RoundDelay, while the pilots stand still from the
 * start, because VersusLayout uses Pilot a second time to fly the same chips in as the line-ups
 * leave.
 */
using System.Globalization;
using System.Numerics;
using Quennarvolt.Content.Ui;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Tweens;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Races;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Ui.Comics;
using Quennarvolt.Game.Ui.Texts;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using static Quennarvolt.Content.Races.Versus.VersusMotion;

namespace Quennarvolt.Content.Races.Versus;

/// <summary>The next round, with each side's ship and weapon for it.</summary>
internal static class VersusRound
{
    private const float StatWidth = 154;
    private const float NameHeight = 500;
    /// <summary>
    /// Serves the fall of the band and the time given to its texts, so both change together.
    /// </summary>
    private const float NameSeconds = 0.5f;

    /// <summary>The name of the round comes down from above.</summary>
    private static readonly ComicElementMotion[] Fall =
    [
        new(ComicMotionType.Alpha, Curve.EaseInOut(0, 0, 0.05f, 1)) { Delay = RoundDelay },
        new(ComicMotionType.Translate, Easing.CurveOf(Easing.EaseType.EaseOutCircle, NameHeight, 0, NameSeconds))
        {
            Vector = Vector3.UnitY,
            Delay = RoundDelay,
        },
    ];

    /// <summary>
    /// Shared by the values that don't count in this round and by the ground of the pilots' chips.
    /// </summary>
    private static readonly ShapeStyle Stat = ShapeStyle
        .Gradient(Palette.Ink.WithAlpha(0.8f), Palette.Ink.WithAlpha(0.66f), 10, 1.5f, Color.White.WithAlpha(0.25f))
        .Leaning(Styles.Lean);

    public static void Draw(InterfaceRect page)
    {
        var chosen = RaceSession.Current!;
        var challenge = chosen.Challenge;
        Card(page, chosen.GetRacer(isPlayer: false), challenge.Stat, isPlayer: false);
        Card(page, chosen.GetRacer(isPlayer: true), challenge.Stat, isPlayer: true);

        var band = page.Element("Round", Place.Centre(720, 128)).Element("Moving", Place.Fill());
        band.Moves(ComicMotionStage.In, Fall);
        // The band belongs to neither side. It leaves with the opponent's, to the left and without
        // the player's delay.
        band.FliesOut(isPlayer: false);
        band.LocalRotation = Rotations.Euler(0, 0, VersusGround.Turn);
        band.Decoration(
            "Ground",
            Place.Fill().AcrossWindow(),
            ShapeStyle.Gradient(Palette.Ink2, Palette.Ink, 0, 6, Color.White).WithShadow(20, 0.6f, 0)
        );
        band.Bend(Place.Left(112, 56, 8, 8), challenge);
        // Number and name get the same time: 0.5 + 0.3 = 0.8 in the first round, and 0.5 in later
        // ones.
        float words = NameSeconds + (chosen.RoundIndex == 0 ? RoundDelay : 0);
        // Rounds are counted from 0 but shown from 1. A race of a single round shows no number.
        string number = KitTexts.Filled("TEXT_CHALLENGE_NO", chosen.Race.Challenges.Length > 1 ? chosen.RoundIndex + 1 : "");
        var numberLabel = band.Label("Number", Place.At(196, 18, 460, 30), number, TextStyles.Title.InCapitals().Sized(28));
        numberLabel.Color = Palette.Cyan;
        numberLabel.TickerText(words);
        band.Label("Name", Place.At(192, 48, 480, 62), challenge.Name, TextStyles.Title.InCapitals().Sized(56)).TickerText(words);
        Pilot(page, isPlayer: false);
        Pilot(page, isPlayer: true);
    }

    /// <summary>Names the pilot, with the points of the rounds before, in the corner that ship and band leave free.</summary>
    public static InterfaceRect Pilot(InterfaceRect page, bool isPlayer)
    {
        // Measured from the top for the opponent and from the bottom for the player, so the chips
        // lie in opposite corners at the same distance.
        const float Lower = 504;
        var chosen = RaceSession.Current!;
        var pilot = isPlayer ? RaceSession.Player : chosen.Opponent;
        // The player's level comes from the progress and the opponent's from the race, not from
        // the pilot that gives name and picture.
        int rank = isPlayer ? PilotProgress.PlayerLevel : chosen.Race.Opponent.Level;
        int points = isPlayer ? chosen.Scoreboard.TotalPointsPlayer : chosen.Scoreboard.TotalPointsOpponent;
        var chip = page.Element(
                isPlayer ? "Player pilot" : "Opponent pilot",
                isPlayer ? Place.BottomRight(20, Lower, 270, 84) : Place.At(20, Lower, 270, 84)
            )
            .Element("Moving", Place.Fill());
        chip.Decoration("Ground", Place.Fill(), Stat);
        chip.Portrait(Place.Right(80, 4, 2, 2).On(isPlayer), pilot.Avatar, isPlayer);
        // The other way round than in the line-ups, because here the player's chip stands on the
        // right.
        float align = isPlayer ? 1 : 0;
        chip.Label(
            "Name",
            Place.TopRight(92, 8, 168, 32).On(isPlayer),
            pilot.Name,
            TextStyles.Title.InCapitals().Sized(28).Shadowed(3),
            align
        );
        chip.RankTag(Place.TopRight(92, 45, 70, 29).On(isPlayer), rank, KitRaces.ColorOf(isPlayer));
        chip.Label(
            "Points",
            Place.TopRight(172, 42, 92, 34).On(isPlayer),
            points.ToString("n0", CultureInfo.CurrentCulture),
            TextStyles.Number.Sized(30),
            align
        ).Color = Palette.Coin;
        // The inner element is returned, so a caller can move the chip without changing its place
        // on the page.
        return chip;
    }

    /// <summary>
    /// Ship and values are two elements in the same place. In a wide window they part, one to each
    /// side, which a single element couldn't do.
    /// </summary>
    private static void Card(InterfaceRect page, Racer racer, ShipStat counting, bool isPlayer)
    {
        // The racer's ship must be in the game data; there is no fallback for an unknown one.
        var (ship, level, boost) = (GameData.Instance.GetShipData(racer.Ship)!, racer.ShipLevel, racer.StatBoost);
        float wideSide = isPlayer ? -VersusLayout.WideSide : VersusLayout.WideSide;
        // What one side inset gains the other loses, so x shifts the area without changing its
        // width: 380 gives 400 and -360, still 40 together. The player's wideSide is negative,
        // which sends the ship to the right and the values to the left.
        Place Aside(float x) => isPlayer ? Place.Bottom(560, 40, 20 + x, 20 - x) : Place.Top(560, 20, 20 + x, 20 - x);
        var hangar = page.Element(isPlayer ? "Player hangar" : "Opponent hangar", Aside(0))
            .WhenWide(Aside(-wideSide))
            .FliesIn(isPlayer, delay: RoundDelay);
        hangar.Light(Place.TopCentre(170, 420, 240, isPlayer ? 20 : -20), Color.White.WithAlpha(0.45f), 90);
        var hovering = hangar
            .Element("Hovering", Place.TopCentre(isPlayer ? 0 : 50, 520, 520, isPlayer ? 24 : -24))
            .Hovering(isPlayer ? 0.5f : 0);
        hovering.RacersShip("Ship", Place.Fill(), ship.ItemId, isPlayer, hue: racer.Hue);
        var card = page.Element(isPlayer ? "Player card" : "Opponent card", Aside(0))
            .WhenWide(Aside(wideSide))
            .FliesIn(isPlayer, delay: RoundDelay);
        var stats = card.Element("Values", isPlayer ? Place.Bottom(92, 4) : Place.Top(92, 4));
        // Each tile's place comes from the number of its stat, in steps of 175: 0 starts at 2, 1
        // at 177. New numbers in the enum would move the tiles.
        for (var stat = ShipStat.SPEED; stat < ShipStat.NUM_STATS; stat++)
        {
            bool counts = stat == counting;
            var tile = stats.Panel(
                $"{stat}",
                Place.At((int)stat * (StatWidth + 21) + 2, 0, StatWidth, 92),
                counts ? KitRaces.CountingStat : Stat
            );
            tile.Icon("Icon", Place.At(14, 14, 38, 38), KitShips.IconOf(stat), counts ? Palette.Hot : Palette.Cyan);
            // Shows the value with the boost already in it, rounded to a whole number: 120 with a
            // boost of 1.1 reads 132. A boosted value starts 8 units farther left, to leave room
            // for the arrow.
            var value = tile.Label(
                "Value",
                Place.At(boost > 1 ? 48 : 56, 8, 86, 50),
                $"{ship.GetStat(stat, level) * boost:0}",
                TextStyles.Number.Sized(40),
                align: 0.5f
            );
            // Counting comes before boosted: a value that is both keeps the dark ink of the
            // counting tile, and only the arrow, in the same colour, tells of the boost.
            value.Color =
                counts ? Palette.Ink
                : boost > 1 ? KitRaces.Boosted
                : Color.White;
            if (boost > 1)
                tile.Icon("Boost", Place.At(118, 12, 44, 44), "chevron-up", value.Color);
            tile.Text("Name", Place.Bottom(24, 8, 10, 10), KitShips.KeyOf(stat), TextStyles.Label.Sized(17), align: 0.5f).Color = counts
                ? Palette.Ink3
                : Palette.Body;
        }
        // The weapon stands behind the ship, where nothing of it is hidden. In a wide window the cut comes closer to it.
        var weapon = card.Element("Weapon place", Weapon(350)).WhenWide(Weapon(305));
        // A racer may come without a weapon. The place is kept and shows that there is none.
        if (racer.Weapon == WeaponType.NONE)
            weapon.NoWeapon(Place.Fill());
        else
            weapon.WeaponToken("Weapon", Place.Fill(), racer.Weapon, racer.WeaponLevel);
        // The edge is the distance from the card's outer edge, bottom or top, so 305 instead of
        // 350 moves the weapon 45 units away from the cut.
        Place Weapon(float edge) => isPlayer ? Place.BottomLeft(4, edge, 112, 118) : Place.TopRight(4, edge, 112, 118);
        // Offsets also count from the outer edge, upwards for the player and downwards for the
        // opponent. That is why the offsets of name and class tag are swapped between the sides: 0
        // and 50 against 44 and 0 both put the tag above the name.
        Place Name(float offset, float width, float height) =>
            isPlayer ? Place.BottomLeft(6, 122 + offset, width, height) : Place.TopRight(6, 122 + offset, width, height);
        card.Label(
            "Name",
            Name(isPlayer ? 0 : 44, 440, 42),
            ship.TeamAndModel,
            TextStyles.Title.InCapitals().Sized(34).Outlined(),
            align: isPlayer ? 0 : 1
        );
        card.ClassTag(Name(isPlayer ? 50 : 0, 68, 38), ship, level);
        // Stands 12 units beside the class tag, which ends at 6 + 68 = 74. It is 4 units taller
        // than the tag and so starts 2 units nearer the edge, at 170 against 172, which keeps
        // their middles level.
        card.TeamSign(isPlayer ? Place.BottomLeft(86, 170, 42, 42) : Place.TopRight(86, 120, 42, 42), ship);
    }
}
