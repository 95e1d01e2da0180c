using Quennarvolt.Game.App;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Hub.Encounters;
using Quennarvolt.Game.Hub.Moments;
using Quennarvolt.Game.Merge.Economy;
using Quennarvolt.Game.Meta.Pilot;
using Quennarvolt.Game.Weapons.Laser;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Hub;

/// <summary>The duels and golden ships on the track.</summary>
public sealed partial class ScreenMainUI
{
    public EventWarning GoldenShipWarning = null!;
    public EventWarning DuelWarning = null!;
    public HubWeaponControl WeaponControl = null!;

    /// <summary>While this is on, speakers and spotlights leave the whole track in sight.</summary>
    public SceneObject ExplainedTrack = null!;

    private GoldenShipVisits _goldenShips = null!;
    private Duels _duels = null!;

    /// <summary>A duel is on, or the laser fires at a golden ship: the player has a shot.</summary>
    internal bool IsEncounterOn => Duels.IsOn || GoldenShip.Instance is { Laser.IsFiring: true };

    /// <summary>A warning runs across the track. The player is to read it before anything else comes.</summary>
    internal bool IsWarningShown => GoldenShipWarning.IsShown || DuelWarning.IsShown;

    public void CallGoldenShip(bool withWarning = true) => _goldenShips.Call(withWarning);

    /// <summary>Warns the player of a duel, in which the player's shot follows.</summary>
    public void PresentDuel() => _duels.Begin();

    private void PrepareEncounters()
    {
        _goldenShips = new GoldenShipVisits(GoldenShipWarning);
        _duels = new Duels(DuelWarning, _goldenShips);
        GoldenShip.Destroyed += GoldenShipPrize.DropUnseen;
        ScreenLevelUp.Closed += OnNewRank;
        HubMoments.Add(
            HubMoment.GoldenShipPrize,
            static () => GoldenShipPrize.IsAnyWaiting,
            () => ShowPopupOverlay(ScreenGoldenShipClaim.Instance)
        );
    }

    /// <summary>The first golden ship and the first duel come with their features, or with the lessons about them.</summary>
    private void OnNewRank(Feature[] features)
    {
        if (Guidance.IsOn)
            return;
        if (features.Contains(Feature.SPY_SHIP))
            CallGoldenShip();
        if (features.Contains(Feature.QTE))
            _duels.BeginSoon();
    }

    private void UpdateEncounters()
    {
        _goldenShips.Update();
        _duels.Update();
    }
}
