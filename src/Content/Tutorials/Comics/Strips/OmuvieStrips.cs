/*
 * Draws three strips about Omuvie, one per public method, each stacking panels on a ComicPage and
 * filling them with scenes, figures, sound words and text. Most things come from shared model
 * classes, but the bundle of coats in the second strip is modelled here by Coats, which returns a
 * different mesh for each of its two panels. Omuvie is one static design that every picture copies
 * before posing. Nothing else is shared, so the strips do not depend on each other's order.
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

/// <summary>Omuvie counts half beats, on the ice.</summary>
internal static class OmuvieStrips
{
    private static readonly Color Night = Color.Hex(0x2B3F8C);
    private static readonly Color Ice = Color.Hex(0xD8F1FF);

    private static readonly PersonDesign Omuvie = Characters.Of(ComicCharacter.OMUVIE);

    public static void PianoOnIce(InterfaceRect paper)
    {
        var page = new ComicPage(paper);
        var stars = page.Panel(330, Night);
        stars.Sky(Night, Color.Hex(0x4A6AD0));
        // The remainders scatter nine stars without any randomness, so the sky comes out the same
        // each time. Multiplication and remainder run from left to right: i 3 gives x 270, y 120 +
        // 201 % 170 = 151 and size 24 + 87 % 34 = 43. Heights stay within 120 to 289, inside the
        // panel's 330, and sizes within 24 to 57.
        for (int i = 0; i < 9; i++)
            stars.Glint(60 + i * 70, 120 + i * 67 % 170, 24 + i * 29 % 34);
        stars.Tell("COMICS.CUP03_RACE01.1");

        var silence = page.Panel(430, Color.White);
        // The picture takes only 170 by 90 units of a white panel 430 high. The emptiness around
        // it is what shows the silence, so enlarging the drawing would spoil the joke.
        silence.Drawing(
            "Piano",
            Place.At(250, 216, 170, 90),
            () =>
                new ComicScene()
                    .Thing(ComicThings.Piano(), new(0.35f, 0, 0))
                    .Person(Omuvie with { Stance = Stance.Both(ArmPose.Playing) }, new(-1.6f, -0.2f, 0), new(0, -80, 0), 0.9f)
                    .Framed(new(-0.65f, 0.95f, 0), 2.5f, 1.5f, new() { Line = 2.5f })
        );
        silence.Noise("Plink", Place.At(412, 196, 70, 30), "plink", 20, Palette.Player, 8);
        silence.Tell("COMICS.CUP03_RACE01.2");

        var late = page.Panel(468, Palette.Amber);
        late.Rays(Color.Hex(0xFFC85A), new(-90, 0));
        late.Figure(
            Place.At(-30, 20, 560, 450),
            Omuvie with
            {
                Turn = -6,
                Mood = Mood.Sly,
                Gaze = new(0.6f, 0.1f),
                Stance = Stance.Both(ArmPose.Hanging),
            },
            -0.15f,
            3.1f
        );
        late.Says("COMICS.CUP03_RACE01.SAYS_3", new(540, 100), new(330, 270), 26);
    }

    public static void TwoCoats(InterfaceRect paper)
    {
        var page = new ComicPage(paper);
        var heap = page.Panel(610, Color.Hex(0x8CC8F0));
        heap.Sky(Color.Hex(0x8CC8F0), Color.Hex(0x5A86D0));
        // Coats stand at the scene's origin with the arm hanging, so the view can be centred on x
        // 0. The next panel needs another centre because the arm reaches out.
        heap.Scene(() =>
            new ComicScene().Hill(new(0, 0, 8), new(60, 5, 14), Ice).Thing(Coats(points: false), default).Framed(new(0, 1.9f, 0), 5.2f)
        );
        heap.Tell("COMICS.CUP03_RACE05.1");

        var left = page.Panel(628, Palette.Hot);
        left.Streaks(Color.Hex(0xFF7A8A));
        // Ship and coats are separate drawings so that Hover moves the ship alone. The coats are
        // added second and therefore cover the ship where the two places overlap, x 190 to 450 and
        // y 204 to 310.
        left.Drawing(
                "You",
                Place.At(-30, 60, 480, 250),
                () => new ComicScene().YourShip(new(-0.5f, 0, 0), new(0, 160, 10), 0.8f, fire: 5).Framed(default, 2.7f)
            )
            .Hover();
        // The pointing finger reaches x -2.5 while the body stays around 0, so the view is centred
        // on -0.75 to keep both in the picture.
        left.Drawing(
            "Coats",
            Place.At(190, 204, 500, 426),
            () => new ComicScene().Thing(Coats(points: true), default).Framed(new(-0.75f, 1.65f, 0), 3.7f)
        );
        // This panel has a speech bubble as well as narration. Their keys both end in 2, since the
        // number is the panel's place in the strip and SAYS_ marks the spoken line.
        left.Says("COMICS.CUP03_RACE05.SAYS_2", new(580, 150), new(520, 300), 34);
        left.Noise("Vroom", Place.At(20, 440, 280, 90), "VROOOM", 62, Palette.Coin, 8);
        left.Tell("COMICS.CUP03_RACE05.2");
    }

    public static void LastNote(InterfaceRect paper)
    {
        var page = new ComicPage(paper);
        var line = page.Panel(370, Night);
        line.SpeedLines(Color.Hex(0x6A86E0), new(-60, 0));
        line.Scene(() =>
            new ComicScene()
                .Thing(ComicLands.FinishPost(), new(1.0f, -0.6f, 1.5f), size: 0.9f)
                .YourShip(new(-0.6f, 0.6f, -0.4f), new(0, 20, 5), 0.68f, fire: 5)
                .Thing(ComicThings.Note(isDouble: false), new(3.1f, 1.1f, -0.4f), new(0, 0, -10), 1.3f)
                .Framed(new(0, 0.95f, 0), 4.4f)
        );
        line.Glint(600, 130, 50);
        line.Tell("COMICS.CUP03_RACE10.1");

        var claps = page.Row(330, Palette.Amber, Color.Hex(0xFFC85A));
        // This is a base pose with the hands wide apart. The panels below replace only the hand's
        // X, 0.95 by 0.2, which brings the palms almost together and keeps the rest of the arm and
        // the open hand.
        var apart = new ArmPose(new(1.6f, -2.5f, -0.4f), new(0.95f, -1.9f, -1.2f), HandShape.Open);
        // Both panels show the same figure, and only the tilt of the sound word changes, 8 and
        // then -8. Neither has a text key, so the strip's keys go from 1 straight to 3. No lambda
        // captures i here, so it needs no copy.
        for (int i = 0; i < 2; i++)
        {
            claps[i]
                .Figure(
                    Place.At(10, 20, 317, 312),
                    Omuvie with
                    {
                        Turn = 0,
                        Mood = Mood.Calm,
                        Stance = Stance.Both(apart with { Hand = apart.Hand with { X = 0.2f } }),
                    },
                    -0.9f,
                    4.6f
                );
            claps[i].Noise("Clap", Place.At(170, 210, 160, 70), "CLAP", 50, Palette.Hot, i == 0 ? 8 : -8);
        }

        var home = page.Panel(528, ComicColors.Morning);
        home.Rays(ComicColors.MorningRays, new(-100, 60));
        home.Scene(() =>
            new ComicScene()
                .Hill(new(0, 0, 6), new(46, 5, 12), ComicColors.Grass)
                .Thing(ComicModels.Garage(), new(-0.9f, 0, 1.2f), new(0, -14, 0), 0.95f)
                .Thing(ComicThings.Piano(), new(-0.3f, 0, -0.9f), new(0, -62, 0), 1.15f)
                .Person(Characters.Of(ComicCharacter.YSOLT_POSE_06), new(3.0f, 0, -0.6f), size: 1.1f)
                .Framed(new(0, 1.7f, 0), 5.6f)
        );
        home.Tell("COMICS.CUP03_RACE10.3", isBelow: true);
    }

    /// <summary>Winter coats with somebody inside.</summary>
    private static Mesh Coats(bool points)
    {
        // Builds the figure from the ground up around the vertical axis, facing negative z, which
        // is the side the viewer sees. Only the second arm depends on points; the body, goggles
        // and hanging arm are the same in both variants.
        var (outer, inner, fur) = (Color.Hex(0xC8502E), Color.Hex(0x12818F), Color.Hex(0xF4E6C8));
        var builder = new MeshBuilder();
        // Each ring gives a distance along the axis, a radius and a colour. The coat narrows from
        // 1.0 to 0.75 at the shoulders, the fur collar widens again to 0.86, and the hood ends at
        // height 3 with radius 0, which closes the top.
        builder.Lathe(
            default,
            Vector3.UnitY,
            30,
            new(0, 0.9f, outer),
            new(0.15f, 1.05f, fur),
            new(0.35f, 1.0f, outer),
            new(1.3f, 0.95f, outer),
            new(1.9f, 0.75f, outer),
            new(2.0f, 0.86f, fur),
            new(2.2f, 0.82f, fur),
            new(2.3f, 0.6f, inner),
            new(2.75f, 0.55f, inner),
            new(3, 0, inner)
        );
        // The fur strip lies at z -0.97 and the buttons at -0.98, because the coat's radius is
        // about 0.96 at that height. Further in they would vanish inside the cloth, so they must
        // follow if the rings above get wider.
        builder.Box(new Vector3(0, 1.1f, -0.97f), new Vector3(0.04f, 0.75f, 0.05f), fur);
        for (int i = 0; i < 3; i++)
            builder.Ball(new Vector3(0.2f, 0.7f + i * 0.42f, -0.98f), new Vector3(0.09f), Palette.Amber, 12);
        // Each goggle starts at z -0.45, inside the hood, and runs 0.2 towards the viewer, so no
        // gap shows behind it. Its profile goes out to the rim at 0.2, narrows from 0.27 to 0.2
        // and steps back to 0.17, which sets the cyan glass slightly into the amber frame.
        foreach (int side in (int[])[-1, 1])
            builder.Lathe(
                new Vector3(side * 0.25f, 2.48f, -0.45f),
                -Vector3.UnitZ,
                22,
                new(0, 0.27f, Palette.Amber),
                new(0.2f, 0.27f, Palette.Amber),
                new(0.2f, 0.2f, Palette.Amber),
                new(0.17f, 0.2f, Palette.Cyan),
                new(0.17f, 0, Palette.Cyan)
            );
        builder.Ball(new Vector3(0, 3.1f, 0), new Vector3(0.26f), Color.Hex(0xE6EBF4), 20);
        builder.Limb(new Vector3(0.9f, 1.7f, -0.2f), new Vector3(1.2f, 0.95f, -0.3f), 0.32f, 0.3f, outer);
        // The arm, the mitten and the finger all start from this one point, so moving it moves the
        // whole gesture. Pointing puts it higher and further out, and the finger then adds another
        // 0.5 to the side.
        var hand = points ? new Vector3(-2.0f, 2.0f, -0.5f) : new Vector3(-1.2f, 0.95f, -0.3f);
        builder.Limb(new Vector3(-0.8f, 1.7f, -0.2f), hand, 0.32f, 0.28f, outer);
        builder.Ball(hand, new Vector3(0.34f), fur, 18);
        if (points)
            builder.Limb(hand, hand + new Vector3(-0.5f, 0.06f, -0.05f), 0.2f, 0.15f, inner);
        // The mesh name follows the flag, so the two shapes never carry the same name.
        return builder.Build(points ? "pointing coats" : "coats", 50);
    }
}
