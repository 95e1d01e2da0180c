using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Statics;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Ui.Guide;

/// <summary>
/// Stands in for the lesson that a screen doesn't have yet, when the screen opens for the first time. Only developers see it, who
/// ask for it on the page about lessons.
/// </summary>
public sealed class ScreenTempFtuePopup : ScreenBase<ScreenTempFtuePopup>
{
    /// <summary>Seconds before the popup can be tapped away.</summary>
    private const double DelayBeforeAllowTapToClose = 1;

    public Label TitleText = null!;
    public Label BodyText = null!;

    private double _showTime;

    static ScreenTempFtuePopup() => StaticState.OnReset(static () => IsWanted = false);

    public static bool IsWanted { get; set; }

    protected override Action BackAction => () => EndFlow();

    public static void Show(string title, string body)
    {
        if (Instance is not { } popup)
            return;
        popup.TitleText.Text = $"DEMO TUTORIAL:\n{title.ToUpperInvariant()}";
        popup.BodyText.Text = body;
        popup.ShowPopupOverlay(popup);
    }

    protected override void OnShowScreen()
    {
        base.OnShowScreen();
        _showTime = Clock.RealTime;
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (IsShowing && !IsLeaving && Clock.RealTime - _showTime > DelayBeforeAllowTapToClose && Pointer.IsReleased)
            EndFlow();
    }
}
