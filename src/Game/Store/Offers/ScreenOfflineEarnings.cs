using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Timing;
using Quennarvolt.Game.Merge.Economy;
using Quennarvolt.Game.Merge.Money;
using Quennarvolt.Game.Services.Ads;
using Quennarvolt.Game.Store.Items;
using Quennarvolt.Game.Store.Page;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Tables.Store;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering.Effects;
using AdPlacementId = Quennarvolt.Game.Services.Ads.AdMoments.AdPlacementId;

namespace Quennarvolt.Game.Store.Offers;

/// <summary>
/// Shows what the ships earned while the player was away. It can be multiplied once, for a video or for gems. Where there are no ads,
/// everybody gets what a video would bring, and gems bring more.
/// </summary>
public sealed class ScreenOfflineEarnings : ScreenBase<ScreenOfflineEarnings>
{
    private const int FlyingCoins = 16;

    /// <summary>Seconds in which the panel that sells higher limits gets out of sight.</summary>
    private const float SecondsUntilNewLimit = 0.5f;

    /// <summary>Multiplying less than this share of the player's coins would change nothing that anybody notices.</summary>
    private const double SmallShare = 0.01;

    /// <summary>From this absence on somebody says that the player was missed.</summary>
    private static readonly TimeSpan LongAbsence = TimeSpan.FromDays(7);

    public Label BodyText = null!;
    public InterfaceRect Reward = null!;
    public Label EarningsText = null!;
    public ParticleSystem CoinEffect = null!;
    public ScreenOfflineEarningsTimeLimitPanel TimeLimitPanel = null!;

    public Button VideoBonusButton = null!;
    public Label VideoBonusText = null!;
    public Label AdClaimText = null!;

    /// <summary>Hidden if the player doesn't have to watch a video.</summary>
    public SceneObject AdIcon = null!;
    public VideoButtonSwitch VideoSwitch = null!;

    public Button GemsBonusButton = null!;
    public Label GemsBonusText = null!;
    public Label GemsBonusCostText = null!;

    public Button CollectButton = null!;

    /// <summary>As long as the coins can be multiplied, the button that takes them as they are steps back.</summary>
    public ShapeStyle CollectStyleBeforeBonus = null!;
    public ShapeStyle CollectStyle = null!;

    /// <summary>Leads to the higher limits that are for sale.</summary>
    public SceneObject MoreHours = null!;

    /// <summary>The coins that the player gets, multiplied if that was chosen.</summary>
    public static double Earnings => Income.OfflineEarnings * Income.Multiplier;

    protected override Action BackAction => OnCollectButton;

    private static IEnumerable<PremiumStoreItem> LongerAbsences =>
        Tuning.PremiumStoreData.PermanentItems.OfType<PremiumStoreItemOfflineEarning>();

    private static bool AreMoreHoursForSale => Features.IsOpen(Feature.PREMIUM_STORE) && !Income.AreAllCapBonusesUnlocked;

    private static GridIncome Income => GridIncome.Instance;

    private static GameData Tuning => GameData.Instance;

    private static float GivenMultiplier => AdMoments.AreRewardsGiven ? Tuning.OfflineEarningsBonusMultiplierRewardVid : 1;

    /// <summary>Whether the player has chosen a multiplier.</summary>
    private static bool HasMultiplier => Income.Multiplier > GivenMultiplier;

    /// <summary>An old track earns next to nothing for somebody who is far beyond it.</summary>
    private static bool IsSmallChange => Income.OfflineEarnings * Tuning.OfflineEarningsBonusMultiplierGems < Wallet.Coins * SmallShare;

    private static Price PriceOfMultiplier =>
        new(Tuning.OfflineEarningsBonusMultiplierGemsCost, CurrencyUnit.GEM, Wallet.CurrencySpendReason.OFFLINE_EARNING_MULTIPLIER);

    public void OnWatchAdButton()
    {
        if (HasMultiplier)
            return;
        Income.IsShowingOfflineEarningsAd = true;
        AdMoments.OfferRewardVideo(AdPlacementId.RV_OFFLINE_EARNINGS_BOOST, OnAdOver);
    }

    public void OnGemsButton() => PriceOfMultiplier.Pay(() => Multiply(Tuning.OfflineEarningsBonusMultiplierGems));

    public void OnViewButton()
    {
        if (!IsInputBlocked)
            ScreenStorePanel.Instance!.Show(LongerAbsences, CountNewLimit);
    }

    public void OnCollectButton()
    {
        CreateUICoinRewards();
        EndFlow();
        Sounds.DipVolume(SoundSystem.Group.MusicMaster, 0.2f, attack: 0.1f, hold: 1, release: 0.5f);
        Sounds.Play(SoundGroups.GuiClaimReward);
    }

    protected override void OnShowScreen()
    {
        base.OnShowScreen();
        Income.SessionEnded += CollectAtOnce;
        Income.Multiplier = Math.Max(Income.Multiplier, GivenMultiplier);
        Reward.Object.SetActive(true);
        CoinEffect.Stop(doClear: true);
        ShowEarnings();
        GemsBonusCostText.Text = NumberTexts.Short(Tuning.OfflineEarningsBonusMultiplierGemsCost);
        VideoBonusButton.Object.SetActive(!AdMoments.AreRewardsGiven);
        bool isFree = AdMoments.AreVideosFree;
        AdIcon.SetActive(!isFree);
        AdClaimText.Text = Localise(isFree ? "SCREEN_OFFLINE_EARNINGS.BTN_FREE" : "SCREEN_OFFLINE_EARNINGS.BTN_WATCH_AD");
        TimeLimitPanel.OnShowScreen();
        MoreHours.SetActive(AreMoreHoursForSale);
        OfferMultipliers();
    }

    protected override void OnExitScreen()
    {
        base.OnExitScreen();
        Income.SessionEnded -= CollectAtOnce;
    }

    /// <summary>The factor, and the sum that it makes.</summary>
    private static string DescribeMultiplier(float multiplier) =>
        string.Format(Localise("SCREEN_OFFLINE_EARNINGS.BONUS_MULTIPLIER"), multiplier)
        + $"<size=50%> {NumberTexts.Short(Income.OfflineEarnings * multiplier)}";

    private static string DescribeAbsence(bool isMultiplied)
    {
        int days = Income.TimeSinceLastSession.Days;
        return (Income.TimeSinceLastSession >= LongAbsence, isMultiplied) switch
        {
            (true, true) => string.Format(Localise("UI.AWAY.BODY_LONG_MULTIPLIED"), days, GivenMultiplier),
            (true, false) => string.Format(Localise("UI.AWAY.BODY_LONG"), days),
            _ when IsSmallChange => Localise("UI.AWAY.BODY_SMALL_CHANGE"),
            (false, true) => string.Format(Localise("UI.AWAY.BODY_MULTIPLIED"), GivenMultiplier),
            _ => Localise("UI.AWAY.BODY"),
        };
    }

    private void ShowEarnings()
    {
        EarningsText.Text = NumberTexts.Short(Earnings, NumberTexts.CoinTag);
        VideoBonusText.Text = DescribeMultiplier(Tuning.OfflineEarningsBonusMultiplierRewardVid);
        GemsBonusText.Text = DescribeMultiplier(Tuning.OfflineEarningsBonusMultiplierGems);
    }

    /// <summary>Offers to multiply the coins, unless that was done before the game ended and they still wait.</summary>
    private void OfferMultipliers()
    {
        bool isGiven = AdMoments.AreRewardsGiven && !HasMultiplier;
        BodyText.Text = DescribeAbsence(isGiven);
        GemsBonusButton.IsInteractable = !HasMultiplier && PriceOfMultiplier.IsAffordable;
        VideoBonusButton.IsInteractable = !HasMultiplier;
        CollectButton.Get<Shape>()!.Style = HasMultiplier || isGiven ? CollectStyle : CollectStyleBeforeBonus;
        if (HasMultiplier || AdMoments.AreVideosFree)
            VideoSwitch.Pause();
        else
            VideoSwitch.Resume();
    }

    /// <summary>A higher limit also counts for the absence that has just ended, even if the player collects the coins at once.</summary>
    private void CountNewLimit()
    {
        MoreHours.SetActive(AreMoreHoursForSale);
        Income.RecalculateOfflineEarningsAfterCapChanged(out bool hasEarnedMore);
        // The player may have spent the gems for the multiplier.
        OfferMultipliers();
        this.DoWithDelay(() => ShowNewLimit(hasEarnedMore), SecondsUntilNewLimit);
    }

    private void ShowNewLimit(bool hasEarnedMore)
    {
        TimeLimitPanel.AnimateValues((float)Income.TimeSinceLastSessionCapped.TotalHours, Income.EarningsCapHours);
        if (!hasEarnedMore)
            return;
        ShowEarnings();
        CoinEffect.Restart();
    }

    private void OnAdOver(bool isRewarded)
    {
        Income.IsShowingOfflineEarningsAd = false;
        if (isRewarded)
            Multiply(Tuning.OfflineEarningsBonusMultiplierRewardVid);
    }

    /// <returns>False if the coins are multiplied already, or taken.</returns>
    private bool Multiply(float multiplier)
    {
        if (HasMultiplier || Income.OfflineEarnings <= 0)
            return false;
        Income.Multiplier = multiplier;
        OfferMultipliers();
        Celebrate();
        return true;
    }

    private void Celebrate()
    {
        ShowEarnings();
        CoinEffect.Restart();
        PlayGuiSound(GuiSounds.GUI_EARNCOIN);
    }

    private void CollectAtOnce()
    {
        // The panel goes first, because a higher limit from there still counts.
        if (ScreenStorePanel.Instance is { IsShowing: true } panel)
            panel.OnBackButton();
        Wallet.CoinsAdd(Income.TakeOfflineEarnings(), Wallet.CurrencySource.OFFLINE_EARNINGS);
        EndFlow();
    }

    private void CreateUICoinRewards()
    {
        var from = Elements.MiddleOf(Reward);
        Reward.Object.SetActive(false);
        Rewards.Give(RewardKind.Coins, Income.TakeOfflineEarnings(), RewardSource.OFFLINE_EARNINGS, from, icons: FlyingCoins);
    }
}
