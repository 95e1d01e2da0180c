using System.Collections;
using System.Numerics;
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.App.Device;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Mathematics;
using Quennarvolt.Game.Framework.Tweens;
using Quennarvolt.Game.Merge.Money;
using Quennarvolt.Game.Services.Ads;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Game.Ui.Widgets;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Races.Results;

/// <summary>
/// Shown after a race. Cards with rewards are shown, turned over and mixed, and the player picks one for each star. Once, a video
/// brings a new board with as many picks again. Where there are no ads, the player has these picks from the start, on the same board.
/// </summary>
public sealed partial class ScreenRewardBoard : ScreenBase<ScreenRewardBoard>
{
    private const float FadeSeconds = 0.25f;
    private const float FadeOutSeconds = 0.5f;
    private const float PicksFadeSeconds = 0.5f;
    private const float ForwardSeconds = 0.3f;

    /// <summary>Scale of the large card at the place of the picked one.</summary>
    private const float SmallScale = Shares.Half;

    /// <summary>Shows the race and its stars.</summary>
    public DrawnElement Header = null!;

    /// <summary>Tells how many cards are left to pick. It is shown while the player can pick one.</summary>
    public DrawnElement PicksLeft = null!;
    public ScreenRewardBoardCard[] Cards = null!;

    /// <summary>The panel behind the picked card, with the button that takes it.</summary>
    public SceneObject CardInfoPanel = null!;

    /// <summary>Names the reward of the picked card, on the panel.</summary>
    public DrawnElement PickedInfo = null!;

    /// <summary>The picked card, large. It turns at its place, which moves.</summary>
    public DrawnElement PickedCard = null!;
    public SceneObject RewardVideoPanel = null!;
    public DrawnElement RewardVideoOffer = null!;

    /// <summary>Darkens the screen before each board and after the last one.</summary>
    public SceneObject Blackout = null!;

    private Action? _onOver;

    /// <summary>The reward of the picked card. The player has it as soon as the card is turned over.</summary>
    private Reward? _prize;

    /// <summary>Where the picked card lies before the player.</summary>
    private Vector3 _placeInFront;

    /// <summary>Whether the picked card lies before the player, who can take it.</summary>
    private bool _canClaim;

    public RewardDeal Deal { get; private set; } = null!;

    /// <summary>The card that was picked; null while the player has to choose.</summary>
    public ScreenRewardBoardCard? Picked { get; private set; }

    /// <summary>Whether the picked card shows its reward.</summary>
    public bool IsPickedOpen { get; private set; }

    /// <summary>Takes the reward, or declines the video. There is no way back before the last card is picked.</summary>
    protected override Action? BackAction =>
        CardInfoPanel.IsActive ? OnClaimButton
        : RewardVideoPanel.IsActive ? OnNoMoreButton
        : null;

    private InterfaceRect PickedPlace => PickedCard.Rect.ParentRect!;

    /// <summary>Whether the player can pick a card.</summary>
    private bool CanPick
    {
        get;
        set
        {
            field = value;
            foreach (var card in Cards)
                card.Button.IsInteractable = value && !card.IsOpen;
        }
    }

    /// <summary>Sets what follows the last card; by default that is the hub.</summary>
    public void LeadTo(Action onOver) => _onOver = onOver;

    public void OnClaimButton()
    {
        if (IsInputBlocked || !_canClaim || Picked.OrNone() is not { } card)
            return;
        Picked = null;
        Rewards.Send(_prize!, Elements.MiddleOf(PickedCard.Rect));
        PlayGuiSound(GuiSounds.GUI_COLLECTLOOT);
        StartRoutine(PutBack(card));
    }

    public void OnMoreButton()
    {
        if (!IsInputBlocked)
            AdMoments.OfferRewardVideo(AdMoments.AdPlacementId.RV_REWARD_BOARD_BONUS_REWARDS, OnVideoOver);
    }

    public void OnNoMoreButton()
    {
        if (IsInputBlocked)
            return;
        RewardPicks.DeclineBonus();
        StartRoutine(Leave());
    }

    internal void OnCard(ScreenRewardBoardCard card)
    {
        if (IsInputBlocked || !CanPick)
            return;
        CanPick = false;
        Haptics.DoHaptic(HapticType.LightImpact);
        Sounds.Play(SoundGroups.GuiRewardCardSelect);
        var reward = Deal.Pick(card.Number);
        _prize = Rewards.Promise(reward, RewardSource.REWARD_BOARD);
        RewardPicks.Take(reward);
        Picked = card;
        Reveal(card);
    }

    protected override void OnShowScreen()
    {
        base.OnShowScreen();
        Sounds.Play(SoundGroups.GuiRewardBoard);
        if (AdMoments.AreRewardsGiven && RewardPicks.CanHaveBonus)
            RewardPicks.TakeBonus();
        DealAnew();
    }

    private void DealAnew()
    {
        Picked = null;
        CardInfoPanel.SetActive(false);
        PickedCard.Object.SetActive(false);
        RewardVideoPanel.SetActive(false);
        // Picks of several races can be more than there are cards on a board.
        if (RewardPicks.Taken.Length >= Cards.Length)
            RewardPicks.BeginBoard();
        Deal = new RewardDeal(Cards.Length, RewardPicks.Taken);
        (IsIntroSequenceRunning, CanPick) = (true, false);
        Tweening.ResetFade(Blackout);
        Blackout.SetActive(true);
        Header.Redraw();
        PicksLeft.Object.SetActive(false);
        StartRoutine(ShowAndMix());
    }

    /// <summary>Lets the card come forward, and turn over on the way.</summary>
    private void Reveal(ScreenRewardBoardCard card)
    {
        PickedCard.Object.SetActive(true);
        ShowPicked(isOpen: false);
        PickedInfo.Redraw();
        card.Show(isOpen: true);
        card.Object.SetActive(false);
        Tweening.Flip(PickedCard, ScreenRewardBoardCard.FlipSeconds, () => ShowPicked(isOpen: true));
        _canClaim = false;
        Tweening.Fade(CardInfoPanel, InOrOut.In, FadeSeconds, new() { OnComplete = () => _canClaim = true });
        MovePicked(PlaceAmongOthers(card), SmallScale, _placeInFront, 1, Easing.EaseType.EaseOut);
    }

    private void ShowPicked(bool isOpen)
    {
        IsPickedOpen = isOpen;
        PickedCard.Redraw();
    }

    private IEnumerator PutBack(ScreenRewardBoardCard card)
    {
        if (!RewardPicks.AreWaiting)
            Tweening.Fade(PicksLeft, InOrOut.Out, PicksFadeSeconds, new() { OnComplete = () => PicksLeft.Object.SetActive(false) });
        Tweening.Fade(CardInfoPanel, InOrOut.Out, FadeSeconds, new() { OnComplete = () => CardInfoPanel.SetActive(false) });
        yield return MovePicked(_placeInFront, 1, PlaceAmongOthers(card), SmallScale, Easing.EaseType.EaseOutCircle);
        PickedCard.Object.SetActive(false);
        card.Object.SetActive(true);
        card.Redraw();
        yield return GoOn();
    }

    /// <summary>Lets the player pick the next card. After the last one comes the offer of more, or the way on.</summary>
    private IEnumerator GoOn()
    {
        if (RewardPicks.AreWaiting)
        {
            if (Array.TrueForAll(Cards, static card => card.IsOpen))
                DealAnew();
            else
                AwaitPick();
            yield break;
        }
        yield return Wait.Seconds(0.5);
        if (!RewardPicks.CanHaveBonus)
        {
            yield return Leave();
            yield break;
        }
        RewardVideoOffer.Redraw();
        yield return Tweening.Fade(RewardVideoPanel, InOrOut.In, FadeSeconds);
    }

    private void AwaitPick()
    {
        CanPick = true;
        PicksLeft.Object.SetActive(true);
        Tweening.ResetFade(PicksLeft);
        PicksLeft.Redraw();
    }

    private Vector3 PlaceAmongOthers(ScreenRewardBoardCard card)
    {
        PickedPlace.ParentRect!.ScreenToLocal(Elements.MiddleOf(card.Rect), out var place);
        return new Vector3(place, 0);
    }

    private Routine MovePicked(Vector3 from, float fromScale, Vector3 to, float toScale, Easing.EaseType ease)
    {
        Tweening.TweenLocalScale(PickedPlace, new(toScale), ForwardSeconds, new(fromScale), new() { Ease = ease });
        return Tweening.TweenLocalPosition(PickedPlace, to, ForwardSeconds, from, new() { Ease = ease });
    }

    private void OnVideoOver(bool isEarned)
    {
        if (!isEarned)
        {
            OnNoMoreButton();
            return;
        }
        RewardPicks.TakeBonus();
        RewardPicks.BeginBoard();
        DealAnew();
    }

    private IEnumerator Leave()
    {
        BlockInput();
        yield return Tweening.Fade(Blackout, InOrOut.In, FadeOutSeconds);
        var onOver = _onOver ?? GoToTopLevelMenu;
        _onOver = null;
        onOver.Raise();
    }
}
