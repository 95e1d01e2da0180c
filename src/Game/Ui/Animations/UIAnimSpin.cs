using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Ui.Animations;

/// <summary>Turns its object clockwise for ever.</summary>
public sealed class UIAnimSpin : UIAnim
{
    /// <summary>Turns per second.</summary>
    public float Rps = 1;

    protected override void OnUpdate() => Transform.LocalRotation = Rotations.Euler(0, 0, -(float)(Clock.RealTime * 360 * Rps % 360));
}
