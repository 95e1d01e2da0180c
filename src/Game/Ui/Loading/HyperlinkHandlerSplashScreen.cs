using OrvikEngine;
using Quennarvolt.Game.Services.Online;
using Quennarvolt.Platform.Input;

namespace Quennarvolt.Game.Ui.Shell;

/// <summary>
/// The links of the question for consent. The splash screen has no flows, so the text shows itself and listens to the
/// back key through this.
/// </summary>
public sealed class HyperlinkHandler_SplashScreen : HyperlinkHandler
{
    public ScreenWallOfTextPopup _screenWallOfTextPopup = null!;

    protected override void OnHandleLink(string link)
    {
        if (link == "terms" && !PublisherPages._pInstance.OpenTerms())
            Read("BTN_TERMS", "TEXT_TERMS");
        else if (link == "privacy" && !PublisherPages._pInstance.OpenPrivacy())
            Read("BTN_PRIVACY", "TEXT_PRIVACY");
    }

    protected override void OnUpdate()
    {
        if (Keys.IsPressed(Key.Back) && _screenWallOfTextPopup._pIsShowing)
            _screenWallOfTextPopup.OnBtnBack();
    }

    private void Read(string titleKey, string textKey)
    {
        _screenWallOfTextPopup.SetLocalisedText(titleKey, textKey);
        _screenWallOfTextPopup.ShowScreen(null);
    }
}
