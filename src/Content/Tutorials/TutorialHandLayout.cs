/*
 * Builds the pointing hand as a centred square of 300 by 300 holding two pictures of equal size,
 * one raised and one pressed. Both hang under the "Side" element, so whatever scales that element
 * changes them alike.
 */
using Quennarvolt.Content.Ui;
using Quennarvolt.Game.Tutorials.Pointing;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Content.Tutorials;

/// <summary>Nothing but the hand. The tip of its finger is its middle.</summary>
internal static class TutorialHandLayout
{
    private const float Size = 300;

    public static void Build(InterfaceRect page, ScreenLayerTutorialHand screen)
    {
        screen._isLayer = true;
        screen._transHand = page.Element("Hand", Place.Centre(Size, Size));
        screen._transScaleFlipper = screen._transHand.Element("Side", Place.Fill());
        screen._fingerRaised = Finger(HandPictures.Raised);
        screen._fingerPressed = Finger(HandPictures.Pressed);
        screen._fingerPressed.SetActive(false);

        // Reads _transScaleFlipper, so that field must be set before the first call. The result is
        // the object one level above the rect that Standing returns.
        SceneObject Finger(string name) =>
            screen._transScaleFlipper.Standing(name, Place.Fill(), HandPictures.Find(name)).Rect.ParentRect!.Object;
    }
}
