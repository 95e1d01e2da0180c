using OrvikEngine;
using OrvikEngine.SaveData;
using Quennarvolt.Game.Merge.Economy;
using Quennarvolt.Game.Meta.Progression;
using Quennarvolt.Platform.Diagnostics;
using eRewardSource = GameDefines.eRewardSource;
using eRewardType = Quennarvolt.Game.Hub.UIReward.eRewardType;

namespace Quennarvolt.Game.Hub;

/// <summary>
/// An amount that arrives in as many parts as icons fly. Nothing of it gets lost on the way: what is still in the air is
/// paid when the game is closed.
/// </summary>
internal sealed class RewardBurst
{
    private readonly eRewardType _type;
    private readonly double _total;
    private readonly int _icons;
    private readonly eRewardSource _source;
    private int _landed;
    private double _paid;

    public RewardBurst(eRewardType type, double total, int icons, eRewardSource source)
    {
        (_type, _total, _icons, _source) = (type, total, icons, source);
        AppOpenCloseEvents._pOnAppClose += PayAndSave;
    }

    /// <summary>Coins are split to the last bit, all else in whole pieces.</summary>
    public void PayOne()
    {
        _landed++;
        double due = _total * _landed / _icons;
        if (_landed == _icons)
            PayRest();
        else
            Pay(_type == eRewardType.COIN ? due : Math.Floor(due));
    }

    public void PayRest()
    {
        AppOpenCloseEvents._pOnAppClose -= PayAndSave;
        Pay(_total);
    }

    private void PayAndSave()
    {
        PayRest();
        SaveDataFacade.Save();
    }

    private void Pay(double due)
    {
        double value = due - _paid;
        if (value <= 0)
            return;
        _paid = due;
        if (_type == eRewardType.XP)
            ControllerProgression.AddXp((long)value);
        else if (ControllerCurrency.TryGetCurrencySourceFromRewardSource(_source, out var source))
            Add(value, source);
        else
            Log.Error($"[ScreenLayerReward] Reward{NameOf(_type)}MovementEnd: Unexpected reward source: {_source}");
    }

    private void Add(double value, ControllerCurrency.ECurrencySource source)
    {
        if (_type == eRewardType.COIN)
            ControllerCurrency.CoinsAdd(value, source);
        else if (_type == eRewardType.GEM)
            ControllerCurrency.GemsAdd(value, source);
        else
            ControllerCurrency.ShardsAdd((int)value, source);
    }

    private static string NameOf(eRewardType type) =>
        type switch
        {
            eRewardType.COIN => "Coin",
            eRewardType.GEM => "Gem",
            _ => "Shard",
        };
}
