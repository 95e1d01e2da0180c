/*
 * Offers the prize of a golden ship and hands it over or gives it up, depending on the button
 * pressed. OnShowScreen takes the prize that is waiting, or chooses and drops one, and then sets
 * which buttons are seen. The free button and the gems lead straight to Claim, while a watched
 * video gets there through OnVideoOver and RecallAndClaim. Claiming and refusing both end in
 * Leave, which closes the flow at once or after an ad. The prize and whether it is paid are kept
 * in GoldenShipPrize, not in the screen.
 */
using System.Collections;
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Tweens;
using Quennarvolt.Game.Merge.Armoury;
using Quennarvolt.Game.Merge.Economy;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Game.Merge.Money;
using Quennarvolt.Game.Services.Ads;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Game.Weapons;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;
using Quennarvolt.Platform.Timing;
using AdPlacementId = Quennarvolt.Game.Services.Ads.AdMoments.AdPlacementId;

namespace Quennarvolt.Game.Hub.Encounters;

/// <summary>Offers what a golden ship dropped for a video or gems. It costs nothing for players who have removed the ads.</summary>
public sealed class ScreenGoldenShipClaim : ScreenBase<ScreenGoldenShipClaim>
{
    /// <summary>The card with the prize.</summary>
    public InterfaceRect Reward = null!;

    public Image RewardPicture = null!;
    public Label RewardText = null!;

    /// <summary>The kind of a weapon.</summary>
    public Label KindText = null!;

    /// <summary>The picture of a weapon. Other prizes have the picture of their kind.</summary>
    public Func<RewardAmount, Sprite?> PictureOf = null!;

    public SceneObject AdButtonRoot = null!;
    public SceneObject GemsButtonRoot = null!;
    public SceneObject FreeClaimButton = null!;
    public Label GemsClaimAmountText = null!;
    public SceneObject LeaveButtonRoot = null!;

    /// <summary>
    /// Going back claims an owed prize, so that it isn't lost; any other prize is refused.
    /// </summary>
    protected override Action BackAction => IsOwed ? OnFreeClaimButton : OnNoClaimButton;

    /// <summary>The prize is a present or paid already, so that the player can't leave it.</summary>
    private bool IsOwed => GoldenShipPrize.IsPaid || AdMoments.AreRewardsGiven;

    /// <summary>
    /// Wider than IsOwed: where only the videos are free, the prize costs nothing but can still be
    /// left.
    /// </summary>
    private bool IsFree => IsOwed || AdMoments.AreVideosFree;

    private static Price Price =>
        new(GameData.Instance.GoldenShipGemsClaimCost, CurrencyUnit.GEM, Wallet.CurrencySpendReason.SPY_SHIP_CLAIM);

    /// <summary>Gems can't be bought with gems.</summary>
    private bool ShouldShowGemsButton =>
        !IsFree && GoldenShipPrize.Waiting is { } prize && prize.Kind != RewardKind.Gems && Price.IsAffordable;

    public void OnWatchAdButton()
    {
        if (IsInputBlocked)
            return;
        if (GoldenShipPrize.IsPaid)
            Log.Error($"{LogTag}OnWatchAdButton: Already watched ad");
        else
            AdMoments.OfferRewardVideo(AdPlacementId.RV_SPY_SHIP_DESTROYED, OnVideoOver);
    }

    public void OnGemsButton()
    {
        if (IsInputBlocked)
            return;
        // Asked again at the press, because OnShowScreen sets the button only once, when the
        // screen opens.
        if (!ShouldShowGemsButton)
            Log.Error($"{LogTag}OnGemsButton: Should not be showing gems button");
        else if (Price.Pay(Claim))
            Sounds.Play(SoundGroups.GuiClaimReward);
    }

    public void OnFreeClaimButton()
    {
        if (!IsInputBlocked)
            Claim();
    }

    public void OnNoClaimButton()
    {
        if (IsInputBlocked)
            return;
        // Leave may wait for an ad, and no second press may claim or refuse the prize meanwhile.
        BlockInput();
        GoldenShipPrize.Leave();
        Leave();
    }

    protected override void OnShowScreen()
    {
        base.OnShowScreen();
        // A prize that is waiting already is offered again, so that opening the screen anew
        // doesn't draw another one.
        if (GoldenShipPrize.Waiting is not { } prize)
        {
            prize = GoldenShipPrize.Choose(MergeBoard.Instance!.CurrentlyLoadedGrid);
            // Claim and ShouldShowGemsButton read the waiting prize, so it has to be dropped
            // before the buttons are set.
            GoldenShipPrize.Drop(prize);
        }
        // Claim hides the picture for coins and gems, so it must be shown again for the next
        // prize.
        RewardPicture.Object.SetActive(true);
        var weapon = WeaponRewards.WeaponOf(prize.Kind);
        RewardPicture.Sprite = weapon is null ? PictureOf(prize) : WeaponBase.GetPicture(weapon.Type);
        // A weapon shows its name, coins a shortened number, and anything else its count: 5 gems
        // read "x5".
        RewardText.Text =
            weapon is not null ? WeaponBase.GetName(weapon.Type, weapon.Level)
            : prize.Kind == RewardKind.Coins ? NumberTexts.Short(prize.Amount, NumberTexts.CoinTag)
            : $"x{prize.Amount}";
        KindText.Object.SetActive(weapon is not null);
        if (weapon is not null)
            KindText.Text = WeaponBase.GetKind(weapon.Type, weapon.Rarity);
        GemsClaimAmountText.Text = $"{Price.Amount}";
        // An owed prize leaves only the free button. If just the videos are free, the leave button
        // joins it. Otherwise there are the video and leave buttons, and the gems button if the
        // price can be paid.
        FreeClaimButton.SetActive(IsFree);
        AdButtonRoot.SetActive(!IsFree);
        LeaveButtonRoot.SetActive(!IsOwed);
        GemsButtonRoot.SetActive(ShouldShowGemsButton);
        Sounds.Play(SoundGroups.VoContenderEliminated);
    }

    private void OnVideoOver(bool isRewarded)
    {
        if (!isRewarded || IsInputBlocked)
            return;
        // From here on IsOwed is true, and Leave ends the flow without a further ad.
        GoldenShipPrize.IsPaid = true;
        StartRoutine(RecallAndClaim());
    }

    /// <summary>Shows the prize again after a video, so that the player remembers what it was for.</summary>
    private IEnumerator RecallAndClaim()
    {
        // Keeps the buttons from claiming during the two pauses and the pings. Claim doesn't ask
        // whether input is blocked, so the call at the end still works.
        BlockInput();
        foreach (var button in new[] { AdButtonRoot, GemsButtonRoot, LeaveButtonRoot })
            button.SetActive(false);
        yield return Wait.Seconds(1);
        yield return Tweening.PingScale(Reward, 1.3f, 0.25f);
        yield return Tweening.PingScale(Reward, 1.1f, 0.25f);
        yield return Wait.Seconds(0.5f);
        Claim();
    }

    /// <returns>False when the prize is gone already.</returns>
    private bool Claim()
    {
        if (GoldenShipPrize.Waiting is not { } prize)
        {
            EndFlow();
            return false;
        }
        BlockInput();
        GoldenShipPrize.Take(prize, Elements.MiddleOf(RewardPicture.Rect));
        RewardPicture.Object.SetActive(prize.Kind != RewardKind.Coins && prize.Kind != RewardKind.Gems);
        Leave();
        // Speaks only of the prize: the screen may still be waiting for an ad to end.
        return true;
    }

    /// <summary>Closes the screen. If the player has watched a video here, no other ad follows.</summary>
    private void Leave()
    {
        // The ad's result is ignored, so that the flow ends however the ad went.
        if (GoldenShipPrize.IsPaid)
            EndFlow();
        else
            AdMoments.CheckShowInterstitial(AdPlacementId.IS_POST_SPY_SHIP_DESTROYED, _ => EndFlow());
    }
}
