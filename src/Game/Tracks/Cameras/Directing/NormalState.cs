/*
 * Serves as the state between stories: entering it or an event hands over to a state for a golden
 * ship, a duel, a reveal or a shot, and otherwise OnUpdate keeps a valid target or finds a new
 * one.
 */
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Tracks.Cameras.Directing;

/// <summary>
/// Watches the same ship until something happens. A second after it is gone, the player's ship in the thickest pack follows.
/// </summary>
internal sealed class NormalState : State
{
    private const double MinTimeBetweenCameraCuts = 1;
    private const float DelayBeforeMoveToNextTarget = 1;

    /// <summary>
    /// Starts at 0 in a new state, so entering without a valid target picks a ship at once. Each
    /// update with a valid target sets it back to the full second.
    /// </summary>
    private float _delayBeforeMoveToNextTarget;

    public override void OnEnter()
    {
        // A golden ship goes before a duel. Either may have been registered before this state
        // began, so its events alone would miss them.
        if (Director.Points.GetPointOfInterest(PointOfInterestType.GoldenShip) is { } goldenShip)
            SwitchTo(new GoldenShipState(goldenShip));
        else if (Director.Points.GetPointOfInterest(PointOfInterestType.Qte) is { } duel)
            SwitchTo(new QteState(duel));
        else
            OnUpdate();
    }

    /// <summary>Leaves the camera where it is for a moment when the target is gone.</summary>
    public override void OnUpdate()
    {
        if (GameCamera.IsValidTarget(Director.Target))
        {
            _delayBeforeMoveToNextTarget = DelayBeforeMoveToNextTarget;
            return;
        }
        _delayBeforeMoveToNextTarget -= Clock.Delta;
        // With no ship registered the target becomes null, and the spent delay lets the next
        // update look again without a wait.
        if (_delayBeforeMoveToNextTarget <= 0)
            Director.Target = Director.Points.GetPointOfInterest(PointOfInterestType.PlayerShip)?.Target;
    }

    public override void OnRegistered(PointOfInterest poi)
    {
        if (poi.Type == PointOfInterestType.Qte)
            SwitchTo(new QteState(poi));
        else if (poi.Type == PointOfInterestType.GoldenShip)
            SwitchTo(new GoldenShipState(poi));
    }

    public override void OnMostInterestingChanged(PointOfInterest poi)
    {
        // Duels and reveals cut at once. A ship preparing to fire needs more than a second since
        // the last cut, and is not remembered for later.
        if (poi.Type == PointOfInterestType.Qte)
            SwitchTo(new QteState(poi));
        else if (poi.Type == PointOfInterestType.PlayerShipReveal)
            SwitchTo(new ShipRevealState(poi));
        else if (poi.Type == PointOfInterestType.ShipPreparingToFire && Director.Cameras.TimeSinceLastCameraCut > MinTimeBetweenCameraCuts)
            SwitchTo(new PreparingToFireState(poi));
    }
}
