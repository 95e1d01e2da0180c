using System.Numerics;
using GameDefines;
using Quennarvolt.Game.Actors;
using Quennarvolt.Game.Actors.Moves;

namespace Quennarvolt.Game.Tests.Races;

/// <summary>Watches one racer and counts what happens to it.</summary>
internal sealed class RaceObserver
{
    private readonly ActorLogicShip _ship;
    private bool _isAtWall;
    private bool _isCrashing;
    private bool _isSlowed;

    public RaceObserver(ActorLogicShip ship)
    {
        _ship = ship;
        ship._OnActorDamageThis += (_, _) => Hits++;
    }

    public int Hits { get; private set; }

    public int Walls { get; private set; }

    public int Crashes { get; private set; }

    /// <summary>The farthest that the ship was away from the road's surface, sideways or below.</summary>
    public float FarthestOff { get; private set; }

    public void Look()
    {
        if (_ship._pTrackData is not { } track)
            return;
        var away = _ship._pPosition - track._pPosTrack;
        float height = Vector3.Dot(away, track._pDirTrackNormal);
        float beside = (away - height * track._pDirTrackNormal).Length();
        FarthestOff = MathF.Max(FarthestOff, MathF.Max(beside, -height));
        Walls += Begins(ref _isAtWall, track._pPropPosOnWpLine is 0 or 1);
        if (_ship._pSpeedData is { } speed)
            Hits += Begins(
                ref _isSlowed,
                speed.HasModifierOfType(eSpeedModifier.SHOCKWAVE) || speed.HasModifierOfType(eSpeedModifier.LEECH_DRAIN)
            );
        Crashes += Begins(ref _isCrashing, _ship._pMovementSystem!.IsPlayingMove(MoveShipCrashAnim.MOVE_STATIC_HASH));
    }

    private static int Begins(ref bool was, bool isNow)
    {
        bool begins = isNow && !was;
        was = isNow;
        return begins ? 1 : 0;
    }
}
