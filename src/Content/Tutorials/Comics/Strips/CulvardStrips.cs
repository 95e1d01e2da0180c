/*
 * Draws three comic strips about a captain, one per public method, and builds the props that only
 * they use. Each strip wraps its paper in a ComicPage, adds panels in reading order and fills them
 * with scenes, figures and flat drawings before the caption. Chalk, Cap and Iron return meshes
 * modelled around the origin; the strips then move, turn and size them where they are placed.
 * Boxes and balls are given by centre and half size, and the side towards the viewer is negative
 * z.
 */
using System.Numerics;
using Quennarvolt.Content.Art.Painting;
using Quennarvolt.Content.Art.People;
using Quennarvolt.Content.Ui;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Content.Tutorials.Comics.Strips;

/// <summary>Captain Culvard has a rule for it.</summary>
internal static class CulvardStrips
{
    private static readonly Color Morning = Color.Hex(0xFFD0A0);
    private static readonly Color Water = Color.Hex(0x2FA8B8);
    private static readonly Color Navy = Color.Hex(0x4A6AD8);

    private static readonly PersonDesign Culvard = Characters.Of(ComicCharacter.CULVARD);

    /// <summary>
    /// The panel heights 330 + 400 + 498 make 1228, like the other strip of three here, while the
    /// strip of two makes 1238. Keep the sum when a height changes.
    /// </summary>
    public static void InLine(InterfaceRect paper)
    {
        var page = new ComicPage(paper);
        var whistle = page.Panel(330, Morning);
        whistle.Rays(Color.Hex(0xFFE4C4), new(0, -120), 20);
        whistle.Scene(() =>
            new ComicScene()
                .Hill(new(0, -0.6f, 30), new(90, 3, 40), Water)
                .Hill(new(-9, 1.2f, 40), new(14, 4, 6), Color.Hex(0xC88A6A))
                .Hill(new(10, 1.6f, 44), new(12, 5, 6), Color.Hex(0xB87A62))
                .Framed(new(0, 1.2f, 0), 4)
        );
        whistle.Noise("Whistle", Place.At(60, 110, 560, 150), "TWEEEET", 118, Palette.Hot, 5);
        whistle.Tell("COMICS.CUP09_RACE01.1");

        var line = page.Panel(400, Morning);
        line.Sky(Morning, Color.Hex(0xFF9E7A));
        line.Scene(() =>
        {
            var scene = new ComicScene().Hill(new(0, -0.05f, 20), new(80, 3, 34), Water);
            // The left edge of the next boat. A boat's centre lies 2 sizes further on and the edge
            // then moves by 4.15 sizes, which leaves a small gap that shrinks with the boats. Boat
            // 0 has size 0.42, so it sits at x -2.51 and the edge moves to about -1.61; boat 1 has
            // size 0.32 and sits at -0.97. After six boats the edge is near 2.51, and the bird
            // takes its place from there, so it stays last in line if the count or shrink changes.
            float left = -3.35f;
            for (int i = 0; i < 6; i++)
            {
                float size = 0.42f * MathF.Pow(0.76f, i);
                scene.Thing(ComicLands.Gondola(), new(left + size * 2, 0, 0), size: size);
                left += size * 4.15f;
            }
            return scene.Thing(ComicAnimals.Bird(Palette.Coin), new(left + 0.12f, -0.05f, 0), size: 0.36f).Framed(new(0, 0.45f, 0), 3.9f);
        });
        line.Tell("COMICS.CUP09_RACE01.2");

        var yours = page.Panel(498, Navy);
        yours.Rays(Color.Hex(0x6A88F0), new(-120, 60));
        // The pointing hand has its own target for this scene, because the chalk mark lies to his
        // right at x 1.45. If the mark or the captain moves, the hand must be aimed again.
        yours.Scene(() =>
            new ComicScene()
                .Hill(new(0, 0, 8), new(60, 4, 14), Color.Hex(0xD8B088))
                .Person(
                    Culvard with
                    {
                        Turn = 18,
                        Stance = new(ArmPose.OnHip, ArmPose.PointingAside with { Hand = new(2.5f, -3.1f, -0.7f) }),
                    },
                    new(-2.2f, 0, 0),
                    size: 1.75f
                )
                .Thing(Chalk(), new(1.45f, 0.03f, -1.0f))
                .Framed(new(0, 1.55f, 0), 5, 3.4f)
        );
        yours.Says("COMICS.CUP09_RACE01.SAYS_3", new(500, 120), new(270, 190), 36);
    }

    public static void RuleFiftyOne(InterfaceRect paper)
    {
        var page = new ComicPage(paper);
        var reads = page.Panel(600, Navy);
        reads.Rays(Color.Hex(0x6A88F0), new(0, 80));
        reads.Scene(() =>
        {
            var scene = new ComicScene()
                .Hill(new(0, 0, 8), new(60, 4, 14), Color.Hex(0xD8B088))
                .Person(Culvard with { Turn = 0, Gaze = new(0, -0.9f), Stance = Stance.Both(ArmPose.Holding) }, new(0, 0, 0.4f), size: 2);
            // The book is longer than he is.
            for (int i = 0; i < 9; i++)
                scene.Thing(
                    ComicModels.Block(new(0.6f, 0.3f, 0.03f), i % 2 == 0 ? Color.White : Palette.Paper2),
                    new(0.05f * i * i * 0.4f, 1.75f - i * 0.44f + MathF.Max(0, i - 4) * 0.4f, -0.8f - MathF.Max(0, i - 4) * 0.45f),
                    new(i > 4 ? 78 : i % 2 * 14 - 7, 0, 0)
                );
            return scene.Framed(new(0, 1.9f, 0), 5.4f, 2.4f);
        });
        reads.Noise("Mumble", Place.At(440, 220, 220, 60), "§ 49 … § 50 …", 28, Palette.Coin, -7);
        reads.Tell("COMICS.CUP09_RACE05.1");

        var rule = page.Panel(638, ComicColors.Lamp);
        rule.Rays(ComicColors.LampRays);
        // Number and text are added to the sheet rather than the panel, so their places count from
        // the sheet's corner and move along with it.
        var sheet = rule.Decoration(
            "Sheet",
            Place.At(110, 60, 464, 440),
            ShapeStyle.Gradient(Color.White, Palette.Paper2, 6, 5, Palette.Ink)
        );
        sheet.Noise("Number", Place.At(40, 50, 200, 80), "§ 51", 64, Palette.Player, 0);
        sheet.Text("Rule", Place.At(44, 160, 380, 70), "COMICS.CUP09_RACE05.SAYS_2", ComicPanels.Print);
        rule.Tell("COMICS.CUP09_RACE05.2", isBelow: true);
    }

    public static void TheHatComesOff(InterfaceRect paper)
    {
        var page = new ComicPage(paper);
        var crowd = page.Panel(350, Morning);
        crowd.Scene(() =>
        {
            ComicCharacter[] people =
            [
                ComicCharacter.NPC_01,
                ComicCharacter.NPC_03,
                ComicCharacter.NPC_07,
                ComicCharacter.NPC_09,
                ComicCharacter.NPC_04,
                ComicCharacter.NPC_05,
                ComicCharacter.NPC_06,
            ];
            var scene = new ComicScene();
            // Seven people, 1.02 apart, are centred by the 3.06, which is three steps; eight would
            // need 3.57. Those with odd i stand 0.9 further back and 0.35 higher, so their faces
            // show between the others. The two blue skins set neighbours apart.
            for (int i = 0; i < people.Length; i++)
                scene.Person(
                    Characters.Of(people[i]) with
                    {
                        Skin = i % 2 == 0 ? 0x8AA8F0u : 0x7A94E8u,
                        Turn = 0,
                        Lean = 0,
                        Mood = Mood.Surprised,
                        Stance = Stance.Both(ArmPose.AtCheek),
                    },
                    new(i * 1.02f - 3.06f, i % 2 * 0.35f, i % 2 * 0.9f),
                    size: 1.25f
                );
            return scene.Framed(new(0, 1.95f, 0), 2.9f, 0.3f);
        });
        crowd.Tell("COMICS.CUP09_RACE10.1");

        var hat = page.Panel(420, Navy);
        hat.SpeedLines(Color.Hex(0x8AA2F8), new(0, 0));
        // The figure loses its own hat because two caps are drawn over it: the small one is
        // centred on the figure at x 340, the large one by the raised hand. Both use the same mesh
        // and frame, so the place alone makes the second twice as large, 220 by 180 against 110 by
        // 90.
        hat.Figure(
            Place.At(110, 60, 460, 362),
            Culvard with
            {
                Turn = 0,
                Mood = Mood.Calm,
                Hat = Headwear.None,
                Cut = HairCut.Short,
                Stance = new(ArmPose.OnHip, ArmPose.Raised with { Shape = HandShape.Fist }),
            },
            -0.55f,
            4.4f
        );
        hat.Drawing(
            "Small hat",
            Place.At(285, 68, 110, 90),
            () => new ComicScene().Thing(Cap(), default).Framed(new(0, 0.35f, 0), 1.7f, 0.3f)
        );
        hat.Drawing(
            "Hat",
            Place.At(400, 30, 220, 180),
            () => new ComicScene().Thing(Cap(), default, new(0, 0, -16)).Framed(new(0.05f, 0.35f, 0), 1.7f, 0.3f)
        );
        hat.Noise("Plop", Place.At(60, 130, 170, 70), "PLOP", 54, Palette.Coin, 10);
        hat.Tell("COMICS.CUP09_RACE10.2", isBelow: true);

        var toast = page.Panel(458, ComicColors.Lamp);
        toast.Rays(ComicColors.LampRays, new(-80, -20));
        // Table and person share the floor at y -0.9, which brings the table top near zero, where
        // toast and iron lie. The flag has the toast's x of -1.1 and must move with it.
        toast.Scene(() =>
            new ComicScene()
                .Thing(ComicThings.Table(new(3.4f, 1), Palette.Player), new(0, -0.9f, 0))
                .Thing(ComicThings.Toast(), new(-1.1f, 0.12f, 0), new(80, 10, 0), 1.6f)
                .Thing(ComicLands.Flag(Navy, Color.White), new(-1.1f, 0.1f, -0.1f), size: 0.36f)
                .Thing(Iron(), new(0.9f, 0, -0.2f), new(0, -16, 0), 1.1f)
                .Person(Characters.Of(ComicCharacter.YSOLT_POSE_03), new(2.65f, -0.9f, 0.4f), size: 1.55f)
                .Framed(new(0.3f, 0.9f, 0), 4.3f)
        );
        toast.Tell("COMICS.CUP09_RACE10.3", isBelow: true);
    }

    /// <summary>A place on the ground as large as a ship.</summary>
    private static Mesh Chalk()
    {
        // An outline of 2.6 by 1.5 with two short bars inside, each pass of the loop adding one
        // side of every pair. It is flat, 0.02 thick, so the strip lays it at y 0.03 to keep it
        // clear of the ground.
        var builder = new MeshBuilder();
        foreach (int side in (int[])[-1, 1])
        {
            builder.Box(new(0, 0, side * 0.75f), new(1.3f, 0.01f, 0.06f), Color.White);
            builder.Box(new(side * 1.3f, 0, 0), new(0.06f, 0.01f, 0.75f), Color.White);
            builder.Box(new(side * 0.25f, 0, 0), new(0.06f, 0.01f, 0.3f), Color.White);
        }
        return builder.Build("chalk", 20);
    }

    private static Mesh Cap()
    {
        var (cloth, gold) = (Color.Hex(0xF4F6FA), Palette.Amber);
        var builder = new MeshBuilder();
        // Each ring gives height, radius and colour, from the band up to the crown, where radius 0
        // closes the top. A colour stands at both ends of its stretch, so ink turns to gold within
        // the 0.02 between two rings instead of blending along the band.
        builder.Lathe(
            default,
            Vector3.UnitY,
            32,
            new(0, 0.62f, Palette.Ink),
            new(0.2f, 0.62f, Palette.Ink),
            new(0.22f, 0.64f, gold),
            new(0.28f, 0.64f, gold),
            new(0.55f, 0.86f, cloth),
            new(0.7f, 0.7f, cloth),
            new(0.76f, 0, cloth)
        );
        builder.Ball(new(0, 0.02f, -0.6f), new(0.42f, 0.04f, 0.24f), Palette.Ink, 20);
        // The badge sits at z -0.68, just outside the gold band's radius of 0.64; further in, the
        // band would swallow it.
        builder.Ball(new(0, 0.32f, -0.68f), new(0.11f, 0.13f, 0.05f), gold, 14);
        return builder.Build("captain's cap", 40);
    }

    private static Mesh Iron()
    {
        var builder = new MeshBuilder { Surface = Finish.Enamel };
        // Centre and half height are both 0.06, so the sole rests on y 0. The ball after it rounds
        // the nose, reaching x -1.15 where the box stops at -0.75.
        builder.Box(new(0, 0.06f, 0), new(0.75f, 0.06f, 0.4f), ComicColors.Steel);
        builder.Ball(new(-0.7f, 0.06f, 0), new(0.45f, 0.06f, 0.4f), ComicColors.Steel, 24);
        builder.Box(new(0.05f, 0.26f, 0), new(0.66f, 0.16f, 0.32f), Palette.Hot, 0.8f);
        // The grip's ends are also the upper ends of the two posts below, so change them together.
        // The posts start at y 0.4, inside the body that reaches 0.42, and so show no gap.
        builder.Limb(new(-0.4f, 0.66f, 0), new(0.55f, 0.72f, 0), 0.1f, 0.1f, Palette.Ink);
        builder.Limb(new(-0.4f, 0.4f, 0), new(-0.4f, 0.66f, 0), 0.08f, 0.1f, Palette.Ink);
        builder.Limb(new(0.5f, 0.4f, 0), new(0.55f, 0.72f, 0), 0.08f, 0.1f, Palette.Ink);
        return builder.Build("iron", 40);
    }
}
