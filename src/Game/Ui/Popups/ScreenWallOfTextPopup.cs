/*
 * Shows a title and a body that the caller sets before opening. Each showing starts at the top
 * with a new countdown; after it, OnUpdate shifts the content a little per frame until nothing
 * more is below.
 */
using System.Numerics;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Ui.Popups;

/// <summary>A long text that scrolls by itself while the player leaves it alone.</summary>
public sealed class ScreenWallOfTextPopup : ScreenClosablePopup<ScreenWallOfTextPopup>
{
    private const float InitialDelayBeforeScrollSec = 1.375f;
    private const float AutoScrollSpeed = 180;

    public Label TitleText = null!;
    public Label BodyText = null!;
    public ScrollView ScrollView = null!;

    private float _delayCountdown;

    public void SetText(string title, string body)
    {
        TitleText.Text = title;
        BodyText.Text = body;
    }

    /// <summary>Shows texts of the text table, with the title in capitals.</summary>
    public void SetLocalisedText(string titleKey, string bodyKey) => SetText(Localise(titleKey).ToUpperInvariant(), Localise(bodyKey));

    protected override void OnShowScreen()
    {
        base.OnShowScreen();
        _delayCountdown = InitialDelayBeforeScrollSec;
        ScrollView.StopMovement();
        ScrollView.VerticalPosition = 1;
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (IsLeaving)
            return;
        // The frame that uses up the delay doesn't scroll yet. A held pointer only pauses the
        // scrolling, without a new delay. Unscaled time keeps the pace independent of the game's
        // time scale: a frame of 0.02 s moves the text by 3.6.
        if (_delayCountdown > 0)
            _delayCountdown -= Clock.UnscaledDelta;
        else if (!Pointer.IsHeld && ScrollView.HasMoreBelow)
            ScrollView.Content!.AnchoredPosition += new Vector2(0, AutoScrollSpeed * Clock.UnscaledDelta);
    }
}
