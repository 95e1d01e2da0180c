/*
 * Shows a title and a body that the caller sets with SetText, and scrolls the body upwards after a
 * short delay. Each showing starts again from the top.
 */
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Ui.Shell;

/// <summary>A long text that scrolls by itself until the player takes hold of it.</summary>
public sealed class ScreenWallOfTextPopup : ScreenClosablePopup<ScreenWallOfTextPopup>
{
    private const float INITIAL_DELAY_BEFORE_SCROLL_SEC = 1.375f;

    /// <summary>Slow enough to read along.</summary>
    private const float AUTO_SCROLL_SPEED = 45;

    public Label? _txtTitle;
    public Label? _txtBody;
    public ScrollView? _scrollRect;

    private float _delayCountdown;

    public void SetText(string title, string body)
    {
        _txtTitle!.Text = title;
        _txtBody!.Text = body;
    }

    protected override void OnShowScreen()
    {
        base.OnShowScreen();
        _delayCountdown = INITIAL_DELAY_BEFORE_SCROLL_SEC;
        _scrollRect!.VerticalPosition = 1;
        _scrollRect.StopMovement();
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        // The delay runs out first, then the text moves until position 0, the bottom. Holding the
        // pointer only pauses it. At 60 frames a second a step is 45 / 60 = 0.75 units.
        if (_delayCountdown > 0)
            _delayCountdown -= Clock.UnscaledDelta;
        else if (!Pointer.IsHeld && _scrollRect!.VerticalPosition > 0)
            _scrollRect.Content!.AnchoredPosition += new System.Numerics.Vector2(0, AUTO_SCROLL_SPEED * Clock.UnscaledDelta);
    }
}
