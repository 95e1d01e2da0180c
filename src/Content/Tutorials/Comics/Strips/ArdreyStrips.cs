/*
 * Draws three comic strips about one character, one per public method. A method wraps the given
 * paper in a ComicPage, adds panels of fixed height in reading order, then fills them in layers:
 * background, scene or figure, sound words, caption. Pictures are passed as functions that build a
 * ComicScene. Noise takes the word itself, while Tell, Says and Text take a text key whose last
 * number is that of the panel in the strip. The person designs are shared by the strips and varied
 * through with copies, so one strip's mood or stance doesn't reach another.
 */
using Quennarvolt.Content.Art.People;
using Quennarvolt.Content.Tracks;
using Quennarvolt.Content.Ui;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Content.Tutorials.Comics.Strips;

/// <summary>Ardrey is loud and doesn't know it.</summary>
internal static class ArdreyStrips
{
    private static readonly Color Sky = Color.Hex(0xE88A5A);
    private static readonly Color Red = Color.Hex(0xC8553A);
    private static readonly Color Orange = Color.Hex(0xFF8A4A);

    private static readonly PersonDesign Ardrey = Characters.Of(ComicCharacter.ARDREY);
    private static readonly PersonDesign Ysolt = Characters.Of(ComicCharacter.YSOLT_SMALL_NEUTRAL);

    /// <summary>
    /// Three heights, 340 + 460 + 428, make 1228; the strip with two panels makes 560 + 678 = 1238,
    /// as a gap of 10 between panels would give. Take from one panel what another gains, or the
    /// strip no longer fills the same length.
    /// </summary>
    public static void Hello(InterfaceRect paper)
    {
        var page = new ComicPage(paper);
        var thunder = page.Panel(340, Sky);
        thunder.Sky(Sky, Color.Hex(0x4A2A4C));
        thunder.Scene(() =>
            new ComicScene()
                .Hill(new(0, 0, 8), new(60, 4, 14), Red)
                .Thing(DarkCloud(), new(0, 2.1f, 0), size: 1.3f)
                .Framed(new(0, 1.5f, 0), 4)
        );
        thunder.Noise("Thunder", Place.At(150, 130, 400, 110), "BRRUMMM", 84, Palette.Coin, -5);
        thunder.Tell("COMICS.CUP10_RACE01.1");

        var hello = page.Panel(460, Orange);
        hello.SpeedLines(Color.White, new(-40, -40), 0.8f);
        // The place ends at 60 + 402 = 462, two past the panel's 460, so the figure's cut lower
        // edge falls outside the panel. The other figures of this class keep the same surplus of
        // 2.
        hello.Figure(
            Place.At(30, 60, 540, 402),
            Ardrey with
            {
                Turn = 0,
                Mood = Mood.Laughing,
                Stance = Stance.Both(ArmPose.Raised),
            },
            -0.55f,
            4.1f
        );
        // This word is a text key, so it goes through Text and gets its look from AsNoise, where
        // Noise would print the key itself.
        hello
            .Text("Hello", Place.At(90, 318, 500, 130), "COMICS.CUP10_RACE01.SAYS_2", TextStyles.Noise(116, Palette.Player), align: 0.5f)
            .AsNoise(5);
        hello.Tell("COMICS.CUP10_RACE01.2");

        var rock = page.Panel(428, Sky);
        rock.Sky(Sky, Color.Hex(0xC85A6A));
        rock.Scene(() =>
            new ComicScene()
                .Hill(new(0, 0, 8), new(60, 4, 14), Red.Lighter(0.15f))
                .Thing(ComicLands.Rock(Red, 1), new(-3.4f, 0, 1))
                .Thing(ComicLands.Pillar(Red), new(-0.9f, 0, 0), new(0, 0, -52), 0.95f)
                .Person(
                    Ardrey with
                    {
                        Turn = -20,
                        Mood = Mood.Surprised,
                        Stance = Stance.Both(ArmPose.AtCheek),
                    },
                    new(2.85f, 0, -0.8f),
                    size: 1.1f
                )
                .Framed(new(0, 1.5f, 0), 4.8f)
        );
        rock.Noise("Sorry", Place.At(200, 290, 220, 50), "…pardon", 36, Palette.Coin, -6);
        rock.Tell("COMICS.CUP10_RACE01.3");
    }

    public static void SignLanguage(InterfaceRect paper)
    {
        var page = new ComicPage(paper);
        // One colour per cell: two colours give signs[0] and signs[1], which count their places
        // from their own corners. That is why both pictures below can use the same place.
        var signs = page.Row(560, ComicColors.Morning, ComicColors.Lamp);
        signs[0]
            .Figure(
                Place.At(-20, 150, 380, 412),
                Ysolt with
                {
                    Turn = 0,
                    Mood = Mood.Calm,
                    Stance = new(ArmPose.OnHeart, ArmPose.Showing with { Shape = HandShape.Pointing }),
                },
                -0.65f,
                5.8f
            );
        signs[1]
            .Drawing(
                "You",
                Place.At(-20, 150, 380, 412),
                () => new ComicScene().You(new(ArmPose.AtCheek, ArmPose.ThumbUp), default, default, 1).Framed(new(0, 1.36f, 0), 1.54f, 0.1f)
            );
        signs[0].Tell("COMICS.CUP10_RACE05.1");

        var cup = page.Panel(678, Orange);
        cup.Rays(Color.Hex(0xFFB07A), new(0, 20));
        cup.Figure(
            Place.At(40, 30, 600, 650),
            Ysolt with
            {
                Turn = 0,
                Mood = Mood.Stern,
                Stance = new(ArmPose.OnHip, ArmPose.Showing),
            },
            -1.2f,
            5.6f
        );
        // Turned by 168 degrees, the mug is 12 short of upside down and hangs below its origin, so
        // the frame is centred at y -0.35 rather than above zero.
        cup.Drawing(
            "Cup",
            Place.At(446, 196, 210, 170),
            () => new ComicScene().Thing(ComicThings.Mug(Color.White), default, new(0, 0, 168)).Framed(new(0, -0.35f, 0), 1.2f)
        );
        cup.Noise("What", Place.At(60, 140, 150, 180), "?!", 150, Palette.Player, 8);
        cup.Tell("COMICS.CUP10_RACE05.2", isBelow: true);
    }

    public static void Birds(InterfaceRect paper)
    {
        var page = new ComicPage(paper);
        page.Panel(330, Color.White).Tell("COMICS.CUP10_RACE10.1", isBelow: true);

        var bird = page.Panel(460, Color.Hex(0x9AE0B8));
        bird.Rays(Color.Hex(0xC0F0D4), new(-60, 60));
        // The hat is off and the gaze goes up because the bird is a separate drawing above the
        // head: its middle is at 190 + 65 = 255, the figure's at 10 + 240 = 250. Move them
        // together.
        bird.Figure(
            Place.At(10, 70, 480, 392),
            Ardrey with
            {
                Turn = 0,
                Mood = Mood.Calm,
                Hat = Headwear.None,
                Gaze = new(0.1f, 1),
                Stance = Stance.Both(ArmPose.Holding),
            },
            -0.6f,
            4.2f
        );
        bird.Drawing(
            "Bird",
            Place.At(190, 20, 130, 100),
            () => new ComicScene().Thing(ComicAnimals.Bird(Palette.Player), default).Framed(new(0, 0.5f, 0), 1.2f)
        );
        bird.Noise("Tweet", Place.At(310, 26, 80, 34), "peep", 24, Palette.Player, 6);
        bird.Says("COMICS.CUP10_RACE10.SAYS_2", new(550, 150), new(330, 240), 22);

        var bell = page.Panel(438, Color.Hex(0x6A4FB8));
        bell.Sky(Color.Hex(0x6A4FB8), Color.Hex(0x6A6AB0));
        bell.Scene(() =>
        {
            // Takes the view from the track's own model, at 4.5 percent of its line, so the spot
            // scales with the line's length. Only the ink of the shot is replaced.
            var place = PlaceModel.Of(TrackId.QUORMANT);
            return place.ShotAt(place.Line.Length * 0.045f) with
            {
                Ink = new InkStyle
                {
                    Relief = 0.05f,
                    Line = 3,
                    Shade = Color.Hex(0x6A5AC0),
                },
            };
        });
        bell.Noise("Ding", Place.At(420, 150, 90, 40), "ding", 26, Palette.Coin, 6);
        bell.Tell("COMICS.CUP10_RACE10.3", isBelow: true);
    }

    /// <summary>
    /// Nine overlapping balls centred on i = 4, so x runs from -2.08 to 2.08; the step of 0.52 is
    /// shorter than the radius of 0.75, which leaves no gaps. Height repeats every three balls,
    /// depth and colour every two: ball 5 sits at (0.52, 0.56, 0.2) in the second colour. With
    /// another count, the 4 must change to keep the cloud centred.
    /// </summary>
    private static Mesh DarkCloud()
    {
        var builder = new MeshBuilder();
        for (int i = 0; i < 9; i++)
            builder.Ball(
                new((i - 4) * 0.52f, i % 3 * 0.28f, i % 2 * 0.2f),
                new(0.75f, 0.6f, 0.4f),
                Color.Hex(i % 2 == 0 ? 0x4A3A5Cu : 0x5A4870u),
                24
            );
        return builder.Build("dark cloud", 70);
    }
}
