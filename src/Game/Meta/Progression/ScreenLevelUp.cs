/*
 * Shows the rewards for the ranks gained since the last rewarded one and pays them out when the
 * player confirms. OnShowScreen stores the current rank and the sum of its rewards and fills the
 * tiles. OnBtnOk marks that rank as rewarded and pays that same sum, so what was shown is what is
 * given, even if the level changes in between. The flow ends in the callback of the ad check.
 */
using System.Globalization;
using GameDefines;
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.Data;
using Quennarvolt.Game.Hub;
using Quennarvolt.Game.Merge.Economy;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Game.Services.Monetisation.Ads;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Meta.Progression;

/// <summary>Celebrates a new rank. Its rewards are handed over when the player closes it, and only then count as given.</summary>
public sealed class ScreenLevelUp : ScreenBaseProject<ScreenLevelUp>
{
    public Label? _txtRank;

    /// <summary>One for each kind of reward.</summary>
    public RewardTile[] _rewardTiles = [];

    private int _rank;
    private RankRewards _rewards;

    /// <summary>In the order of the tiles.</summary>
    public enum eReward
    {
        /// <summary>
        /// The values are used as indices into _rewardTiles, so a new kind needs a tile at the same
        /// position.
        /// </summary>
        MERGE_SLOT,
        SHIPS_ON_TRACK,
        GEMS,
        SHARDS,
        GOLDEN_CRATES,
        UNCOMMON_MEMORY_CARDS,
    }

    [Designer]
    public sealed record RewardTile(SceneObject Tile, Label Amount);

    /// <summary>
    /// Leaving with back takes the same path as the button, so the rewards are paid then too.
    /// </summary>
    protected override Action BackAction => OnBtnOk;

    public void OnBtnOk()
    {
        if (_pIsInputBlocked)
            return;
        // Together with the check above this keeps a second press from paying again while the ad
        // check is pending.
        BlockInput();
        // From here on, the next sum starts above this rank.
        ControllerProgression.MarkRewarded(_rank);
        Fly(UIReward.eRewardType.GEM, _rewards.Gems, eReward.GEMS);
        Fly(UIReward.eRewardType.SHARD, _rewards.Shards, eReward.SHARDS);
        GoldenCrates.AddGoldenCrate(_rewards.GoldenCrates);
        if (_rewards.PrinterKeys > 0)
            ControllerCurrency.PrinterKeyAdd(eRarity.UNCOMMON, _rewards.PrinterKeys);
        // Takes the first feature of the reached rank; an empty list doesn't match and prompts
        // nothing.
        if (GameData._pInstance._pLevelData.GetLevel(_rank)._pFeaturesToUnlock is [var feature, ..])
            ScreenMainUI._pInstance.OrNone()?.PromptFeatureButtonOnNextShowScreen(feature);
        ProjectAdFacade.CheckShowIntersitial(ProjectAdFacade.EAdPlacementID.IS_POST_PLAYER_RANK, _ => EndFlow());
    }

    protected override void OnShowScreen()
    {
        base.OnShowScreen();
        // Taken back in OnExitScreen with the same requester.
        MergeManager.RequestDisableCrateGifts(true, this);
        _rank = ControllerProgression._pPlayerLevel;
        // Covers several ranks at once: with 3 rewarded and 5 reached, it sums ranks 4 and 5.
        _rewards = RankRewards.Between(ControllerProgression._pRewardedLevel, _rank);
        _txtRank!.Text = _rank.ToString(CultureInfo.InvariantCulture);
        Show(eReward.MERGE_SLOT, _rewards.MergeSlots);
        Show(eReward.SHIPS_ON_TRACK, _rewards.ShipsInPlay);
        Show(eReward.GEMS, _rewards.Gems);
        Show(eReward.SHARDS, _rewards.Shards);
        Show(eReward.GOLDEN_CRATES, _rewards.GoldenCrates);
        Show(eReward.UNCOMMON_MEMORY_CARDS, _rewards.PrinterKeys);
        // Ends the method, so anything that doesn't need sound has to come before it.
        if (!SoundFacade._pExists)
            return;
        SoundFacade._pInstance.DipVolume(SoundFacade.eGroup.MUSIC_MASTER, 0.1f, attack: 0.3f, hold: 2, release: 0.5f);
        SoundFacade._pInstance.PlayOneShotSFX(GlobalDefines.AUDIOGROUP_VO_PILOT_RANK_INCREASED);
        SoundFacade._pInstance.PlayOneShotSFX(GlobalDefines.AUDIOGROUP_GUI_PR_LEVEL_UP, delay: 0.3f);
    }

    protected override void OnExitScreen()
    {
        base.OnExitScreen();
        MergeManager.RequestDisableCrateGifts(false, this);
    }

    private void Show(eReward reward, int amount)
    {
        var tile = _rewardTiles[(int)reward];
        // A kind with nothing to give is hidden; its text is set to +0 all the same.
        tile.Tile.SetActive(amount > 0);
        tile.Amount.Text = $"+{amount}";
    }

    private void Fly(UIReward.eRewardType type, int amount, eReward from) =>
        ScreenLayerReward.CreateUIRewards_FloatToTop(
            type,
            amount,
            Elements.MiddleOf((InterfaceRect)_rewardTiles[(int)from].Tile.Transform),
            1,
            eRewardSource.PLAYER_RANK,
            UIReward.eInitialImpulse.EXPLODE,
            playAudio: true
        );
}
