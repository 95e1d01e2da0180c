using System.Numerics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Statics;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Tracks.Cameras;

/// <summary>
/// Moves a camera about its place for a moment, wherever it flies. All cameras of the scene share one shake, which anybody may start.
/// </summary>
public sealed class CameraShake : Component
{
    private const float UsualAmount = 0.7f;

    /// <summary>What to shake; null for the component's own object.</summary>
    public Transform? Shaken;

    public float DecreaseFactor = 1;

    private Vector3 _originalPos;
    private Vector3 _offset;
    private bool _isOffset;

    static CameraShake() => StaticState.OnReset(static () => (ShakeDuration, ShakeAmount) = (0, UsualAmount));

    /// <summary>Seconds for which the shake goes on.</summary>
    public static float ShakeDuration { get; set; }

    /// <summary>Strength of the shake in units, which fades with time.</summary>
    public static float ShakeAmount { get; set; } = UsualAmount;

    protected override void OnCreated() => Shaken = Shaken.OrNone() ?? Transform;

    /// <summary>Ends the offset of the last frame, so that whatever moves the camera finds it in its place.</summary>
    protected override void OnUpdate() => PutBack();

    protected override void OnBeforeDraw()
    {
        float passed = Clock.Delta * DecreaseFactor;
        if (ShakeDuration > 0)
        {
            _offset = CameraRandom.Source.OnUnitSphere * (MathF.Cbrt(CameraRandom.Source.Value) * ShakeAmount);
            ShakeDuration -= passed;
        }
        if (ShakeAmount > 0)
            ShakeAmount -= passed;
        else
            (ShakeDuration, ShakeAmount, _offset) = (0, 0, Vector3.Zero);
        if (_offset == Vector3.Zero)
            return;
        _isOffset = true;
        _originalPos = Shaken!.LocalPosition;
        Shaken.LocalPosition += _offset;
    }

    protected override void OnDisabled() => PutBack();

    private void PutBack()
    {
        if (_isOffset)
            Shaken!.LocalPosition = _originalPos;
        _isOffset = false;
    }
}
