using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.Merge.Progression;
using CurrencySource = Quennarvolt.Game.Merge.Economy.ControllerCurrency.CurrencySource;

namespace Quennarvolt.Game.Merge.Economy;

/// <summary>
/// Something of which the player can be given an amount. A subsystem with rewards of its own defines their kinds beside its rules.
/// One that flies to a counter needs its looks in the hub's layout.
/// </summary>
public sealed class RewardKind
{
    public static readonly RewardKind Coins = new("COIN", ControllerCurrency.CoinsAdd) { IsWhole = false };
    public static readonly RewardKind Xp = new("XP", (amount, _) => ControllerProgression.AddXp((long)amount));
    public static readonly RewardKind Gems = new("GEM", ControllerCurrency.GemsAdd);
    public static readonly RewardKind Shards = new("SHARD", (amount, source) => ControllerCurrency.ShardsAdd((int)amount, source));

    /// <summary>Keys by rarity.</summary>
    public static readonly RewardKind[] PrinterKeys = Array.ConvertAll(
        Enum.GetValues<Rarity>(),
        rarity => new RewardKind($"PRINTER_KEY_{rarity}", (amount, _) => ControllerCurrency.PrinterKeyAdd(rarity, (int)amount))
    );

    private readonly Action<double, CurrencySource> _credit;

    /// <summary>The amount that the player has earned, but that hasn't reached its counter.</summary>
    private readonly Saved<double> _onItsWay;

    /// <param name="credit">Gives an amount to the player for good.</param>
    public RewardKind(string name, Action<double, CurrencySource> credit)
    {
        (Name, _credit) = (name, credit);
        _onItsWay = Saved.Double($"REWARDS_IN_FLIGHT_{name}");
    }

    public string Name { get; }

    /// <summary>Whether it only comes in whole pieces. Coins are paid to the last fraction.</summary>
    public bool IsWhole { get; init; } = true;

    /// <summary>Pays what was still flying when the game ended. To be called once, before anything new flies.</summary>
    public void PayInterrupted()
    {
        if (_onItsWay.Value > 0)
            Pay(_onItsWay.Value, CurrencySource.NULL);
    }

    public override string ToString() => Name;

    internal void Book(double amount) => _onItsWay.Value += amount;

    internal void Pay(double amount, CurrencySource source)
    {
        _onItsWay.Value = Math.Max(0, _onItsWay.Value - amount);
        _credit(amount, source);
    }
}
