/*
 * Runs the rank-up celebration from a snapshot of the pilot's progress. OnShowScreen reads the
 * rank, rewards and features once, and Intro then animates the timeline and the rewards panel from
 * a single clock. OnOkButton, which the back action shares, marks the ranks as rewarded, pays out
 * and lets an ad moment end the flow. OnScreenExitComplete undoes what opening the screen set up
 * and hands the new features to the hub.
 */
using System.Collections;
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Merge.Economy;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Game.Merge.Money;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Services.Ads;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Audio;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Interface.Focusing;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;
using RankReward = Quennarvolt.Game.Meta.Pilot.ScreenLevelUpRewardsPanel.RankReward;

namespace Quennarvolt.Game.Meta.Pilot;

/// <summary>
/// Celebrates a new rank, or several that were reached quickly. The player gets the rewards when the screen closes, and only then
/// do they count as given.
/// </summary>
public sealed class ScreenLevelUp : ScreenBase<ScreenLevelUp>
{
    private const float MusicCrossfade = 0.3f;
    private const float PauseAfterTitle = 0.2f;
    private const float PauseBeforeRewards = 0.5f;

    public ScreenLevelUpTimeline Timeline = null!;
    public ScreenLevelUpRewardsPanel RewardsPanel = null!;
    public SceneObject Title = null!;
    public Button OkButton = null!;

    private readonly Hush _hush = new();
    private int _level;
    private RankRewards _rewards;
    private Feature[] _features = [];
    private AudioSource? _sfxLevelUp;

    /// <summary>Gets the features that the new ranks have brought.</summary>
    public static event Action<Feature[]>? Closed;

    protected override Action BackAction => OnOkButton;

    public void OnOkButton()
    {
        // The back action gets here even while the button is hidden, hence the check for the
        // intro. Blocked input keeps a second press from paying out twice.
        if (IsInputBlocked || IsIntroSequenceRunning)
            return;
        BlockInput();
        // Takes the rank from the snapshot: if the pilot has risen further since, the celebration
        // stays due for the ranks above it.
        PilotProgress.MarkRewarded(_level);
        // Merge slots are missing here because SetPlayerLevel unlocks them as the rank changes.
        Give(RewardKind.Gems, _rewards.Gems, RankReward.Gems);
        Give(RewardKind.Shards, _rewards.Shards, RankReward.Shards);
        GoldenCrates.AddGoldenCrate(_rewards.GoldenCrates);
        if (_rewards.PrinterKeys > 0)
            Wallet.PrinterKeyAdd(Rarity.UNCOMMON, _rewards.PrinterKeys);
        StopFanfare();
        AdMoments.CheckShowInterstitial(AdMoments.AdPlacementId.IS_POST_PLAYER_RANK, _ => EndFlow());
    }

    protected override void OnShowScreen()
    {
        base.OnShowScreen();
        if (MergeBoard.Instance is { } board)
            board.ResetFreeShipTimer();
        MergeBoard.RequestDisableCrateGifts(true, this);
        _level = PilotProgress.PlayerLevel;
        // With rank 3 rewarded and rank 5 reached, this adds up ranks 4 and 5. It must be read
        // before MarkRewarded, which moves the lower bound.
        _rewards = RankRewards.Between(PilotProgress.RewardedLevel, _level);
        _features = Features.Between(PilotProgress.RewardedLevel, _level);
        StartRoutine(Intro());
    }

    /// <summary>The hub goes on with what is new only when the player sees it again.</summary>
    protected override void OnScreenExitComplete()
    {
        base.OnScreenExitComplete();
        // Withdraws the request from OnShowScreen, with the same owner.
        MergeBoard.RequestDisableCrateGifts(false, this);
        StopFanfare();
        if (_features.Length > 0)
            Features.Introduce(_features[0]);
        Closed.Raise(_features);
    }

    private IEnumerator Intro()
    {
        IsIntroSequenceRunning = true;
        OkButton.Object.SetActive(false);
        Title.SetActive(false);
        Timeline.PrepareForAnimate(_level);
        RewardsPanel.PrepareForAnimate(_features, _rewards);
        yield return Wait.While(() => IsTweening);
        Title.SetActive(true);
        StartFanfare();
        float rewardsFrom = ScreenLevelUpTimeline.Seconds + PauseBeforeRewards;
        // Starts at -0.2, so the timeline rests at 0 while the title stands alone. The panel
        // ignores negative times and begins at 1.3 + 0.5 = 1.8 seconds.
        for (float time = -PauseAfterTitle; time < rewardsFrom + RewardsPanel.Seconds; time += Clock.UnscaledDelta)
        {
            Timeline.Pose(Math.Max(0, time));
            RewardsPanel.Pose(time - rewardsFrom);
            yield return null;
        }
        // The last frame can fall short of the end, so both are set to their final state.
        Timeline.Pose(rewardsFrom);
        RewardsPanel.Pose(RewardsPanel.Seconds);
        // Only now: a drag that began earlier was meant for what the player did before, and would pull the new rank away.
        Timeline.ScrollView.IsEnabled = true;
        OkButton.Object.SetActive(true);
        Focus.Offer(OkButton);
        IsIntroSequenceRunning = false;
    }

    private void StartFanfare()
    {
        Sounds.Play(SoundGroups.VoPilotRankIncreased);
        _hush.Begin(MusicCrossfade);
        _sfxLevelUp = Sounds.Play(SoundGroups.GuiPrLevelUp, delay: 0.3f);
    }

    /// <summary>
    /// Runs on OK and again on exit, so it has to bear repetition; the cleared field skips the
    /// second Stop.
    /// </summary>
    private void StopFanfare()
    {
        _hush.End(MusicCrossfade);
        _sfxLevelUp.OrNone()?.Stop();
        _sfxLevelUp = null;
    }

    /// <summary>
    /// The enum value is the index, so RewardWidgets must keep the order of RankReward.
    /// </summary>
    private void Give(RewardKind kind, int amount, RankReward from) =>
        Rewards.Give(kind, amount, RewardSource.PLAYER_RANK, Elements.MiddleOf(RewardsPanel.RewardWidgets[(int)from].Tile.Rect));
}
