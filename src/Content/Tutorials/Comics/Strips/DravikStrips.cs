/*
 * Draws three comic strips about a host and his soup, one per public method, each on a ComicPage
 * built from the given paper. Panels are added in reading order and filled with a background,
 * pictures, sound words and speech or caption. Things that need a place or an effect of their own,
 * such as bowl, pot and swans, are separate drawings laid over the scene or figure. LongTable
 * builds the shot for two panels of the first strip, once with empty chairs and once with sleeping
 * guests taken from the shared Guests.
 */
using System.Numerics;
using Quennarvolt.Content.Art.People;
using Quennarvolt.Content.Ui;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Content.Tutorials.Comics.Strips;

/// <summary>Dravik feeds whoever he races.</summary>
internal static class DravikStrips
{
    private static readonly Color Water = Color.Hex(0x2FA8B8);
    private static readonly Color Stone = Color.Hex(0xE8C89A);
    private static readonly Color Violet = Color.Hex(0xB07AF0);

    private static readonly PersonDesign Dravik = Characters.Of(ComicCharacter.DRAVIK);
    /// <summary>
    /// LongTable picks from here by remainder, so the list may grow or be reordered freely, but an
    /// empty one would make that division throw.
    /// </summary>
    private static readonly PersonDesign[] Guests =
    [
        Characters.Of(ComicCharacter.NPC_01),
        Characters.Of(ComicCharacter.NPC_02),
        Characters.Of(ComicCharacter.NPC_03),
        Characters.Of(ComicCharacter.NPC_07),
    ];

    /// <summary>
    /// The first and last panel show the same table from the same camera, so the sleepers and the
    /// darker ground are what the reader sees change.
    /// </summary>
    public static void FortyChairs(InterfaceRect paper)
    {
        var page = new ComicPage(paper);
        var table = page.Panel(400, Color.Hex(0xFFE0A0));
        table.Sky(Color.Hex(0xFFE0A0), Color.Hex(0xFFA87A));
        table.Scene(() => LongTable(sleepers: false));
        table.Tell("COMICS.CUP04_RACE01.1");

        var soup = page.Panel(420, Violet);
        soup.Rays(Color.Hex(0xC89AFF), new(-60, -60));
        soup.Figure(
            Place.At(20, 4, 440, 418),
            Dravik with
            {
                Turn = 0,
                Stance = Stance.Both(ArmPose.Offering with { Hand = new(0.95f, -2.2f, -1.3f) }),
            },
            -0.7f,
            5.1f
        );
        // The bowl is added after the figure so that it covers the hands, which are aimed at this
        // spot. Its middle, x 250, is close to the figure's 240; shift one and the other must
        // follow.
        soup.Drawing(
            "Bowl",
            Place.At(130, 220, 240, 190),
            () => new ComicScene().Thing(ComicThings.Bowl(), default, size: 1.5f).Framed(new(0, 0.35f, 0), 1.4f, 4)
        );
        soup.Says("COMICS.CUP04_RACE01.SAYS_2", new(530, 110), new(320, 170));

        var asleep = page.Panel(408, Color.Hex(0x4A4FA8));
        asleep.Sky(Color.Hex(0x5A5FC0), Color.Hex(0x8A7AD8));
        asleep.Scene(() => LongTable(sleepers: true));
        asleep.Noise("Snore", Place.At(60, 90, 180, 60), "ZZZ", 62, Palette.Cyan, 8);
        asleep.Noise("Snore too", Place.At(470, 130, 160, 50), "ZZ", 44, Palette.Cyan, -8);
        asleep.Noise("Snore far", Place.At(320, 90, 60, 30), "Z", 26, Palette.Cyan, 4);
        asleep.Tell("COMICS.CUP04_RACE01.3", isBelow: true);
    }

    public static void Swans(InterfaceRect paper)
    {
        var page = new ComicPage(paper);
        var heavy = page.Panel(590, Color.Hex(0x9AE0E8));
        heavy.Rays(Color.Hex(0xC4F0F4), new(120, 120));
        // The rival's ship is looked up once, before the scene function. It also goes into the
        // scene's name, because the picture depends on it and two rivals must not share a name.
        var rival = ComicStrips.RivalShipAfter(ComicStrip.CUP04_RACE05);
        heavy.Scene(
            () =>
                new ComicScene()
                    .Hill(new(0, -0.9f, 20), new(70, 3, 34), Water)
                    .Ship(rival, new(-1.3f, 2.5f, 2), new(0, 20, 6), 0.5f, fire: 4)
                    .YourShip(new(0.9f, -0.35f, -0.5f), new(0, 22, -3), 0.85f, fire: 4)
                    .Framed(new(0, 1.1f, 0), 5.6f),
            $"Scene {rival}"
        );
        heavy.Noise("Scrape", Place.At(20, 380, 270, 90), "BLUB", 66, Palette.Coin, 6);
        heavy.Tell("COMICS.CUP04_RACE05.1", isBelow: true);

        var salute = page.Panel(648, Water);
        salute.Sky(Water, Color.Hex(0x1C6E90));
        // Each swan stands 200 further right and 50 lower: (-10, 180), (190, 230), (390, 280). The
        // index keeps the names distinct. The scene function doesn't use i, and should not:
        // functions made in a for loop share one variable and would see its later value.
        for (int i = 0; i < 3; i++)
        {
            salute
                .Drawing(
                    $"Swan {i}",
                    Place.At(-10 + i * 200, 180 + i * 50, 300, 300),
                    () => new ComicScene().Thing(ComicAnimals.Swan(salutes: true), default).Framed(new(0.05f, 1.1f, 0), 3.2f)
                )
                .Hover();
            salute.Glint(120 + i * 210, 150 + i * 30, 60 - i * 8);
        }
        salute.Noise("Photo", Place.At(440, 100, 200, 60), "CLICK!", 44, Palette.Coin, -8);
        salute.Tell("COMICS.CUP04_RACE05.2");
    }

    public static void ThePot(InterfaceRect paper)
    {
        var page = new ComicPage(paper);
        var belt = page.Panel(370, Water);
        belt.SpeedLines(Color.Hex(0x8AE0EA), new(0, 0));
        // Strap and buckle share centre and turn of 34 degrees, so the buckle stays square on the
        // strap. At z -1.7 against -1.6 it lies in front; the chair is behind the pot at z 1.6.
        belt.Scene(() =>
            new ComicScene()
                .Thing(ComicModels.Pot(), new(0, 0.1f, -0.3f), new(0, 0, -4), 1.25f)
                .Thing(ComicModels.Block(new(1.75f, 0.13f, 0.06f), ComicModels.Black), new(0, 0.25f, -1.6f), new(0, 0, 34))
                .Thing(ComicModels.Block(new(0.2f, 0.2f, 0.08f), Palette.Amber), new(0, 0.25f, -1.7f), new(0, 0, 34))
                .Thing(ComicThings.Chair(Palette.Player), new(0, -2.6f, 1.6f), size: 3.6f)
                .Framed(new(0, 0.9f, 0), 4.4f)
        );
        belt.Noise("Click", Place.At(500, 210, 150, 60), "CLICK", 44, Palette.Coin, 8);
        belt.Tell("COMICS.CUP04_RACE10.1");

        var ladle = page.Panel(400, Violet);
        ladle.Rays(Color.Hex(0xC89AFF), new(-100, 0));
        ladle.Figure(
            Place.At(-10, 10, 430, 392),
            Dravik with
            {
                Turn = 6,
                Mood = Mood.Friendly,
                Stance = new(ArmPose.OnHip, ArmPose.Showing),
            },
            -0.6f,
            5.1f
        );
        // Turned by 180 degrees, the spoon hangs below its origin, hence the frame around y -0.8.
        ladle.Drawing(
            "Ladle",
            Place.At(300, 90, 110, 200),
            () => new ComicScene().Thing(ComicThings.Spoon(), default, new(0, 0, 180), 1).Framed(new(0, -0.8f, 0), 2)
        );
        // Simmer is called on what Drawing returns, so it applies to this pot and not to the
        // figure beside it.
        ladle
            .Drawing(
                "Pot",
                Place.At(400, 200, 240, 200),
                () => new ComicScene().Thing(ComicModels.Pot(), default).Framed(new(0, 0.65f, 0), 3)
            )
            .Simmer();
        ladle.Says("COMICS.CUP04_RACE10.SAYS_2", new(510, 100), new(290, 190), 24);

        var midnight = page.Panel(458, ComicColors.Night);
        midnight.Sky(Color.Hex(0x4A50B8), Color.Hex(0x7A7AD0));
        midnight.Scene(() =>
            new ComicScene()
                .Thing(ComicThings.Table(new(3.4f, 0.8f), Palette.Ink3), new(0.9f, -0.6f, 0))
                .Person(
                    Characters.Of(ComicCharacter.YSOLT_POSE_05) with
                    {
                        Turn = 24,
                        Gaze = new(1, 0),
                        Stance = new(ArmPose.AtCheek, ArmPose.Hanging),
                    },
                    new(-2.2f, -0.6f, -0.3f),
                    size: 1.5f
                )
                .Framed(new(0, 1.1f, 0), 4.4f)
        );
        // This pot is not part of the scene with the table. Moving the table or changing the frame
        // leaves it where it is, so its place has to be matched to the table top again. The
        // person's gaze of (1, 0) points towards it.
        midnight
            .Drawing(
                "Pot",
                Place.At(390, 92, 240, 240),
                () => new ComicScene().Thing(ComicModels.Pot(), default).Framed(new(0, 0.5f, 0), 2.9f)
            )
            .Simmer();
        midnight.Moon(570, 80);
        midnight.Noise("Soup", Place.At(330, 180, 120, 60), "blub", 40, Palette.Amber, 6);
        midnight.Tell("COMICS.CUP04_RACE10.3", isBelow: true);
    }

    /// <summary>A table that runs towards the horizon, with a chair at each place.</summary>
    private static ModelShot LongTable(bool sleepers)
    {
        var scene = new ComicScene().Hill(new(0, 0, 40), new(90, 2, 70), sleepers ? Color.Hex(0x6A6AB8) : Stone);
        // A turn of 90 degrees about y lays the table's long side along z, away from the camera.
        scene.Thing(ComicThings.Table(new(24, 1), Color.White), new(0, 0, 21), new(0, 90, 0));
        for (int i = 0; i < 10; i++)
        {
            // The distance between rows grows by 0.56 each time, so ten rows reach far back: row 0
            // is at -2, row 1 at -0.12, row 2 at 2.32 and row 9 at 35.08.
            float away = i * i * 0.28f + i * 1.6f - 2;
            foreach (int side in (int[])[-1, 1])
            {
                scene.Thing(
                    ComicThings.Chair(i % 2 == 0 ? Palette.Hot : Palette.Player),
                    new(side * 1.7f, 0, away),
                    new(0, side * 90, 0),
                    1.1f
                );
                // The chairs are already placed, so this skips only the guest. Rows 0 to 6 get
                // sleepers, 14 in all; the three furthest rows stay empty.
                if (!sleepers || i > 6)
                    continue;
                // Side -1 adds 0 and side 1 adds 1, so the two guests of a row differ: row 3 seats
                // Guests[3] on one side and, wrapping round, Guests[0] on the other. The with copy
                // leaves the shared design as it was.
                var guest = Guests[(i + (side + 1) / 2) % Guests.Length] with
                {
                    Mood = Mood.Delighted,
                    Lean = 24,
                    Stance = Stance.Both(ArmPose.Folded),
                };
                // Guests sit 0.25 closer to the table than their chairs and tilt to opposite
                // sides.
                scene.Person(guest, new(side * 1.45f, -0.25f, away - 0.15f), new(0, 0, side * 14), 0.95f);
            }
        }
        // Sets the camera by position and target instead of Framed, since the view has to run
        // along the table from z -11.
        return scene.Shot(new Vector3(0, 3.6f, -11), new Vector3(0, 1.35f, 4), 22);
    }
}
