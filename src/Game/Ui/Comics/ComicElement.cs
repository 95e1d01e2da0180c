using System.Numerics;
using Quennarvolt.Game.App.Device;
using Quennarvolt.Game.Framework.Objects;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Animation;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Ui.Comics;

/// <summary>
/// Moves a part of a comic strip, or of any screen, by the screen's clock. A part that comes in and leaves has one
/// element for each way. If it also hovers, the element for that is on an object below.
/// </summary>
public sealed class ComicElement : InterfacePart
{
    /// <summary>Noise between 0 and 1.</summary>
    private static readonly NoiseProfile _unrest = new(
        [new(new Vector3(0.3f), new Vector3(1)), new(new Vector3(0.2f), new Vector3(2.7f))],
        []
    );

    public List<ComicElementMotion> Motions = [];

    /// <summary>The stage in which the part moves.</summary>
    public ComicMotionStage Stage;

    /// <summary>The part lands with a thud.</summary>
    public bool IsHeavy;

    private ScreenBase? _screen;
    private Vector2 _basePosition;
    private Vector3 _baseAngles;
    private Vector3 _baseScale;
    private float _spin;
    private float _lastLifeTime;
    private bool _isPosed;
    private bool _hasLanded;

    /// <summary>Remembers the pose in which the part first appears, from which all motions start.</summary>
    protected override void OnEnabled()
    {
        _screen = GetInParents<ScreenBase>(includeInactive: true);
        if (_isPosed)
            return;
        _isPosed = true;
        (_basePosition, _baseAngles, _baseScale) = (Rect.AnchoredPosition, Rotations.ToEuler(Rect.LocalRotation), Rect.LocalScale);
    }

    /// <summary>Runs late in the frame, when the screen's time is known.</summary>
    protected override void OnLateUpdate()
    {
        if (_screen.OrNone()?.ComicClock is not { } clock || (Stage != ComicMotionStage.Loop && Stage != clock.Stage))
            return;
        Show(Stage == ComicMotionStage.Loop ? clock.LifeTime : clock.Time, clock.LifeTime);
    }

    private void Show(float time, float lifeTime)
    {
        var (position, angles, scale) = (_basePosition, _baseAngles, _baseScale);
        float alpha = 1;
        float step = MathF.Max(0, lifeTime - _lastLifeTime);
        _lastLifeTime = lifeTime;
        foreach (var motion in Motions)
        {
            float value = motion.ValueAt(time);
            switch (motion.Type)
            {
                case ComicMotionType.Translate:
                    position += new Vector2(motion.Vector.X, motion.Vector.Y) * value;
                    break;
                case ComicMotionType.Rotate:
                    angles += motion.Vector * value;
                    break;
                case ComicMotionType.Spin:
                    _spin += value * step;
                    break;
                case ComicMotionType.Scale:
                    scale *= value;
                    break;
                case ComicMotionType.Widen:
                    scale.X *= value;
                    break;
                case ComicMotionType.Stretch:
                    scale.Y *= value;
                    break;
                case ComicMotionType.Alpha:
                    alpha *= value;
                    break;
                case ComicMotionType.Flicker:
                    alpha *= 1 - value * (0.5f + _unrest.PositionAt(lifeTime * motion.Vector.X).X);
                    break;
                default:
                    ShowInPicture(motion.Type, value);
                    break;
            }
        }
        this.SetAlpha(alpha);
        (Rect.AnchoredPosition, Rect.LocalScale) = (position, scale);
        Rect.LocalRotation = Rotations.Euler(angles + Vector3.UnitZ * _spin);
        if (IsHeavy && !_hasLanded)
            LandWhenDue(time);
    }

    /// <summary>Does what only changes the part's own picture, or the ship in it.</summary>
    private void ShowInPicture(ComicMotionType type, float value)
    {
        switch (type)
        {
            case ComicMotionType.PictureAlpha:
                Get<Graphic>()!.Alpha = value;
                break;
            case ComicMotionType.Fill:
                Get<Image>()!.FillAmount = value;
                break;
            case ComicMotionType.Mask:
                Get<Graphic>()!.IsMaskable = value > 0.5f;
                break;
            case ComicMotionType.Play:
                Get<FrameSeries>()!.Progress = value;
                break;
            default:
                Get<ComicShip>()!.Pose(type, value);
                break;
        }
    }

    private void LandWhenDue(float time)
    {
        if (!Motions.TrueForAll(motion => time >= motion.Delay + motion.Curve.EndTime))
            return;
        _hasLanded = true;
        Haptics.DoHaptic(HapticType.LightImpact);
    }
}
