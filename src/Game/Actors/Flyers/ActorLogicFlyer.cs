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
    private Vector3? _lookTowards;
    private float _speedNorm = 1;

    private ActorDataFlyer Data => (ActorDataFlyer)ActorData;

    public override bool OnBrainGivenDestination(Vector3 destination, float speedNorm)
    {
        _speedNorm = speedNorm;
        return true;
    }

    /// <summary>Looks in this direction until the next frame, instead of where it flies.</summary>
    public override void LookTowards(Vector3 direction) => _lookTowards = direction;

    protected override void OnUpdate()
    {
        base.OnUpdate();
        float time = TrackClock.Delta;
        if (!IsActorAlive || time <= 0)
            return;
        var brain = (BrainFlyer)Brain!;
        var way = brain.DestinationPos - Position;
        // Slow down early enough to come to rest at the destination.
        float fastest = MathF.Sqrt(2 * Data.Accel / MathF.Max(1, way.Length()));
        var wanted = brain.Pace + way * MathF.Min(ShareOfWay, fastest);
        float speed = wanted.Length();
        float most = Data.SpeedMax * _speedNorm;
        if (speed > most)
            wanted *= most / speed;
        var before = _velocity;
        _velocity = Vectors.MoveTowards(_velocity, wanted, Data.Accel * time);
        Position += _velocity * time;
        Turn((_velocity - before) / time, time);
        _lookTowards = null;
    }

    private void Turn(Vector3 acceleration, float time)
    {
        if (_lookTowards is null && _velocity.LengthSquared() < 1)
            return;
        var along = Rotations.Look(_lookTowards ?? _velocity, Vector3.UnitY);
        float sidestep = Vector3.Dot(acceleration, Vector3.Transform(Vector3.UnitX, along));
        float bank = Scalars.Clamp(-sidestep * BankPerSidestep, -WidestBank, WidestBank);
        Rotation = Rotations.MoveTowards(Rotation, along * Rotations.Euler(0, 0, bank), Data.TurnRate * time);
    }
}
