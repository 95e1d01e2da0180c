using Quennarvolt.Platform.Interface;

namespace Quennarvolt.Game.Ui;

/// <summary>Blinks everything under its object in. A flicker-in below it takes care of its own graphics.</summary>
public sealed class UIAnim_FlickerIn : UIAnim_Playable<UIAnim_FlickerIn>
{
    public const int NUM_FLICKERS = 3;
    public const float FLICKER_FREQ = 15;
    public const float TOTAL_DURATION = NUM_FLICKERS / FLICKER_FREQ;

    private Graphic[] _graphics = [];
    private bool _isVisible = true;

    protected override float Duration => TOTAL_DURATION;

    public override void Cancel()
    {
        base.Cancel();
        SetVisible(true);
    }

    protected override void OnCreated() =>
        _graphics =
        [
            .. GetAllInChildren<Graphic>(includeInactive: true)
                .Where(graphic => graphic.IsEnabled && graphic.GetInParents<UIAnim_FlickerIn>(includeInactive: true) == this),
        ];

    protected override void OnEnabled()
    {
        SetVisible(false);
        base.OnEnabled();
    }

    protected override void OnDisabled()
    {
        if (_pDestroyOnDisable)
            SetVisible(true);
        base.OnDisabled();
    }

    protected override void Show(float time) => SetVisible(time > 0 && time * FLICKER_FREQ % 1 > 0.5f);

    protected override void OnEnded() => SetVisible(true);

    private void SetVisible(bool isVisible)
    {
        if (_isVisible == isVisible)
            return;
        _isVisible = isVisible;
        foreach (var graphic in _graphics)
            if (graphic)
                graphic.IsEnabled = isVisible;
    }
}
