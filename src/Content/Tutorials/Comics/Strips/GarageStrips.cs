using Quennarvolt.Content.Art.People;
using Quennarvolt.Content.Art.Props;
using Quennarvolt.Content.Ui;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Content.Tutorials.Comics.Strips;

/// <summary>Of what lies behind the door of the garage.</summary>
internal static class GarageStrips
{
    public static void BehindTheDoor(InterfaceRect paper)
    {
        var page = new ComicPage(paper);
        var crack = page.Panel(320, Pal.Ink2);
        crack.SpeedLines(Color.Hex(0xFFE27A), new(60, 0), 0.1f);
        crack.Decoration("Left door", Place.At(-10, -10, 380, 340), ShapeStyle.Gradient(Pal.Player, Color.Hex(0x0B4FB8), 0, 5, Pal.Ink));
        crack.Decoration("Right door", Place.At(412, -10, 290, 340), ShapeStyle.Gradient(Pal.Player, Color.Hex(0x0B4FB8), 0, 5, Pal.Ink));
        crack.Noise("Roar", Place.At(200, 130, 390, 130), "ROAAAR", 96, Pal.Coin, -6);
        crack.Tell("COMICS.RACE_HUB.1");

        var stands = page.Panel(470, Color.Hex(0x9AD8F0));
        stands.Rays(Color.Hex(0xC4ECFA), new(0, 60));
        stands.Scene(() =>
        {
            var scene = new ComicScene().Hill(new(0, -1.3f, 8), new(60, 4, 14), Color.Hex(0x8C93A8));
            for (int i = 0; i < 5; i++)
                scene.Thing(ThingModels.Stands(), new(i * 2.05f - 4.1f, 0.6f, 2.4f), size: 1.02f);
            ComicCharacter[] hungry = [ComicCharacter.NPC_04, ComicCharacter.NPC_01, ComicCharacter.NPC_02, ComicCharacter.NPC_09];
            for (int i = 0; i < hungry.Length; i++)
                scene.Person(Cast.Of(hungry[i]) with { Turn = -24, Gaze = new(-1, 0) }, new(i * 0.95f + 0.3f, -1.3f, 0.3f - i * 0.1f), size: 0.95f);
            return scene
                .Person(
                    Cast.Of(ComicCharacter.NPC_06) with { Mood = Mood.Worried, Stance = new(ArmPose.BehindHead, ArmPose.Offering) },
                    new(-2.9f, -1.3f, 0.3f),
                    size: 1.15f
                )
                .Thing(ComicThings.Table(new(1, 0.5f), Pal.Hot), new(-1.6f, -1.3f, -0.5f))
                .Thing(ComicModels.Pot(), new(-1.45f, -0.12f, -0.5f), size: 0.45f)
                .Framed(new(0, 0.45f, 0), 5);
        });
        stands.Tell("COMICS.RACE_HUB.2");

        var number = page.Panel(438, Pal.Coin);
        number.Rays(Color.Hex(0xFFF29A), new(-80, 0));
        number.Figure(
            Place.At(-10, 20, 450, 420),
            Cast.Of(ComicCharacter.REFEREE) with { Turn = 6, Mood = Mood.Delighted, Stance = new(ArmPose.OnHip, ArmPose.Showing) },
            -0.8f,
            4.7f
        );
        var card = number.Decoration("Card", Place.At(370, 70, 240, 220), ShapeStyle.Gradient(Color.White, Pal.Paper2, 12, 6, Pal.Ink));
        card.LocalRotation = Rotations.Euler(0, 0, -6);
        card.Noise("Thirteen", Place.Fill(), "13", 150, Pal.Hot, 0);
        number.Tell("COMICS.RACE_HUB.3", isBelow: true);
    }
}
