using Quennarvolt.Game.Ui.Guide;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Content.Ui.Guide;

/// <summary>Nothing but the hand. The tip of its finger is its middle.</summary>
internal static class TutorialHandLayout
{
    private const float Size = 380;

    public static void Build(InterfaceRect page, ScreenLayerTutorialHand screen)
    {
        screen.IsLayer = true;
        screen.TransHand = page.Element("Hand", Place.Centre(Size, Size));
        screen.TransScaleFlipper = screen.TransHand.Element("Side", Place.Fill());
        screen.FingerRaised = Finger(HandPictures.Raised);
        screen.FingerPressed = Finger(HandPictures.Pressed);
        screen.FingerPressed.SetActive(false);

        SceneObject Finger(string name) =>
            screen.TransScaleFlipper.Standing(name, Place.Fill(), HandPictures.Find(name)).Rect.ParentRect!.Object;
    }
}
