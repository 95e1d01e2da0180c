/*
 * Draws three strips about Pelkan, each by a public method that splits its rectangle into panels
 * and fills them in drawing order, text last. The joke is mostly one of scale, so small ships are
 * laid over a huge figure as separate drawings placed in panel units. Rocks draws the first two
 * panels of Parking from one description, and Eye supplies the mesh that turns a rock into a face.
 * The static colours and the Pelkan design are only read, never changed.
 */
using System.Numerics;
using Quennarvolt.Content.Art.People;
using Quennarvolt.Content.Ui;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Content.Tutorials.Comics.Strips;

/// <summary>Pelkan is large and very polite.</summary>
internal static class PelkanStrips
{
    private static readonly Color Sky = Color.Hex(0xFFB27A);
    private static readonly Color Cloud = Color.Hex(0x5A3A5C);
    private static readonly Color Red = Color.Hex(0xC8553A);

    private static readonly PersonDesign Pelkan = Characters.Of(ComicCharacter.PELKAN);

    public static void Parking(InterfaceRect paper)
    {
        var page = new ComicPage(paper);
        // The two panels must look alike except for the eyes, so that the reader notices the rock
        // looking back. Both use Rocks with equal heights of 350; with 528 below they make 1228,
        // as the bands of TheGap do.
        Rocks(page.Panel(350, Sky), "COMICS.CUP05_RACE01.1", hasEyes: false);
        Rocks(page.Panel(350, Sky), "COMICS.CUP05_RACE01.2", hasEyes: true);

        var smile = page.Panel(528, Color.Hex(0xA8B860));
        smile.Rays(Color.Hex(0xC4D084), new(0, 60));
        smile.Figure(
            Place.At(-2, -2, 680, 528),
            Pelkan with
            {
                Turn = 0,
                Mood = Mood.Friendly,
                Gaze = new(0, -0.8f),
                Stance = Stance.Both(ArmPose.Hanging),
            },
            -0.285f,
            2.82f
        );
        // The ship is added after the figure so that it lies in front, and at 170 by 100 units
        // against 680 by 528 it shows how large Pelkan is. Inside the scene it would have had to
        // share the figure's scale.
        smile.Drawing(
            "You",
            Place.At(40, 410, 170, 100),
            () => new ComicScene().YourShip(default, new(0, 24, 0), 0.7f).Framed(default, 1.9f)
        );
        smile.Says("COMICS.CUP05_RACE01.SAYS_3", new(480, 440), new(370, 290));
    }

    public static void SandInTheTea(InterfaceRect paper)
    {
        var page = new ComicPage(paper);
        var engine = page.Panel(600, Sky);
        engine.Rays(Color.Hex(0xFFC89A), new(-90, 100));
        // The falling sand is a thin block above a pile, both at x -1 and z 1.3. They have to move
        // together with the tilted ship whose engine they run from.
        engine.Scene(() =>
            new ComicScene()
                .Hill(new(0, 0, 8), new(60, 5, 14), Red)
                .YourShip(new(0.9f, 2.35f, 0.5f), new(0, 16, 24), 0.95f)
                .Thing(ComicLands.Pile(ComicColors.Lamp), new(-1, 0, 1.3f), size: 1.1f)
                .Thing(ComicModels.Block(new(0.12f, 0.6f, 0.12f), ComicColors.Lamp), new(-1, 1.05f, 1.3f))
                .Framed(new(0, 1.7f, 0), 5.4f)
        );
        engine.Noise("Trickle", Place.At(330, 380, 190, 60), "SSSSSS", 40, Palette.Coin, 8);
        engine.Tell("COMICS.CUP05_RACE05.1");

        var tea = page.Panel(638, ComicColors.Lamp);
        tea.Rays(ComicColors.LampRays, new(-120, 100));
        // Stream, sand heap and mug share x -2.02, just where the tilted teapot's spout ends.
        // Moving the pot, or changing its angle of -38, means moving all three.
        tea.Scene(() =>
            new ComicScene()
                .Thing(ComicThings.Table(new(3.4f, 1), Palette.Player), new(-0.8f, -0.9f, 0))
                .Thing(ComicThings.Teapot(Palette.Hot), new(-0.55f, 1.65f, 0), new(0, 180, -38), 0.85f)
                .Thing(ComicModels.Block(new(0.07f, 0.72f, 0.07f), Color.Hex(0xE8B45A)), new(-2.02f, 1.15f, 0))
                .Thing(ComicThings.Mug(Color.White), new(-2.02f, -0.06f, 0), size: 1.1f)
                .Thing(ComicLands.Pile(Color.Hex(0xE8B45A)), new(-2.02f, 0.66f, 0), size: 0.3f)
                .Person(
                    Characters.Of(ComicCharacter.YSOLT_POSE_06) with
                    {
                        Mood = Mood.Stern,
                        Turn = -24,
                        Gaze = new(-1, -0.3f),
                        Stance = new(new(new(1.7f, -2.3f, -0.4f), new(2.2f, -1.7f, -0.7f)), ArmPose.OnHip),
                    },
                    new(1.75f, -0.9f, 0.2f),
                    size: 1.75f
                )
                .Framed(new(0, 1.3f, 0), 5.2f)
        );
        tea.Noise("Trickle", Place.At(120, 300, 190, 60), "SSSSSS", 40, Palette.Coin, 8);
        tea.Tell("COMICS.CUP05_RACE05.2", isBelow: true);
    }

    public static void TheGap(InterfaceRect paper)
    {
        var page = new ComicPage(paper);
        var gap = page.Panel(390, Sky);
        gap.SpeedLines(Color.White);
        // The pillars stand at equal distances of 2.3 on either side of the ship. The ship is
        // rolled onto its edge by its rotation, since lying flat it would not look as if it fitted
        // through.
        gap.Scene(() =>
            new ComicScene()
                .Thing(ComicLands.Pillar(Red), new(-2.3f, -1, 0), size: 1.25f)
                .Thing(ComicLands.Pillar(Red), new(2.3f, -1, 0), size: 1.25f)
                .YourShip(new(0, 1.2f, -0.2f), new(-64, 78, 0), 0.75f, fire: 5)
                .Framed(new(0, 1.2f, 0), 4.4f)
        );
        gap.Noise("Whoosh", Place.At(30, 280, 200, 70), "ZZZIP", 56, Palette.Cyan, 8);
        gap.Tell("COMICS.CUP05_RACE10.1");

        var palm = page.Panel(400, Color.Hex(0xA8B860));
        palm.Rays(Color.Hex(0xC4D084), new(100, 40));
        // Only the hand's position is changed in the stock offering pose, which keeps its other
        // values. It is set so that the palm ends up below the ship drawn next.
        palm.Figure(
            Place.At(-120, 60, 620, 342),
            Pelkan with
            {
                Turn = 14,
                Mood = Mood.Delighted,
                Stance = new(ArmPose.OnHip, ArmPose.Offering with { Hand = new(2.75f, -1.55f, -1) }),
            },
            -0.75f,
            4.6f
        );
        // The ship is not held by the figure in any technical sense: it is a live drawing laid
        // over the panel. Its place and the hand position above were matched by eye, so change
        // them together.
        var you = palm.LivingShip("You", Place.At(318, 128, 290, 150), ComicStrips.YourShip, 0.6f, new(), ComicStrips.YourHue);
        you.ShowAround();
        you.Hover();
        palm.Tell("COMICS.CUP05_RACE10.2");

        var wall = page.Panel(438, ComicColors.Morning);
        wall.Rays(ComicColors.MorningRays, new(-60, 60));
        // The wall block's 1.7 equals the height of its centre; read as a half height, it spans 0
        // to 3.4 and meets the red coping centred at 3.5. The hole has Pelkan's own outline,
        // turned by 180 as he flew away from the viewer, and lies at z 0.3, in front of the wall's
        // 0.8. The fallen bricks lie nearer still.
        wall.Scene(() =>
            new ComicScene()
                .Hill(new(0, 0, 6), new(46, 5, 12), ComicColors.Grass)
                .Thing(ComicModels.Block(new(3.4f, 1.7f, 0.1f), Color.Hex(0xF6F8FC)), new(-0.4f, 1.7f, 0.8f))
                .Thing(ComicModels.Block(new(3.6f, 0.16f, 0.4f), Palette.Hot), new(-0.4f, 3.5f, 0.8f))
                .HoleOf(Pelkan with { Stance = new(ArmPose.OnHip, ArmPose.Waving) }, new(-1.3f, 0, 0.3f), new(0, 180, 0), 1.5f)
                .Heap(ComicModels.Block(new(0.2f, 0.14f, 0.1f), Color.Hex(0xE8ECF4)), 30, new(0.8f, 0, -0.5f), 0.8f, 0.9f)
                .Person(Characters.Of(ComicCharacter.YSOLT_POSE_05), new(3.1f, 0, -0.5f), size: 1.15f)
                .Framed(new(0, 1.6f, 0), 4.9f)
        );
        wall.Tell("COMICS.CUP05_RACE10.3", isBelow: true);
    }

    /// <summary>
    /// Draws one complete panel, from sky to narration. The flag adds both the eyes and the beep,
    /// so a panel without eyes stays silent.
    /// </summary>
    private static void Rocks(InterfaceRect panel, string text, bool hasEyes)
    {
        panel.Sky(Sky, Cloud);
        panel.Scene(() =>
        {
            var scene = new ComicScene().Hill(new(0, 0, 8), new(60, 5, 14), Red.Lighter(0.2f));
            // Five rocks run from x -3.5 to 3.5 in steps of 1.75. Odd ones are darker and stand
            // 0.9 further back, and sizes repeat as 0.85, 1.05, 1.25. The middle one, i 2,
            // therefore stands at x 0 in the front line and is the largest.
            for (int i = 0; i < 5; i++)
                scene.Thing(
                    ComicLands.Rock(Red.Darker(i % 2 * 0.15f), i),
                    new(i * 1.75f - 3.5f, 0, i % 2 * 0.9f),
                    size: 0.85f + i % 3 * 0.2f
                );
            // The eyes belong to that middle rock: 0.24 to either side of x 0 and at z -1.15, in
            // front of its face. They are not attached to it, so a change to the loop above can
            // leave them floating or buried.
            if (hasEyes)
                foreach (int side in (int[])[-1, 1])
                    scene.Thing(Eye(), new(side * 0.24f, 0.95f, -1.15f));
            return scene.Framed(new(0, 1.2f, 0), 3.9f);
        });
        if (hasEyes)
            panel.Noise("Beep", Place.At(410, 120, 220, 60), "BEEP BEEP", 36, Palette.Coin, 6);
        panel.Tell(text);
    }

    /// <summary>
    /// The pupil is centred at z -0.08, right on the front of the white, which is 0.08 deep, so
    /// half of it stands out and stays visible. Its small offset of 0.03 and -0.02 is not mirrored,
    /// which makes both eyes look the same way.
    /// </summary>
    private static Mesh Eye()
    {
        var builder = new MeshBuilder();
        builder.Ball(default, new Vector3(0.17f, 0.21f, 0.08f), Color.White, 20);
        builder.Ball(new Vector3(0.03f, -0.02f, -0.08f), new Vector3(0.08f, 0.11f, 0.04f), ComicModels.Black, 14);
        return builder.Build("eye", 60);
    }
}
