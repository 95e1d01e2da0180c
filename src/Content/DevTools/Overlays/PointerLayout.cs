using Quennarvolt.Content.Ui.Guide;
using Quennarvolt.Game.DevTools.Menu;
using Quennarvolt.Platform.Interface;

namespace Quennarvolt.Content.DevTools.Overlays;

internal static class PointerLayout
{
    private const float Size = 285;

    public static void Build(InterfaceRect page)
    {
        var pointer = page.Object.Add<PointerHand>();
        pointer.Hand = page.Element("Hand", Place.Centre(Size, Size));
        pointer.FingerRaised = pointer.Hand.Finger(HandPictures.Raised);
        pointer.FingerPressed = pointer.Hand.Finger(HandPictures.Pressed);
    }
}
