/*
 * Builds the screen and the banner of the test ads in code. Build fills a page and hands
 * ScreenFakeAd the parts it needs later, while RegisterBanner files a builder under
 * TestAds.BannerAsset, which makes the banner on a canvas of its own.
 */
using Quennarvolt.Content.Ui;
using Quennarvolt.Content.Ui.Screens;
using Quennarvolt.Game.Services.Ads;
using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Content.Services.Ads;

/// <summary>A card over the whole window that nobody takes for a real ad, and a strip along its lower edge.</summary>
internal static class FakeAdLayout
{
    private const float BannerHeight = 64;

    public static void Build(InterfaceRect page, ScreenFakeAd screen)
    {
        page.MenuBackground();
        page.Light(Place.Centre(700, 700, 0, -150), Palette.Player.WithAlpha(0.5f), 300);
        page.Icon("Television", Place.Centre(440, 440, 0, -160), "television-classic", Palette.Paper, shadow: 6);

        // The rows are placed by their middles and just clear each other: title 85 to 155, body
        // 160 to 270, time 285 to 335, bar 349 to 371. A taller row means moving its neighbours.
        page.Text("Title", Place.Centre(640, 70, 0, 120), "UI.TEST_AD.TITLE", TextStyles.Title.Sized(60), align: 0.5f);
        page.Text("Body", Place.Centre(560, 110, 0, 215), "UI.TEST_AD.BODY", TextStyles.Body.Sized(26).Wrapping(), align: 0.5f);
        // Starts empty, because the text comes through the screen's reference.
        screen.TimeText = page.Label("Time", Place.Centre(640, 50, 0, 310), "", TextStyles.Number.Sized(30), align: 0.5f);
        screen.Bar = page.Bar("Bar", Place.Centre(480, 22, 0, 360), Palette.Cyan, Palette.Player);
        screen.TapToContinue = page.TapToContinue().Object;
        page.TapAnywhere("Close", screen.OnCloseButton);
    }

    public static void RegisterBanner() => AssetLibrary.Register(TestAds.BannerAsset, BuildBanner);

    private static SceneObject BuildBanner()
    {
        var canvas = Building.NewCanvas(TestAds.BannerAsset, ScreenDepth.Message);
        // The empty handler makes a tap on the strip do nothing.
        var strip = canvas.Rect.Button("Banner", Place.Bottom(BannerHeight), Styles.Panel, static () => { });
        strip.Rect.Label("Text", Place.Fill(), "BANNER AD", TextStyles.Title.Sized(30), align: 0.5f);
        return canvas.Object;
    }
}
