/*
 * Sweeps its rect along X at _shineSpeed: with the defaults, 2000 units at 800 a second take 2.5
 * seconds. OnStart and Reset place it, OnUpdate moves it while _shineActive is set, and
 * SinglePulse ends that after one sweep.
 */
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Ui;

/// <summary>Sweeps a shine across, again and again or once.</summary>
public sealed class ShineController : Component
{
    public float _shineMinPos = -1000;
    public float _shineMaxPos = 1000;
    public float _shineSpeed = 800;
    public float _shineStartPos;
    public bool _shineActive = true;
    public bool _shinePulse;

    private float _shinePos;

    public bool _pShineActive
    {
        set => _shineActive = value;
    }

    public void Reset()
    {
        _shinePos = _shineStartPos;
        Show();
    }

    public void SinglePulse()
    {
        Reset();
        _shineActive = true;
        _shinePulse = true;
    }

    protected override void OnStart() => Reset();

    protected override void OnUpdate()
    {
        if (!_shineActive)
            return;
        _shinePos += _shineSpeed * Clock.Delta;
        if (_shinePos >= _shineMaxPos - _shineMinPos)
        {
            // The next sweep begins at _shineMinPos, whatever _shineStartPos is; after a single
            // pulse the shine rests there.
            _shinePos = 0;
            if (_shinePulse)
                _shineActive = _shinePulse = false;
        }
        Show();
    }

    private void Show()
    {
        // The cast throws if the object's transform isn't an InterfaceRect.
        var rect = (InterfaceRect)Transform;
        rect.AnchoredPosition = rect.AnchoredPosition with { X = _shinePos + _shineMinPos };
    }
}
