using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.Merge.Economy;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Platform.Diagnostics;
using RewardSource = Quennarvolt.Game.Data.Defines.RewardSource;
using RewardType = Quennarvolt.Game.Hub.UIReward.RewardType;

namespace Quennarvolt.Game.Hub;

/// <summary>
/// An amount that arrives in as many parts as icons fly. Nothing of it gets lost on the way: the save data knows what is in
/// the air, and the next start pays what didn't land.
/// </summary>
internal sealed class RewardBurst
{
    /// <summary>By type.</summary>
    private static readonly Saved<double>[] _inFlight = Array.ConvertAll(
        Enum.GetValues<RewardType>(),
        type => Saved.Double($"REWARDS_IN_FLIGHT_{type}")
    );

    private readonly double _total;
    private readonly RewardSource _source;
    private int _landed;
    private double _paid;

    public RewardBurst(RewardType type, int icons, double total, RewardSource source)
    {
        (Type, Icons, _total, _source) = (type, icons, total, source);
        _inFlight[(int)type].Value += total;
    }

    public RewardType Type { get; }

    public int Icons { get; }

    /// <summary>Once, before the first icon flies.</summary>
    public static void PayInterrupted()
    {
        foreach (var type in Enum.GetValues<RewardType>())
        {
            double value = _inFlight[(int)type].Value;
            _inFlight[(int)type].Value = 0;
            if (value > 0)
                Credit(type, value, ControllerCurrency.CurrencySource.NULL);
        }
    }

    /// <summary>Coins are split to the last bit, all else in whole pieces.</summary>
    public void PayOne()
    {
        _landed++;
        double due = _total * _landed / Icons;
        if (_landed == Icons)
            Pay(_total);
        else
            Pay(Type == RewardType.COIN ? due : Math.Floor(due));
    }

    /// <summary>Part by part, like landing icons: what is left of a part after a new rank is lost.</summary>
    public void PayAll()
    {
        while (_landed < Icons)
            PayOne();
    }

    private static void Credit(RewardType type, double value, ControllerCurrency.CurrencySource source)
    {
        if (type == RewardType.XP)
            ControllerProgression.AddXp((long)value);
        else if (type == RewardType.COIN)
            ControllerCurrency.CoinsAdd(value, source);
        else if (type == RewardType.GEM)
            ControllerCurrency.GemsAdd(value, source);
        else
            ControllerCurrency.ShardsAdd((int)value, source);
    }

    private void Pay(double due)
    {
        double value = due - _paid;
        if (value <= 0)
            return;
        _paid = due;
        _inFlight[(int)Type].Value = Math.Max(0, _inFlight[(int)Type].Value - value);
        if (ControllerCurrency.TryGetCurrencySourceFromRewardSource(_source, out var source) || Type == RewardType.XP)
            Credit(Type, value, source);
        else
            Log.Error($"[ScreenLayerReward] Reward{NameOf(Type)}MovementEnd: Unexpected reward source: {_source}");
    }

    private static string NameOf(RewardType type) =>
        type switch
        {
            RewardType.COIN => "Coin",
            RewardType.GEM => "Gem",
            _ => "Shard",
        };
}
