using System.Numerics;
using Quennarvolt.Game.Actors.Ai;
using Quennarvolt.Game.Tracks;
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Game.Actors.Flyers;

/// <summary>Flies wherever its brain wants to be, at its own pace, and leans into its turns.</summary>
public sealed class ActorLogicFlyer : ActorLogicBase
{
    /// <summary>Share of the remaining way that the actor flies in a second.</summary>
    private const float ShareOfWay = 4;

    private const float WidestBank = 60;
    private const float BankPerSidestep = 0.5f;

    private Vector3 _velocity;
    private float _speedNorm = 1;
    private float _bank;

    private ActorDataFlyer Data => (ActorDataFlyer)ActorData;

    public override bool OnBrainGivenDestination(Vector3 destination, float speedNorm)
    {
        _speedNorm = speedNorm;
        return true;
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (!IsActorAlive)
            return;
        if (TrackClock.Delta is > 0 and var time)
            Fly(time);
        // The brain turns the actor without its lean.
        Rotation = Rotations.Look(Forward, Vector3.UnitY) * Rotations.Euler(0, 0, _bank);
    }

    private void Fly(float time)
    {
        if (Brain is not { } brain)
            return;
        var way = brain.DestinationPos - Position;
        // Slow down early enough to come to rest at the destination.
        float fastest = MathF.Sqrt(2 * Data.Accel / MathF.Max(1, way.Length()));
        var wanted = ((brain as BrainFlyer)?.Pace ?? Vector3.Zero) + way * MathF.Min(ShareOfWay, fastest);
        float speed = wanted.Length();
        float most = Data.SpeedMax * _speedNorm;
        if (speed > most)
            wanted *= most / speed;
        var before = _velocity;
        _velocity = Vectors.MoveTowards(_velocity, wanted, Data.Accel * time);
        Position += _velocity * time;
        Lean((_velocity - before) / time, time);
    }

    private void Lean(Vector3 acceleration, float time)
    {
        var right = Vector3.Transform(Vector3.UnitX, Rotations.Look(Forward, Vector3.UnitY));
        float sidestep = Vector3.Dot(acceleration, right);
        float bank = Scalars.Clamp(-sidestep * BankPerSidestep, -WidestBank, WidestBank);
        _bank = Scalars.MoveTowards(_bank, bank, Data.LeanRate * time);
    }
}
