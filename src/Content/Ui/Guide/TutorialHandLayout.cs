/*
 * Builds the way of a drag and the hand that shows it, and hands the parts to the screen and its
 * guide. Both pictures of the hand fill the same square, so showing one instead of the other looks
 * like a press. At first only the raised hand is active: the way, the load and the pressed hand
 * are switched off here.
 */
using Quennarvolt.Game.Ui.Guide;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Content.Ui.Guide;

/// <summary>A screen with nothing but the hand. The tip of the finger is its middle.</summary>
internal static class TutorialHandLayout
{
    private const float Size = 285;
    private const int DotCount = 5;

    private static readonly ShapeStyle Dot = ShapeStyle.Gradient(Color.White, Color.White, 12, 3, Palette.Ink);

    public static void Build(InterfaceRect page, ScreenLayerTutorialHand screen)
    {
        page.StaysOverTrack();
        screen.IsLayer = true;
        screen.Guide = page.Element("Way", Place.Fill()).Object.Add<DragGuide>();
        BuildWay(screen.Guide.Rect, screen.Guide);
        screen.Hand = page.Element("Hand", Place.Centre(Size, Size));
        // Holds the load and both pictures, so whatever turns or flips this element takes them
        // along together.
        screen.Mirror = screen.Hand.Element("Side", Place.Fill());
        screen.Guide.Load = screen.Mirror.Image("Load", Place.Centre(100, 100), null);
        screen.Guide.Load.Object.SetActive(false);
        screen.FingerRaised = screen.Mirror.Finger(HandPictures.Raised);
        screen.FingerPressed = screen.Mirror.Finger(HandPictures.Pressed);
        screen.FingerPressed.SetActive(false);
    }

    /// <summary>Adds one of both pictures of the hand.</summary>
    public static SceneObject Finger(this InterfaceRect hand, string picture) =>
        hand.Standing(picture, Place.Fill(), HandPictures.Find(picture)).Rect.Object;

    /// <summary>Adds dots along the way, which grow towards the aim.</summary>
    private static void BuildWay(InterfaceRect way, DragGuide guide)
    {
        guide.Aim = way.Decoration("Aim", Place.Centre(100, 100), ShapeStyle.Gradient(Color.Clear, Color.Clear, 14, 6, Palette.Coin));
        // The dots measure 12, 15, 18, 21 and 24, and the array keeps that order. All start at the
        // centre, so their places along the way must come from elsewhere.
        guide.Dots =
        [
            .. Enumerable.Range(0, DotCount).Select(dot => way.Decoration($"Dot {dot + 1}", Place.Centre(12 + 3 * dot, 12 + 3 * dot), Dot)),
        ];
        way.Object.SetActive(false);
    }
}
