/*
 * Registers the shop's screens and popups, each with a depth, the method that builds its layout
 * and a list of samples. A sample can carry a name, a player and a fill action, and each of the
 * three can be left out. The fill puts goods into the screen, mostly through its Prepare method,
 * with items from the game's tables or offers from SampleShop. RegisterAll only hands all this
 * over to Register, and what a sample shows comes from its fill action and its player.
 */
using Quennarvolt.Content.Hub.Printers;
using Quennarvolt.Content.Store.Bundles;
using Quennarvolt.Content.Store.Offers;
using Quennarvolt.Content.Store.Page;
using Quennarvolt.Content.Ui.Screens;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Races.Championship;
using Quennarvolt.Game.Store.Bundles;
using Quennarvolt.Game.Store.Items;
using Quennarvolt.Game.Store.Offers;
using Quennarvolt.Game.Store.Page;
using Quennarvolt.Game.Tables;
using static Quennarvolt.Content.Ui.Screens.ScreenTemplates;

namespace Quennarvolt.Content.Store;

/// <summary>The shop and its offers.</summary>
internal static class StoreScreens
{
    public static void RegisterAll()
    {
        // Both samples have the same fill and differ only in name and player. The fill ignores the
        // screen it is given and changes the situation instead, so nothing is handed to this
        // screen through Prepare.
        Register<ScreenOfflineEarnings>(
            ScreenDepth.Popup,
            OfflineEarningsLayout.Build,
            samples:
            [
                new(Fill: _ => SamplePlayer.ComeBackAfterHours()),
                new("video", SamplePlayer.Viewer, _ => SamplePlayer.ComeBackAfterHours()),
            ]
        );
        // Neither sample has a fill, so the two can differ only through the player.
        Register<ScreenPremiumStore>(ScreenDepth.Menu, StoreLayout.Build, samples: [new(), new("offers", SamplePlayer.Champion)]);
        // Take(1) and TakeLast(1) go by the order of the items in the store table, not by their
        // price. Moving a boost to the start or the end of that table therefore changes what
        // "boost" and "too dear" show. The empty list in "all bought" covers the panel with
        // nothing left to sell.
        Register<ScreenStorePanel>(
            ScreenDepth.Popup + 1,
            StorePanelLayout.Build,
            samples:
            [
                new(
                    "boost",
                    Fill: static screen =>
                        screen.Prepare(GameData.Instance.PremiumStoreData.Items.OfType<PremiumStoreItemRaceStatBoost>().Take(1))
                ),
                new(
                    "too dear",
                    SamplePlayer.Newcomer,
                    static screen =>
                        screen.Prepare(GameData.Instance.PremiumStoreData.Items.OfType<PremiumStoreItemRaceStatBoost>().TakeLast(1))
                ),
                new(
                    "absences",
                    Fill: static screen =>
                        screen.Prepare(GameData.Instance.PremiumStoreData.PermanentItems.OfType<PremiumStoreItemOfflineEarning>())
                ),
                new("all bought", Fill: static screen => screen.Prepare([])),
            ]
        );
        // Offers are picked by plain strings, so the compiler doesn't notice when an offer is
        // renamed and these samples are left behind.
        Register<ScreenStoreItemPopup>(
            ScreenDepth.Popup + 1,
            StoreItemPopupLayout.Build,
            samples:
            [
                new("box", Fill: static screen => screen.Prepare(SampleShop.Offer("LOOT_BOX_3"))),
                new("warp", Fill: static screen => screen.Prepare(SampleShop.Offer("TIME_WARP_4H"))),
            ]
        );
        // Shares BundlePopupLayout with the dynamic bundle popup below but uses another build
        // method, so a change in that class can touch both. The fills go through
        // SampleShop.Prepare, and the second passes an offer put together here at 1000 gems.
        Register<ScreenLimitedBundlePopup>(
            ScreenDepth.Popup,
            BundlePopupLayout.BuildOffer,
            samples:
            [
                new(Fill: static screen => SampleShop.Prepare(screen)),
                new("box", Fill: static screen => SampleShop.Prepare(screen, new StoreOffer(SampleShop.LargePack, StoreOffer.Gems(1000)))),
            ]
        );
        Register<ScreenDynamicBundlePopup>(
            ScreenDepth.Popup + 1,
            BundlePopupLayout.BuildContents,
            samples:
            [
                new(Fill: static screen => screen.Prepare(SampleShop.Offer("ADVANCED_PACK"))),
                new("cup", Fill: static screen => screen.Prepare(SampleShop.Offer("CHAMPIONSHIP_BUNDLE"))),
                new("large", Fill: static screen => screen.Prepare(new StoreOffer(SampleShop.LargePack, StoreOffer.Gems(1000)))),
            ]
        );
        // Its depth is one more than that of the item popup and the bundle contents. "bundle" and
        // "weapon" show what SampleShop.Buy returns, while "large" puts its Delivery together by
        // hand from the pack and its contents, without a purchase.
        Register<ScreenStorePostPurchasePopup>(
            ScreenDepth.Popup + 2,
            PostPurchaseLayout.Build,
            samples:
            [
                new("bundle", Fill: static screen => screen.Prepare(SampleShop.Buy("ADVANCED_PACK"))),
                new(
                    "large",
                    Fill: static screen => screen.Prepare(new Delivery(SampleShop.LargePack, SampleShop.LargePack.Contents, null, null))
                ),
                new("weapon", Fill: static screen => screen.Prepare(SampleShop.Buy("WEAPON_CANNON_EPIC"))),
            ]
        );
        Register<ScreenTimeWarp>(
            ScreenDepth.Popup,
            TimeWarpLayout.Build,
            samples: [new(Fill: static screen => SamplePrinter.Warp(screen))]
        );
        // The exclamation marks only quiet the compiler about ships that aren't found and check
        // nothing at run time, so both ships have to be in the ship table.
        Register<ScreenFreeShipUpgrade>(
            ScreenDepth.Popup,
            FreeShipUpgradeLayout.Build,
            samples:
            [
                new(
                    Player: SamplePlayer.Viewer,
                    Fill: screen =>
                        screen.Prepare(GameData.Instance.GetShipData(ItemId.SHIP_04)!, GameData.Instance.GetShipData(ItemId.SHIP_06)!)
                ),
            ]
        );
    }
}
