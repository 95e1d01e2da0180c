/*
 * Moves its object along X from ShineMinPos to ShineMaxPos, then jumps back, while Y keeps its
 * value. _shinePos is the distance covered from ShineMinPos, which Show turns into a position.
 * SinglePulse lets one sweep run to its end, which clears both flags.
 */
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Ui.Widgets;

/// <summary>Sweeps a shine across its object, again and again or once.</summary>
public sealed class Shine : InterfacePart
{
    public float ShineMinPos = -1000;
    public float ShineMaxPos = 1000;
    public float ShineSpeed = 800;
    /// <summary>
    /// A distance from ShineMinPos, not a position: 200 starts at -1000 + 200 = -800.
    /// </summary>
    public float ShineStartPos;
    public bool IsShining = true;
    public bool ShinePulse;

    private float _shinePos;

    public void Reset()
    {
        _shinePos = ShineStartPos;
        Show();
    }

    public void SinglePulse()
    {
        Reset();
        IsShining = true;
        ShinePulse = true;
    }

    protected override void OnStart() => Reset();

    protected override void OnUpdate()
    {
        if (!IsShining)
            return;
        _shinePos += ShineSpeed * Clock.Delta;
        if (_shinePos >= ShineMaxPos - ShineMinPos)
        {
            _shinePos = 0;
            if (ShinePulse)
                IsShining = ShinePulse = false;
        }
        Show();
    }

    private void Show()
    {
        var rect = Rect;
        rect.AnchoredPosition = rect.AnchoredPosition with { X = _shinePos + ShineMinPos };
    }
}
