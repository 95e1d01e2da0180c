using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.Merge.Progression;
using CurrencySource = Quennarvolt.Game.Merge.Economy.ControllerCurrency.CurrencySource;

namespace Quennarvolt.Game.Merge.Economy;

/// <summary>Something of which the player can be given an amount.</summary>
public sealed class RewardKind
{
    public static readonly RewardKind Coins = new("COIN", ControllerCurrency.CoinsAdd) { IsWhole = false };
    public static readonly RewardKind Xp = new("XP", (amount, _) => ControllerProgression.AddXp((long)amount));
    public static readonly RewardKind Gems = new("GEM", ControllerCurrency.GemsAdd);
    public static readonly RewardKind Shards = new("SHARD", (amount, source) => ControllerCurrency.ShardsAdd((int)amount, source));

    public static readonly IReadOnlyList<RewardKind> All = [Coins, Xp, Gems, Shards];

    private readonly SaveDataValue<double> _onItsWay;

    private RewardKind(string name, Action<double, CurrencySource> credit)
    {
        (Name, Credit) = (name, credit);
        _onItsWay = new($"REWARDS_IN_FLIGHT_{name}", SaveDataFacade.GetDouble, SaveDataFacade.SetDouble, 0);
    }

    public string Name { get; }

    /// <summary>Gives it to the player for good.</summary>
    public Action<double, CurrencySource> Credit { get; }

    /// <summary>It comes in whole pieces. Coins are split to the last bit.</summary>
    public bool IsWhole { get; private init; } = true;

    /// <summary>The player has earned it, but it hasn't been credited yet.</summary>
    internal double OnItsWay
    {
        get => _onItsWay.Value;
        set => _onItsWay.Value = Math.Max(0, value);
    }

    public override string ToString() => Name;
}
