using System.Numerics;
using Quennarvolt.Game.Actors.Ai;
using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.Framework.Mathematics;
using Quennarvolt.Game.Tracks.Cameras;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Races.Filming;

/// <summary>
/// Where the camera of a race looks, past the player's ship: at the rival, ahead or behind, or at the road ahead while the rival is
/// too far away to be seen. It turns from one to the other around the ship, and never cuts.
/// </summary>
public sealed class RaceGaze : Component
{
    // Waypoints between the ships at which the camera turns from the rival to the road ahead, and back.
    private const int LosesSight = 46;
    private const int FindsAgain = 40;

    /// <summary>Distance before the ship at which the camera then looks at the road.</summary>
    private const float RoadAhead = 120;

    // Fastest turn in degrees a second, and how much faster it may get in a second.
    private const float FastestTurn = 260;
    private const float TurnChange = 1100;

    /// <summary>
    /// How far beyond the ship the camera looks in its fastest turn. It flies a little behind the ship, so with its eyes on the distance it
    /// would lose the ship whenever it looks across the road.
    /// </summary>
    private const float Nearest = 8;

    private Transform? _point;
    private ActorLogicShip? _player;
    private ActorLogicShip? _rival;
    private bool _isRivalFar;
    private bool _isNew;
    private float _heading;
    private float _turnSpeed;

    public void Follow(ActorLogicShip player, ActorLogicShip rival)
    {
        (_player, _rival, _isNew) = (player, rival, true);
        _point = _point.OrNone() ?? new SceneObject("Gaze").Transform;
        Get<GameCamera>()!.LookAtTargetOverride = _point;
    }

    protected override void OnDestroyed() => _point.OrNone()?.Object.Destroy();

    /// <summary>Looks at once, so that the camera's first picture is right.</summary>
    protected override void OnEnabled()
    {
        _isNew = true;
        OnLateUpdate();
    }

    protected override void OnLateUpdate()
    {
        if (_player.OrNone() is not { } player || _rival.OrNone() is not { } rival)
            return;
        var eye = player.TargetTrans.Position;
        _isRivalFar = !rival.Object.IsActiveInHierarchy || !IsNear(player, rival, _isRivalFar ? FindsAgain : LosesSight);
        var way = (_isRivalFar ? player.TrackData!.GetMatrixAhead(RoadAhead).Translation : rival.TargetTrans.Position) - eye;
        TurnTo(float.RadiansToDegrees(MathF.Atan2(way.X, way.Z)));
        var (sine, cosine) = MathF.SinCos(float.DegreesToRadians(_heading));
        float level = way.MagnitudeXZ();
        float haste = MathF.Abs(_turnSpeed) / FastestTurn;
        float near = level > Nearest ? 1 / Scalars.Lerp(1, level / Nearest, haste * haste) : 1;
        _point!.Position = eye + new Vector3(sine * level, way.Y, cosine * level) * near;
        _isNew = false;
    }

    /// <summary>
    /// Whether a ship is near along the road. One on the other side of a bend isn't, and neither is one on a road below: to look down at
    /// it, the camera would rise into roofs.
    /// </summary>
    private static bool IsNear(ActorLogicShip player, ActorLogicShip rival, int wayPoints) =>
        TrackDistance.Between(player, rival) is { } distance && Math.Abs(distance) <= wayPoints;

    /// <summary>Turns the shorter way, as a person would: with a soft beginning and end.</summary>
    private void TurnTo(float heading)
    {
        float left = Maths.Wrap(heading - _heading, -180, 180);
        float wanted = MathF.Min(FastestTurn, MathF.Sqrt(2 * TurnChange * MathF.Abs(left))) * MathF.Sign(left);
        _turnSpeed = Scalars.MoveTowards(_turnSpeed, wanted, TurnChange * Clock.Delta);
        float turn = _turnSpeed * Clock.Delta;
        bool isThere = _isNew || MathF.Abs(turn) >= MathF.Abs(left) && MathF.Sign(turn) == MathF.Sign(left);
        _heading = isThere ? heading : _heading + turn;
    }
}
