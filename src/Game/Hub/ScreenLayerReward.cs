using System.Numerics;
using GameDefines;
using OrvikEngine;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using eInitialImpulse = Quennarvolt.Game.Hub.UIReward.eInitialImpulse;
using eRewardType = Quennarvolt.Game.Hub.UIReward.eRewardType;

namespace Quennarvolt.Game.Hub;

/// <summary>What the player earns flies to its counter as a burst of icons, and each brings its share as it lands.</summary>
public sealed class ScreenLayerReward : ScreenBaseProject<ScreenLayerReward>
{
    private const float FLOAT_DURATION = 0.625f;
    private const float FLOAT_DURATION_VARIATION = 0.125f;
    private const int MostIcons = 50;

    public InterfaceRect _transParent = null!;
    public PrefabPool _uiRewardPool = null!;

    /// <summary>Icons alone, for what was credited by other means.</summary>
    public static void CreateUIRewards_FloatToTop(eRewardType type, double count, Vector2 source, eInitialImpulse initialImpulse, bool playAudio) =>
        CreateUIRewards_FloatToTop(type, count, source, 0, eRewardSource.MERGE, initialImpulse, playAudio);

    /// <param name="count">With the value of one it makes the whole amount, however few icons fly for it.</param>
    /// <param name="source">In window pixels.</param>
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
        if (!Enum.IsDefined(type))
            Log.Error($"{nameof(ScreenLayerReward)}.{nameof(CreateUIRewards_FloatToTop)}() - unhandled {nameof(type)}: {type}");
        else if (count > 0)
            Launch(type, count, source, count * rewardValuePerVisualReward, rewardSource, initialImpulse, playAudio);
    }

    protected override void OnRegisterScreen()
    {
        base.OnRegisterScreen();
        _uiRewardPool.OrNone()?.Initialize();
        RewardBurst.PayInterrupted();
    }

    protected override void OnExitScreen()
    {
        base.OnExitScreen();
        foreach (var icon in GetAllInChildren<UIReward>())
            icon.Land();
    }

    private static void Launch(
        eRewardType type,
        double count,
        Vector2 source,
        double total,
        eRewardSource rewardSource,
        eInitialImpulse impulse,
        bool playAudio
    )
    {
        int icons = (int)Math.Ceiling(Math.Min(count, MostIcons));
        var burst = new RewardBurst(type, total, icons, rewardSource);
        if (
            _pInstance.OrNone() is not { _pIsShowing: true, _transParent: { } flights, _uiRewardPool: { } pool }
            || !flights.ScreenToLocal(source, out var from)
            || !flights.ScreenToLocal(TargetOf(type), out var to)
        )
        {
            burst.PayRest();
            return;
        }
        for (int i = 0; i < icons; i++)
            if (pool.AllocateFromPool(parent: flights).OrNone()?.Get<UIReward>() is { } icon)
                icon.Initialise(type, from, to, Land, impulse, FLOAT_DURATION + FLOAT_DURATION_VARIATION * SharedRandom.Range(-1f, 1f));
            else
                burst.PayOne();

        void Land()
        {
            burst.PayOne();
            Pulse(type, playAudio);
        }
    }

    private static Vector2 TargetOf(eRewardType type)
    {
        if (type == eRewardType.SHARD)
            return ScreenLayerNavigationPanel._pInstance.OrNone()?.GetGarageButtonScreenPosition() ?? default;
        if (ScreenLayerStatsPanel._pInstance.OrNone() is not { } stats)
            return default;
        return type switch
        {
            eRewardType.COIN => stats.GetCoinIconScreenPosition(),
            eRewardType.GEM => stats.GetGemsIconScreenPosition(),
            _ => stats.GetProgressScreenPosition(),
        };
    }

    private static void Pulse(eRewardType type, bool playAudio)
    {
        if (ScreenLayerStatsPanel._pInstance.OrNone() is not { } stats)
            return;
        if (type == eRewardType.COIN)
            stats.PulseCoins(playAudio);
        else if (type == eRewardType.GEM)
            stats.PulseGems(playAudio);
        else if (type == eRewardType.XP)
            stats.PulseProgress(playAudio);
    }
}
