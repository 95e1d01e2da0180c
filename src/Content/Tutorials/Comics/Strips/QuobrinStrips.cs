/*
 * Draws two comic strips onto a sheet of paper handed in by the caller, one strip per public
 * method. Each method wraps the paper in a ComicPage and takes panels from it in reading order,
 * filling one with background, pictures, noises and text before asking for the next. Pictures are
 * passed as delegates that build a ComicScene and close it with Framed, whose result is the shot
 * to show. Nothing is returned; the result is what has been added to the paper.
 */
using Quennarvolt.Content.Art.People;
using Quennarvolt.Content.Ui;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Content.Tutorials.Comics.Strips;

/// <summary>The Harbour Cup gets to know you, and Quobrin learns to ask.</summary>
internal static class QuobrinStrips
{
    /// <summary>
    /// The with expression makes a copy, so setting Turn to 0 leaves the design held by Characters
    /// as it was.
    /// </summary>
    private static readonly PersonDesign Quobrin = Characters.Of(ComicCharacter.QUOBRIN) with { Turn = 0 };

    public static void QuickFish(InterfaceRect paper)
    {
        var page = new ComicPage(paper);
        // The heights 590 and 648 add up to 1238, while strips of three panels add up to 1228. A
        // height changed here has to be given back by the other panel to keep that sum.
        var fans = page.Panel(590, ComicColors.Air);
        fans.Rays(ComicColors.AirRays, new(0, 60));
        // Smaller z is nearer to the viewer, so the helmet at -0.2 shows in front of the white
        // board at 0.1. A block's size counts from its centre: planks of 0.4 at y -0.4 have their
        // top at 0, where both people stand. Board and helmet share the tilt of -3 and must be
        // turned together.
        fans.Scene(() =>
            new ComicScene()
                .Hill(new(0, -0.6f, 30), new(90, 3, 40), ComicColors.Sea)
                .Thing(ComicModels.Block(new(12, 0.4f, 2), ComicColors.Planks), new(0, -0.4f, 1))
                .Person(
                    Characters.Of(ComicCharacter.NPC_02) with
                    {
                        Stance = Stance.Both(ArmPose.Raised),
                        Mood = Mood.Laughing,
                    },
                    new(-1.5f, 0, 0)
                )
                .Person(
                    Characters.Of(ComicCharacter.NPC_08) with
                    {
                        Stance = Stance.Both(ArmPose.Raised),
                        Mood = Mood.Delighted,
                    },
                    new(1.5f, 0, 0)
                )
                .Thing(ComicModels.Block(new(1.65f, 0.95f, 0.05f), Color.White), new(0, 2.75f, 0.1f), new(0, 0, -3))
                .Thing(ComicModels.YourHelmet(), new(0, 2.75f, -0.2f), new(0, 0, -3), 0.62f)
                .Framed(new(0, 1.75f, 0), 5.2f)
        );
        fans.Noise("Cheer", Place.At(20, 150, 180, 70), "HEY!", 62, Palette.Coin, 12);
        fans.Noise("Cheer too", Place.At(490, 180, 180, 70), "HEY!", 52, Palette.Coin, -10);
        fans.Tell("COMICS.CUP01_RACE05.1");

        var race = page.Panel(648, ComicColors.Sea);
        race.Streaks(ComicColors.Streaks);
        race.Drawing(
                "Boat",
                Place.At(-102, 150, 600, 300),
                () =>
                    new ComicScene()
                        .Thing(ComicLands.Gondola(), default, size: 1.1f)
                        .Person(
                            Characters.Of(ComicCharacter.NPC_02) with
                            {
                                Mood = Mood.Surprised,
                                Gaze = new(1, -0.3f),
                                Stance = Stance.Both(ArmPose.AtCheek),
                            },
                            new(-0.2f, 0.2f, 0.2f),
                            size: 0.9f
                        )
                        .Framed(new(0, 0.9f, 0), 3.4f)
            )
            .Hover();
        race.Drawing(
            "Fish",
            Place.At(190, 250, 520, 330),
            () =>
                new ComicScene()
                    .Thing(ComicAnimals.Fish(Palette.Amber), default, new(0, 0, 6), 1.9f)
                    .Thing(ComicModels.YourHelmet(), new(1.15f, 0.2f, -0.1f), new(0, -50, 6), 0.62f)
                    .Framed(new(0, 0, 0), 3.2f, 0.5f)
        );
        race.Noise("Splash", Place.At(20, 480, 300, 100), "FLOOOP", 70, Palette.Cyan, 7);
        race.Tell("COMICS.CUP01_RACE05.2");
    }

    public static void Autograph(InterfaceRect paper)
    {
        var page = new ComicPage(paper);
        var line = page.Panel(340, Color.Hex(0xBFE6F5));
        line.SpeedLines(Color.White, new(120, 0));
        // Your ship at x 1.9 has passed the post at 1.2, while Quobrin's at -3.2 is 5.1 behind,
        // with less fire.
        line.Scene(() =>
            new ComicScene()
                .Thing(ComicLands.FinishPost(), new(1.2f, -0.6f, 1.5f), size: 0.9f)
                .YourShip(new(1.9f, 0.7f, -0.4f), new(0, 20, 6), 0.62f, fire: 5)
                .ShipOf(ComicCharacter.QUOBRIN, new(-3.2f, 0.2f, 0.4f), new(0, 20, 4), 0.5f, fire: 3)
                .Framed(new(0, 0.9f, 0), 4.2f)
        );
        line.Tell("COMICS.CUP01_RACE10.1");

        var asking = page.Panel(410, ComicColors.Rose);
        asking.Rays(ComicColors.RoseRays, new(-150, -40));
        // The place ends at 40 + 372 = 412, 2 below the panel's height of 410, so no gap shows
        // under the figure. Change both together.
        asking.Figure(
            Place.At(-10, 40, 430, 372),
            Quobrin with
            {
                Mood = Mood.Worried,
                Holds = InHand.Pen,
                Lean = 6,
                Gaze = new(0.5f, 0),
                Stance = new(ArmPose.OnHeart, ArmPose.Offering),
            },
            -0.9f,
            4.7f
        );
        // The number in a text key is that of the panel, so the second panel has SAYS_2 and the
        // third goes on with 3.
        asking.Says("COMICS.CUP01_RACE10.SAYS_2", new(500, 110), new(270, 150));

        var mirror = page.Panel(478, ComicColors.Lamp);
        mirror.Rays(ComicColors.LampRays, new(-190, 30));
        var frame = mirror.Decoration(
            "Mirror",
            Place.At(36, 30, 230, 290),
            ShapeStyle.Gradient(Palette.Coin, Palette.Amber, 120, 6, Palette.Ink)
        );
        // Glass and reflection belong to the frame, not to the panel, so their places count from
        // its corner and they swing along with it.
        frame.Decoration("Glass", Place.Fill(20), ShapeStyle.Gradient(Color.White, Color.Hex(0xBFE9FF), 100, 4, Palette.Ink));
        frame.Drawing("Reflection", Place.At(42, 94, 150, 140), Kettle).GetClear();
        frame.SwingOnNail();
        mirror.Glint(232, 60, 60);
        mirror.Drawing("Kettle", Place.At(262, 210, 190, 180), Kettle);
        mirror.Figure(
            Place.At(304, 20, 480, 460),
            Characters.Of(ComicCharacter.YSOLT_SMALL_NEUTRAL) with
            {
                Mood = Mood.Calm,
                Turn = -24,
                Gaze = new(-0.9f, -0.5f),
                Stance = new(new(new(1.8f, -2.0f, -0.5f), new(2.5f, -1.2f, -0.9f)), ArmPose.OnHip),
            },
            -1.5f,
            6.2f
        );
        mirror.Tell("COMICS.CUP01_RACE10.3", isBelow: true);

        // Both the reflection and the real pot are drawn by this one function, so they can't come
        // to differ when the model or its framing changes.
        static ModelShot Kettle() => new ComicScene().Thing(ComicThings.Teapot(Palette.Player), default).Framed(new(0.1f, 0.8f, 0), 2.5f);
    }
}
