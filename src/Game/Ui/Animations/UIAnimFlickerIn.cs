using Quennarvolt.Platform.Interface;

namespace Quennarvolt.Game.Ui.Animations;

/// <summary>
/// Blinks everything under its object in, when the object appears or on request. Until then nothing of it is seen. Graphics below
/// another flicker-in are left to that one.
/// </summary>
public sealed class UIAnimFlickerIn : UIAnimPlayable<UIAnimFlickerIn>
{
    private const int Flickers = 3;
    private const float FlickersPerSecond = 15;

    private Graphic[] _graphics = [];

    protected override float Duration => Flickers / FlickersPerSecond;

    protected override void OnBegin()
    {
        Cancel();
        // The graphics may have been drawn anew since the last time.
        _graphics =
        [
            .. GetAllInChildren<Graphic>(includeInactive: true)
                .Where(graphic => graphic.IsEnabled && graphic.GetInParents<UIAnimFlickerIn>(includeInactive: true) == this),
        ];
    }

    /// <summary>Hides the graphics until it plays. One that was only added to play a single time starts right away, and needn't hide them.</summary>
    protected override void OnEnabled()
    {
        base.OnEnabled();
        if (IsPlaying || DestroyOnDisable)
            return;
        OnBegin();
        SetVisible(false);
    }

    protected override void Show(float time) => SetVisible(time > 0 && time * FlickersPerSecond % 1 > 0.5f);

    protected override void OnEnded()
    {
        SetVisible(true);
        _graphics = [];
    }

    private void SetVisible(bool isVisible)
    {
        foreach (var graphic in _graphics)
            if (graphic)
                graphic.IsEnabled = isVisible;
    }
}
