/*
 * Reads one tier's percentage, stock, price and selection state anew from the tables, wallet and
 * screen's loadout, keeping no copy, and hands clicks to the screen.
 */
using Quennarvolt.Game.Merge.Money;
using Quennarvolt.Game.Races.Championship;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Ui.Widgets;
using Quennarvolt.Platform.Interface;

namespace Quennarvolt.Game.Races.Menus;

/// <summary>Chooses the boost of one tier for the race.</summary>
public sealed class ScreenSelectShipsBoostButton : DrawnElement
{
    public ScreenSelectShips Screen = null!;
    public Button Button = null!;
    public StatTier Tier;

    /// <summary>
    /// Halves round to the even number, so 12.5 gives 12.
    /// </summary>
    public int Percent => (int)MathF.Round(GameData.Instance.StatBoostPercentAddition[(int)Tier]);

    public int NumOwned => RaceBoosts.GetNumBoosts(Tier);

    /// <summary>What one costs in gems.</summary>
    public int Price => RaceBoosts.ItemOf(Tier).HCCost;

    /// <summary>
    /// A price equal to the gems held still counts as affordable.
    /// </summary>
    public bool IsTooDear => Price > Wallet.Gems;

    /// <summary>
    /// False while no boost is chosen, since null equals no tier.
    /// </summary>
    public bool IsSelected => Screen.Loadout.Boost == Tier;

    /// <summary>Whether another boost is chosen.</summary>
    public bool IsGreyedOut => Screen.Loadout.Boost is { } selected && selected != Tier;

    public void OnClicked() => Screen.OnStatBoostButton(Tier);
}
