using System.Numerics;
using Quennarvolt.Game.Framework.Services;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Tracks.Cameras.Directing;

/// <summary>Watches a duel: the attacker until it has fired, then its victim from the far side.</summary>
internal sealed class QteState(PointOfInterest duel) : State
{
    /// <summary>Real seconds until the cameras turn to the target, since duels run in slow motion.</summary>
    private const float DelayBeforeSwitchToVictimShip = 0.25f;
    private const float DistanceFromVictim = 40;
    private const float HeightAboveVictim = 10;

    private float _switchToVictimShipTimer;

    public override void OnEnter() => Director.Target = duel.Target;

    public override void OnUpdate()
    {
        if (Service<IDuel>.Instance.OrNone() is not { Attacker: { } attacker, Victim: { } victim } fight)
            return;
        if (!fight.HasFired)
            Director.Target = attacker;
        else if (_switchToVictimShipTimer < DelayBeforeSwitchToVictimShip)
            _switchToVictimShipTimer += Clock.UnscaledDelta;
        else if (!Director.Cameras.UseQteVictimCam)
            ShowVictim(attacker, victim);
    }

    public override void OnExit() => Director.Cameras.UseQteVictimCam = false;

    public override void OnUnregistered(PointOfInterest poi)
    {
        if (poi.Type != PointOfInterestType.Qte)
            return;
        // The victim's camera goes first, or it would show the attacker for one frame.
        Director.Cameras.UseQteVictimCam = false;
        Director.Target = duel.Target;
        SwitchTo(new NormalState());
    }

    public override void OnMostInterestingChanged(PointOfInterest poi)
    {
        if (poi.Type == PointOfInterestType.PlayerShipReveal)
            SwitchTo(new ShipRevealState(poi));
    }

    private void ShowVictim(IWatchable attacker, IWatchable victim)
    {
        Director.Cameras.UseQteVictimCam = true;
        var away = Vector3.Normalize(victim.TargetTrans.Position - attacker.TargetTrans.Position) * DistanceFromVictim;
        if (Director.Cameras.QteVictimCam.OrNone() is { } camera)
            camera.FollowTargetOffset = away with { Y = HeightAboveVictim };
        Director.Target = victim;
    }
}
