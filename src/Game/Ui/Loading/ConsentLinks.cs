using Quennarvolt.Game.App.Online;
using Quennarvolt.Game.Ui.Popups;
using Quennarvolt.Platform.Input;

namespace Quennarvolt.Game.Ui.Loading;

/// <summary>
/// Opens the links in the question for consent. Because the splash screen has no flows, this also shows the text and listens to
/// the back key.
/// </summary>
public sealed class ConsentLinks : LabelLinks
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
        base.OnUpdate();
        if (Keys.IsPressed(Key.Back) && ScreenWallOfTextPopup is { IsShowing: true, IsLeaving: false })
            ScreenWallOfTextPopup.OnBackButton();
    }

    private void Read(string titleKey, string textKey)
    {
        ScreenWallOfTextPopup.SetLocalisedText(titleKey, textKey);
        ScreenWallOfTextPopup.ShowScreen(null);
    }
}
