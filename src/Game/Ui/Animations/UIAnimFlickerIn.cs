using Quennarvolt.Platform.Interface;

namespace Quennarvolt.Game.Ui.Animations;

/// <summary>
/// Blinks everything under its object in, when that appears or on request; until then nothing of it is to be seen. A flicker-in
/// below it takes care of its own graphics.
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
        // They may have been drawn anew since the last time.
        _graphics =
        [
            .. GetAllInChildren<Graphic>(includeInactive: true)
                .Where(graphic => graphic.IsEnabled && graphic.GetInParents<UIAnimFlickerIn>(includeInactive: true) == this),
        ];
    }

    /// <summary>One that is only there for a single time has nothing to wait for.</summary>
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
