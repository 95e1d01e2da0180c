/*
 * Turns an earned amount into a RewardBurst and sends up to 50 pooled icons from a window position
 * to the counter of that type. The burst notes its total as in flight when it is made, and PayOne
 * credits one share for each icon that lands. Where no icon can fly, the same shares are paid at
 * once, so the visuals never decide how much is credited. Registering the screen pays what an
 * earlier run left in flight, and leaving it lands the icons still in the air.
 */
using System.Numerics;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Pools;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using InitialImpulse = Quennarvolt.Game.Hub.UIReward.InitialImpulse;
using RewardType = Quennarvolt.Game.Hub.UIReward.RewardType;

namespace Quennarvolt.Game.Hub;

/// <summary>What the player earns flies to its counter as a burst of icons, and each brings its share as it lands.</summary>
public sealed class ScreenLayerReward : ScreenBaseProject<ScreenLayerReward>, IMenuBar
{
    /// <summary>
    /// With the variation a flight lasts between 0.5 and 0.75 seconds, so the icons of a burst land
    /// one after another.
    /// </summary>
    private const float FloatDuration = 0.625f;
    private const float FloatDurationVariation = 0.125f;
    private const int MostIcons = 50;

    public InterfaceRect TransParent = null!;
    public PrefabPool UiRewardPool = null!;

    /// <summary>Icons alone, for what was credited by other means.</summary>
    public static void CreateUIRewardsFloatToTop(RewardType type, double count, Vector2 source, InitialImpulse initialImpulse, bool playAudio) =>
        CreateUIRewardsFloatToTop(type, count, source, 0, RewardSource.MERGE, initialImpulse, playAudio);

    /// <param name="count">With the value of one it makes the whole amount, however few icons fly for it.</param>
    /// <param name="source">In window pixels.</param>
    public static void CreateUIRewardsFloatToTop(
        RewardType type,
        double count,
        Vector2 source,
        double rewardValuePerVisualReward,
        RewardSource rewardSource,
        InitialImpulse initialImpulse,
        bool playAudio
    )
    {
        // RewardBurst uses the type as an array index, so an undefined value has to stop here.
        if (!Enum.IsDefined(type))
        {
            Log.Error($"{nameof(ScreenLayerReward)}.{nameof(CreateUIRewardsFloatToTop)}() - unhandled {nameof(type)}: {type}");
            return;
        }
        // This also keeps the number of icons above zero, by which PayOne divides.
        if (count <= 0)
            return;
        // Rounded up, so 2.5 gives three icons, and 120 gives 50. At a value of 10 those 50 share
        // 1200, or 24 each.
        int icons = (int)Math.Ceiling(Math.Min(count, MostIcons));
        // From here on the total counts as in flight, so all shares must be paid, by landing or by
        // PayAll. With a value of zero the total is zero and nothing is credited.
        var burst = new RewardBurst(type, icons, count * rewardValuePerVisualReward, rewardSource);
        if (Instance is not { IsShowing: true } layer || !layer.TryLaunch(burst, source, initialImpulse, playAudio))
            burst.PayAll();
    }

    protected override void OnRegisterScreen()
    {
        base.OnRegisterScreen();
        UiRewardPool.Initialize();
        // Must come before the first burst: it credits and clears the sums in flight, and a burst
        // already under way would be paid twice.
        RewardBurst.PayInterrupted();
    }

    protected override void OnExitScreen()
    {
        base.OnExitScreen();
        // Shares are paid on landing, so icons still in the air have to land before the screen is
        // gone.
        foreach (var icon in GetAllInChildren<UIReward>())
            icon.Land();
    }

    private static Vector2 TargetOf(RewardType type)
    {
        // Shards fly to the garage button on the navigation panel, all else to the stats panel. If
        // the panel is missing, the target is the zero position and the icons still fly.
        if (type == RewardType.SHARD)
            return ScreenLayerNavigationPanel.Instance.OrNone()?.GetGarageButtonScreenPosition() ?? default;
        if (ScreenLayerStatsPanel.Instance.OrNone() is not { } stats)
            return default;
        return type switch
        {
            RewardType.COIN => stats.GetCoinIconScreenPosition(),
            RewardType.GEM => stats.GetGemsIconScreenPosition(),
            _ => stats.GetProgressScreenPosition(),
        };
    }

    /// <summary>
    /// Shards have no counter on the stats panel, so nothing pulses for them.
    /// </summary>
    private static void Pulse(RewardType type, bool playAudio)
    {
        if (ScreenLayerStatsPanel.Instance.OrNone() is not { } stats)
            return;
        if (type == RewardType.COIN)
            stats.PulseCoins(playAudio);
        else if (type == RewardType.GEM)
            stats.PulseGems(playAudio);
        else if (type == RewardType.XP)
            stats.PulseProgress(playAudio);
    }

    /// <summary>False when the window gives no place to fly in.</summary>
    private bool TryLaunch(RewardBurst burst, Vector2 source, InitialImpulse impulse, bool playAudio)
    {
        // Both points are converted before any icon is taken, so on false the burst is untouched
        // and the caller can pay all of it.
        if (!TransParent.ScreenToLocal(source, out var from) || !TransParent.ScreenToLocal(TargetOf(burst.Type), out var to))
            return false;
        for (int i = 0; i < burst.Icons; i++)
            if (UiRewardPool.AllocateFromPool(parent: TransParent).OrNone()?.Get<UIReward>() is { } icon)
                icon.Initialise(burst.Type, from, to, Land, impulse, FloatDuration + FloatDurationVariation * SharedRandom.Range(-1f, 1f));
            else
                burst.PayOne();
        return true;

        // Shared by all icons of the burst: whichever lands next brings the next share, and the
        // last one settles what is left of the total.
        void Land()
        {
            burst.PayOne();
            Pulse(burst.Type, playAudio);
        }
    }
}
