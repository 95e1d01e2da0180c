using System.Numerics;
using OrvikEngine;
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

    public Transform? _ship;
    public Transform? _rival;

    private Vector3 _direction;

    protected override void OnLateUpdate()
    {
        if (!_ship)
            return;
        var wanted = _ship!.Forward;
        if (_rival)
        {
            var way = _rival!.Position - _ship.Position;
            float distance = way.Length();
            float share = TurnTowardsRival * Scalars.InverseLerp(BeginsToMind, Minds, Vector3.Dot(way, wanted) / MathF.Max(1, distance));
            wanted = Vector3.Lerp(wanted, Vectors.Normalise(way), distance < FarthestRival ? share : 0);
        }
        _direction = _direction == Vector3.Zero ? wanted : MathHelper.LambdaApproach(_direction, wanted, Lambda);
        Transform.Position = _ship.Position + Vectors.Normalise(_direction) * Ahead;
    }
}
