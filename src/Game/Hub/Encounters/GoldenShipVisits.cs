using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Merge.Economy;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Tracks;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Game.Weapons.Duels;
using Quennarvolt.Game.Weapons.Laser;

namespace Quennarvolt.Game.Hub.Encounters;

/// <summary>Decides when golden ships come to the player's track. Only time in which the player could see them counts.</summary>
/// <param name="warning">Announces a ship a few seconds before it comes.</param>
internal sealed class GoldenShipVisits(EventWarning warning)
{
    private float _untilNext = GameData.Instance.GoldenShipSpawnTime;

    /// <summary>Somebody waits for the next ship, such as a lesson.</summary>
    private bool _isCalled;

    /// <summary>The player was warned of a ship that has yet to come.</summary>
    public bool IsAnnounced => MayCome && _untilNext < GameData.Instance.GoldenShipWarningTime;

    private static bool MayCome =>
        GoldenShip.Instance is { IsInPlay: false } && !GoldenShipPrize.IsAnyWaiting && PilotProgress.IsFeatureUnlocked(Feature.SPY_SHIP);

    /// <param name="withWarning">True: the warning comes at once, and the ship after it.</param>
    public void Call(bool withWarning) => (_untilNext, _isCalled) = (withWarning ? GameData.Instance.GoldenShipWarningTime : 0, true);

    public void Update()
    {
        if (!MayCome)
            return;
        // A new ship is about to be shown, and a golden ship shall not follow it at once.
        if (KnownShips.ShipToReveal is not null)
            _untilNext = _isCalled ? GameData.Instance.GoldenShipWarningTime : GameData.Instance.GoldenShipSpawnTime;
        if (!ScreenStack.IsHubUncovered || Duel.Instance is { IsActive: true })
            return;
        float before = _untilNext;
        _untilNext -= TrackClock.Delta;
        float warningTime = GameData.Instance.GoldenShipWarningTime;
        if (before >= warningTime && _untilNext < warningTime)
            warning.Play();
        if (_untilNext > 0)
            return;
        (_untilNext, _isCalled) = (GameData.Instance.GoldenShipSpawnTime, false);
        GoldenShip.Instance!.Send();
    }
}
