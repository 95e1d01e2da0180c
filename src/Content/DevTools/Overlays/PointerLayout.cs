/*
 * Puts a hand in the middle of the page and gives its FilmedHand the pictures for up and down. The
 * raised one shows at first, and the canvas is looked up on the page's own object.
 */
using Quennarvolt.Content.Ui.Guide;
using Quennarvolt.Game.DevTools.Menu;
using Quennarvolt.Platform.Interface;

namespace Quennarvolt.Content.DevTools.Overlays;

internal static class PointerLayout
{
    private const float Size = 72;

    public static void Build(InterfaceRect page)
    {
        var hand = page.Element("Hand", Place.Centre(Size, Size));
        hand.Image("Finger", Place.Fill(), HandPictures.Find(HandPictures.Raised));
        var finger = hand.Object.Add<FilmedHand>();
        (finger.CanvasScaler, finger.UpImage, finger.DownImage) = (
            page.Object.Get<Canvas>(),
            HandPictures.Find(HandPictures.Raised),
            HandPictures.Find(HandPictures.Pressed)
        );
    }
}
