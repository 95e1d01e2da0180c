using Quennarvolt.Game.Store.Items;
using Quennarvolt.Game.Store.Offers;
using Quennarvolt.Game.Tables.Store;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Game.Ui.Widgets;

namespace Quennarvolt.Game.Store.Page;

/// <summary>Thanks for a purchase and shows it. A box then opens, and a time warp plays.</summary>
public sealed class ScreenStorePostPurchasePopup : ScreenBaseProject<ScreenStorePostPurchasePopup>
{
    public DrawnElement Content = null!;

    public Delivery Delivery { get; private set; } = null!;

    protected override Action BackAction => OnBtnTapToContinue;

    public void Prepare(Delivery delivery) => Delivery = delivery;

    public void OnBtnTapToContinue()
    {
        if (!IsInputBlocked)
            EndFlow(ShowMore);
    }

    protected override void OnShowScreen()
    {
        base.OnShowScreen();
        Content.Redraw();
    }

    private void ShowMore()
    {
        if (Delivery.Item is PremiumStoreItemLootBox box)
        {
            LootBoxes.Reveal?.Invoke(Delivery.Rewards, LootBoxes.RarityOf(box));
        }
        else if (Delivery.Warp is { } warp && ScreenTimeWarp.Instance is { } screen)
        {
            screen.Configure(warp);
            ShowPopupOverlay(screen);
        }
    }
}
