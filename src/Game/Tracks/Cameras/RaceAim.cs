using System.Numerics;
using Quennarvolt.Game.Framework.Mathematics;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Tracks.Cameras;

/// <summary>
/// What the race camera looks at: a place ahead of the player's ship, moved towards the rival while that one is in sight,
/// so that both are in the picture.
/// </summary>
public sealed class RaceAim : Component
{
    private const float Ahead = 70;
    private const float FarthestRival = 260;
    private const float TurnTowardsRival = 0.3f;

    /// <summary>Sines of the angles, from straight across the way, at which the camera begins to mind the rival and fully does.</summary>
    private const float BeginsToMind = 0;
    private const float Minds = 0.7f;
    private const float Lambda = 0.05f;

    private IWatchable? _ship;
    private IWatchable? _rival;

    private Vector3 _direction;

    public void Watch(IWatchable ship, IWatchable rival)
    {
        _ship = ship;
        _rival = rival;
        _direction = Vector3.Zero;
    }

    protected override void OnLateUpdate()
    {
        if (_ship.OrNone() is not { } ship)
            return;
        var place = ship.TargetTrans.Position;
        var wanted = ship.TrackData is { } track ? Vectors.Normalise(track.PosLookAhead - place) : ship.TargetTrans.Forward;
        if (_rival.OrNone() is { } rival)
        {
            var way = rival.TargetTrans.Position - place;
            float distance = way.Length();
            float share = TurnTowardsRival * Scalars.InverseLerp(BeginsToMind, Minds, Vector3.Dot(way, wanted) / MathF.Max(1, distance));
            wanted = Vector3.Lerp(wanted, Vectors.Normalise(way), distance < FarthestRival ? share : 0);
        }
        _direction = _direction == Vector3.Zero ? wanted : MathHelper.LambdaApproach(_direction, wanted, Lambda);
        Transform.Position = place + Vectors.Normalise(_direction) * Ahead;
    }
}
