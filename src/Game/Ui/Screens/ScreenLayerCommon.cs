using Quennarvolt.Game.Ui.Popups;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Ui.Screens;

/// <summary>
/// The top bar that screens share: the back button, the settings, and a title or the current race. <see cref="ScreenMenu{T}"/>
/// sets it up for menus. Other screens do so themselves.
/// </summary>
public sealed class ScreenLayerCommon : ScreenBase<ScreenLayerCommon>, IMenuBar
{
    public Button SettingsButton = null!;
    public Button BackButton = null!;

    /// <summary>The white ground under back button and title. A menu without a title has its own content there.</summary>
    public SceneObject TitleBar = null!;
    public Label TitleText = null!;
    public SceneObject CurrentRace = null!;

    /// <summary>The look of both buttons, which stand out except on dark screens.</summary>
    public ShapeStyle LightButtonBackground = ShapeStyle.Plain(Color.White);
    public ShapeStyle DarkButtonBackground = ShapeStyle.Plain(Color.Black);

    private Action? _onBackButton;

    public enum Theme
    {
        /// <summary>Back button and title stand on the white bar.</summary>
        Light,

        /// <summary>The back button stands alone, for screens over the 3D view.</summary>
        Dark,
    }

    /// <summary>Gives every screen with this bar a way out, unless it has one of its own.</summary>
    protected override Action? BackAction => BackButton.Object.IsActive ? OnBackButton : null;

    /// <param name="backButtonAction">Null: the back button leads to the screen before.</param>
    public void Setup(bool showBack, bool showSettings, string title, Action? backButtonAction = null, Theme theme = Theme.Light) =>
        SetupInternal(showBack, showSettings, title, showCurrentRaceInfo: false, theme, backButtonAction);

    public void SetupWithRaceInfoAsTitle(bool showBack, bool showSettings, Action? backButtonAction = null) =>
        SetupInternal(showBack, showSettings, "", showCurrentRaceInfo: true, Theme.Light, backButtonAction);

    public void OnSettingsButton()
    {
        if (ScreenSettings.Instance is { IsShowing: false } settings)
            ShowPopupOverlay(settings);
    }

    public void OnBackButton()
    {
        if (_onBackButton is { } action)
            action();
        else
            ScreenStack.Instance.ShowPreviousScreen();
    }

    private void SetupInternal(
        bool showBack,
        bool showSettings,
        string title,
        bool showCurrentRaceInfo,
        Theme theme,
        Action? backButtonAction
    )
    {
        BackButton.Object.SetActive(showBack);
        BackButton.Get<Shape>()!.Style = SettingsButton.Get<Shape>()!.Style =
            theme == Theme.Dark ? DarkButtonBackground : LightButtonBackground;
        TitleBar.SetActive(showBack && theme == Theme.Light && (title.Length > 0 || showCurrentRaceInfo));
        SettingsButton.Object.SetActive(showSettings);
        TitleText.Text = title;
        CurrentRace.SetActive(showCurrentRaceInfo);
        _onBackButton = backButtonAction;
    }
}
