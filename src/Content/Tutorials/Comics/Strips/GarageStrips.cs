/*
 * Draws two comic strips, each by a public method that fills the rectangle it is given. A
 * ComicPage built on that rectangle hands out panels from top to bottom, and each panel then
 * receives its background, its pictures and last its text. Most pictures are lambdas that build a
 * ComicScene of models and end in Framed, which sets the view. The strips share no state and can
 * be drawn in either order; GarageAtNight is a helper of the first one only.
 */
using Quennarvolt.Content.Art.Painting;
using Quennarvolt.Content.Art.People;
using Quennarvolt.Content.Art.Props;
using Quennarvolt.Content.Ui;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Content.Tutorials.Comics.Strips;

/// <summary>Strips about the garage before you came, and about what lies behind its door.</summary>
internal static class GarageStrips
{
    /// <summary>
    /// The band heights 380, 390 and 458 add up to 1228, the same total as 320, 470 and 438 in
    /// BehindTheDoor. To make one band taller, take the same amount from another. The row of four
    /// seasons counts as one band, both for the height and for the number that ends each text key.
    /// </summary>
    public static void SomebodyWillCome(InterfaceRect paper)
    {
        var page = new ComicPage(paper);
        (Color Sky, Color Ground, Color Falls)[] seasons =
        [
            (Color.Hex(0xBDEBFF), Color.Hex(0x8CD86C), ComicColors.Rose),
            (Color.Hex(0xFFE08A), Color.Hex(0xC8D060), Palette.Coin),
            (Color.Hex(0xFFB27A), Color.Hex(0xC98A4A), Palette.Hot),
            (Color.Hex(0xA9C6E8), Color.Hex(0xF0F6FF), Color.White),
        ];
        // One panel is made per colour, in the order of the seasons array, so panels[i] and
        // seasons[i] belong together. A fifth season would add a fifth panel without further
        // changes here.
        var panels = page.Row(380, Array.ConvertAll(seasons, static season => season.Sky));
        for (int i = 0; i < seasons.Length; i++)
        {
            // A for loop has a single i that all its lambdas would share. Without this copy, a
            // scene built after the loop had ended would read i as 4 and index past the four
            // seasons.
            int number = i;
            panels[i]
                .Scene(() =>
                {
                    var scene = new ComicScene()
                        .Hill(new(0, 0, 6), new(46, 5, 12), seasons[number].Ground)
                        .Thing(ComicModels.Garage(), new(0, 0, 1), new(0, -14, 0), 0.52f);
                    // The noise depends only on its arguments here, so the scatter is fixed by dot
                    // and season. A value of 0.5 gives x 0 and y 2.4. The second argument for x is
                    // the season, 0 to 3, while y takes 7 in all four panels, so a dot keeps its
                    // height and changes only its sideways position from season to season.
                    for (int dot = 0; dot < 20; dot++)
                        scene.Hill(
                            new(Noise.ValueAt(dot, number) * 3.4f - 1.7f, Noise.ValueAt(dot, 7) * 6 - 0.6f, -1),
                            new(0.1f, 0.1f, 0.05f),
                            seasons[number].Falls
                        );
                    return scene.Framed(new(0, 2.1f, 0), 7.6f, ink: new() { Line = 2.5f });
                });
        }
        panels[0].Caption(Place.At(10, 12, 145, 106), "COMICS.FTUE_02.1");

        var light = page.Panel(390, ComicColors.Night);
        light.Sky(ComicColors.Night, Color.Hex(0x7A7AD0));
        light.Moon(560, 84);
        // The same view is added twice, first dark and then lit, and the flicker is put on the lit
        // layer only. When that layer fades, the dark garage beneath it remains.
        light.Scene(static () => GarageAtNight(isLit: false));
        light.Scene(static () => GarageAtNight(isLit: true), "Light").Flicker();
        light.Tell("COMICS.FTUE_02.2");

        var cups = page.Panel(458, ComicColors.Lamp);
        cups.Rays(ComicColors.LampRays, new(-100, 40));
        cups.Scene(() =>
            new ComicScene()
                .Thing(ComicThings.Table(new(3.4f, 1), Palette.Player), new(0, -0.9f, 0))
                .Thing(ComicThings.Mug(Color.White), new(0.1f, -0.06f, -0.4f))
                .Thing(ComicThings.Mug(Palette.Coin), new(1.9f, -0.06f, -0.4f))
                .Thing(ComicThings.Chair(Palette.Hot), new(2.6f, -0.9f, 1.3f), new(0, 30, 0), 1.6f)
                .Person(
                    Characters.Of(ComicCharacter.YSOLT_SMALL_NEUTRAL) with
                    {
                        Turn = 16,
                        Mood = Mood.Calm,
                        Gaze = new(0.8f, 0),
                        Stance = new(ArmPose.OnHip, ArmPose.AtChin),
                    },
                    new(-1.9f, -0.9f, 1.2f),
                    size: 1.75f
                )
                .Framed(new(0, 1.0f, 0), 4.3f)
        );
        cups.Says("COMICS.FTUE_02.SAYS_3", new(430, 96), new(262, 156), 30);
    }

    /// <summary>
    /// Both layers must come from this one method: if position, scale or framing differed between
    /// them, the garage would jump whenever the light flickers.
    /// </summary>
    private static ModelShot GarageAtNight(bool isLit) =>
        new ComicScene()
            .Hill(new(0, 0, 6), new(46, 5, 12), Color.Hex(0x3E5FA0))
            .Thing(ComicModels.Garage(isLit), new(0, 0, 1), new(0, -14, 0), 0.85f)
            .Framed(new(0, 1.9f, 0), 5.2f);

    public static void BehindTheDoor(InterfaceRect paper)
    {
        var page = new ComicPage(paper);
        var crack = page.Panel(320, Palette.Ink2);
        crack.SpeedLines(Color.Hex(0xFFE27A), new(60, 0), 0.1f);
        // The left door reaches from x -10 to 370 and the right one starts at 412, which leaves a
        // slit 42 wide where the speed lines show through. The doors are added after the lines so
        // that they cover the rest.
        crack.Decoration(
            "Left door",
            Place.At(-10, -10, 380, 340),
            ShapeStyle.Gradient(Palette.Player, Color.Hex(0x0B4FB8), 0, 5, Palette.Ink)
        );
        crack.Decoration(
            "Right door",
            Place.At(412, -10, 290, 340),
            ShapeStyle.Gradient(Palette.Player, Color.Hex(0x0B4FB8), 0, 5, Palette.Ink)
        );
        crack.Noise("Roar", Place.At(200, 130, 390, 130), "ROAAAR", 96, Palette.Coin, -6);
        crack.Tell("COMICS.RACE_HUB.1");

        var stands = page.Panel(470, ComicColors.Air);
        stands.Rays(ComicColors.AirRays, new(0, 60));
        stands.Scene(() =>
        {
            var scene = new ComicScene().Hill(new(0, -1.3f, 8), new(60, 4, 14), ComicColors.Stone);
            // The five stands are centred on x 0, at -4.1, -2.05, 0, 2.05 and 4.1. The result of
            // Thing is dropped here, so the loop relies on the call changing the scene itself.
            for (int i = 0; i < 5; i++)
                scene.Thing(ThingModels.Stands(), new(i * 2.05f - 4.1f, 0.6f, 2.4f), size: 1.02f);
            ComicCharacter[] hungry = [ComicCharacter.NPC_04, ComicCharacter.NPC_01, ComicCharacter.NPC_02, ComicCharacter.NPC_09];
            // The queue runs to the right from x 0.3 to 3.15, and each guest stands 0.1 nearer to
            // the viewer than the one before, from z 0.3 down to 0.
            for (int i = 0; i < hungry.Length; i++)
                scene.Person(
                    Characters.Of(hungry[i]) with
                    {
                        Turn = -24,
                        Gaze = new(-1, 0),
                    },
                    new(i * 0.95f + 0.3f, -1.3f, 0.3f - i * 0.1f),
                    size: 0.95f
                );
            return scene
                .Person(
                    Characters.Of(ComicCharacter.NPC_06) with
                    {
                        Mood = Mood.Worried,
                        Stance = new(ArmPose.BehindHead, ArmPose.Offering),
                    },
                    new(-2.9f, -1.3f, 0.3f),
                    size: 1.15f
                )
                .Thing(ComicThings.Table(new(1, 0.5f), Palette.Hot), new(-1.6f, -1.3f, -0.5f))
                .Thing(ComicModels.Pot(), new(-1.45f, -0.12f, -0.5f), size: 0.45f)
                .Framed(new(0, 0.45f, 0), 5);
        });
        stands.Tell("COMICS.RACE_HUB.2");

        var number = page.Panel(438, Palette.Coin);
        number.Rays(Color.Hex(0xFFF29A), new(-80, 0));
        number.Figure(
            Place.At(-10, 20, 450, 420),
            Characters.Of(ComicCharacter.REFEREE) with
            {
                Turn = 6,
                Mood = Mood.Delighted,
                Stance = new(ArmPose.OnHip, ArmPose.Showing),
            },
            -0.8f,
            4.7f
        );
        var card = number.Decoration(
            "Card",
            Place.At(370, 70, 240, 220),
            ShapeStyle.Gradient(Color.White, Palette.Paper2, 12, 6, Palette.Ink)
        );
        card.LocalRotation = Rotations.Euler(0, 0, -6);
        // The number is a child of the card and fills it, so it takes over the card's tilt of -6.
        // Its own angle therefore stays 0.
        card.Noise("Thirteen", Place.Fill(), "13", 150, Palette.Hot, 0);
        card.TurnToReader();
        number.Tell("COMICS.RACE_HUB.3", isBelow: true);
    }
}
