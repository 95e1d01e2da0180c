using System.Numerics;
using Quennarvolt.Game.Actors.Ai;
using Quennarvolt.Game.Tracks;
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Game.Actors.Flyers;

/// <summary>Flies wherever its brain wants to be, at its own pace, and leans into its turns.</summary>
public sealed class ActorLogicFlyer : ActorLogicBase
{
    /// <summary>Of the way that is left, in each second.</summary>
    private const float ShareOfWay = 4;

    private const float WidestBank = 60;
    private const float BankPerSidestep = 0.5f;

    private Vector3 _velocity;

    private ActorDataFlyer Data => (ActorDataFlyer)ActorData;

    protected override void OnUpdate()
    {
        base.OnUpdate();
        float time = TrackClock.Delta;
        if (!IsActorAlive || time <= 0)
            return;
        var (place, velocity) = ((BrainFlyer)Brain!).Destination;
        var way = place - Position;
        // Early enough to come to rest there.
        float fastest = MathF.Sqrt(2 * Data.Accel / MathF.Max(1, way.Length()));
        var wanted = velocity + way * MathF.Min(ShareOfWay, fastest);
        float speed = wanted.Length();
        if (speed > Data.SpeedMax)
            wanted *= Data.SpeedMax / speed;
        var before = _velocity;
        _velocity = Vectors.MoveTowards(_velocity, wanted, Data.Accel * time);
        Position += _velocity * time;
        Turn((_velocity - before) / time, time);
    }

    private void Turn(Vector3 acceleration, float time)
    {
        if (_velocity.LengthSquared() < 1)
            return;
        var along = Rotations.Look(_velocity, Vector3.UnitY);
        float sidestep = Vector3.Dot(acceleration, Vector3.Transform(Vector3.UnitX, along));
        float bank = Scalars.Clamp(-sidestep * BankPerSidestep, -WidestBank, WidestBank);
        Rotation = Rotations.MoveTowards(Rotation, along * Rotations.Euler(0, 0, bank), Data.TurnRate * time);
    }
}
