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
        {
            Log.Error($"{nameof(ScreenLayerReward)}.{nameof(CreateUIRewards_FloatToTop)}() - unhandled {nameof(type)}: {type}");
            return;
        }
        if (count <= 0)
            return;
        int icons = (int)Math.Ceiling(Math.Min(count, MostIcons));
        var burst = new RewardBurst(type, icons, count * rewardValuePerVisualReward, rewardSource);
        if (_pInstance is not { _pIsShowing: true } layer || !layer.TryLaunch(burst, source, initialImpulse, playAudio))
            burst.PayAll();
    }

    protected override void OnRegisterScreen()
    {
        base.OnRegisterScreen();
        _uiRewardPool.Initialize();
        RewardBurst.PayInterrupted();
    }

    protected override void OnExitScreen()
    {
        base.OnExitScreen();
        foreach (var icon in GetAllInChildren<UIReward>())
            icon.Land();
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

    /// <summary>False when the window gives no place to fly in.</summary>
    private bool TryLaunch(RewardBurst burst, Vector2 source, eInitialImpulse impulse, bool playAudio)
    {
        if (!_transParent.ScreenToLocal(source, out var from) || !_transParent.ScreenToLocal(TargetOf(burst.Type), out var to))
            return false;
        for (int i = 0; i < burst.Icons; i++)
            if (_uiRewardPool.AllocateFromPool(parent: _transParent).OrNone()?.Get<UIReward>() is { } icon)
                icon.Initialise(burst.Type, from, to, Land, impulse, FLOAT_DURATION + FLOAT_DURATION_VARIATION * SharedRandom.Range(-1f, 1f));
            else
                burst.PayOne();
        return true;

        void Land()
        {
            burst.PayOne();
            Pulse(burst.Type, playAudio);
        }
    }
}
