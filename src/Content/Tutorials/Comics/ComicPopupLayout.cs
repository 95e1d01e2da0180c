using Quennarvolt.Content.Ui;
using Quennarvolt.Game.Ui.Comics;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Text;

namespace Quennarvolt.Content.Tutorials.Comics;

/// <summary>A white page over everything; a tap anywhere leads on.</summary>
internal static class ComicPopupLayout
{
    public static void Build(InterfaceRect page, ScreenComicPopup screen)
    {
        screen.BtnTap = page.TouchArea("Tap", Place.Fill(-Kit.Beyond)).Object.Add<Button>();
        screen.BtnTap.Clicked += screen.OnBtnTap;
        screen.GameObjectBackground = page.Decoration("Paper", Place.Fill(-Kit.Beyond), ShapeStyle.Plain(Color.White)).Object;
        screen.ComicParent = page.Element("Comic", Place.Centre(Canvas.DesignSize.X, Canvas.DesignSize.Y));
        (screen.Draw, screen.CastOfStrips) = (ComicStrips.Draw, static () => HashCode.Combine(ComicStrips.YourShip, ComicStrips.YourHue, ComicStrips.HitShip));
        screen.GameObjectLoading = page.Spinner("Loading", Place.Centre(64, 64)).Object;
        var next = page.Icon("Next", Place.BottomRight(28, 42, 48, 48), "chevron-double-right");
        // The panel below may have any colour.
        next.Look = new GlyphPaint(Pal.Hot, Outline: 3, EdgeColor: Color.White);
        screen.GameObjectTap = next.Object;
    }
}
