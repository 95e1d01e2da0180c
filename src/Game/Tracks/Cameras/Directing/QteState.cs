using OrvikEngine;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Tracks.Cameras.Directing;

/// <summary>Watches a duel: the attacker until it has fired, then its victim from the far side.</summary>
internal sealed class State_Qte(PoI duel) : State
{
    /// <summary>Real seconds: duels run in slow motion.</summary>
    private const float DELAY_BEFORE_SWITCH_TO_VICTIM_SHIP = 0.25f;
    private const float DistanceBehindVictim = 40;
    private const float HeightAboveVictim = 10;

    private float _switchToVictimShipTimer;

    public override void OnEnter() => Controller.Target = duel._pTarget;

    public override void OnUpdate()
    {
        if (Facades<IDuel>.Instance.OrNone() is not { _pAttacker: { } attacker, _pVictim: { } victim } fight)
            return;
        if (!fight._pHasFired)
            Controller.Target = attacker;
        else if (_switchToVictimShipTimer < DELAY_BEFORE_SWITCH_TO_VICTIM_SHIP)
            _switchToVictimShipTimer += Clock.UnscaledDelta;
        else if (!Controller.Cameras._pUseQTEVictimCam)
            ShowVictim(attacker, victim);
    }

    public override void OnExit() => Controller.Cameras._pUseQTEVictimCam = false;

    public override void OnPoIUnregistered(PoI poi)
    {
        if (poi._pType != ePointOfInterestType.QTE)
            return;
        Controller.Target = duel._pTarget;
        SwitchTo(new State_Normal());
    }

    public override void OnMostInterestingPoIChanged(PoI poi)
    {
        if (poi._pType == ePointOfInterestType.PLAYER_SHIP_REVEAL)
            SwitchTo(new State_ShipReveal(poi));
    }

    private void ShowVictim(IWatchable attacker, IWatchable victim)
    {
        Controller.Cameras._pUseQTEVictimCam = true;
        if (Controller.Cameras._pQteVictimCam.OrNone() is { } camera)
        {
            var away = Vectors.Normalise(victim._pTargetTrans.Position - attacker._pTargetTrans.Position);
            camera._pFollowTargetOffset = (away * DistanceBehindVictim).Set(y: HeightAboveVictim);
        }
        Controller.Target = victim;
    }
}
