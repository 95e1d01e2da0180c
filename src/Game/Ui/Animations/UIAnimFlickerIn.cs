using Quennarvolt.Platform.Interface;

namespace Quennarvolt.Game.Ui.Animations;

/// <summary>Blinks everything under its object in. A flicker-in below it takes care of its own graphics.</summary>
public sealed class UIAnimFlickerIn : UIAnimPlayable<UIAnimFlickerIn>
{
    public const int NumFlickers = 3;
    public const float FlickerFreq = 15;
    public const float TotalDuration = NumFlickers / FlickerFreq;

    private Graphic[] _graphics = [];
    private bool _isVisible = true;

    protected override float Duration => TotalDuration;

    public override void Cancel()
    {
        base.Cancel();
        SetVisible(true);
    }

    protected override void OnCreated() =>
        _graphics =
        [
            .. GetAllInChildren<Graphic>(includeInactive: true)
                .Where(graphic => graphic.IsEnabled && graphic.GetInParents<UIAnimFlickerIn>(includeInactive: true) == this),
        ];

    protected override void OnEnabled()
    {
        SetVisible(false);
        base.OnEnabled();
    }

    protected override void OnDisabled()
    {
        if (DestroyOnDisable)
            SetVisible(true);
        base.OnDisabled();
    }

    protected override void Show(float time) => SetVisible(time > 0 && time * FlickerFreq % 1 > 0.5f);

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
