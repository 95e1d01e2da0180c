using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Merge.Money;
using Quennarvolt.Game.Store.Items;
using Quennarvolt.Game.Store.Offers;
using Quennarvolt.Game.Tables.Store;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Game.Ui.Widgets;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Interface.Focusing;

namespace Quennarvolt.Game.Store.Page;

/// <summary>
/// Thanks the player for each purchase at the <see cref="Till"/> and shows it. Afterwards a box opens, or a time warp plays.
/// </summary>
public sealed class ScreenStorePostPurchasePopup : ScreenBase<ScreenStorePostPurchasePopup>, IRewardingPopup
{
    private const float PopScale = 1.12f;

    /// <summary>How many icons of money are heard when they land: the fanfare plays at the same time.</summary>
    private const int IconsHeard = 5;

    /// <summary>At least so many icons fly for coins that are worth some minutes of earnings, even if the player earns next to nothing.</summary>
    private const double FewestIconsOfEarnings = 20;

    public DrawnElement Content = null!;

    public Delivery Delivery { get; private set; } = null!;

    protected override Action BackAction => OnTapToContinueButton;

    public void Prepare(Delivery delivery) => Delivery = delivery;

    public void OnTapToContinueButton()
    {
        if (!IsInputBlocked)
            EndFlow(ShowMore);
    }

    protected override void OnRegisterScreen()
    {
        base.OnRegisterScreen();
        Till.Sold += Celebrate;
    }

    protected override void OnShowScreen()
    {
        base.OnShowScreen();
        Content.Redraw();
    }

    /// <summary>Null for all but money.</summary>
    private static RewardAmount? CountIcons(PremiumStoreItem item) =>
        item switch
        {
            PremiumStoreItemCurrency money => money.Reward,
            PremiumStoreItemEarningsForHours { Coins: var coins } => new(
                RewardKind.Coins,
                Math.Floor(Math.Max(coins, FewestIconsOfEarnings))
            ),
            _ => null,
        };

    private void Celebrate(Delivery delivery, InterfaceRect from)
    {
        // Otherwise the confirm key, pressed once too often, would buy the same again.
        Focus.Current = null;
        if (from)
            ScalePopper.Pop(from.Object, PopScale);
        Prepare(delivery);
        // The bundle of the day is only ticked off on the page. A box in it opens at once.
        if (delivery.Item is PremiumStoreItemConsumableBundle)
            ShowMore();
        else
            Thank(from);
    }

    private void Thank(InterfaceRect from)
    {
        // The money is the player's already: its icons only show that.
        if (from && CountIcons(Delivery.Item) is { } money)
            Rewards.Show(money.Kind, money.Amount, Elements.MiddleOf(from), iconsHeard: IconsHeard);
        Sounds.DipVolume(SoundSystem.Group.MusicMaster, volumeMulti: 0, attack: 0.1f, hold: 1.5f, release: 0.5f);
        Sounds.Play(SoundGroups.GuiItemUnlocked);
        ShowPopupOverlay(this);
    }

    private void ShowMore()
    {
        if (Delivery.Box is { } box)
            PremiumStoreItemLootBox.Reveal.Call(box.Things, box.Rarity);
        else if (Delivery.Warp is { } warp)
            ScreenTimeWarp.Show(warp);
    }
}
