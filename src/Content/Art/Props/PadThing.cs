using System.Numerics;
using Quennarvolt.Content.Art.Painting;
using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.Framework.Mathematics;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;
using Quennarvolt.Platform.Rendering.Effects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Content.Art.Props;

/// <summary>The thing that a pad gives away: it floats there until a ship takes it, flies to that ship and vanishes in it.</summary>
internal sealed class PadThing : Component
{
    private const float Height = 5.4f;
    private const float HalfSize = 2.7f;
    private const float FlightSeconds = 0.6f;
    private const float FlightArch = 4;

    /// <summary>Share of the flight in which the thing turns its nose to where the ship flies.</summary>
    private const float TurnShare = 0.3f;

    /// <summary>Units a second, enough to reach the fastest racer.</summary>
    private static readonly float Speed = ActorDataShip.SpeedOfBest + 1;

    private MeshRenderer _model = null!;
    private Trail _trail = null!;
    private Transform? _taker;

    private Quaternion _turnAtStart;

    /// <summary>Where the thing is on its way, without the arch above it.</summary>
    private Vector3 _place;
    private SimpleTransform _goal;
    private float _flown;
    private bool _isTaken;

    public static PadThing AddTo(Transform pad)
    {
        var model = pad.AddMesh("Thing", WeaponModels.Missile, WeaponModels.Material);
        var thing = model.Object.Add<PadThing>();
        thing._model = model;
        thing._trail = model.Object.Add<Trail>();
        thing._trail.IsEnabled = false;
        thing._trail.Seconds = 0.3f;
        thing._trail.Width = 1.2f;
        return thing;
    }

    public void Show(Mesh mesh, Color color)
    {
        _isTaken = _trail.IsEnabled = false;
        _model.Mesh = mesh;
        _model.IsEnabled = true;
        _trail.Color = color;
    }

    public void Hide() => _model.IsEnabled = false;

    public void FlyTo(Transform taker)
    {
        _model.IsEnabled = true;
        _taker = taker;
        (_place, _turnAtStart) = (Transform.Position, Transform.Rotation);
        _flown = 0;
        _isTaken = _trail.IsEnabled = true;
    }

    protected override void OnLateUpdate()
    {
        float time = (float)(Clock.Time % 1000);
        if (_isTaken)
            Fly();
        else
        {
            Transform.LocalPosition = new Vector3(0, Height + MathF.Sin(time * 2.4f) * 0.4f, 0);
            Transform.LocalRotation = Rotations.Euler(-18, time * 95, 0);
        }
        float size = _isTaken ? 1 - _flown * _flown * _flown : 1;
        Transform.LocalScale = new Vector3(size * HalfSize / _model.Mesh!.Bounds.HalfSize.Length());
    }

    /// <summary>
    /// Moves the thing to the ship, over which it rolls in an arch until it has vanished. If the ship is gone, it ends at the ship's
    /// last place.
    /// </summary>
    private void Fly()
    {
        if (_flown >= 1)
        {
            _model.IsEnabled = _trail.IsEnabled = false;
            return;
        }
        _flown = MathF.Min(1, _flown + Clock.Delta / FlightSeconds);
        if (_taker)
            _goal = new(_taker.Position, _taker.Rotation);
        _place = Vectors.MoveTowards(_place, _goal.Position, Speed * Clock.Delta);
        var arch = Vector3.UnitY * (4 * FlightArch * _flown * (1 - _flown));
        var roll = _goal.Rotation * Rotations.Euler(0, 0, _flown * 500);
        Transform.SetPose(_place + arch, Quaternion.Slerp(_turnAtStart, roll, MathF.Min(1, _flown / TurnShare)));
    }
}
