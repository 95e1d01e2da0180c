using Quennarvolt.Content.Ui;
using Quennarvolt.Game.Services.Ads;
using Quennarvolt.Platform.Interface;

namespace Quennarvolt.Content.Services.Ads;

/// <summary>A card over the whole window that nobody takes for a real ad.</summary>
internal static class FakeAdLayout
{
    public static void Build(InterfaceRect page, ScreenFakeAd screen)
    {
        page.MenuBackground();
        page.Light(Place.Centre(700, 700, 0, -150), Pal.Player.WithAlpha(0.5f), 300);
        page.Icon("Television", Place.Centre(440, 440, 0, -160), "television-classic", Pal.Paper, shadow: 6);
        screen.TxtTime = page.Label("Time", Place.Centre(200, 150, -27, -123), "", TextStyles.Number.Sized(130), align: 0.5f);

        page.Text("Title", Place.Centre(640, 70, 0, 120), "UI.TEST_AD.TITLE", TextStyles.Title.Sized(60), align: 0.5f);
        page.Text("Body", Place.Centre(560, 110, 0, 215), "UI.TEST_AD.BODY", TextStyles.Body.Sized(26).Wrapping(), align: 0.5f);
        screen.Bar = page.Bar("Bar", Place.Centre(480, 22, 0, 310), Pal.Cyan, Pal.Player);
        var close = page.TextButton("Close", Place.Centre(460, 88, 0, 400), ButtonLook.Secondary, "UI.TEST_AD.SKIP", screen.OnBtnClose);
        screen.TxtClose = close.Object.GetInChildren<Label>()!;
    }
}
