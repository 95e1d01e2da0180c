using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Localisation;
using Quennarvolt.Game.Hub.Moments;
using Quennarvolt.Game.Merge.Economy;
using Quennarvolt.Game.Merge.Money;
using Quennarvolt.Game.Services.Ads;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Game.Ui.Widgets;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Hub.Bars;

/// <summary>
/// Lets in what the ships earned during a race or a short absence, as soon as the player sees the counter of the coins, and says what it is.
/// </summary>
public sealed class EarnedMeanwhile : InterfacePart
{
    private const int MostIcons = 16;

    /// <summary>Seconds that a page needs to build up, and the player to find the way around it.</summary>
    private const float Breath = 0.4f;

    public BriefSign Sign = null!;

    /// <summary>The counters of which the sign is a part.</summary>
    public ScreenBase Counters = null!;

    private float _secondsSeen;

    private static GridIncome Income => GridIncome.Instance;

    /// <summary>Nobody is asked whether to watch a video for so little. Where it would cost nothing, its factor is given.</summary>
    private static float FreeMultiplier => AdMoments.AreVideosFree ? GameData.Instance.OfflineEarningsBonusMultiplierRewardVid : 1;

    /// <summary>During a lesson the counters are dark, and a page would come over them.</summary>
    private bool AreCountersSeen =>
        !HubMoments.IsCalm
        && !HubMoments.IsPageNear
        && ScreenStack.Instance.CurrentScreen is { IsShowing: true, IsTweening: false } page
        && page.Layers.Contains(Counters);

    protected override void OnUpdate()
    {
        _secondsSeen = Income.IsLittleWaiting && AreCountersSeen ? _secondsSeen + Clock.UnscaledDelta : 0;
        if (_secondsSeen >= Breath)
            LetIn();
    }

    private void LetIn()
    {
        Income.Multiplier = Math.Max(Income.Multiplier, FreeMultiplier);
        double coins = Income.TakeOfflineEarnings();
        string reason = LocalisedTexts.Of(Income.WasInRace ? "UI.AWAY.IN_RACE" : "UI.AWAY.SHORTLY");
        Sign.Say(string.Format(reason, $"{NumberTexts.CoinTag}+{NumberTexts.Short(Math.Ceiling(coins))}"));
        int icons = (int)Math.Min(MostIcons, Math.Ceiling(coins));
        Rewards.Give(RewardKind.Coins, coins, RewardSource.OFFLINE_EARNINGS, Elements.MiddleOf(Rect), InitialImpulse.Small, icons);
    }
}
