using Quennarvolt.Game.App.Online;
using Quennarvolt.Game.Ui.Popups;
using Quennarvolt.Platform.Input;

namespace Quennarvolt.Game.Ui.Loading;

/// <summary>
/// The links of the question for consent. The splash screen has no flows, so the text shows itself and listens to the
/// back key through this.
/// </summary>
public sealed class HyperlinkHandlerSplashScreen : HyperlinkHandler
{
    public ScreenWallOfTextPopup ScreenWallOfTextPopup = null!;

    protected override void OnHandleLink(string link)
    {
        if (link == "terms" && !PublisherPages.Instance.OpenTerms())
            Read("BTN_TERMS", "TEXT_TERMS");
        else if (link == "privacy" && !PublisherPages.Instance.OpenPrivacy())
            Read("BTN_PRIVACY", "TEXT_PRIVACY");
    }

    protected override void OnUpdate()
    {
        if (Keys.IsPressed(Key.Back) && ScreenWallOfTextPopup is { IsShowing: true, IsLeaving: false })
            ScreenWallOfTextPopup.OnBtnBack();
    }

    private void Read(string titleKey, string textKey)
    {
        ScreenWallOfTextPopup.SetLocalisedText(titleKey, textKey);
        ScreenWallOfTextPopup.ShowScreen(null);
    }
}
