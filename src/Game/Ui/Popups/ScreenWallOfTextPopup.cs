using System.Numerics;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Ui.Popups;

/// <summary>A long text that scrolls by itself while the player leaves it alone.</summary>
public sealed class ScreenWallOfTextPopup : ScreenClosablePopup<ScreenWallOfTextPopup>
{
    private const float InitialDelayBeforeScrollSec = 1.375f;
    private const float AutoScrollSpeed = 180;
    private const float FadeSeconds = 0.3f;

    public Label TxtTitle = null!;
    public Label TxtBody = null!;
    public ScrollView ScrollRect = null!;

    /// <summary>Points down as long as the text goes on there.</summary>
    public Graphic MoreBelow = null!;

    private float _delayCountdown;

    public void SetText(string title, string body)
    {
        TxtTitle.Text = title;
        TxtBody.Text = body;
    }

    /// <summary>Texts of the text table; the title in capitals.</summary>
    public void SetLocalisedText(string titleKey, string bodyKey) => SetText(Localise(titleKey).ToUpperInvariant(), Localise(bodyKey));

    protected override void OnShowScreen()
    {
        base.OnShowScreen();
        _delayCountdown = InitialDelayBeforeScrollSec;
        ScrollRect.StopMovement();
        ScrollRect.VerticalPosition = 1;
        MoreBelow.Alpha = 0;
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        MoreBelow.Alpha = Scalars.MoveTowards(MoreBelow.Alpha, ScrollRect.HasMoreBelow ? 1 : 0, Clock.UnscaledDelta / FadeSeconds);
        if (IsLeaving)
            return;
        if (_delayCountdown > 0)
            _delayCountdown -= Clock.UnscaledDelta;
        else if (!Pointer.IsHeld && ScrollRect.HasMoreBelow)
            ScrollRect.Content!.AnchoredPosition += new Vector2(0, AutoScrollSpeed * Clock.UnscaledDelta);
    }
}
