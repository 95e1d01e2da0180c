using System.Globalization;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Localisation;
using Quennarvolt.Game.Framework.Mathematics;
using Quennarvolt.Game.Hub.Moments;
using Quennarvolt.Game.Merge.Economy;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Game.Merge.Money;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Meta.Profile;
using Quennarvolt.Game.Services.Ads;
using Quennarvolt.Game.Store.Deals;
using Quennarvolt.Game.Store.Page;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Game.Ui.Widgets;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Hub.Bars;

/// <summary>The panel with the player's money, income and rank. Rewards fly to its icons.</summary>
public sealed class ScreenLayerStatsPanel : ScreenBase<ScreenLayerStatsPanel>, IMenuBar, IRewardedLayer
{
    private const string LocaleIdSec = "TEXT_SEC";
    private const string UnitStyle = "<size=72%><#C4D2F0> ";

    private const float EmptyBarWidth = 5;

    public Image AvatarPicture = null!;
    public Label LevelText = null!;
    public Label CoinsText = null!;
    public Label IncomeText = null!;
    public Label GemsText = null!;

    /// <summary>Leads to the gems in the shop. It is there as soon as the shop is.</summary>
    public SceneObject GemsButton = null!;

    /// <summary>The plus sign on that button. In the shop itself, where the button leads nowhere, it is hidden.</summary>
    public SceneObject GemPlus = null!;

    /// <summary>Tells elsewhere that the shop has free gems.</summary>
    public SceneObject FreeGemsTag = null!;

    /// <summary>Says what gems are for that come without being asked for.</summary>
    public BriefSign GemNews = null!;

    /// <summary>Grows to the width of its parent as the player gains experience.</summary>
    public InterfaceRect XpProgressBar = null!;

    /// <summary>The words on the bar, and those for a pilot who can't rise any more.</summary>
    public SceneObject RankName = null!;
    public SceneObject TopRankName = null!;

    public IdleBoostFX BoostFx = null!;

    private int _oldPlayerLevelValue = -1;
    private float _oldLevelProgressValue = -1;
    private double _oldEarningsValue = -1;
    private RunningNumber _coins = new();
    private RunningNumber _gems = new();

    private static bool IsInShop => Features.ScreenOf(Feature.PREMIUM_STORE) is { IsShowing: true };

    /// <summary>Opens the shop where it has gems, unless the player is there already or follows a lesson.</summary>
    public void OnGemsPressed()
    {
        if (!HubMoments.IsCalm && !IsInShop)
            StoreWay.Open(StoreGoal.Gems);
    }

    /// <summary>Opens the choice of the pilot's face, wherever the panel is shown.</summary>
    public void OnAvatarButton()
    {
        if (ScreenPilotProfile.Instance is not { } profile || !Features.IsOpen(Feature.PROFILE))
            return;
        profile.IsSelectingAvatar = true;
        if (!profile.IsShowing)
            Features.Open(Feature.PROFILE);
    }

    protected override void OnRegisterScreen()
    {
        base.OnRegisterScreen();
        ScreenPremiumStore.FreeGemsGiven += () => GemNews.Say(string.Format(Localise("UI.SHOP.GEMS_FOR_VISIT"), FreeGems.Gems));
        LocalisedTexts.TextsChanged += () => (_oldEarningsValue, _coins, _gems) = (-1, new(), new());
    }

    protected override void OnShowScreen()
    {
        base.OnShowScreen();
        GridIncome.Instance.IsIncomeShown = true;
        EarningBoosts.Instance.BonusChanged += OnIdleBoostChanged;
        OnIdleBoostChanged();
        PlayersProfile.Changed += ShowAvatar;
        ShowAvatar();
    }

    protected override void OnExitScreen()
    {
        base.OnExitScreen();
        GridIncome.Instance.IsIncomeShown = false;
        PlayersProfile.Changed -= ShowAvatar;
        EarningBoosts.Instance.BonusChanged -= OnIdleBoostChanged;
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        UpdateStats();
    }

    /// <summary>Makes a text anew only when its value has changed.</summary>
    private void UpdateStats()
    {
        if (_coins.RunTo(Wallet.Coins))
            CoinsText.SetText(NumberTexts.Write(stackalloc char[NumberTexts.MaxLength], Math.Floor(_coins.Shown), NumberTexts.CoinTag));
        double earnings = MergeBoard.Instance is { IsAGridLoaded: true } board
            ? Earnings.GetEarningsPerSecond(board.CurrentlyLoadedGrid)
            : 0;
        if (HasChanged(ref _oldEarningsValue, earnings))
            IncomeText.Text = NumberTexts.Short(earnings, NumberTexts.CoinTag) + UnitStyle + Localise(LocaleIdSec);
        if (_gems.RunTo(Wallet.Gems))
            GemsText.Text = _gems.Shown.ToString("N0", CultureInfo.CurrentCulture);
        if (HasChanged(ref _oldPlayerLevelValue, PilotProgress.PlayerLevel))
        {
            LevelText.Text = NumberTexts.Rank(_oldPlayerLevelValue);
            RankName.SetActive(!PilotProgress.HasHighestRank);
            TopRankName.SetActive(PilotProgress.HasHighestRank);
            GemsButton.SetActive(Features.IsOpen(Feature.PREMIUM_STORE));
        }
        GemPlus.SetActive(!IsInShop);
        FreeGemsTag.SetActive(GemsButton.IsActive && GemPlus.IsActive && FreeGems.AreReady && !AdMoments.AreRewardsGiven);
        if (HasChanged(ref _oldLevelProgressValue, PilotProgress.PlayerLevelProgressNormalised))
            XpProgressBar.Width = Scalars.Lerp(EmptyBarWidth, XpProgressBar.ParentRect!.Width, _oldLevelProgressValue);
    }

    private static bool HasChanged<T>(ref T shown, T value)
        where T : IEquatable<T>
    {
        if (shown.Equals(value))
            return false;
        shown = value;
        return true;
    }

    private void ShowAvatar() => AvatarPicture.Sprite = ProfileCustomisationData.GetAvatar(PlayersProfile.AvatarId, isSmall: true);

    private void OnIdleBoostChanged()
    {
        float bonus = EarningBoosts.Instance.TotalBonus;
        if (bonus <= 1)
        {
            BoostFx.Hide();
            return;
        }
        BoostFx.SetText(Maths.WholePercent(bonus - 1).ToString(CultureInfo.InvariantCulture));
        BoostFx.Show();
    }
}
