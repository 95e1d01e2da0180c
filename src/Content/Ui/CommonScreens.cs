/*
 * Registers the shared screens in one pass, tying each screen type to a depth and to the layout
 * method that builds it. Some also get samples, which are small actions that put example content
 * on the screen. A sample either works on the screen instance it receives or ignores it and goes
 * through a static method that shows the screen with its content.
 */
using Quennarvolt.Content.Services.Ads;
using Quennarvolt.Content.Services.Testing;
using Quennarvolt.Content.Tutorials.Comics;
using Quennarvolt.Content.Ui.Guide;
using Quennarvolt.Content.Ui.Loading;
using Quennarvolt.Content.Ui.Popups;
using Quennarvolt.Content.Ui.Screens;
using Quennarvolt.Game.Data.Localisation;
using Quennarvolt.Game.Services.Ads;
using Quennarvolt.Game.Services.Testing;
using Quennarvolt.Game.Ui.Comics;
using Quennarvolt.Game.Ui.Guide;
using Quennarvolt.Game.Ui.Loading;
using Quennarvolt.Game.Ui.Popups;
using Quennarvolt.Game.Ui.Screens;
using static Quennarvolt.Content.Ui.Screens.ScreenTemplates;

namespace Quennarvolt.Content.Ui;

/// <summary>Screens that all parts of the game use: messages, speakers, comics, loading.</summary>
internal static class CommonScreens
{
    public static void RegisterAll()
    {
        Register<ScreenLayerCommon>(ScreenDepth.Bars + 3, CommonBarLayout.Build);
        // Settings, keys and update log sit at the popup depth itself. Others of this level add an
        // offset: 1 for the wall of text and the lesson popup, 2 for dusk and spotlight, 3 for the
        // character and 4 for the tutorial hand. A new screen here needs a number that fits this
        // order.
        Register<ScreenSettings>(ScreenDepth.Popup, SettingsLayout.Build);
        Register<ScreenWallOfTextPopup>(
            ScreenDepth.Popup + 1,
            WallOfTextLayout.Build,
            samples: [new(Fill: screen => screen.SetLocalisedText("CREDITS", "CREDITS_TEXT"))]
        );
        Register<ScreenKeys>(ScreenDepth.Popup, KeysLayout.Build);
        Register<ScreenUpdateLog>(ScreenDepth.Popup, UpdateLogLayout.Build);
        // Two samples cover the two forms of the message: a question with yes and no, and a text
        // that is only read. The second has a name of its own to tell it from the first.
        Register<ScreenMessagePopup>(
            ScreenDepth.Message,
            MessagePopupLayout.Build,
            samples:
            [
                new(Fill: screen => screen.ShowYesNo(LocalisedTexts.Of("UI.RACE.QUIT"), null)),
                new("read", Fill: screen => screen.Show(LocalisedTexts.Of("MESSAGE_AD_NOT_READY"))),
            ]
        );
        Register<ScreenTrainerPopup>(
            ScreenDepth.Message,
            TrainerPopupLayout.Build,
            samples: [new(Fill: screen => screen.ShowYesNo(LocalisedTexts.Of("RATETHISAPP_TEXT1"), null))]
        );
        // The speakers come and go by clips that CharacterPopupLayout gives to their panels.
        Register<ScreenCharacterPopup>(
            ScreenDepth.Popup + 3,
            CharacterPopupLayout.Build,
            isMoving: false,
            samples: [new(Fill: _ => CharacterPopupLayout.ShowExample())]
        );
        Register<ScreenTempFtuePopup>(
            ScreenDepth.Popup + 1,
            TempFtuePopupLayout.Build,
            samples: [new(Fill: static _ => ScreenTempFtuePopup.Show("Title", "What the lesson will be about."))]
        );
        Register<ScreenLayerDusk>(ScreenDepth.Popup + 2, DuskLayout.Build, isMoving: false);
        Register<ScreenLayerSpotlight>(ScreenDepth.Popup + 2, SpotlightLayout.Build, isMoving: false);
        Register<ScreenLayerTutorialHand>(ScreenDepth.Popup + 4, TutorialHandLayout.Build);
        Register<ScreenLoadingGeneric>(ScreenDepth.Loading, LoadingLayout.Build);
        Register<ScreenLayerHexReveal>(ScreenDepth.Loading + 1, HexRevealLayout.Build, isMoving: false);
        Register<ScreenLayerFadeTransition>(ScreenDepth.Fade, FadeLayout.Build, isMoving: false);
        // Makes one sample per comic strip, named after the strip, so a strip added to
        // ComicStrips.All turns up here without a change. IsBurst decides for each strip whether
        // it plays quietly.
        Register<ScreenComicPopup>(
            ScreenDepth.Comic,
            ComicPopupLayout.Build,
            samples:
            [
                .. ComicStrips.All.Select(static strip => new Sample<ScreenComicPopup>(
                    $"{strip}",
                    Fill: _ => ScreenComicPopup.PlayComic(strip, isQuiet: ComicStrips.IsBurst(strip))
                )),
            ]
        );
        Register<ScreenFakeAd>(ScreenDepth.Loading + 2, FakeAdLayout.Build);
        // The banner is registered by the ad layout itself, apart from the full ad above.
        FakeAdLayout.RegisterBanner();
        Register<ScreenTestDialog>(
            ScreenDepth.Message + 2,
            TestDialogLayout.Build,
            samples:
            [
                new(Fill: static screen =>
                    screen.Ask("TITLE", "What an outside service asks.", new("YES", static () => { }), new("NO", static () => { }))
                ),
            ]
        );
    }
}
