using OrvikEngine;
using Quennarvolt.Game.Races;
using Quennarvolt.Game.Ui.Shell;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Ui.Screens;

/// <summary>The top bar that screens share: a way back, the settings, and a title or the current race. Whoever shows sets it up.</summary>
public sealed class ScreenLayerCommon : ScreenBaseProject<ScreenLayerCommon>
{
    public Button? _btnSettings;
    public Button? _btnBack;
    public Label? _txtTitle;
    public CurrentRaceWidget? _currentRaceWidget;

    /// <summary>The way back stands out, except on dark screens.</summary>
    public ShapeStyle _lightButtonBackground = ShapeStyle.Plain(Color.White);
    public ShapeStyle _darkButtonBackground = ShapeStyle.Plain(Color.Black);

    private Action? _OnBackButton;

    /// <summary>What the screen below looks like.</summary>
    public enum eTheme
    {
        LIGHT,
        DARK,
    }

    /// <summary>For pointing at it.</summary>
    public InterfaceRect _pTransBackBtn => _btnBack!.Rect;

    /// <summary>For every screen with this bar that has no other way out.</summary>
    protected override Action? BackAction => _btnBack!.Object.IsActive ? OnBtnBack : null;

    /// <param name="backButtonAction">Otherwise the back button leads to the screen before.</param>
    public void Setup(bool showBack, bool showSettings, string title, Action? backButtonAction = null, eTheme theme = eTheme.LIGHT) =>
        SetupInternal(showBack, showSettings, title, showCurrentRaceInfo: false, theme, backButtonAction);

    public void SetupWithRaceInfoAsTitle(bool showBack, bool showSettings, Action? backButtonAction = null) =>
        SetupInternal(showBack, showSettings, "", showCurrentRaceInfo: true, eTheme.LIGHT, backButtonAction);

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

    private void SetupInternal(bool showBack, bool showSettings, string title, bool showCurrentRaceInfo, eTheme theme, Action? backButtonAction)
    {
        _btnBack!.Object.SetActive(showBack);
        _btnBack.Get<Shape>()!.Style = theme == eTheme.DARK ? _darkButtonBackground : _lightButtonBackground;
        _btnSettings!.Object.SetActive(showSettings);
        _txtTitle!.Text = title;
        _currentRaceWidget!.Object.SetActive(showCurrentRaceInfo);
        _OnBackButton = backButtonAction;
    }
}
