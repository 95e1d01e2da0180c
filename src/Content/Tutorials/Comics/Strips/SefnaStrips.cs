/*
 * Builds two comic strips about a knitted hat and a scarf on the paper it is given. Each public
 * method opens a ComicPage and adds its panels from top to bottom, while two private helpers model
 * the small props that the scenes need. The hat comes from a single helper and turns up on the
 * chair, in the knitting and on your head, so a change to its mesh shows in all three pictures.
 * Only the colours and Sefna's design are kept between calls.
 */
using System.Numerics;
using Quennarvolt.Content.Art.People;
using Quennarvolt.Content.Art.Props;
using Quennarvolt.Content.Ui;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Content.Tutorials.Comics.Strips;

/// <summary>Sefna is always right behind you, and knits. How she appeared is told by <see cref="MirrorStrip"/>.</summary>
internal static class SefnaStrips
{
    private static readonly Color Night = Color.Hex(0x3A348C);
    private static readonly Color Wool = Color.Hex(0x6FD0FF);

    private static readonly PersonDesign Sefna = Characters.Of(ComicCharacter.SEFNA) with { Turn = 0 };

    public static void TheHat(InterfaceRect paper)
    {
        var page = new ComicPage(paper);
        var seat = page.Panel(530, Night);
        seat.Rays(Color.Hex(0x4A44A8), new(0, -40));
        seat.Scene(() =>
            new ComicScene()
                .Thing(ComicThings.Chair(Palette.Hot), new(0, -0.2f, 0), new(0, 24, 0), 3.2f)
                .Thing(WoollenHat(), new(-0.05f, 1.5f, -0.3f), new(0, 0, 8), 0.62f)
                .Framed(new(0, 1.75f, 0), 4.8f, 3)
        );
        seat.Glint(440, 190, 50);
        seat.Tell("COMICS.CUP07_RACE05.1");

        var fits = page.Panel(708, Color.Hex(0x8A6AD8));
        fits.SpeedLines(Color.Hex(0xB09AF0), new(-80, -20));
        // The window is a panel within the panel, so the places of Sefna and her knitting count
        // from its corner, not from that of the large panel.
        var window = fits.ComicPanel("Window", Place.At(400, 80, 250, 280), Night);
        window.Sky(Night, Color.Hex(0x6A5AC0));
        window.Figure(
            Place.At(5, 40, 240, 236),
            Sefna with
            {
                Gaze = new(-0.4f, -0.8f),
                Stance = Stance.Both(ArmPose.Playing with { Hand = new(0.45f, -2.1f, -1.4f), Shape = HandShape.Fist }),
            },
            -0.75f,
            4.2f
        );
        // The middle of this place, 75 + 50 = 125, is also the middle of the figure's, 5 + 120, so
        // the knitting sits between her fists. The needles are one block turned by 50 and -50, at
        // z -1 in front of the hat.
        window.Drawing(
            "Knitting",
            Place.At(75, 165, 100, 100),
            () =>
                new ComicScene()
                    .Thing(WoollenHat(), default)
                    .Thing(ComicModels.Block(new(0.05f, 1.2f, 0.05f), Palette.Amber), new(0, 0.4f, -1), new(0, 0, 50))
                    .Thing(ComicModels.Block(new(0.05f, 1.2f, 0.05f), Palette.Amber), new(0, 0.4f, -1), new(0, 0, -50))
                    .Framed(new(0, 0.5f, 0), 2.45f)
        );
        // The place ends at 160 + 548 = 708, exactly the panel's height. Pilot and hat share the
        // turn of -14, and the hat is tipped by 6 more.
        fits.Drawing(
            "You",
            Place.At(10, 160, 460, 548),
            () =>
                new ComicScene()
                    .Thing(PilotModels.Build("you", Color.White, Palette.Hot, Palette.Cyan, 1), default, new(0, -14, 0))
                    .Thing(WoollenHat(), new(0, 0.5f, 0), new(0, -14, -6), 1.16f)
                    .Framed(new(0, 0.06f, 0), 4.55f, 0.5f)
        );
        fits.Tell("COMICS.CUP07_RACE05.2", isBelow: true);
    }

    public static void TheScarf(InterfaceRect paper)
    {
        var page = new ComicPage(paper);
        var ahead = page.Panel(350, Palette.Hot);
        ahead.SpeedLines(Color.Hex(0xFF7A8A));
        ahead.Drawing(
            "Eyes",
            Place.At(20, 0, 644, 350),
            () =>
            {
                var scene = new ComicScene().Thing(ComicModels.YourHelmet(), default);
                // One eye model serves both sides because it is symmetrical; only its x changes
                // sign, giving -0.3 and 0.3. The z of -1.22 puts it at the front of the helmet.
                foreach (int side in (int[])[-1, 1])
                    scene.Thing(Eye(), new(side * 0.3f, 0.02f, -1.22f));
                return scene.Framed(new(0, 0.2f, 0), 1.75f, 0.1f);
            }
        );
        ahead.Tell("COMICS.CUP07_RACE10.1");

        var voice = page.Panel(370, Palette.Ink);
        voice.Says("COMICS.CUP07_RACE10.SAYS_2", new(470, 200), new(600, 330), 18);

        var scarf = page.Panel(508, ComicColors.Morning);
        scarf.Rays(ComicColors.MorningRays, new(-60, 60));
        scarf.Scene(() =>
        {
            var scene = new ComicScene()
                .Hill(new(0, 0, 6), new(46, 5, 12), ComicColors.Grass)
                .Thing(ComicModels.Garage(), new(-0.4f, 0, 1), new(0, -14, 0));
            // Lays the scarf across the garage in 22 blocks that alternate in colour. The sine
            // runs from 0 to 21 * 0.15 = 3.15, about half a wave, so the scarf sags by 0.16 in the
            // middle and is back at 1.35 at its end. Each step goes 0.255 right and 0.064 nearer,
            // a slope of about 14 degrees that follows the garage's turn. Steps just under twice
            // the block's 0.135 leave no gaps.
            for (int i = 0; i < 22; i++)
                scene.Thing(
                    ComicModels.Block(new(0.135f, 0.3f, 0.14f), i % 2 == 0 ? Wool : Color.White),
                    new(-3.05f + i * 0.255f, 1.35f - MathF.Sin(i * 0.15f) * 0.16f, 0.05f - i * 0.064f)
                );
            // The loose end hangs straight down from y 1.1 to 0.06, at z -1.5 and thus in front of
            // the scarf.
            for (int i = 0; i < 5; i++)
                scene.Thing(
                    ComicModels.Block(new(0.3f, 0.135f, 0.12f), i % 2 == 0 ? Wool : Color.White),
                    new(1.9f, 1.1f - i * 0.26f, -1.5f)
                );
            return scene
                .Person(Characters.Of(ComicCharacter.YSOLT_POSE_03), new(2.8f, 0, -1.2f), size: 1.05f)
                .Framed(new(0.1f, 1.75f, 0), 5.6f);
        });
        scarf.Tell("COMICS.CUP07_RACE10.3", isBelow: true);
    }

    private static Mesh WoollenHat()
    {
        var builder = new MeshBuilder();
        // Each point gives radius, height and colour, from the top at the centre out to the rim at
        // radius 1.12. Points given twice with another colour make a sharp edge: the band from
        // 0.55 to 0.72 has one colour at both ends instead of fading into the wool.
        builder.Lathe(
            default,
            Vector3.UnitY,
            32,
            new(0, 0.9f, Color.White),
            new(0, 1.08f, Color.White),
            new(0.34f, 1.08f, Color.White),
            new(0.34f, 0.98f, Wool),
            new(0.55f, 0.98f, Wool),
            new(0.55f, 0.98f, Palette.Player),
            new(0.72f, 0.88f, Palette.Player),
            new(0.72f, 0.88f, Wool),
            new(1.0f, 0.55f, Wool),
            new(1.12f, 0, Wool)
        );
        // The bobble reaches down to 1.24 - 0.28 = 0.96, below the top at 1.08, so it is sunk in
        // and doesn't float.
        builder.Ball(new(0, 1.24f, 0), new(0.28f), Color.White, 20);
        return builder.Build("woollen hat", 40);
    }

    private static Mesh Eye()
    {
        var builder = new MeshBuilder();
        builder.Ball(default, new(0.15f, 0.19f, 0.03f), Color.White, 22);
        // The pupil is moved forward to z -0.03, so its front at -0.05 stands out from the white,
        // which ends at -0.03.
        builder.Ball(new(0, 0, -0.03f), new(0.07f, 0.1f, 0.02f), Palette.Ink, 16);
        return builder.Build("staring eye", 60);
    }
}
