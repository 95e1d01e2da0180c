using OrvikEngine;
using Quennarvolt.Game.Ui.Shell;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Ui.Screens;

/// <summary>The top bar that screens share: a way back, the settings and a title. Whoever shows sets it up.</summary>
public sealed class ScreenLayerCommon : ScreenBaseProject<ScreenLayerCommon>
{
    public Button? _btnSettings;
    public Button? _btnBack;
    public Label? _txtTitle;

    private Action? _OnBackButton;

    /// <param name="backButtonAction">Otherwise the back button leads to the screen before.</param>
    public void Setup(bool showBack, bool showSettings, string title, Action? backButtonAction = null)
    {
        _btnBack!.Object.SetActive(showBack);
        _btnSettings!.Object.SetActive(showSettings);
        _txtTitle!.Text = title;
        _OnBackButton = backButtonAction;
    }

    public void OnBtnSettings()
    {
        if (!_pIsInputBlocked && ScreenSettings._pInstance.OrNone() is { _pIsShowing: false } settings)
            ShowPopupOverlay(settings);
    }

    public void OnBtnBack()
    {
        if (_OnBackButton is { } action)
            action();
        else
            Facades<ScreenFacade>.Instance.ShowPreviousScreen();
    }
}
