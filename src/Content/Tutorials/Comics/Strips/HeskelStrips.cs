/*
 * Draws three strips about Heskel and Ysolt, each from its own public method that lays panels on a
 * ComicPage and fills them from back to front: background, pictures, then speech or narration. The
 * two people are kept once as static designs, and each picture poses a copy made with a with
 * expression. Young makes a further variant for the old photo. Apart from those read-only fields
 * the strips share nothing, so they can be drawn in any order.
 */
using System.Numerics;
using Quennarvolt.Content.Art.People;
using Quennarvolt.Content.Art.Props;
using Quennarvolt.Content.Ui;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Content.Tutorials.Comics.Strips;

/// <summary>Heskel has been first for eleven years. She and Ysolt know each other.</summary>
internal static class HeskelStrips
{
    private static readonly Color Dusk = Color.Hex(0x6A5AC0);
    private static readonly Color Ground = Color.Hex(0x4A4A78);

    /// <summary>
    /// These designs are shared by the strips below. A with expression copies before it changes
    /// anything, so a pose or mood set for one picture never reaches the next. Whatever a picture
    /// leaves out, such as Gaze, comes from the character's own design.
    /// </summary>
    private static readonly PersonDesign Heskel = Characters.Of(ComicCharacter.HESKEL);
    private static readonly PersonDesign Ysolt = Characters.Of(ComicCharacter.YSOLT_SMALL_NEUTRAL);

    public static void HelloYsolt(InterfaceRect paper)
    {
        var page = new ComicPage(paper);
        var stands = page.Panel(380, Dusk);
        stands.Sky(Dusk, Color.Hex(0x2A2464));
        stands.Scene(() =>
        {
            var scene = new ComicScene().Hill(new(0, -1.3f, 8), new(60, 4, 14), Ground);
            for (int i = 0; i < 5; i++)
                scene.Thing(ThingModels.Stands(), new(i * 2.05f - 4.1f, 0.1f, 0.6f), size: 1.02f);
            return scene.Framed(new(0, 0.35f, 0), 3.9f, 1);
        });
        stands.Tell("COMICS.CUP12_RACE01.1");

        var back = page.Panel(410, Color.Hex(0xE8ECF4));
        back.Rays(Color.White, new(0, -120));
        // The half turn about the vertical axis shows her from behind, and Turn is set to 0 so
        // that the design adds no turn of its own. Her face is held back for the next panel.
        back.Scene(() =>
            new ComicScene()
                .Hill(new(0, 0, 8), new(60, 4, 14), ComicColors.Stone)
                .Person(Heskel with { Turn = 0, Stance = Stance.Both(ArmPose.OnHip) }, new(0, 0, 0), new(0, 180, 0), 1.35f)
                .Framed(new(0, 1.45f, 0), 4.2f)
        );
        back.Tell("COMICS.CUP12_RACE01.2", isBelow: true);

        var eyes = page.Panel(438, Palette.Hot);
        eyes.Figure(
            Place.At(-20, 6, 640, 434),
            Heskel with
            {
                Turn = -4,
                Mood = Mood.Calm,
                Gaze = new(1, 0.2f),
                Stance = Stance.Both(ArmPose.Hanging),
            },
            0.12f,
            3.14f
        );
        eyes.Says("COMICS.CUP12_RACE01.SAYS_3", new(550, 90), new(380, 290), 29);
    }

    public static void TheOldSpanner(InterfaceRect paper)
    {
        // This strip has two panels, 620 and 618, which make 1238. The strips with three panels
        // make 1228, so one panel boundary fewer is worth 10 units of height.
        var page = new ComicPage(paper);
        var once = page.Panel(620, ComicColors.Lamp);
        once.Rays(ComicColors.LampRays, new(40, 60));
        // The photo is a white card with its own small panel inside. Places within it count from
        // the card's corner: the view spans 20 to 400 of the 420 width and 20 to 330 of the 400
        // height, leaving a broad white edge of 70 below. As a child, the view tilts with the
        // card.
        var photo = once.Decoration(
            "Photo",
            Place.At(50, 40, 420, 400),
            ShapeStyle.Gradient(Color.White, Palette.Paper2, 6, 5, Palette.Ink)
        );
        photo.LocalRotation = Rotations.Euler(0, 0, 4);
        var view = photo.ComicPanel("View", Place.At(20, 20, 380, 310), Color.Hex(0xD8B98A));
        // Young is applied first and the with expression afterwards, so a value set in the braces
        // would win over one set by Young. Here they touch different members.
        view.Scene(() =>
            new ComicScene()
                .Hill(new(0, 0, 8), new(60, 4, 14), Color.Hex(0xB08A5C))
                .Ship(ItemId.SHIP_02, new(0, 1.3f, 1.4f), new(0, 20, 6), 0.62f)
                .Person(
                    Young(Heskel, 0x5A3A28) with
                    {
                        Mood = Mood.Laughing,
                        Stance = new(ArmPose.OnHip, ArmPose.ThumbUp),
                    },
                    new(-0.95f, 0, -0.5f),
                    size: 1.3f
                )
                .Person(
                    Young(Ysolt, 0x2E1E1A) with
                    {
                        Mood = Mood.Laughing,
                        Holds = InHand.Spanner,
                        Stance = new(ArmPose.OnHip, ArmPose.Showing),
                    },
                    new(0.95f, 0, -0.5f),
                    size: 1.3f
                )
                .Framed(new(0, 1.45f, 0), 3.9f, ink: new() { Shade = Color.Hex(0x9A6A4A) })
        );
        // Present-day Ysolt starts at x 400 and y 290, while the photo ends at 470 and 440. She is
        // added after it so that she overlaps its lower right corner instead of being hidden by
        // it.
        once.Figure(
            Place.At(400, 290, 290, 332),
            Ysolt with
            {
                Turn = -20,
                Mood = Mood.Calm,
                Gaze = new(-0.9f, 0.3f),
                Stance = new(ArmPose.OnHeart, ArmPose.Hanging),
            },
            -0.8f,
            4.7f
        );
        once.Says("COMICS.CUP12_RACE05.SAYS_1", new(230, 526), new(470, 470), 22);

        var hands = page.Panel(618, Palette.Player);
        hands.SpeedLines(ComicColors.Sky, new(0, -30));
        hands.Scene(() =>
            new ComicScene()
                .Person(
                    Ysolt with
                    {
                        Turn = 20,
                        Mood = Mood.Friendly,
                        Gaze = new(0.9f, 0),
                        Holds = InHand.Spanner,
                        Stance = new(ArmPose.OnHip, ArmPose.Showing),
                    },
                    new(-1.7f, -0.9f, 0),
                    size: 1.9f
                )
                .You(new(ArmPose.Offering, ArmPose.OnHeart), new(1.75f, -0.9f, 0.2f), new(0, 24, 0), 1.8f)
                .Framed(new(0, 1.65f, 0), 5.9f)
        );
        // The glint is placed in panel units, not in scene units. If the people or the framing
        // above change, it has to be moved by hand to stay between the two.
        hands.Glint(345, 330, 60);
        hands.Says("COMICS.CUP12_RACE05.SAYS_2", new(440, 72), new(225, 190));
    }

    public static void ThirteenCups(InterfaceRect paper)
    {
        var page = new ComicPage(paper);
        var line = page.Panel(330, Color.White);
        line.Scene(() =>
            new ComicScene()
                .Thing(ComicLands.FinishPost(), new(-0.9f, -0.6f, 1.5f), size: 0.9f)
                .YourShip(new(0.9f, 0.6f, -0.4f), new(0, 20, 4), 0.7f)
                .Framed(new(0, 0.75f, 0), 4.2f)
        );
        line.Tell("COMICS.CUP12_RACE10.1", isBelow: true);

        var smile = page.Panel(390, Palette.Hot);
        smile.Rays(Color.Hex(0xF0486E), new(-80, 0));
        smile.Figure(
            Place.At(-30, 30, 500, 362),
            Heskel with
            {
                Turn = 4,
                Mood = Mood.Delighted,
                Stance = new(ArmPose.Hanging, ArmPose.Offering),
            },
            -0.6f,
            4
        );
        smile.Says("COMICS.CUP12_RACE10.SAYS_2", new(510, 100), new(300, 180));

        var evening = page.Panel(508, ComicColors.Lamp);
        evening.Rays(ComicColors.LampRays, new(0, 80), 22);
        evening.Scene(() =>
        {
            var scene = new ComicScene().Thing(ComicThings.Table(new(3.1f, 0.9f), Palette.Player), new(0, 0, 0));
            // Thirteen places are filled in one pass: i 0 to 6 takes the seven seats of the back
            // row, i 7 to 12 the six seats of the front row.
            for (int i = 0; i < 13; i++)
            {
                // Twelve rivals and you, who sit in front.
                var (row, seat) = i < 7 ? (0, i) : (1, i - 7);
                // The back row is raised by 0.62 and stands deeper at z 2.3, so its faces show
                // above the front row. Both rows are centred: x runs from -3 to 3 in steps of 1,
                // and from -2.7 to 2.7 in steps of 1.08.
                var place = row == 0 ? new Vector3(seat * 1.0f - 3, 0.62f, 2.3f) : new Vector3(seat * 1.08f - 2.7f, 0, 1.1f);
                // Index 10 is seat 3 of the front row, at x 0.54, and is kept for the reader. The
                // rivals are counted on from QUOBRIN in enum order, so those after the gap step
                // back by one: 9 gives offset 9, 11 gives 10 and 12 gives 11. That is twelve
                // neighbouring members with none skipped. Reordering the enum would seat other
                // people here, and the compiler would not notice.
                if (i == 10)
                    scene.You(Stance.Both(ArmPose.Holding), place, size: 0.95f);
                else
                    scene.Person(
                        Characters.Of(ComicCharacter.QUOBRIN + (i < 10 ? i : i - 1)) with
                        {
                            Turn = 0,
                            Holds = InHand.None,
                            Mood = i % 3 == 0 ? Mood.Delighted : Mood.Laughing,
                            Stance = Stance.Both(ArmPose.Holding),
                        },
                        place,
                        size: 0.95f
                    );
                // Mugs are spread along the table by their own step, x -2.76 to 2.76, and
                // alternate between z -0.6 and -0.1 so that they do not form one line. The steam
                // repeats the mug's x and z and floats 0.3 above, so change both together. The
                // colour index runs 0 to 4 and needs at least five rarities.
                scene
                    .Thing(
                        ComicThings.Mug(Palette.Rarity[i % 5].Lighter(0.3f)),
                        new(i * 0.46f - 2.76f, 0.84f, i % 2 * 0.5f - 0.6f),
                        size: 0.42f
                    )
                    .Thing(ComicModels.Steam(), new(i * 0.46f - 2.76f, 1.14f, i % 2 * 0.5f - 0.6f), size: 0.42f);
            }
            // Ysolt is added outside the loop because she is not one of the thirteen. At z -0.9
            // she is nearer than both rows, and at x 3.15 she stands past the last front seat.
            return scene
                .Person(
                    Ysolt with
                    {
                        Holds = InHand.Mug,
                        Mood = Mood.Friendly,
                        Turn = -10,
                        Stance = new(ArmPose.OnHip, ArmPose.Holding),
                    },
                    new(3.15f, 0, -0.9f),
                    size: 1.0f
                )
                .Framed(new(0.1f, 1.3f, 0), 5.7f, 2.4f);
        });
        evening.Tell("COMICS.CUP12_RACE10.3", isBelow: true);
    }

    /// <summary>
    /// Returns a copy with other hair, looking straight ahead, and leaves the shared design as it
    /// was. All else, including clothes and held things, is taken over from the person passed in.
    /// </summary>
    private static PersonDesign Young(PersonDesign who, uint hair) => who with { Hair = hair, Turn = 0 };
}
