using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Platform.Diagnostics;
using CurrencySource = Quennarvolt.Game.Merge.Money.Wallet.CurrencySource;

namespace Quennarvolt.Game.Merge.Money;

/// <summary>
/// Something of which the player can be given an amount. A subsystem with rewards of its own defines their kinds beside its rules.
/// One that flies to a counter needs its looks in the hub's layout.
/// </summary>
public sealed class RewardKind
{
    public static readonly RewardKind Coins = new("COIN", Wallet.CoinsAdd)
    {
        IsWhole = false,
        Bookings = ("RewardCoinMovementEnd", "Reward_MinutesOfCredits"),
    };
    public static readonly RewardKind Xp = new("XP", (amount, _) => PilotProgress.AddXp((long)amount));
    public static readonly RewardKind Gems = new("GEM", Wallet.GemsAdd) { Bookings = ("RewardGemMovementEnd", "Reward_Gems") };
    public static readonly RewardKind Shards = new("SHARD", (amount, source) => Wallet.ShardsAdd((int)amount, source))
    {
        Bookings = ("RewardShardMovementEnd", "Reward_Shards"),
    };

    /// <summary>Keys by rarity.</summary>
    public static readonly RewardKind[] PrinterKeys = Array.ConvertAll(
        Enum.GetValues<Rarity>(),
        rarity => new RewardKind($"PRINTER_KEY_{rarity}", (amount, _) => Wallet.PrinterKeyAdd(rarity, (int)amount))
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

    /// <summary>
    /// How the log names the two ways in which a currency is paid: when the reward lands at its counter, and at once. A currency is only paid
    /// from sources that are among the <see cref="CurrencySource"/>s; for others there is an error with that name. Null for what is no
    /// currency, and is always paid.
    /// </summary>
    private (string Landing, string Claim)? Bookings { get; init; }

    /// <summary>Pays what was still flying when the game ended. To be called once, before anything new flies.</summary>
    public void PayInterrupted()
    {
        if (_onItsWay.Value is not (> 0 and var amount))
            return;
        _onItsWay.Value = 0;
        _credit(amount, CurrencySource.NULL);
    }

    public override string ToString() => Name;

    /// <summary>Remembers an amount that will land in parts.</summary>
    internal void SendOff(double amount) => _onItsWay.Value += amount;

    internal void Land(double amount, RewardSource source)
    {
        _onItsWay.Value = Math.Max(0, _onItsWay.Value - amount);
        Pay(amount, source, $"[ScreenLayerReward] {Bookings?.Landing}");
    }

    internal void Claim(double amount, RewardSource source) => Pay(amount, source, $"{Bookings?.Claim}.Claim()");

    /// <summary>Pays what an item of the store brings. Without a reason that the books know, it is booked under none.</summary>
    internal void ClaimItem(double amount, RewardSource source, string item)
    {
        TryBook(source, $"[{item}] Claim", out var booked);
        _credit(amount, booked);
    }

    private void Pay(double amount, RewardSource source, string payer)
    {
        if (TryBook(source, payer, out var booked))
            _credit(amount, booked);
    }

    private bool TryBook(RewardSource source, string payer, out CurrencySource booked)
    {
        if (Wallet.TryGetCurrencySourceFromRewardSource(source, out booked) || Bookings is null)
            return true;
        Log.Error($"{payer}: Unexpected reward source: {source}");
        return false;
    }
}
