using System.Numerics;
using Quennarvolt.Game.App.Device;
using Quennarvolt.Game.Framework.Objects;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Ui.Comics;

public enum ComicMotionType
{
    /// <summary>Away from its place by <see cref="ComicElementMotion.Vector"/>, in design units.</summary>
    Translate,

    /// <summary>In degrees, against the clock.</summary>
    Rotate,

    /// <summary>As a share of its size.</summary>
    Scale,

    /// <summary>The same for its height alone.</summary>
    Stretch,
    Alpha,

    /// <summary>The part of a picture that is there.</summary>
    Fill,
}

/// <summary>A value that changes with a comic's time.</summary>
public sealed record ComicElementMotion(ComicMotionType Type, Curve Curve)
{
    public Vector2 Vector { get; init; }

    public float Delay { get; init; }

    /// <summary>The curve is run through from 0 to 1 in that time, again and again; 0 for once, in seconds.</summary>
    public float Period { get; init; }

    public float ValueAt(float time) =>
        Period > 0 ? Curve.At(Scalars.Repeat(time, Period) / Period) : Curve.At(Math.Clamp(time - Delay, 0, Curve.EndTime));
}

/// <summary>A part of a comic strip that moves by itself, on the clock of the popup that shows it.</summary>
public sealed class ComicElement : Component
{
    public List<ComicElementMotion> Motions = [];

    /// <summary>It lands with a thud.</summary>
    public bool IsHeavy;

    private Vector2 _basePosition;
    private Quaternion _baseRotation;
    private Vector3 _baseScale;
    private bool _hasLanded;

    private InterfaceRect Rect => (InterfaceRect)Transform;

    /// <summary>Remembers the pose that all motions start from, and takes the first one.</summary>
    public void Initialise()
    {
        _basePosition = Rect.AnchoredPosition;
        _baseRotation = Rect.LocalRotation;
        _baseScale = Rect.LocalScale;
        UpdateElements(0, 0);
    }

    /// <param name="time">Of the strip; it stands still while the strip waits for a tap.</param>
    /// <param name="lifeTime">Never stands still: what hovers goes on hovering.</param>
    public void UpdateElements(float time, float lifeTime)
    {
        var (position, scale) = (_basePosition, _baseScale);
        var (turn, alpha) = (0f, 1f);
        foreach (var motion in Motions)
        {
            float value = motion.ValueAt(motion.Period > 0 ? lifeTime : time);
            switch (motion.Type)
            {
                case ComicMotionType.Translate:
                    position += motion.Vector * value;
                    break;
                case ComicMotionType.Rotate:
                    turn += value;
                    break;
                case ComicMotionType.Scale:
                    scale *= value;
                    break;
                case ComicMotionType.Stretch:
                    scale.Y *= value;
                    break;
                case ComicMotionType.Alpha:
                    alpha *= value;
                    break;
                case ComicMotionType.Fill:
                    Get<Image>()!.FillAmount = value;
                    break;
            }
        }
        this.SetAlpha(alpha);
        (Rect.AnchoredPosition, Rect.LocalScale) = (position, scale);
        Rect.LocalRotation = _baseRotation * Rotations.Euler(0, 0, turn);
        if (IsHeavy && !_hasLanded && Motions.TrueForAll(motion => time >= motion.Delay + motion.Curve.EndTime))
        {
            _hasLanded = true;
            HapticManager.DoHaptic(HapticType.LightImpact);
        }
    }
}
