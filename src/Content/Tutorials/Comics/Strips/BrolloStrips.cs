/*
 * Draws three comic strips about a singer, one per public method, each on a ComicPage made from
 * the paper it is given. Panels are added in reading order, and their pictures come from functions
 * that build a ComicScene and frame it last. Loops place the repeated seals, notes and snowed-in
 * people by arithmetic on the index, so a change of count usually needs a change of offset too.
 * The first strip draws two panels through Far, which differ only in their notes and caption. In
 * these scenes a smaller z is nearer to the viewer.
 */
using Quennarvolt.Content.Art.Painting;
using Quennarvolt.Content.Art.People;
using Quennarvolt.Content.Ui;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Content.Tutorials.Comics.Strips;

/// <summary>Brollo sings, about herring.</summary>
internal static class BrolloStrips
{
    private static readonly Color Sky = Color.Hex(0x9AD4F4);
    private static readonly Color Ice = Color.Hex(0xE4F5FF);
    private static readonly Color Teal = Color.Hex(0x3CC8C0);

    private static readonly PersonDesign Brollo = Characters.Of(ComicCharacter.BROLLO);

    public static void VerseTwelve(InterfaceRect paper)
    {
        var page = new ComicPage(paper);
        // Same ground twice, with 3 notes and then 13. Far also draws the notes larger once there
        // are more than 5, and so the song seems to come closer before the singer is seen.
        Far(page.Panel(310, Sky), notes: 3, "COMICS.CUP08_RACE01.1");
        Far(page.Panel(310, Sky), notes: 13, "COMICS.CUP08_RACE01.2");

        var singer = page.Panel(608, Teal);
        singer.SpeedLines(Color.Hex(0x8AE8E0), new(-40, 0), 0.8f);
        // The place ends at 60 + 550 = 610, two past the panel's 608, which keeps the figure's cut
        // edge out of sight.
        singer.Figure(
            Place.At(-40, 60, 700, 550),
            Brollo with
            {
                Turn = 4,
                Mood = Mood.Singing,
                Stance = Stance.Both(ArmPose.Raised),
            },
            -0.35f,
            3.9f
        );
        singer.Says("COMICS.CUP08_RACE01.SAYS_3", new(530, 78), new(360, 330), 30);
    }

    public static void TheChoir(InterfaceRect paper)
    {
        var page = new ComicPage(paper);
        var alone = page.Panel(520, Sky);
        alone.Rays(Color.Hex(0xC0E6FA), new(0, -20));
        alone.Scene(() =>
            new ComicScene()
                .Hill(new(0, 0, 8), new(60, 4, 14), Ice)
                .Thing(ComicAnimals.Seal(sings: true), new(0, 0, 0), size: 1.5f)
                .Thing(ComicThings.Note(isDouble: true), new(1.9f, 2.1f, 0), new(0, 0, -8), 0.9f)
                .Framed(new(0.2f, 1.5f, 0), 4.4f)
        );
        alone.Noise("Ork", Place.At(60, 150, 200, 80), "ORK?", 64, Palette.Coin, 10);
        alone.Tell("COMICS.CUP08_RACE05.1");

        var choir = page.Panel(718, Color.Hex(0x6A86E0));
        choir.Rays(Color.Hex(0x8AA2F0), new(160, 80), 22);
        choir.Scene(() =>
        {
            var scene = new ComicScene().Hill(new(0, 0, 8), new(60, 5, 14), Ice);
            // Integer division splits the seven seals into rows. Seals 0 to 3 stand behind at z
            // 1.4, raised to 0.55, with x from -3 to 1.05; seals 4 to 6 stand in front at z -0.4
            // on the ground, shifted by 0.6 so they fill the gaps. The result of Thing is dropped
            // here, so the loop relies on Thing changing the scene itself.
            for (int i = 0; i < 7; i++)
                scene.Thing(
                    ComicAnimals.Seal(sings: true),
                    new(i % 4 * 1.35f - 3.0f + i / 4 * 0.6f, 0.55f - i / 4 * 0.55f, 1.4f - i / 4 * 1.8f),
                    size: 0.85f
                );
            // Notes step by 0.95 from x -2.9 to 1.85 and tilt from -30 to 35 degrees. Noise here
            // is the type that yields values, not the panel method that prints sound words.
            for (int i = 0; i < 6; i++)
                scene.Thing(
                    ComicThings.Note(i % 2 == 0),
                    new(i * 0.95f - 2.9f, 2.5f + Noise.ValueAt(i, 2) * 1.0f, 0.5f),
                    new(0, 0, i * 13 - 30),
                    0.6f
                );
            return scene
                .Person(
                    Brollo with
                    {
                        Turn = -30,
                        Mood = Mood.Delighted,
                        Lean = 8,
                        Stance = Stance.Both(ArmPose.Raised with { Shape = HandShape.Pointing }),
                    },
                    new(2.15f, 0, -1),
                    size: 1.45f
                )
                .Thing(Tear(), new(1.9f, 2.25f, -1.75f))
                .Thing(Tear(), new(1.75f, 1.9f, -1.75f), size: 0.8f)
                .Framed(new(0, 1.65f, 0), 6);
        });
        choir.Noise("Ork", Place.At(40, 110, 300, 110), "ORK ORK", 70, Palette.Coin, 8);
        choir.Tell("COMICS.CUP08_RACE05.2", isBelow: true);

        // The tears are placed at z -1.75, in front of the singer at z -1; further back they would
        // vanish inside the face.
        static Mesh Tear()
        {
            var builder = new MeshBuilder();
            builder.Ball(default, new(0.1f, 0.13f, 0.06f), Palette.Cyan, 16);
            return builder.Build("tear", 60);
        }
    }

    public static void OneWord(InterfaceRect paper)
    {
        var page = new ComicPage(paper);
        var mute = page.Panel(370, Teal);
        mute.Figure(
            Place.At(40, 20, 600, 352),
            Brollo with
            {
                Turn = 0,
                Mood = Mood.Surprised,
                Gaze = new(0.9f, 0),
                Stance = Stance.Both(ArmPose.Raised),
            },
            -0.1f,
            3.0f
        );
        mute.Balloon("Hush", Place.At(440, 16, 110, 62), new(-60, 140)).Sound("…", 40);
        mute.Tell("COMICS.CUP08_RACE10.1");

        var snow = page.Panel(400, Sky);
        snow.SpeedLines(Color.White);
        snow.Scene(() =>
        {
            var scene = new ComicScene().Hill(new(0, 0, 8), new(60, 4, 14), Ice);
            // The loop below runs to a fixed 3, so a fourth person added here would not be drawn
            // until that count grows as well.
            PersonDesign[] buried =
            [
                Characters.Of(ComicCharacter.NPC_01),
                Characters.Of(ComicCharacter.YSOLT_POSE_06),
                Characters.Of(ComicCharacter.NPC_08),
            ];
            // People stand at x -3.6, -1.85 and -0.1. The white hill at z -0.4 is nearer than the
            // person at z 0 and hides the body, and a cloud scaled to 0.2 lies on the head as
            // snow. All three repeat the same x formula, so change it in each. Person 1 is the
            // stern one.
            for (int i = 0; i < 3; i++)
                scene
                    .Person(
                        buried[i] with
                        {
                            Turn = 0,
                            Mood = i == 1 ? Mood.Stern : Mood.Surprised,
                        },
                        new(i * 1.75f - 3.6f, 0, 0),
                        size: 1.15f
                    )
                    .Hill(new(i * 1.75f - 3.6f, 1.3f, -0.4f), new(0.95f, 1, 0.55f), Color.White)
                    .Thing(ComicLands.Cloud(i), new(i * 1.75f - 3.6f, 2.42f, -0.35f), size: 0.2f);
            return scene
                .Person(
                    Brollo with
                    {
                        Turn = -10,
                        Mood = Mood.Laughing,
                        Lean = -10,
                        Stance = new(ArmPose.OnHeart, ArmPose.Raised),
                    },
                    new(2.6f, 0, 0),
                    size: 1.35f
                )
                .Framed(new(0, 1.55f, 0), 4.8f);
        });
        snow.Noise("Fall", Place.At(80, 300, 240, 80), "FLUMPF", 60, Palette.PlayerTop, 6);
        snow.Noise("Laugh", Place.At(420, 90, 120, 60), "HA HA", 38, Palette.Coin, 8);
        snow.Tell("COMICS.CUP08_RACE10.2");

        var song = page.Panel(458, ComicColors.Lamp);
        song.Rays(ComicColors.LampRays, new(0, 20));
        // The book goes in first, because the note and the word lie on its pages. Its middle is at
        // 130 + 215 = 345: the note ends left of that at 310, and the word starts right of it at
        // 358.
        song.Drawing(
            "Book",
            Place.At(130, 80, 430, 310),
            () => new ComicScene().Thing(ComicThings.Book(Palette.Hot), default).Framed(new(0, 0.65f, 0), 1.6f, 0.5f)
        );
        song.Drawing(
            "Note",
            Place.At(180, 150, 130, 110),
            () => new ComicScene().Thing(ComicThings.Note(isDouble: true), default).Framed(new(0.25f, 0.55f, 0), 1.4f)
        );
        song.Text("Word", Place.At(358, 170, 160, 80), "COMICS.CUP08_RACE10.SAYS_3", ComicPanels.Print, align: 0.5f);
        song.Tell("COMICS.CUP08_RACE10.3", isBelow: true);
    }

    /// <summary>Empty ice, over which a song comes near.</summary>
    private static void Far(InterfaceRect panel, int notes, string text)
    {
        // Runs on the panel it is handed and adds nothing to the page, so the caller decides
        // height and order.
        panel.Sky(Sky, Color.Hex(0x5A8AD8));
        panel.Scene(() =>
        {
            var scene = new ComicScene()
                .Hill(new(0, 0, 10), new(60, 4, 14), Ice)
                .Thing(ComicLands.Rock(Color.White, 3), new(-3.6f, 0, 2), size: 0.8f)
                .Thing(ComicLands.Rock(Color.White, 5), new(3.8f, 0, 2.5f), size: 1.1f);
            // Cuts a width of 7.4 into equal slots and puts a note in the middle of each: 3 notes
            // land at about x -2.67, -0.2 and 2.27. The tilt wraps within -25 to 24 degrees, so
            // note 2 gets 34 - 25 = 9 and note 3 gets 1 - 25 = -24. With zero notes the loop, and
            // its division, is skipped.
            for (int i = 0; i < notes; i++)
                scene.Thing(
                    ComicThings.Note(i % 2 == 0),
                    new((i + 0.5f) / notes * 7.4f - 3.9f, 0.35f + Noise.ValueAt(i, 6) * 1.35f, 0),
                    new(0, 0, i * 17 % 50 - 25),
                    notes > 5 ? 0.72f : 0.42f
                );
            return scene.Framed(new(0, 1.1f, 0), 3.5f);
        });
        panel.Tell(text);
    }
}
