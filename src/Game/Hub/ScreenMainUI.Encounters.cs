using Quennarvolt.Game.App;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Hub.Encounters;
using Quennarvolt.Game.Merge.Economy;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Game.Meta.Pilot;
using Quennarvolt.Game.Weapons.Laser;

namespace Quennarvolt.Game.Hub;

/// <summary>What happens on the track now and then.</summary>
public sealed partial class ScreenMainUI
{
    public EventWarning GoldenShipWarning = null!;
    public EventWarning DuelWarning = null!;
    public HubWeaponControl WeaponControl = null!;

    private GoldenShipVisits _goldenShips = null!;
    private Duels _duels = null!;

    /// <summary>The player has a shot of its own.</summary>
    internal bool IsEncounterOn => _duels.IsOn || ControllerGoldenShip.Instance is { Laser.IsFiring: true };

    /// <summary>Two ships have found each other and may fight.</summary>
    public bool IsDuelDue => _duels.IsDue;

    public void CallGoldenShip(bool withWarning = true) => _goldenShips.SetAboutToSpawn(withWarning);

    /// <summary>The player's shot follows after the warning.</summary>
    public void PresentDuel()
    {
        DuelWarning.Play();
        _duels.Begin();
    }

    private void PrepareEncounters()
    {
        (_goldenShips, _duels) = (new GoldenShipVisits(GoldenShipWarning), new Duels());
        ControllerGoldenShip.Destroyed += static () => GoldenShipPrize.Choose(MergeManager.Instance!.CurrentlyLoadedGrid).Drop();
        ScreenLevelUp.Closed += OnNewRank;
        HubMoments.Add(
            HubMoment.GoldenShipPrize,
            static () => GoldenShipPrize.Waiting is not null,
            () => ShowPopupOverlay(ScreenGoldenShipClaim.Instance)
        );
        HubMoments.Add(HubMoment.Duel, () => _duels.IsDue, PresentDuel);
    }

    /// <summary>The first golden ship comes with its feature, or with the lesson about it.</summary>
    private void OnNewRank(Feature[] features)
    {
        _duels.SetTimerToZero();
        if (features.Contains(Feature.SPY_SHIP) && !Guidance.IsOn)
            CallGoldenShip();
    }

    private void UpdateEncounters()
    {
        _goldenShips.Update();
        _duels.Update();
    }
}
