using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Tracks.Cameras.Directing;

/// <summary>Stays with one of the player's ships until something happens.</summary>
internal sealed class State_Normal : State
{
    private const double MIN_TIME_BETWEEN_CAMERA_CUTS = 1;
    private const float DELAY_BEFORE_MOVE_TO_NEXT_TARGET = 1;

    private float _delayBeforeMoveToNextTarget;

    public override void OnEnter()
    {
        if (Controller.Points.GetPointOfInterest(ePointOfInterestType.GOLDEN_SHIP) is { } goldenShip)
            SwitchTo(new State_GoldenShip(goldenShip));
        else if (Controller.Points.GetPointOfInterest(ePointOfInterestType.QTE) is { } duel)
            SwitchTo(new State_Qte(duel));
        else
            OnUpdate();
    }

    /// <summary>A lost target leaves the camera where it was for a moment.</summary>
    public override void OnUpdate()
    {
        if (GameCamera.IsValidTarget(Controller.Target))
        {
            _delayBeforeMoveToNextTarget = DELAY_BEFORE_MOVE_TO_NEXT_TARGET;
            return;
        }
        _delayBeforeMoveToNextTarget -= Clock.Delta;
        if (_delayBeforeMoveToNextTarget <= 0)
            Controller.Target = Controller.Points.GetPointOfInterest(ePointOfInterestType.PLAYER_SHIP)?._pTarget;
    }

    public override void OnPoIRegistered(PoI poi)
    {
        if (poi._pType == ePointOfInterestType.QTE)
            SwitchTo(new State_Qte(poi));
        else if (poi._pType == ePointOfInterestType.GOLDEN_SHIP)
            SwitchTo(new State_GoldenShip(poi));
    }

    public override void OnMostInterestingPoIChanged(PoI poi)
    {
        if (poi._pType == ePointOfInterestType.QTE)
            SwitchTo(new State_Qte(poi));
        else if (poi._pType == ePointOfInterestType.PLAYER_SHIP_REVEAL)
            SwitchTo(new State_ShipReveal(poi));
        else if (
            poi._pType == ePointOfInterestType.SHIP_PREPARING_TO_FIRE
            && Controller.Cameras._pTimeSinceLastCameraCut > MIN_TIME_BETWEEN_CAMERA_CUTS
        )
            SwitchTo(new State_PreparingToFire(poi));
    }
}
