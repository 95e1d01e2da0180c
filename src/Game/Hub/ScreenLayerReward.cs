using System.Numerics;
using GameDefines;
using OrvikEngine;
using Quennarvolt.Game.Merge.Economy;
using Quennarvolt.Game.Meta.Progression;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using eInitialImpulse = Quennarvolt.Game.Hub.UIReward.eInitialImpulse;
using eRewardType = Quennarvolt.Game.Hub.UIReward.eRewardType;

namespace Quennarvolt.Game.Hub;

/// <summary>
/// What the player earns flies to its counter as a burst of icons. It belongs to the player from the start, so that nothing
/// is lost when the game ends meanwhile; the counters only show it when its icon lands.
/// </summary>
public sealed class ScreenLayerReward : ScreenBaseProject<ScreenLayerReward>
{
    private const float FLOAT_DURATION = 0.625f;
    private const float FLOAT_DURATION_VARIATION = 0.125f;
    private const int MostIcons = 50;

    public InterfaceRect? _transParent;

    /// <summary>A template for each type.</summary>
    public UIReward[] _templates = [];

    private readonly ObjectPool<UIReward>?[] _pools = new ObjectPool<UIReward>?[4];
    private readonly double[] _inFlight = new double[4];

    /// <summary>How much of the player's currency has not landed yet.</summary>
    public double InFlight(eRewardType type) => _inFlight[(int)type];

    /// <summary>Icons alone, for what was credited by other means.</summary>
    public static void CreateUIRewards_FloatToTop(eRewardType type, double count, Vector2 source, eInitialImpulse initialImpulse, bool playAudio) =>
        CreateUIRewards_FloatToTop(type, count, source, 0, eRewardSource.MERGE, initialImpulse, playAudio);

    /// <param name="source">In window pixels.</param>
    /// <param name="count">Only so many icons fly as can be told apart; nothing of a larger amount is lost.</param>
    public static void CreateUIRewards_FloatToTop(
        eRewardType type,
        double count,
        Vector2 source,
        double rewardValuePerVisualReward,
        eRewardSource rewardSource,
        eInitialImpulse initialImpulse,
        bool playAudio
    )
    {
        int rewards = (int)Math.Ceiling(count);
        if (rewards <= 0)
            return;
        Credit(type, rewards, rewardValuePerVisualReward, rewardSource);
        int icons = Math.Min(rewards, MostIcons);
        double valuePerIcon = rewards * rewardValuePerVisualReward / icons;
        if (_pInstance.OrNone() is not { _pIsShowing: true } layer)
            return;
        var flights = layer._transParent!;
        if (flights.ScreenToLocal(source, out var from) && flights.ScreenToLocal(TargetOf(type), out var to))
            for (int i = 0; i < icons; i++)
                layer.Launch(type, from, to, valuePerIcon, initialImpulse, playAudio);
    }

    protected override void OnExitScreen()
    {
        base.OnExitScreen();
        foreach (var icon in GetAllInChildren<UIReward>())
            icon.Object.SetActive(false);
        foreach (var pool in _pools)
            pool?.FreeAll();
        Array.Clear(_inFlight);
    }

    private static Vector2 TargetOf(eRewardType type) =>
        type switch
        {
            eRewardType.COIN => ScreenLayerStatsPanel._pInstance.OrNone()?.GetCoinIconScreenPosition() ?? default,
            eRewardType.XP => ScreenLayerStatsPanel._pInstance.OrNone()?.GetProgressScreenPosition() ?? default,
            eRewardType.GEM => ScreenLayerStatsPanel._pInstance.OrNone()?.GetGemsIconScreenPosition() ?? default,
            _ => ScreenLayerNavigationPanel._pInstance.OrNone()?.GetGarageButtonScreenPosition() ?? default,
        };

    private static void Credit(eRewardType type, int rewards, double valuePerReward, eRewardSource rewardSource)
    {
        // What one reward has too much for a rank is lost, but the next one counts for the new rank.
        for (int i = 0; type == eRewardType.XP && i < rewards; i++)
            ControllerProgression.AddXp((long)valuePerReward);
        double value = type == eRewardType.XP ? 0 : rewards * valuePerReward;
        if (value <= 0)
            return;
        if (!ControllerCurrency.TryGetCurrencySourceFromRewardSource(rewardSource, out var source))
        {
            Log.Error($"[ScreenLayerReward] Unexpected reward source: {rewardSource}");
            return;
        }
        switch (type)
        {
            case eRewardType.COIN:
                ControllerCurrency.CoinsAdd(value, source);
                break;
            case eRewardType.GEM:
                ControllerCurrency.GemsAdd(value, source);
                break;
            case eRewardType.SHARD:
                ControllerCurrency.ShardsAdd((int)value, source);
                break;
        }
    }

    private static void Return(ObjectPool<UIReward> pool, UIReward icon)
    {
        icon.Object.SetActive(false);
        pool.Free(icon);
    }

    private void Launch(eRewardType type, Vector2 from, Vector2 to, double value, eInitialImpulse impulse, bool playAudio)
    {
        var pool = _pools[(int)type] ??= new ObjectPool<UIReward>(MostIcons, () => MakeIcon(type));
        if (pool.Allocate().OrNone() is not { } icon)
            return;
        _inFlight[(int)type] += value;
        icon.Object.SetActive(true);
        float duration = FLOAT_DURATION + FLOAT_DURATION_VARIATION * SharedRandom.Range(-1f, 1f);
        icon.Initialise(from, to, Land, impulse, duration);

        void Land(UIReward landed)
        {
            _inFlight[(int)type] = Math.Max(0, _inFlight[(int)type] - value);
            Return(pool, landed);
            Pulse(type, playAudio);
        }
    }

    private UIReward MakeIcon(eRewardType type) => _templates[(int)type].Object.Copy(_transParent, isActive: false).Get<UIReward>()!;

    private static void Pulse(eRewardType type, bool playAudio)
    {
        if (ScreenLayerStatsPanel._pInstance.OrNone() is not { } stats)
            return;
        switch (type)
        {
            case eRewardType.COIN:
                stats.PulseCoins(playAudio);
                break;
            case eRewardType.GEM:
                stats.PulseGems(playAudio);
                break;
            case eRewardType.XP:
                stats.PulseProgress(playAudio);
                break;
        }
    }
}
