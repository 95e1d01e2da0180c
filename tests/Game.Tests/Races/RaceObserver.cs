using System.Numerics;
using Quennarvolt.Game.Actors.Moves;
using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Platform.Physics;

namespace Quennarvolt.Game.Tests.Races;

/// <summary>Watches one racer and counts what happens to it.</summary>
internal sealed class RaceObserver
{
    private readonly ActorLogicShip _ship;
    private readonly ActorLogicShip _rival;
    private bool _isAtWall;
    private bool _isCrashing;
    private bool _isSlowed;

    public RaceObserver(ActorLogicShip ship, ActorLogicShip rival)
    {
        (_ship, _rival) = (ship, rival);
        ship.Damaged += _ => Hits++;
    }

    public int Hits { get; private set; }

    public int Walls { get; private set; }

    public int Crashes { get; private set; }

    /// <summary>The farthest that the ship was away from the road's surface, sideways or below.</summary>
    public float FarthestOff { get; private set; }

    /// <summary>The farthest that a wing tip was behind the boards.</summary>
    public float FarthestWing { get; private set; }

    /// <summary>True if the ship has flown on in the pose of a crash that was over.</summary>
    public bool FliesTilted { get; private set; }

    /// <summary>For how many frames the hulls were inside each other.</summary>
    public int FramesThrough { get; private set; }

    public void Look()
    {
        if (IsThrough(_rival))
            FramesThrough++;
        if (_ship.TrackData is not { } track)
            return;
        var away = _ship.Position - track.PosTrack;
        float height = Vector3.Dot(away, track.DirTrackNormal);
        float beside = (away - height * track.DirTrackNormal).Length();
        // One of the two waits a little before the beginning of the way.
        if (track.PathParametric > 0)
            FarthestOff = MathF.Max(FarthestOff, MathF.Max(beside, -height));
        FarthestWing = MathF.Max(FarthestWing, MathF.Abs(_ship.DepthInWall));
        Walls += Begins(ref _isAtWall, _ship.DepthInWall != 0);
        if (_ship.SpeedData is { } speed)
            Hits += Begins(ref _isSlowed, speed.IsSlowedByBeam);
        var tumble = _ship.ActorVisualShip!.Hull!.Transform.Parent!;
        FliesTilted |= !_ship.MovementSystem!.IsPlayingAnyMove && tumble.LocalRotation.W is > -0.99f and < 0.99f;
        Crashes += Begins(ref _isCrashing, _ship.MovementSystem!.CurrentMove is MoveShipCrashAnim);
    }

    /// <summary>Wings may cross in front of each other, but the bodies may not.</summary>
    private bool IsThrough(ActorLogicShip other)
    {
        var way = Vector3.Abs(Vector3.Transform(other.Position - _ship.Position, Quaternion.Inverse(_ship.Rotation)));
        var room = (SizeOf(_ship) + SizeOf(other)) * 0.35f;
        return way.X < room.X && way.Z < room.Z && way.Y < room.Y;
    }

    private static Vector3 SizeOf(ActorLogicShip ship) => ship.Get<Collider>()!.Size;

    private static int Begins(ref bool was, bool isNow)
    {
        bool begins = isNow && !was;
        was = isNow;
        return begins ? 1 : 0;
    }
}
