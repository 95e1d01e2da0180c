/*
 * Draws three strips about Plinto, each from a public method that lays out panels and fills them
 * with scenes, loose drawings and text. Five of the scenes begin with AtTheBeach, which supplies
 * sea and sand, and then add their own people and machine parts. Things that must move by
 * themselves, such as a rolling wheel or parts flying behind a ship, are not in a scene but get a
 * Drawing of their own, whose return value takes the motion. Only read-only colours and one design
 * are shared.
 */
using Quennarvolt.Content.Art.People;
using Quennarvolt.Content.Ui;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Content.Tutorials.Comics.Strips;

/// <summary>Plinto's ship is never quite finished.</summary>
internal static class PlintoStrips
{
    private static readonly Color Beach = Color.Hex(0xF0D090);
    private static readonly Color Blue = Color.Hex(0x4A8AF0);

    /// <summary>
    /// Whatever the character normally holds is taken away once here, so that every pose below
    /// starts with empty hands. A picture that needs something in them has to set Holds itself.
    /// </summary>
    private static readonly PersonDesign Plinto = Characters.Of(ComicCharacter.PLINTO) with { Holds = InHand.None };

    public static void TheSpoon(InterfaceRect paper)
    {
        var page = new ComicPage(paper);
        var smoke = page.Panel(330, ComicColors.Air);
        smoke.Sky(ComicColors.Air, Color.Hex(0x6A9AD8));
        smoke.Scene(() =>
        {
            var scene = AtTheBeach();
            // The smoke climbs to the right and swells as it goes: puff 0 is at x 0.8, y 0.7 with
            // size 0.22, puff 5 at x 2.9, y 2.8 with size 0.62. Passing i to Cloud lets the puffs
            // differ in shape.
            for (int i = 0; i < 6; i++)
                scene.Thing(ComicLands.Cloud(i), new(0.8f + i * 0.42f, 0.7f + i * 0.42f, 0.5f), size: 0.22f + i * 0.08f);
            return scene
                .Heap(ComicThings.Wheel(), 6, new(0.6f, 0.2f, 0.2f), 0.8f, 0.4f)
                .Thing(ComicThings.Toast(), new(-2.3f, 0.55f, -0.4f), new(0, 0, -12), 1.1f)
                .Framed(new(0, 1.25f, 0), 3.8f);
        });
        smoke.Tell("COMICS.CUP11_RACE01.1");

        var tower = page.Panel(430, ComicColors.Air);
        tower.Rays(ComicColors.AirRays, new(-60, 60));
        // The lighthouse is drawn in two parts. Its base stays on the left at x -2.2, while the
        // top sits on Plinto's ship, 0.35 above the ship's centre and tilted. Move the ship and
        // the top together, or the top will hang in the air.
        tower.Scene(() =>
            AtTheBeach()
                .Thing(ComicLands.LighthouseBase(), new(-2.2f, 0, 1.5f), size: 0.95f)
                .ShipOf(ComicCharacter.PLINTO, new(1.4f, 1.15f, 0), new(0, 20, 8), 0.6f)
                .Thing(ComicLands.LighthouseTop(), new(1.5f, 1.5f, 0), new(0, 0, -12), 0.9f)
                .Person(
                    Plinto with
                    {
                        Stance = new(ArmPose.Raised, ArmPose.Showing),
                        Mood = Mood.Delighted,
                    },
                    new(-0.4f, 0, -0.9f),
                    size: 1.0f
                )
                .Framed(new(0, 1.8f, 0), 4.9f)
        );
        tower.Noise("Hammer", Place.At(420, 320, 220, 70), "KLONG", 56, Palette.Coin, -6);
        tower.Tell("COMICS.CUP11_RACE01.2");

        var spoon = page.Panel(468, Blue);
        spoon.SpeedLines(Color.Hex(0x9AC0FA), new(-120, 0));
        spoon.Figure(
            Place.At(-130, 50, 660, 420),
            Plinto with
            {
                Turn = 8,
                Mood = Mood.Friendly,
                Gaze = new(0.9f, -0.3f),
                Stance = new(ArmPose.BehindHead, ArmPose.PointingAside),
            },
            -0.85f,
            4.8f
        );
        // Bowl and spoon form a drawing of their own, so they can be shown much larger than the
        // figure's scale would allow. The glint that follows is placed in panel units, at the
        // drawing's upper right, and does not follow if the drawing moves.
        spoon.Drawing(
            "Soup",
            Place.At(430, 260, 220, 180),
            () =>
                new ComicScene()
                    .Thing(ComicThings.Bowl(), default, size: 1.3f)
                    .Thing(ComicThings.Spoon(), new(0.1f, 0.4f, 0), new(0, 0, -28), 0.85f)
                    .Framed(new(0.05f, 0.65f, 0), 1.9f, 3)
        );
        spoon.Glint(590, 270, 50);
        spoon.Says("COMICS.CUP11_RACE01.SAYS_3", new(500, 100), new(270, 190), 25);
    }

    public static void KeepIt(InterfaceRect paper)
    {
        var page = new ComicPage(paper);
        var wheel = page.Panel(520, ComicColors.Air);
        wheel.Streaks(Color.White);
        wheel.Scene(() =>
            AtTheBeach().You(new(ArmPose.AtCheek, ArmPose.PointingAside), new(-2.3f, 0, -0.4f), size: 1.2f).Framed(new(0, 1.4f, 0), 4.6f)
        );
        // The wheel is kept out of the beach scene so that Roll turns it and nothing else. Its
        // place is square, 284 by 284, and the view is centred on the wheel's origin, so it spins
        // on the spot instead of wobbling.
        wheel
            .Drawing(
                "Wheel",
                Place.At(280, 146, 284, 284),
                () => new ComicScene().Thing(ComicThings.Wheel(), default).Framed(default, 2.2f, 0)
            )
            .Roll();
        wheel.Noise("Roll", Place.At(380, 380, 270, 70), "ROLLLL", 56, Palette.Coin, -5);
        wheel.Tell("COMICS.CUP11_RACE05.1");

        var heap = page.Panel(718, Blue);
        heap.Rays(Color.Hex(0x6AA2F6), new(60, -40));
        // Wheels, screws and engines are three heaps around the same x of 1.5, which makes them
        // look like one pile with the chair on top at y 2.0. The ship is scaled to only 0.34, so
        // the spare parts dwarf what they were meant for.
        heap.Scene(() =>
            AtTheBeach()
                .Heap(ComicThings.Wheel(), 14, new(1.5f, 0.3f, 0.9f), 1.7f, 0.5f)
                .Heap(ComicModels.Screw(), 60, new(1.5f, 0.4f, -0.1f), 1.9f, 0.9f)
                .Heap(ComicModels.Engine(), 6, new(1.5f, 0.7f, 0.4f), 1.7f, 0.55f)
                .Thing(ComicThings.Chair(Palette.Hot), new(1.7f, 2.0f, 0.6f), new(10, 30, -20), 1.0f)
                .ShipOf(ComicCharacter.PLINTO, new(-2.1f, 0.45f, 0.9f), new(0, 20, 0), 0.34f)
                .Person(
                    Plinto with
                    {
                        Turn = 0,
                        Mood = Mood.Laughing,
                        Stance = new(ArmPose.OnHip, ArmPose.PointingAside),
                    },
                    new(-1.6f, 0, -1.6f),
                    size: 1.35f
                )
                .Framed(new(0, 1.75f, 0), 6.2f)
        );
        heap.Says("COMICS.CUP11_RACE05.SAYS_2", new(230, 120), new(190, 370), 27);
    }

    public static void InThatOrder(InterfaceRect paper)
    {
        var page = new ComicPage(paper);
        // The ship and the things that fell off are four separate drawings, since the ship uses
        // Fly and the others Hover. Their left edges, 340, 280, 170 and 10, give the order of the
        // title: ship, engine, chair and Plinto last.
        var order = page.Panel(360, ComicColors.Sea);
        order.Streaks(ComicColors.Streaks);
        order
            .Drawing(
                "You",
                Place.At(340, 120, 410, 160),
                () => new ComicScene().YourShip(default, new(0, 24, 4), 0.72f, fire: 5).Framed(default, 2.3f)
            )
            .Fly();
        // The engine's place runs to x 410 and so overlaps the ship's, which starts at 340. Being
        // added later, the engine is drawn in front of the ship.
        order
            .Drawing(
                "Engine",
                Place.At(280, 150, 130, 120),
                () => new ComicScene().Thing(ComicModels.Engine(), default, new(0, 0, 70)).Framed(new(-0.3f, 0.1f, 0), 2)
            )
            .Hover();
        order
            .Drawing(
                "Chair",
                Place.At(170, 170, 110, 130),
                () => new ComicScene().Thing(ComicThings.Chair(Palette.Hot), default, new(0, 30, 24)).Framed(new(-0.2f, 0.5f, 0), 1.5f)
            )
            .Hover();
        // The whole body is tilted by -30 through the scene's rotation, while the raised arms and
        // jumping legs come from the stance. The with expression keeps both arms and changes only
        // the legs.
        order
            .Drawing(
                "Plinto",
                Place.At(10, 130, 170, 200),
                () =>
                    new ComicScene()
                        .Person(
                            Plinto with
                            {
                                Mood = Mood.Surprised,
                                Stance = Stance.Both(ArmPose.Raised) with { Legs = LegPose.Jumping },
                            },
                            default,
                            new(0, 0, -30)
                        )
                        .Framed(new(0.5f, 0.9f, 0), 2.5f)
            )
            .Hover();
        order.Tell("COMICS.CUP11_RACE10.1");

        var walks = page.Panel(420, Blue);
        walks.Rays(Color.Hex(0x6AA2F6), new(-40, 40));
        // Plinto stands at z -0.3 and the finish post at 1.2, so he passes in front of it. His
        // design turns him by 20 and the scene by -20; these are separate settings, and changing
        // one does not adjust the other.
        walks.Scene(() =>
            new ComicScene()
                .Hill(new(0, 0, 8), new(60, 4, 14), ComicColors.Stone)
                .Thing(ComicLands.FinishPost(), new(-0.9f, 0, 1.2f), size: 1.05f)
                .Person(
                    Plinto with
                    {
                        Turn = 20,
                        Mood = Mood.Delighted,
                        Stance = new(ArmPose.Raised, ArmPose.Raised) { Legs = LegPose.Running },
                    },
                    new(-0.7f, 0, -0.3f),
                    new(0, -20, 0),
                    1.35f
                )
                .Framed(new(0.2f, 1.75f, 0), 4.7f)
        );
        walks.Says("COMICS.CUP11_RACE10.SAYS_2", new(530, 150), new(330, 170));

        var toaster = page.Panel(448, ComicColors.Lamp);
        toaster.Rays(ComicColors.LampRays, new(-80, -60));
        // The long white block at y 4.1 is the ceiling, and the two toasts just below it, at 3.5
        // and 3.45, are stuck there. The engine hangs upside down under the toaster, turned by
        // 188, and must follow it. Ysolt's gaze points up and to the left, towards all this.
        toaster.Scene(() =>
            new ComicScene()
                .Thing(ComicModels.Block(new(8, 0.3f, 3), Color.Hex(0xF6F8FC)), new(0, 4.1f, 0))
                .Thing(ComicThings.Toaster(), new(-0.9f, 2.2f, 0), new(0, -14, 8), 1.15f)
                .Thing(ComicModels.Engine(), new(-0.85f, 1.65f, 0), new(0, 0, 188), 0.55f)
                .Thing(ComicThings.Toast(), new(-2.6f, 3.5f, -0.4f), new(0, 0, 14))
                .Thing(ComicThings.Toast(), new(0.9f, 3.45f, -0.4f), new(0, 0, -20))
                .Person(Characters.Of(ComicCharacter.YSOLT_POSE_05) with { Gaze = new(-0.6f, 1) }, new(2.5f, -0.35f, -0.2f), size: 1.3f)
                .Framed(new(0, 2.05f, 0), 4.9f, -0.4f)
        );
        toaster.Noise("Bang", Place.At(40, 210, 170, 70), "BONK", 54, Palette.Coin, 10);
        toaster.Tell("COMICS.CUP11_RACE10.3", isBelow: true);
    }

    /// <summary>
    /// Returns a new scene on every call, because callers go on adding to what they get; a shared
    /// one would collect the things of every panel. The sea lies at z 30 and the sand at z 5, so
    /// the beach stays in front. Callers still have to finish with Framed.
    /// </summary>
    private static ComicScene AtTheBeach() =>
        new ComicScene().Hill(new(0, -0.7f, 30), new(90, 3, 40), ComicColors.Sea).Hill(new(0, 0, 5), new(40, 4, 9), Beach);
}
