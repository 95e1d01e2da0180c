using Quennarvolt.Game.Hub.Encounters;
using Quennarvolt.Game.Merge.Armoury;
using Quennarvolt.Game.Merge.Economy;
using Quennarvolt.Game.Weapons;
using Quennarvolt.Game.Weapons.Laser;

namespace Quennarvolt.Game.Hub;

/// <summary>What happens on the track now and then.</summary>
public sealed partial class ScreenMainUI
{
    public EventWarning GoldenShipWarning = null!;
    public EventWarning DuelWarning = null!;

    private GoldenShipVisits _goldenShips = null!;
    private Duels _duels = null!;

    /// <summary>The player has a shot, or looks at what it did.</summary>
    internal bool IsEncounterOn => _duels.IsOn || ControllerGoldenShip.Instance is { Laser.IsFiring: true };

    private void PrepareEncounters()
    {
        (_goldenShips, _duels) = (new GoldenShipVisits(), new Duels());
        PickupPad.LevelOf = ControllerWeaponInventory.GetHighestOwnedLevel;
        HubMoments.Add(
            HubMoment.GoldenShipPrize,
            static () => GoldenShipPrize.Waiting is not null,
            () => ShowPopupOverlay(ScreenGoldenShipClaim.Instance)
        );
        HubMoments.Add(HubMoment.GoldenShip, () => _goldenShips.IsDue, () => Announce(GoldenShipWarning, _goldenShips.Begin));
        HubMoments.Add(HubMoment.Duel, () => _duels.IsDue, () => Announce(DuelWarning, _duels.Begin));

        static void Announce(EventWarning warning, Action begin)
        {
            warning.Play();
            begin();
        }
    }

    private void UpdateEncounters()
    {
        _goldenShips.Update();
        _duels.Update();
    }
}
