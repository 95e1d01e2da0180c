using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Ui.Animations;

/// <summary>
/// Blinks everything under its object in, when that appears or on request. A flicker-in below it takes care of its own graphics.
/// </summary>
public sealed class UIAnimFlickerIn : UIAnim
{
    private const int Flickers = 3;
    private const float FlickersPerSecond = 15;

    public bool PlayOnEnable = true;

    private Graphic[] _graphics = [];
    private bool _isPlaying;
    private float _time;

    public event Action<UIAnimFlickerIn>? Completed;

    /// <summary>The component removes itself when its object is switched off.</summary>
    public bool DestroyOnDisable { get; set; }

    /// <summary>On an object that is switched off it plays as soon as that is on.</summary>
    public void Play(float delay = 0)
    {
        Cancel();
        // They may have been drawn anew since the last time.
        _graphics =
        [
            .. GetAllInChildren<Graphic>(includeInactive: true)
                .Where(graphic => graphic.IsEnabled && graphic.GetInParents<UIAnimFlickerIn>(includeInactive: true) == this),
        ];
        (_isPlaying, _time) = (true, -delay);
        SetVisible(false);
    }

    public void Cancel()
    {
        if (_isPlaying)
            SetVisible(true);
        _isPlaying = false;
    }

    protected override void OnEnabled()
    {
        if (PlayOnEnable)
            Play();
    }

    protected override void OnUpdate()
    {
        if (!_isPlaying)
            return;
        _time += Clock.UnscaledDelta;
        if (_time <= Flickers / FlickersPerSecond)
        {
            SetVisible(_time > 0 && _time * FlickersPerSecond % 1 > 0.5f);
            return;
        }
        Cancel();
        Completed.Raise(this);
    }

    protected override void OnDisabled()
    {
        Cancel();
        if (DestroyOnDisable)
            Destroy();
    }

    private void SetVisible(bool isVisible)
    {
        foreach (var graphic in _graphics)
            if (graphic)
                graphic.IsEnabled = isVisible;
    }
}
