using System.Numerics;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Ui.Shell;

/// <summary>A long text that scrolls by itself while the player leaves it alone.</summary>
public sealed class ScreenWallOfTextPopup : ScreenClosablePopup<ScreenWallOfTextPopup>
{
    private const float INITIAL_DELAY_BEFORE_SCROLL_SEC = 1.375f;
    private const float AUTO_SCROLL_SPEED = 180;

    public Label _txtTitle = null!;
    public Label _txtBody = null!;
    public ScrollView _scrollRect = null!;

    private float _delayCountdown;

    public void SetText(string title, string body)
    {
        _txtTitle.Text = title;
        _txtBody.Text = body;
    }

    /// <summary>Texts of the text table; the title in capitals.</summary>
    public void SetLocalisedText(string titleKey, string bodyKey) => SetText(Localise(titleKey).ToUpperInvariant(), Localise(bodyKey));

    protected override void OnShowScreen()
    {
        base.OnShowScreen();
        _delayCountdown = INITIAL_DELAY_BEFORE_SCROLL_SEC;
        _scrollRect.StopMovement();
        _scrollRect.VerticalPosition = 1;
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (_pIsLeaving)
            return;
        if (_delayCountdown > 0)
            _delayCountdown -= Clock.UnscaledDelta;
        else if (!Pointer.IsHeld && _scrollRect.HasMoreBelow)
            _scrollRect.Content!.AnchoredPosition += new Vector2(0, AUTO_SCROLL_SPEED * Clock.UnscaledDelta);
    }
}
