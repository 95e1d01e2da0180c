using System.Collections;
using GameDefines;
using OrvikEngine;
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Meta.Progression;

/// <summary>The features that a rank opens, one after the other, and then its rewards.</summary>
public sealed class ScreenLevelUp_RewardsPanel : Component
{
    private static readonly Dictionary<eFeature, string> FEATURE_VO_SOUND_GROUPS = new()
    {
        [eFeature.WEAPON_RESEARCH_LAB] = GlobalDefines.AUDIOGROUP_VO_WEAPON_SYSTEMS_ONLINE,
        [eFeature.CHAMPIONSHIP] = GlobalDefines.AUDIOGROUP_VO_NEW_RACES_AVAILABLE,
    };

    public Label _txtHeader = null!;
    public SceneObject _transRewardsPanel = null!;
    public SceneObject _transRewardsPanelHeader = null!;
    public SceneObject _features = null!;

    /// <summary>One for each kind of reward.</summary>
    public RewardWidget[] _rewardWidgets = [];

    /// <summary>One for each feature.</summary>
    public SceneObject[] _featureWidgets = [];

    private readonly Queue<string> _voSoundQueue = [];
    private eFeature[] _featuresUnlocked = [];

    /// <summary>In the order of the widgets.</summary>
    public enum eReward
    {
        MERGE_SLOT,
        SHIPS_ON_TRACK,
        GEMS,
        SHARDS,
        GOLDEN_CRATES,
        UNCOMMON_MEMORY_CARDS,
    }

    [Designer]
    public sealed record RewardWidget(SceneObject Tile, Label Amount);

    public void PrepareForAnimate(eFeature[] features, RankRewards rewards)
    {
        _featuresUnlocked = features;
        bool hasFeatures = features.Length > 0;
        _txtHeader.Text = ScreenBase.Localise(hasFeatures ? "SCREEN_LEVEL_UP.UNLOCKED_PANEL_TITLE" : "SCREEN_LEVEL_UP.REWARDS_PANEL_TITLE");
        _features.SetActive(hasFeatures);
        _transRewardsPanelHeader.SetActive(hasFeatures);
        foreach (var widget in _featureWidgets)
            widget.SetActive(false);
        Show(eReward.MERGE_SLOT, "+", rewards.MergeSlots);
        Show(eReward.SHIPS_ON_TRACK, "+", rewards.ShipsInPlay);
        Show(eReward.GEMS, "x", rewards.Gems);
        Show(eReward.SHARDS, "x", rewards.Shards);
        Show(eReward.GOLDEN_CRATES, "x", rewards.GoldenCrates);
        Show(eReward.UNCOMMON_MEMORY_CARDS, "x", rewards.PrinterKeys);
        _transRewardsPanel.SetAlpha(0);
        Object.SetActive(false);
    }

    public IEnumerator Animate()
    {
        Object.SetActive(true);
        AnnounceFeatures();
        yield return Wait.RealSeconds(0.5);
        foreach (var feature in _featuresUnlocked)
        {
            _featureWidgets[(int)feature].SetActive(true);
            yield return Wait.RealSeconds(0.25);
        }
        yield return AnimationHelper.Tween(0, 1, 0.5f, _transRewardsPanel.SetAlpha, Easing.EaseType.EaseInOut, associatedObject: Object);
    }

    private void Show(eReward reward, string prefix, int amount)
    {
        var widget = _rewardWidgets[(int)reward];
        widget.Tile.SetActive(amount > 0);
        widget.Amount.Text = $"{prefix}{amount}";
    }

    private void AnnounceFeatures()
    {
        _voSoundQueue.Clear();
        foreach (var feature in _featuresUnlocked)
            if (FEATURE_VO_SOUND_GROUPS.TryGetValue(feature, out string? line))
                _voSoundQueue.Enqueue(line);
        SayNext();
    }

    /// <summary>Each line waits for the end of the one before.</summary>
    private void SayNext()
    {
        if (SoundFacade._pExists && _voSoundQueue.TryDequeue(out string? line))
            SoundFacade._pInstance.PlayOneShotSFX(line, onCompletedAction: _ => SayNext());
    }
}
