using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Tracks.Cameras.Directing;

/// <summary>Shows the player's ships in turn until something happens.</summary>
internal sealed class NormalState : State
{
    private const double MinTimeBetweenCameraCuts = 1;
    private const float DelayBeforeMoveToNextTarget = 1;
    private const float SecondsOfATurn = 8;

    /// <summary>When many ships start at once, each that is shown stays for so long.</summary>
    private const float ShortestTurn = 3;

    private float _delayBeforeMoveToNextTarget;
    private float _turn;

    public override void OnEnter()
    {
        if (Controller.Points.GetPointOfInterest(PointOfInterestType.GoldenShip) is { } goldenShip)
            SwitchTo(new GoldenShipState(goldenShip));
        else if (Controller.Points.GetPointOfInterest(PointOfInterestType.Qte) is { } duel)
            SwitchTo(new QteState(duel));
        else
            OnUpdate();
    }

    /// <summary>A lost target leaves the camera where it was for a moment.</summary>
    public override void OnUpdate()
    {
        var shown = GameCamera.IsValidTarget(Controller.Target) ? Controller.Target : null;
        _turn += Clock.Delta;
        _delayBeforeMoveToNextTarget = shown is null ? _delayBeforeMoveToNextTarget - Clock.Delta : DelayBeforeMoveToNextTarget;
        if (shown is null ? _delayBeforeMoveToNextTarget <= 0 : _turn >= SecondsOfATurn)
            Show(Controller.Turns.Next(shown));
    }

    public override void OnPoIRegistered(PoI poi)
    {
        if (poi.Type == PointOfInterestType.Qte)
            SwitchTo(new QteState(poi));
        else if (poi.Type == PointOfInterestType.GoldenShip)
            SwitchTo(new GoldenShipState(poi));
        else if (Controller.Target.OrNone() is { } shooter && (PreparingToFireState.IsShotOf(shooter, poi) || PreparingToFireState.IsVictimOf(shooter, poi)))
            FollowShot(shooter, poi);
        else if (poi.Type == PointOfInterestType.PlayerShip && poi.Target.Level > Controller.Target.OrNone()?.Level && _turn > ShortestTurn)
            Show(poi.Target);
    }

    public override void OnMostInterestingPoIChanged(PoI poi)
    {
        if (poi.Type == PointOfInterestType.Qte)
            SwitchTo(new QteState(poi));
        else if (poi.Type == PointOfInterestType.PlayerShipReveal)
            SwitchTo(new ShipRevealState(poi));
        else if (
            poi.Type == PointOfInterestType.ShipPreparingToFire
            && Controller.Cameras.TimeSinceLastCameraCut > MinTimeBetweenCameraCuts
        )
            SwitchTo(new PreparingToFireState(poi));
    }

    /// <summary>The ship has fired without taking aim for long.</summary>
    private void FollowShot(IWatchable shooter, PoI shot)
    {
        var state = new PreparingToFireState(new PoI(shooter, PointOfInterestType.ShipPreparingToFire));
        SwitchTo(state);
        state.OnPoIRegistered(shot);
    }

    private void Show(IWatchable? ship)
    {
        _turn = 0;
        Controller.Target = ship;
    }
}
