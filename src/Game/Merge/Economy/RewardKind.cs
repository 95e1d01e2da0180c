using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.Merge.Progression;
using CurrencySource = Quennarvolt.Game.Merge.Economy.ControllerCurrency.CurrencySource;

namespace Quennarvolt.Game.Merge.Economy;

/// <summary>
/// Something of which the player can be given an amount. Subsystems with rewards of their own have their kinds beside their
/// rules; one that flies to a counter needs its looks in the hub's layout.
/// </summary>
public sealed class RewardKind
{
    public static readonly RewardKind Coins = new("COIN", ControllerCurrency.CoinsAdd) { IsWhole = false };
    public static readonly RewardKind Xp = new("XP", (amount, _) => ControllerProgression.AddXp((long)amount));
    public static readonly RewardKind Gems = new("GEM", ControllerCurrency.GemsAdd);
    public static readonly RewardKind Shards = new("SHARD", (amount, source) => ControllerCurrency.ShardsAdd((int)amount, source));

    /// <summary>By rarity.</summary>
    public static readonly RewardKind[] PrinterKeys = Array.ConvertAll(
        Enum.GetValues<Rarity>(),
        rarity => new RewardKind($"PRINTER_KEY_{rarity}", (amount, _) => ControllerCurrency.PrinterKeyAdd(rarity, (int)amount))
    );

    private readonly Action<double, CurrencySource> _credit;

    /// <summary>The player has earned it, but it hasn't reached its counter.</summary>
    private readonly Saved<double> _onItsWay;

    /// <param name="credit">Gives it to the player for good.</param>
    public RewardKind(string name, Action<double, CurrencySource> credit)
    {
        (Name, _credit) = (name, credit);
        _onItsWay = Saved.Double($"REWARDS_IN_FLIGHT_{name}");
    }

    public string Name { get; }

    /// <summary>It comes in whole pieces. Coins are split to the last bit.</summary>
    public bool IsWhole { get; init; } = true;

    /// <summary>Pays what didn't arrive before the game ended. Once, before anything flies.</summary>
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
