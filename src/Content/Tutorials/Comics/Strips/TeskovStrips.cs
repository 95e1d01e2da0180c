/*
 * Lays out two comic strips about watches and being on time, each on the paper passed to its
 * method. A strip is built by taking panels from a ComicPage in order and adding to each from back
 * to front, since later elements lie over earlier ones. Whatever has to move or be placed on its
 * own, such as the clock's hand or the poured tea, is an element beside the scene, and its place
 * has to be matched to the scene by hand.
 */
using Quennarvolt.Content.Art.People;
using Quennarvolt.Content.Ui;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Content.Tutorials.Comics.Strips;

/// <summary>Teskov knows when you will lose, to the second.</summary>
internal static class TeskovStrips
{
    private static readonly Color Evening = Color.Hex(0xFFB45A);
    private static readonly Color Sand = Color.Hex(0xD98A4A);

    /// <summary>
    /// Keeps the Turn that Characters gives it, so each panel that shows Teskov sets its own: 0, 12
    /// and -14.
    /// </summary>
    private static readonly PersonDesign Teskov = Characters.Of(ComicCharacter.TESKOV);

    public static void Watches(InterfaceRect paper)
    {
        var page = new ComicPage(paper);
        var sunset = page.Panel(390, Evening);
        sunset.Sky(Evening, Color.Hex(0xE0557A));
        // The sun comes after the sky and before the scene, so it stands in front of the one and
        // behind the hill of the other.
        sunset.Decoration("Sun", Place.At(250, 130, 220, 220), ShapeStyle.Gradient(Palette.Coin, Palette.Amber, 110, 5, Palette.Ink));
        sunset.Scene(() =>
            new ComicScene()
                .Hill(new(0, 0, 9), new(60, 5, 14), Sand)
                .Thing(ComicThings.Chair(Palette.Player), new(-2.2f, 0, 0), new(0, 40, 0), 1.5f)
                .Person(
                    Characters.Of(ComicCharacter.NPC_09) with
                    {
                        Mood = Mood.Delighted,
                        Stance = Stance.Both(ArmPose.BehindHead),
                    },
                    new(2.5f, 0, 0),
                    size: 0.9f
                )
                .Framed(new(0, 1.3f, 0), 4.2f)
        );
        sunset.Tell("COMICS.CUP02_RACE01.1");

        var arm = page.Panel(330, Color.Hex(0x7FD4E8));
        arm.Rays(Color.Hex(0xB0E6F2));
        arm.Scene(() => new ComicScene().Thing(ComicWatches.Arm(3), new(-0.6f, 0, 0), new(0, 0, 8)).Framed(new(0, 0, 0), 2.9f, 0.4f));
        // Sets three noises along the arm at x 130, 280 and 430. The middle one is TOCK and sits
        // 34 lower, as i % 2 is 1 only there, and the last value runs 8, 0, -8 to fan them out.
        for (int i = 0; i < 3; i++)
            arm.Noise(
                $"Tick {i}",
                Place.At(130 + i * 150, 200 + i % 2 * 34, 130, 60),
                i == 1 ? "TOCK" : "TICK",
                36,
                Palette.Coin,
                8 - i * 8
            );
        arm.Tell("COMICS.CUP02_RACE01.2");

        var yours = page.Panel(508, Color.Hex(0xFF7A1A));
        yours.SpeedLines(Color.Hex(0xFFB070), new(-120, 0));
        yours.Figure(Place.At(-30, 70, 510, 440), Teskov with { Turn = 0, Stance = new(ArmPose.OnHip, ArmPose.Offering) }, -0.9f, 4.8f);
        // The watch is a picture of its own laid over the offered hand, so it has to be moved with
        // the figure, and the glint at 510, 250 with the watch, whose right edge is at 540.
        yours.Drawing(
            "Watch",
            Place.At(350, 230, 190, 190),
            () => new ComicScene().Thing(ComicWatches.Watch(), default, new(0, 0, -12)).Framed(default, 2.6f, 0.3f)
        );
        yours.Glint(510, 250, 54);
        yours.Says("COMICS.CUP02_RACE01.SAYS_3", new(520, 110), new(300, 190), 30);
    }

    public static void OnTime(InterfaceRect paper)
    {
        var page = new ComicPage(paper);
        var shaken = page.Panel(350, Color.Hex(0x7FD4E8));
        shaken.SpeedLines(Color.White, new(60, 20));
        shaken.Figure(
            Place.At(130, 74, 420, 278),
            Teskov with
            {
                Turn = 12,
                Mood = Mood.Worried,
                Gaze = new(0.9f, 0.2f),
                Stance = new(ArmPose.AtCheek, ArmPose.Showing),
            },
            -0.55f,
            3.9f
        );
        // Reaches from x 452 to 602, past the figure's right edge at 550, on the side to which
        // Teskov's gaze of 0.9 points.
        shaken.Drawing(
            "Watch",
            Place.At(452, 104, 150, 150),
            () => new ComicScene().Thing(ComicWatches.Watch(), default, new(0, 0, 24)).Framed(default, 2.5f, 0.3f)
        );
        shaken.Noise("Shake", Place.At(500, 240, 180, 60), "RRRK?", 44, Palette.Coin, 10);
        shaken.Tell("COMICS.CUP02_RACE10.1");

        var second = page.Panel(400, Color.Hex(0xFF7A1A));
        second.Rays(Color.Hex(0xFF9A4A), new(160, 0));
        var board = second.Decoration(
            "Timetable",
            Place.At(30, 60, 300, 270),
            ShapeStyle.Gradient(Palette.Ink3, Palette.Ink2, 10, 5, Palette.Ink)
        );
        // Fills the board with four rows of 50 at a distance of 60, the last ending at 198 + 50 =
        // 248 of 270. Row 1, numbered 2, is the highlighted one and has colours and a name bar of
        // its own, 120 wide. The other bars shrink with i to 170, 130 and 110, so they look like
        // different names without any text.
        for (int i = 0; i < 4; i++)
        {
            var row = board.Decoration(
                $"Row {i}",
                Place.At(18, 18 + i * 60, 264, 50),
                ShapeStyle.Plain(i == 1 ? Palette.Coin : Palette.Ink, 6)
            );
            row.Noise("Place", Place.Left(60), $"{i + 1}", 34, i == 1 ? Palette.Hot : Color.White, 0);
            row.Decoration(
                "Name",
                Place.At(70, 18, i == 1 ? 120 : 170 - i * 20, 14),
                ShapeStyle.Plain(i == 1 ? Palette.Ink : Palette.Mute, 7)
            );
        }
        second.Figure(
            Place.At(240, 100, 500, 302),
            Teskov with
            {
                Turn = -14,
                Mood = Mood.Calm,
                Gaze = new(-0.8f, 0),
                Stance = new(ArmPose.PointingAside, ArmPose.OnHip),
            },
            -0.9f,
            4.8f
        );
        second.Says("COMICS.CUP02_RACE10.SAYS_2", new(500, 60), new(505, 160), 21);

        var tea = page.Panel(478, ComicColors.Lamp);
        tea.Rays(ComicColors.LampRays, new(-150, 60));
        tea.Drawing(
            "Clock",
            Place.At(40, 30, 260, 260),
            () => new ComicScene().Thing(ComicThings.Clock(), default).Framed(default, 2.3f, 0.2f)
        );
        // This square has the same middle as the clock: 100 + 70 = 170 across and 90 + 70 = 160
        // down, against 40 + 130 and 30 + 130. The hand within it runs from y 6 to 74, so its
        // lower end lies just past that middle. Move clock and square together, or the hand leaves
        // the centre of the dial.
        var minute = tea.Element("Minute hand", Place.At(100, 90, 140, 140));
        minute.Decoration("Hand", Place.At(66, 6, 9, 68), ShapeStyle.Plain(Palette.Ink, 4));
        minute.Strike();
        // The tea is a separate element because Pour is to act on the stream only. It is added
        // before the scene, so mug and teapot lie over its ends. Its place is in panel units, so
        // it must be set anew when the mug, the teapot or the framing of the scene changes.
        tea.Drawing(
                "Tea",
                Place.At(311, 181, 20, 94),
                () =>
                    new ComicScene()
                        .Thing(ComicModels.Block(new(0.045f, 0.42f, 0.045f), Color.Hex(0xB5713C)), default)
                        .Framed(default, 0.88f, 0)
            )
            .Pour();
        // The teapot is turned by 180 and tipped by 38 to pour to the left, where the mug stands
        // at x -0.2.
        tea.Scene(() =>
            new ComicScene()
                .Thing(ComicThings.Table(new(3, 0.8f), Palette.Player), new(-1.6f, -0.6f, 0))
                .Thing(ComicThings.Mug(Color.White), new(-0.2f, 0.24f, -0.2f))
                .Thing(ComicThings.Teapot(Palette.Hot), new(0.87f, 1.45f, -0.2f), new(0, 180, -38), 0.62f)
                .Person(
                    Characters.Of(ComicCharacter.YSOLT_SMALL_NEUTRAL) with
                    {
                        Turn = -20,
                        Gaze = new(-1, 0.4f),
                        Stance = new(new(new(1.8f, -2.1f, -0.4f), new(2.4f, -1.5f, -0.7f)), ArmPose.OnHip),
                    },
                    new(2.3f, -0.6f, 0.2f),
                    size: 1.5f
                )
                .Framed(new(0, 1.1f, 0), 4.5f)
        );
        tea.Noise("Now", Place.At(230, 60, 150, 70), "DONG", 50, Palette.Coin, 8);
        tea.Tell("COMICS.CUP02_RACE10.3", isBelow: true);
    }
}
