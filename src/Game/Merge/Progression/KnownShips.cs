using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.Tables;
using Quennarvolt.Platform.Diagnostics;

namespace Quennarvolt.Game.Merge.Progression;

/// <summary>The ships that the pilot has unlocked and bought, and what the next ones cost.</summary>
public static class KnownShips
{
    /// <summary>How many times as much the next ship of a kind costs after each purchase.</summary>
    public const double PriceGrowth = 1.2;

    private const int ShipCount = (int)ItemId.NUM_ITEM_IDS;

    /// <summary>Number of the best unlocked ship of each class; 0 for none.</summary>
    private static readonly Saved<int>[] _bestShips =
    [
        .. Enumerable.Range(0, (int)ShipClass.NUM_CLASSES).Select(shipClass => Saved.Int($"CP_ML_{(ShipClass)shipClass}")),
    ];

    private static readonly Saved<int>[] _purchases = [.. Enumerable.Range(1, ShipCount).Select(number => Saved.Int($"CP_SPC_{number}"))];

    private static readonly Saved<int> _shipToReveal = Saved.Int("CP_SR");

    /// <summary>Raised when a class has a new best ship.</summary>
    public static event Action<Ship>? ShipUnlocked;

    /// <summary>
    /// The ship that the player has built for the first time and is yet to be shown, or is being shown. Another new ship that is ready by
    /// then isn't shown.
    /// </summary>
    public static Ship? ShipToReveal
    {
        get => GameData.Instance.GetShipByNumber(_shipToReveal.Value);
        set => _shipToReveal.Value = value?.Number ?? 0;
    }

    /// <summary>Unlocks a ship, and with it all lower ones of its class.</summary>
    /// <param name="isShown">Whether the player, who has just got the ship itself, is shown it if it is new.</param>
    public static void Unlock(ItemId id, bool isShown = false)
    {
        if (GameData.Instance.GetShipData(id) is not { } ship)
        {
            Log.Error($"UnlockShip() - level is out of range [1, {ShipCount}]");
            return;
        }
        if (IsUnlocked(id))
            return;
        _bestShips[(int)ship.Class].Value = ship.Number;
        if (isShown && ShipToReveal is null)
            ShipToReveal = ship;
        ShipUnlocked.Raise(ship);
    }

    public static bool IsUnlocked(ItemId id) =>
        GameData.Instance.GetShipData(id) is { } ship && GetBestShip(ship.Class)?.Number >= ship.Number;

    public static int GetNumShipsUnlocked() => GameData.Instance.ShipData.Ships.Count(static ship => IsUnlocked(ship.ItemId));

    public static float GetNormalizedNumberOfUnlockedShips() => (float)GetNumShipsUnlocked() / GameData.Instance.ShipData.Ships.Length;

    /// <summary>The best unlocked ship of a class, or without one, of the highest class that has any.</summary>
    public static Ship? GetBestShip(ShipClass? shipClass = null)
    {
        if (shipClass is { } one)
            return GameData.Instance.ShipData.GetLastShipInClass(one) is { } last
                ? GameData.Instance.GetShipByNumber(Math.Min(_bestShips[(int)one].Value, last.Number))
                : null;
        for (int i = _bestShips.Length - 1; i >= 0; i--)
            if (GetBestShip((ShipClass)i) is { } ship)
                return ship;
        return null;
    }

    /// <summary>Counts the unlocked ships of some teams, if need be only up to the best ship of a class.</summary>
    public static int GetNumberOfUnlockedShipsWithTeam(ShipClass? maxShipClass, params Team[] teams) =>
        GameData.Instance.ShipData.Ships.Count(ship =>
            !(ship.Class > maxShipClass) && teams.Contains(ship.Team) && IsUnlocked(ship.ItemId)
        );

    public static void IncreaseShipPurchaseCount(ItemId ship) => _purchases[(int)ship].Value++;

    public static int GetShipPurchaseCount(ItemId ship) => _purchases[(int)ship].Value;

    /// <summary>Price in coins. Each purchase makes the next ship of the same kind dearer.</summary>
    public static double GetShipPurchaseCost(Ship ship) => ship.BaseCost * Math.Pow(PriceGrowth, GetShipPurchaseCount(ship.ItemId));

    /// <summary>The ship that the quick buy button sells.</summary>
    public static Ship GetQuickBuyShip(ShipClass shipClass) => FindShip(GetBestShip(shipClass)?.QuickBuyNumber, shipClass);

    /// <summary>The ship in free crates.</summary>
    public static Ship GetFreeGiftShip(ShipClass shipClass) => FindShip(GetBestShip(shipClass)?.FreeGiftNumber, shipClass);

    private static Ship FindShip(int? number, ShipClass shipClass) =>
        number is { } known ? GameData.Instance.GetShipByNumber(known)! : GameData.Instance.ShipData.GetFirstShipInClass(shipClass)!;
}
