/*
 * Draws what both racers bring: a row of ships for the rounds of the race, the pilots with name,
 * rank, points and taunt, and the big word between them. Draw calls LineUp and then Racer for each
 * side, and adds the word last. RaceSession.Current must be set, as ships, opponent and scoreboard
 * are read from it. The two sides mirror each other, and VersusMotion times their coming and
 * going.
 */
using System.Globalization;
using Quennarvolt.Content.Races.Results;
using Quennarvolt.Content.Ui;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Races;
using Quennarvolt.Game.Ui.Comics;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Rendering;
using static Quennarvolt.Content.Races.Versus.VersusMotion;

namespace Quennarvolt.Content.Races.Versus;

/// <summary>Both racers with what they bring for all rounds.</summary>
internal static class VersusLineUps
{
    /// <summary>Height of the ships' middle in a wide window, from the edge of their side.</summary>
    private const float WideMiddle = 232;

    /// <summary>
    /// Both motions wait for 0.55 seconds, just longer than the player's pilot needs to arrive: 0.3
    /// of delay and 0.2 of flight.
    /// </summary>
    private static readonly ComicElementMotion[] Slam =
    [
        new(ComicMotionType.Alpha, Curve.EaseInOut(0, 0, 0.15f, 1)) { Delay = 0.55f },
        new(ComicMotionType.Scale, Motion.Land(4, 0.4f)) { Delay = 0.55f },
    ];

    public static void Draw(InterfaceRect page, string taunt, string rivalsTaunt)
    {
        LineUp(page, Place.TopCentre(372, 0, 0), isPlayer: false).WhenWide(Place.TopCentre(WideMiddle, 0, 0, -VersusLayout.WideSide));
        // In a narrow window both rows are measured from the top. In a wide one the player's is
        // measured from the bottom, so that one height serves both sides.
        LineUp(page, Place.TopCentre(846, 0, 0), isPlayer: true).WhenWide(Place.BottomCentre(WideMiddle, 0, 0, VersusLayout.WideSide));
        var (player, opponent) = (RaceSession.Player, RaceSession.Current!.Race.Opponent);
        Racer(page, opponent.Name, opponent.Avatar, opponent.Level, rivalsTaunt, isPlayer: false);
        Racer(page, player.Name, player.Avatar, PilotProgress.PlayerLevel, taunt, isPlayer: true);
        var word = page.Element("Versus", Place.Centre(320, 190, 0, -28)).ComesIn(Slam);
        word.Light(Place.Centre(150, 70), Palette.Hot.WithAlpha(0.85f), 70);
        word.BigWord("Word", Place.Fill(), "UI.RACE.VS", 168, Palette.Hot, tint: 0.1f);
    }

    /// <summary>Puts ships side by side, each a little higher than the one before.</summary>
    private static InterfaceRect LineUp(InterfaceRect page, Place place, bool isPlayer)
    {
        const float Step = 208;
        var chosen = RaceSession.Current!;
        int rounds = chosen.Race.Challenges.Length;
        // A single ship gets the room of the whole row. With more, each is 300 wide but only 208
        // from the next, so neighbours overlap by 92.
        float size = rounds == 1 ? 560 : 300;
        var row = page.Element(isPlayer ? "Player ships" : "Opponent ships", place);
        for (int i = 0; i < rounds; i++)
        {
            // Counts from the middle of the row: three ships get -1, 0 and 1, two get -0.5 and
            // 0.5, and a single one gets 0 and stays centred.
            float step = i - (rounds - 1) / 2f;
            var ship = row.Element($"Ship {i + 1}", Place.Centre(size, size, step * Step, step * -27))
                .FliesIn(isPlayer, order: i, drifts: true);
            ship.Light(Place.Centre(size * 0.6f, size * 0.4f), Color.White.WithAlpha(0.35f), 50);
            var racer = chosen.GetRacer(isPlayer, i);
            // Hovering has an element of its own inside the one that flies, so the two movements
            // add up. The starts differ by 0.3 from ship to ship and by 0.5 between the sides; the
            // player's third ship gets 1.1, which counts as 0.1.
            ship.Element("Hovering", Place.Fill())
                .Hovering(i * 0.3f + (isPlayer ? 0.5f : 0))
                .RacersShip("Picture", Place.Fill(), racer.Ship, isPlayer, hue: racer.Hue);
        }
        // Gives back the row and not its moving parts, because the caller still sets its place for
        // wide windows.
        return row;
    }

    private static void Racer(InterfaceRect page, string name, Sprite? picture, int rank, string taunt, bool isPlayer)
    {
        // FliesIn returns the inner, moving element. All that follows must be added to that one,
        // or it would stay behind when the side leaves.
        var area = page.Element(isPlayer ? "Player" : "Opponent", isPlayer ? Place.Bottom(264, 34, 20, 20) : Place.Top(264, 18, 20, 20))
            .WhenWide(
                isPlayer ? Place.BottomCentre(90, 680, 264, -VersusLayout.WideSide) : Place.TopCentre(90, 680, 264, VersusLayout.WideSide)
            )
            .FliesIn(isPlayer);
        float align = isPlayer ? 0 : 1;
        float top = isPlayer ? 14 : 0;
        area.Portrait(Place.At(0, top, 226, 236).On(isPlayer), picture, isPlayer);
        area.Label("Name", Place.At(250, top + 4, 330, 70).On(isPlayer), name, TextStyles.Title.InCapitals().Sized(66).Shadowed(6), align);
        area.RankTag(Place.At(250, top + 84, 112, 38).On(isPlayer), rank, KitRaces.ColorOf(isPlayer));
        if (isPlayer)
            area.Tag("You", Place.At(376, top + 84, 78, 38), "UI.RACE.YOU", Palette.PlayerTop);
        var scoreboard = RaceSession.Current!.Scoreboard;
        int points = isPlayer ? scoreboard.TotalPointsPlayer : scoreboard.TotalPointsOpponent;
        // The player's score makes room for the tag before it, which takes 376 to 454. The
        // opponent has no such tag, so the score starts there itself.
        var score = area.Element("Score", Place.At(isPlayer ? 468 : 376, top + 84, 190, 38).On(isPlayer));
        var line = score.Line(Axis.Horizontal, 7);
        (line.GivesWidth, line.FillsHeight, line.AlignX) = (true, true, isPlayer ? 0 : 1);
        score
            .Label("Number", Place.Sized(10, 10), points.ToString("n0", CultureInfo.CurrentCulture), TextStyles.Number.Sized(32).Outlined())
            .Color = Palette.Coin;
        score.Text(
            "Unit",
            Place.Sized(10, 10),
            KitTexts.ForCount(points, "UI.RACE.POINT", "UI.RACE.POINTS"),
            TextStyles.Label.Sized(19).Outlined()
        );
        // Used twice below: the player's bubble pops up 0.3 seconds later, at 1.3 instead of 1,
        // and also fades 0.3 seconds later, when the player's side leaves.
        float delay = isPlayer ? PlayersDelay : 0;
        area.Element("Taunt", Place.At(250, top + 140, 424, 92).On(isPlayer))
            .ComesIn(Pop(1 + delay), delay)
            .SpeechBubble("Bubble", Place.Fill(), Place.At(-9, 34, 26, 26).On(isPlayer), taunt);
    }

    /// <summary>
    /// Fade and growth share one start, so the bubble doesn't show before it begins to grow.
    /// </summary>
    private static ComicElementMotion[] Pop(float start) =>
        [
            new(ComicMotionType.Alpha, Curve.EaseInOut(0, 0, 0.05f, 1)) { Delay = start },
            new(ComicMotionType.Scale, Motion.Land(0.4f, 0.25f)) { Delay = start },
        ];
}
