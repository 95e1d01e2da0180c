/*
 * Composes three comic strips about a dancing racer on the paper handed to each public method. The
 * panels of a strip are taken from a ComicPage from top to bottom, and each is filled with its
 * background, pictures, noises and text before the next one is made. Private helpers at the end
 * build the hand, footprint and heart from balls and tapered limbs, and the picture delegates call
 * them. Loops place repeated things by formula, so the pictures come out the same each time.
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

/// <summary>Wonce doesn't race, he dances.</summary>
internal static class WonceStrips
{
    private static readonly Color Red = Color.Hex(0xF0485A);

    private static readonly PersonDesign Wonce = Characters.Of(ComicCharacter.WONCE);

    public static void ShallWe(InterfaceRect paper)
    {
        var page = new ComicPage(paper);
        var fish = page.Panel(330, ComicColors.Air);
        fish.Rays(ComicColors.AirRays, new(0, -80));
        fish.Scene(() =>
        {
            var scene = new ComicScene()
                .Hill(new(0, -0.6f, 30), new(90, 3, 40), ComicColors.Sea)
                .Thing(ComicModels.Block(new(12, 0.4f, 2), ComicColors.Planks), new(0, -0.4f, 1));
            // Seven fish are spread evenly from x -3.75 to 3.75, stood almost upright by the roll
            // of 78. The first four have a turn of 0 and the other three one of 180, so the row
            // faces two ways. Colours repeat after five: fish 5 and 6 take those of 0 and 1, and
            // Rarity needs at least five entries.
            for (int i = 0; i < 7; i++)
                scene.Thing(
                    ComicAnimals.Fish(Palette.Rarity[i % 5].Lighter(0.2f)),
                    new(i * 1.25f - 3.75f, 0.72f, -0.2f),
                    new(0, i < 4 ? 0 : 180, 78),
                    0.75f
                );
            return scene.Framed(new(0, 1.0f, 0), 3.6f);
        });
        fish.Tell("COMICS.CUP06_RACE01.1");

        var dance = page.Panel(440, ComicColors.Air);
        dance.Sky(ComicColors.Air, Color.Hex(0x5A9AD8));
        // The umbrella isn't held by the figure but placed at its raised fist, so it has to be
        // moved by hand when the pose, position or size of Wonce changes.
        dance.Scene(() =>
            new ComicScene()
                .Thing(ComicModels.Block(new(12, 0.4f, 2), ComicColors.Planks), new(0, -0.4f, 1))
                .Person(
                    Wonce with
                    {
                        Mood = Mood.Delighted,
                        Turn = 14,
                        Lean = 12,
                        Stance = new(ArmPose.Inviting, ArmPose.Raised with { Shape = HandShape.Fist }) { Legs = LegPose.Running },
                    },
                    new(0, 0.1f, 0),
                    new(0, -20, 8),
                    1.35f
                )
                .Thing(ComicThings.Umbrella(Palette.Hot, Color.White), new(0.85f, 2.0f, -0.1f), new(0, 0, -16), 1.05f)
                .Thing(ComicThings.Note(isDouble: true), new(-2.4f, 1.9f, 0), new(0, 0, 10), 0.7f)
                .Thing(ComicThings.Note(isDouble: false), new(2.7f, 1.2f, 0), new(0, 0, -10), 0.7f)
                .Framed(new(0, 2.4f, 0), 5.0f)
        );
        dance.Tell("COMICS.CUP06_RACE01.2");

        var hand = page.Panel(458, Red);
        hand.SpeedLines(Color.Hex(0xFF8A96), new(-120, 40));
        hand.Figure(
            Place.At(-30, 20, 440, 440),
            Wonce with
            {
                Turn = 10,
                Mood = Mood.Winking,
                Stance = new(ArmPose.OnHip, ArmPose.PointingAside),
            },
            -0.75f,
            4.6f
        );
        // The element is larger than the panel, as the arm reaches out of it once the panel is there.
        var reach = paper.Element("Reach", Place.At(330, 1030, 380, 270));
        // The element belongs to the paper and not to the panel, so it has to be told to arrive
        // like one. Its y of 1030 counts from the top of the paper, where the two panels above
        // take up 330 + 440 = 770 plus their gaps. If one of those heights changes, this value has
        // to follow.
        reach.ComeAsPanel();
        reach.Drawing(
            "Hand",
            Place.At(0, 0, 380, 270),
            () => new ComicScene().Thing(Hand(), default).Framed(new(-0.2f, 0, 0), 2.7f, 0.4f, new() { PaperEdge = 6, Line = 5 })
        );
        hand.Says("COMICS.CUP06_RACE01.SAYS_3", new(500, 100), new(250, 200), 34);
    }

    public static void TheRhythm(InterfaceRect paper)
    {
        var page = new ComicPage(paper);
        var steps = page.Panel(590, ComicColors.Stone);
        steps.Scene(() =>
            new ComicScene()
                .Thing(ComicModels.Block(new(0.12f, 0.02f, 30), Color.White), new(-3.1f, 0, 10))
                .Thing(ComicModels.Block(new(0.12f, 0.02f, 30), Color.White), new(3.1f, 0, 10))
                .Framed(new(0, 0, 3), 6, 9)
        );
        // Draws three footprints that recede: each is 140 further right, 135 higher and a fifth
        // smaller, giving sizes of 1, 0.8 and 0.6. The count beside each shrinks by the same
        // factor, from 76 to 45.6, and its offset of 110 * size keeps it at the same spot of the
        // shoe. The last framing value of 9 is that of the floor scene, so shoes and floor are
        // seen alike.
        for (int i = 0; i < 3; i++)
        {
            var (x, y, size) = (150 + i * 140, 440 - i * 135, 1 - i * 0.2f);
            steps.Drawing(
                $"Shoe {i}",
                Place.At(x, y, 150 * size, 110 * size),
                () => new ComicScene().Thing(Shoe(), default, new(0, 20, 0)).Framed(default, 0.85f, 9)
            );
            steps.Noise($"Count {i}", Place.At(x + 110 * size, y - 30, 80, 90), $"{i + 1}", 76 * size, Palette.Coin, 10 - i * 8);
        }
        steps.Tell("COMICS.CUP06_RACE05.1");

        var pass = page.Panel(648, Red);
        pass.Streaks(Color.Hex(0xFF8A96));
        pass.Drawing(
                "Wonce",
                Place.At(-20, 110, 460, 230),
                () => new ComicScene().ShipOf(ComicCharacter.WONCE, default, new(0, 24, 4), 0.75f, fire: 4).Framed(new(0, 0, 0), 2.4f)
            )
            .Fly();
        // Your picture reaches to x 700 and Wonce's to 440, so you are ahead. Both fly as elements
        // of their own.
        pass.Drawing(
                "You",
                Place.At(170, 290, 530, 260),
                () => new ComicScene().YourShip(default, new(0, 24, 6), 0.72f, fire: 3).Framed(new(-0.45f, 0, 0), 2.4f)
            )
            .Fly();
        // Carries on the count 1, 2, 3 of the first panel, so the two have to be changed together.
        pass.Noise("Four", Place.At(40, 380, 130, 150), "4!", 130, Palette.Coin, 10);
        pass.Tell("COMICS.CUP06_RACE05.2", isBelow: true);
    }

    public static void Tango(InterfaceRect paper)
    {
        var page = new ComicPage(paper);
        var follows = page.Panel(360, ComicColors.Sea);
        follows.Streaks(ComicColors.Streaks);
        follows
            .Drawing(
                "You",
                Place.At(330, 90, 370, 190),
                () => new ComicScene().YourShip(default, new(0, 24, 6), 0.65f, fire: 3).Framed(new(-0.5f, 0, 0), 2.2f)
            )
            .Fly();
        // Unlike the ships in the scenes, this one is an element of its own and not part of a
        // shot, so it can be shown around and hover while your picture flies.
        var dancer = follows.LivingShip("Wonce", Place.At(20, 130, 300, 220), ComicStrips.ShipOf(ComicCharacter.WONCE), 0.85f, new());
        dancer.ShowAround();
        dancer.Hover();
        follows.Noise("Turn", Place.At(60, 100, 200, 60), "WHEEE", 44, Palette.Coin, 12);
        follows.Tell("COMICS.CUP06_RACE10.1");

        var back = page.Panel(400, ComicColors.Rose);
        back.Rays(ComicColors.RoseRays, new(-130, 20));
        back.Scene(() =>
        {
            var scene = new ComicScene().YourShip(new(-1.6f, 0, 0), new(-12, -84, 0), 1.2f);
            // Scatters five hearts around the ship's x of -1.6, from -3.6 to 0.4, at z -3 in front
            // of it. The term i * 37 % 10 is worked out from left to right and gives 0, 7, 4, 1,
            // 8, which looks random but is the same at each drawing; times 0.06 it lifts the
            // hearts by up to 0.48. Sizes alternate between 0.3 and 0.42.
            for (int i = 0; i < 5; i++)
                scene.Thing(Heart(), new(-3.6f + i * 1.0f, 1.35f + i * 37 % 10 * 0.06f, -3), new(0, 0, i * 11 - 20), 0.3f + i % 2 * 0.12f);
            return scene.Framed(new(0, 0.3f, 0), 4.2f);
        });
        back.Figure(
            Place.At(420, 150, 270, 252),
            Wonce with
            {
                Mood = Mood.Delighted,
                Turn = -20,
                Stance = Stance.Both(ArmPose.OnHeart),
            },
            -0.7f,
            4.3f
        );
        back.Says("COMICS.CUP06_RACE10.SAYS_2", new(510, 72), new(540, 190), 22);

        var tango = page.Panel(468, ComicColors.Lamp);
        tango.Rays(ComicColors.LampRays, new(0, 40));
        // The two dancers mirror each other around the wheel at x 0: position, lean, turn and roll
        // change sign, and the arm poses swap sides. A change to one needs its counterpart in the
        // other.
        tango.Scene(() =>
            new ComicScene()
                .Hill(new(0, 0, 8), new(60, 4, 14), Color.Hex(0xC99A6A))
                .Thing(ComicThings.Wheel(), new(0, 1.05f, 0.1f), new(0, 0, 20), 0.95f)
                .Person(
                    Characters.Of(ComicCharacter.NPC_03) with
                    {
                        Mood = Mood.Delighted,
                        Lean = -14,
                        Turn = 20,
                        Stance = new(ArmPose.Raised, ArmPose.Inviting) { Legs = LegPose.Running },
                    },
                    new(-1.65f, 0, -0.2f),
                    new(0, 0, -8),
                    1.2f
                )
                .Person(
                    Characters.Of(ComicCharacter.NPC_07) with
                    {
                        Mood = Mood.Delighted,
                        Lean = 14,
                        Turn = -20,
                        Stance = new(ArmPose.Inviting, ArmPose.Raised) { Legs = LegPose.Running },
                    },
                    new(1.65f, 0, -0.2f),
                    new(0, 0, 8),
                    1.2f
                )
                .Thing(ComicThings.Note(isDouble: true), new(-2.9f, 2.1f, 0), new(0, 0, 10), 0.7f)
                .Thing(ComicThings.Note(isDouble: false), new(2.6f, 2.3f, 0), new(0, 0, -10), 0.7f)
                .Framed(new(0, 1.15f, 0), 4.6f)
        );
        tango.Tell("COMICS.CUP06_RACE10.3", isBelow: true);
    }

    /// <summary>An open hand with its palm up, reaching to the right.</summary>
    private static Mesh Hand()
    {
        var (skin, sleeve) = (Color.Hex(0x8A5636), Color.Hex(0xD80F24));
        var builder = new MeshBuilder();
        // The cuff has a radius of 0.5 and the sleeve narrows to 0.45 at the wrist, so the white
        // stands out around it instead of vanishing inside.
        builder.Limb(new Vector3(-3, -0.5f, 0), new Vector3(-1.1f, -0.1f, 0), 0.55f, 0.45f, sleeve);
        builder.Limb(new Vector3(-1.15f, -0.1f, 0), new Vector3(-1.05f, -0.08f, 0), 0.5f, 0.5f, Color.White);
        builder.Ball(new Vector3(-0.35f, 0, 0), new Vector3(0.66f, 0.34f, 0.5f), skin, 28);
        // Fingers start at x 0.1, before the palm ends at -0.35 + 0.66 = 0.31, so they grow out of
        // it without a gap. The distance of i from 1.5 makes the two middle ones longer, 0.93
        // against 0.79, and the y part runs from 0.22 down to -0.17 to spread them.
        for (int i = 0; i < 4; i++)
        {
            var root = new Vector3(0.1f, 0.16f - i * 0.14f, -0.1f);
            builder.Limb(root, root + new Vector3(1.0f - MathF.Abs(i - 1.5f) * 0.14f, 0.22f - i * 0.13f, -0.15f), 0.14f, 0.11f, skin);
        }
        builder.Limb(new Vector3(-0.5f, 0.2f, -0.2f), new Vector3(0.0f, 0.75f, -0.3f), 0.16f, 0.12f, skin);
        return builder.Build("reaching hand", 60);
    }

    private static Mesh Shoe()
    {
        var builder = new MeshBuilder();
        // Sole and heel meet at z -0.16: the sole covers -0.16 to 0.48 and the heel -0.52 to
        // -0.16. With a half height of 0.03 the print is almost flat and made to be seen from
        // above.
        builder.Ball(new Vector3(0, 0, 0.16f), new Vector3(0.24f, 0.03f, 0.32f), ComicModels.Black, 24);
        builder.Ball(new Vector3(0, 0, -0.34f), new Vector3(0.17f, 0.03f, 0.18f), ComicModels.Black, 20);
        return builder.Build("footprint", 60);
    }

    private static Mesh Heart()
    {
        var builder = new MeshBuilder();
        // Each side adds a ball for the lobe and a limb that tapers from 0.42 to 0.08. The balls
        // reach 0.08 past the middle and so overlap, and both limbs end at the same point, y
        // -0.75, to form the tip.
        foreach (int side in (int[])[-1, 1])
        {
            builder.Ball(new Vector3(side * 0.42f, 0.35f, 0), new Vector3(0.5f, 0.48f, 0.2f), Palette.Hot, 24);
            builder.Limb(new Vector3(side * 0.4f, 0.25f, 0), new Vector3(0, -0.75f, 0), 0.42f, 0.08f, Palette.Hot);
        }
        return builder.Build("heart", 60);
    }
}
