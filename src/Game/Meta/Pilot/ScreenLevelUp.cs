using System.Collections;
using GameDefines;
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.Hub;
using Quennarvolt.Game.Merge.Economy;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Game.Services.Monetisation.Ads;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Audio;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;
using eReward = Quennarvolt.Game.Meta.Progression.ScreenLevelUp_RewardsPanel.eReward;

namespace Quennarvolt.Game.Meta.Progression;

/// <summary>
/// Celebrates a new rank, or several that came quickly one after the other. The rewards are handed over when the player
/// closes it, and only then count as given.
/// </summary>
public sealed class ScreenLevelUp : ScreenBaseProject<ScreenLevelUp>
{
    private const float MusicCrossfade = 0.3f;

    public ScreenLevelUp_Timeline _timeline = null!;
    public ScreenLevelUp_RewardsPanel _rewardsPanel = null!;
    public SceneObject _transTitle = null!;
    public Button _btnOk = null!;

    private int _level;
    private RankRewards _rewards;
    private eFeature[] _features = [];
    private SoundFacadeGroupSettings.VolumeMultiplier? _volMultMusic;
    private SoundFacadeGroupSettings.VolumeMultiplier? _volMultGameSfx;
    private AudioSource? _sfxLevelUp;

    /// <summary>There is nothing to press yet.</summary>
    public bool _pIsIntroSequenceRunning { get; private set; }

    protected override Action BackAction => OnBtnOk;

    public void OnBtnOk()
    {
        if (_pIsInputBlocked || _pIsIntroSequenceRunning)
            return;
        BlockInput();
        ControllerProgression.MarkRewarded(_level);
        Fly(UIReward.eRewardType.GEM, _rewards.Gems, eReward.GEMS);
        Fly(UIReward.eRewardType.SHARD, _rewards.Shards, eReward.SHARDS);
        GoldenCrates.AddGoldenCrate(_rewards.GoldenCrates);
        if (_rewards.PrinterKeys > 0)
            ControllerCurrency.PrinterKeyAdd(eRarity.UNCOMMON, _rewards.PrinterKeys);
        ProjectAdFacade.CheckShowIntersitial(ProjectAdFacade.EAdPlacementID.IS_POST_PLAYER_RANK, _ => EndFlow());
    }

    protected override void OnShowScreen()
    {
        base.OnShowScreen();
        if (MergeManager._pInstance.OrNone() is { } grid)
            grid.ResetFreeShipTimer();
        MergeManager.RequestDisableCrateGifts(true, this);
        _level = ControllerProgression._pPlayerLevel;
        _rewards = RankRewards.Between(ControllerProgression._pRewardedLevel, _level);
        _features = RankFeatures.Between(ControllerProgression._pRewardedLevel, _level);
        StartRoutine(Intro());
    }

    protected override void OnExitScreen()
    {
        base.OnExitScreen();
        MergeManager.RequestDisableCrateGifts(false, this);
        StopFanfare();
        if (_features.Length > 0)
            ScreenMainUI._pInstance.OrNone()?.PromptFeatureButtonOnNextShowScreen(_features[0]);
    }

    private IEnumerator Intro()
    {
        _pIsIntroSequenceRunning = true;
        _btnOk.Object.SetActive(false);
        _transTitle.SetActive(false);
        _timeline.PrepareForAnimate(_level);
        _rewardsPanel.PrepareForAnimate(_features, _rewards);
        yield return Wait.While(() => _pIsTweening);
        _transTitle.SetActive(true);
        StartFanfare();
        yield return Wait.RealSeconds(0.2);
        yield return StartRoutine(_timeline.Animate());
        yield return Wait.RealSeconds(0.5);
        yield return StartRoutine(_rewardsPanel.Animate());
        _btnOk.Object.SetActive(true);
        _pIsIntroSequenceRunning = false;
    }

    private void StartFanfare()
    {
        if (!SoundFacade._pExists)
            return;
        var sound = SoundFacade._pInstance;
        sound.PlayOneShotSFX(GlobalDefines.AUDIOGROUP_VO_PILOT_RANK_INCREASED);
        _volMultMusic = sound.AddVolumeMultiplier(SoundFacade.eGroup.MUSIC_MASTER, 0, MusicCrossfade);
        _volMultGameSfx = sound.AddVolumeMultiplier(SoundFacade.eGroup.SFX_GAME, 0, MusicCrossfade);
        _sfxLevelUp = sound.PlayOneShotSFX(GlobalDefines.AUDIOGROUP_GUI_PR_LEVEL_UP, delay: 0.3f);
    }

    private void StopFanfare()
    {
        if (!SoundFacade._pExists)
            return;
        SoundFacade._pInstance.RemoveVolumeMultiplier(SoundFacade.eGroup.MUSIC_MASTER, _volMultMusic, MusicCrossfade);
        SoundFacade._pInstance.RemoveVolumeMultiplier(SoundFacade.eGroup.SFX_GAME, _volMultGameSfx, MusicCrossfade);
        _sfxLevelUp.OrNone()?.Stop();
        _volMultMusic = _volMultGameSfx = null;
        _sfxLevelUp = null;
    }

    private void Fly(UIReward.eRewardType type, int amount, eReward from) =>
        ScreenLayerReward.CreateUIRewards_FloatToTop(
            type,
            amount,
            Elements.MiddleOf((InterfaceRect)_rewardsPanel._rewardWidgets[(int)from].Tile.Transform),
            1,
            eRewardSource.PLAYER_RANK,
            UIReward.eInitialImpulse.EXPLODE,
            playAudio: true
        );
}
