using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Ui;

/// <summary>Turns clockwise for ever.</summary>
public sealed class UIAnim_Spin : UIAnim
{
    /// <summary>Turns per second.</summary>
    public float _rps = 1;

    protected override void OnUpdate() =>
        Transform.LocalRotation = Rotations.Euler(0, 0, -(float)(Clock.RealTime * 360 * _rps % 360));
}
