using System.Numerics;
using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.Framework.Jobs;
using Quennarvolt.Game.Framework.Tweens;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Races.Gates;

/// <summary>
/// A net of cells across the road. A ship knocks the cells loose that it hits. Their flight is worked out here, so that the gate
/// breaks alike at every speed and in slow motion.
/// </summary>
public sealed class HexGate : Component
{
    private const float HitRadius = 6.5f;
    private const float Push = 50;
    private const float FastestSpin = 11;
    private const float Gravity = 26;

    /// <summary>Height of a cell that lies on the road.</summary>
    private const float LyingHeight = 0.4f;

    // Shares of its speed and spin that a cell keeps when it hits the road.
    private const float SpeedAfterBounce = 0.6f;
    private const float UpwardSpeedAfterBounce = 0.35f;
    private const float SpinAfterBounce = 0.5f;

    /// <summary>A ship that was farther before the gate than this a frame ago hasn't flown through it, but was put behind it.</summary>
    private const float LongestStep = 60;

    private const float FlashSeconds = 0.5f;

    /// <summary>How much a colour is darkened before the gate glows in it. The brightest light would nearly lose its hue.</summary>
    private const float Dimming = 0.4f;

    /// <summary>The cells, which lie in this object's plane. Its z axis leads through the gate.</summary>
    public Transform[] Cells = [];

    /// <summary>The ships that may hit the gate, each with its distance behind it in the last frame, which is negative before it.</summary>
    private readonly List<(ActorLogicShip Ship, float Beyond)> _ships = [];

    private readonly Tweening.CancellationToken _flash = new();
    private readonly RandomSource _chance = new(1);
    private Cell[] _states = [];
    private MeshRenderer[] _renderers = [];

    /// <summary>Raised with place and direction when a ship hits the gate.</summary>
    public AutoEvent<Vector3, Vector3> Hit { get; } = new();

    private struct Cell
    {
        public Vector3 Home;
        public Vector3 Velocity;
        public Vector3 Axis;
        public float Spin;
        public bool IsLoose;
    }

    public void AwaitShips(params ReadOnlySpan<ActorLogicShip> ships)
    {
        _ships.Clear();
        foreach (var ship in ships)
            _ships.Add((ship, float.MinValue));
    }

    public void Mend()
    {
        _ships.Clear();
        for (int i = 0; i < Cells.Length; i++)
        {
            _states[i] = new Cell { Home = _states[i].Home };
            Cells[i].LocalPosition = _states[i].Home;
            Cells[i].LocalRotation = Quaternion.Identity;
        }
        _flash.Cancel();
        SetGlow(Color.White);
    }

    /// <summary>Lets the gate light up in a colour, which it keeps.</summary>
    public void Flash(Color color)
    {
        var light = Color.Lerp(color, Color.Black, Dimming);
        Tweening.Tween(
            0,
            1,
            FlashSeconds,
            share => SetGlow(Color.Lerp(Color.White, light, share)),
            new()
            {
                Ease = Easing.EaseType.EaseOut,
                Owner = Object,
                Cancellation = _flash,
            }
        );
    }

    protected override void OnCreated()
    {
        _states = [.. Cells.Select(cell => new Cell { Home = cell.LocalPosition })];
        _renderers = GetAllInChildren<MeshRenderer>(includeInactive: true);
    }

    protected override void OnLateUpdate()
    {
        for (int i = 0; i < _ships.Count; i++)
        {
            var (ship, before) = _ships[i];
            if (!ship)
                continue;
            var place = Transform.ToLocalPoint(ship.Position);
            if (before is > -LongestStep and < 0 && place.Z >= 0)
                Break(place, ship);
            _ships[i] = (ship, place.Z);
        }
        for (int i = 0; i < Cells.Length; i++)
            Fly(ref _states[i], Cells[i]);
    }

    private void Break(Vector3 place, ActorLogicShip ship)
    {
        place.Z = 0;
        foreach (ref var cell in _states.AsSpan())
        {
            var aside = cell.Home - place;
            if (cell.IsLoose || aside.Length() > HitRadius)
                continue;
            cell.IsLoose = true;
            cell.Velocity = Vectors.Normalise(aside + Vector3.UnitZ * HitRadius) * (Push * _chance.Range(0.8f, 1.2f));
            cell.Axis = _chance.OnUnitSphere;
            cell.Spin = _chance.Value * FastestSpin;
        }
        Hit.Raise(Transform.ToWorldPoint(place), ship.Forward);
    }

    private static void Fly(ref Cell cell, Transform shown)
    {
        if (!cell.IsLoose)
            return;
        cell.Velocity -= Vector3.UnitY * (Gravity * Clock.Delta);
        var place = shown.LocalPosition + cell.Velocity * Clock.Delta;
        if (place.Y < LyingHeight && cell.Velocity.Y < 0)
        {
            cell.Velocity *= new Vector3(SpeedAfterBounce, -UpwardSpeedAfterBounce, SpeedAfterBounce);
            cell.Spin *= SpinAfterBounce;
        }
        shown.LocalPosition = place;
        shown.LocalRotation = Rotations.AroundAxis(cell.Axis, float.RadiansToDegrees(cell.Spin * Clock.Delta)) * shown.LocalRotation;
    }

    private void SetGlow(Color color)
    {
        foreach (var renderer in _renderers)
            renderer.Overrides.SetColor(ShaderProperty.Glow, color);
    }
}
