using Quennarvolt.Game.Ui.Loading;
using Quennarvolt.Platform.Interface;

namespace Quennarvolt.Content.Ui.Loading;

internal static class LoadingLayout
{
    public static void Build(InterfaceRect page, ScreenLoadingGeneric screen)
    {
        // The track isn't drawn behind the screen: that would only hold up the loading.
        page.MenuBackground().Object.Add<ViewCover>();
        FlyingShip.AddTo(page);
        page.Text("Title", Place.Centre(680, 60, 0, 150), "UI.LOADING", TextStyles.Title, align: 0.5f);
        // A wide window is lower: there it keeps away from a tip of two lines.
        page.Spinner("Spinner", Place.BottomCentre(150, 64, 64)).Rect.WhenWide(Place.BottomCentre(110, 64, 64));
        screen.TipText = page.Label("Tip", Place.Centre(600, 90, 0, 230), "", TextStyles.Body.Sized(24), align: 0.5f);
    }
}
