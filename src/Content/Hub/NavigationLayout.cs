/*
 * Builds the navigation bar and stores its parts in the screen's fields. Build adds the tabs from
 * left to right and then three large buttons for the middle: home, quick buy and trash. These
 * three share one place and none is hidden here, so the code that runs the bar has to show one at
 * a time through their MiddleButton components. Clicks lead to the screen's handlers, except on
 * the trash can, which has none.
 */
using GameDefines;
using Quennarvolt.Content.Props;
using Quennarvolt.Content.Ui;
using Quennarvolt.Game.Hub;
using Quennarvolt.Platform.Animation;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using eActiveTab = Quennarvolt.Game.Hub.ScreenLayerNavigationPanel.eActiveTab;

namespace Quennarvolt.Content.Hub;

/// <summary>The white bar with the tabs and the large button that rises out of its middle.</summary>
internal static class NavigationLayout
{
    /// <summary>
    /// Both the clip's length and the time of its last key, so that the can is back at its normal
    /// size just when the clip ends.
    /// </summary>
    private const float DeleteSeconds = 0.4f;

    public static void Build(InterfaceRect page, ScreenLayerNavigationPanel screen)
    {
        screen._isLayer = true;
        var bar = page.NavigationBar();
        // The numbers are the tabs' centres. Neighbours are 118 apart, and the gap from 184 to 536
        // around the middle, 360, holds the large button, which is 208 wide.
        screen._tabs =
        [
            Tab(bar, screen, eActiveTab.PROFILE, 66, "racing-helmet", "UI.NAV.PILOT", eFeature.PROFILE, "ScreenPilotProfile"),
            Tab(bar, screen, eActiveTab.GARAGE, 184, "garage-variant", "UI.NAV.GARAGE", eFeature.GARAGE, "ScreenGarage"),
            HomeTab(bar),
            Tab(bar, screen, eActiveTab.RACE, 536, "flag-checkered", "UI.NAV.RACE", eFeature.RACE_AREA, "ScreenRaceMenu"),
            Tab(bar, screen, eActiveTab.SHOP, 654, "cart", "UI.NAV.SHOP", eFeature.PREMIUM_STORE, "ScreenPremiumStore"),
        ];
        screen._homeButton = Middle(bar, "Home button", ButtonLook.Primary, "home", screen.OnBtnHome);
        BuildQuickBuy(bar, screen);
        BuildTrash(bar, screen);
    }

    /// <summary>
    /// The last argument is the name of a screen as plain text, which the compiler doesn't check,
    /// so renaming a screen's class means changing it here too.
    /// </summary>
    private static NavigationTab Tab(
        InterfaceRect bar,
        ScreenLayerNavigationPanel screen,
        eActiveTab id,
        float centre,
        string icon,
        string key,
        eFeature feature,
        string opens
    )
    {
        var button = bar.NavigationTab($"Tab {id}", centre, icon, key, isActive: false, () => screen.OnBtnTab(id));
        return Describe(button.Rect, feature, opens);
    }

    /// <summary>
    /// Not a button: it only carries the caption, and the large button above takes the press.
    /// </summary>
    private static NavigationTab HomeTab(InterfaceRect bar)
    {
        var place = bar.Element("Tab HOME", Place.BottomCentre(6, 120, 24));
        // Describe requires an IconMark in each tab, so this one gets an icon that is clear and
        // one unit in size.
        place.Icon("Icon", Place.Centre(1, 1), "home", Color.Clear);
        place.Text("Text", Place.Fill(), "UI.NAV.HOME", TextStyles.Label with { Size = 17 }, align: 0.5f);
        return Describe(place, eFeature.HOME, "ScreenMainUI");
    }

    private static NavigationTab Describe(InterfaceRect button, eFeature feature, string opens)
    {
        var tab = button.Object.Add<NavigationTab>();
        tab.Feature = feature;
        tab.Screen = opens;
        // Icon and text are looked up before the padlock is added, so that its lock and rank can't
        // be found in their place. Inactive children count as well.
        tab.Icon = button.Get<IconMark>() ?? button.Object.GetInChildren<IconMark>(includeInactive: true)!;
        tab.Text = button.Object.GetInChildren<Label>(includeInactive: true)!;
        tab.ActiveColour = Pal.Hot;
        tab.InactiveColour = Pal.Ink;
        tab.Padlock = button.Element("Padlock", Place.TopCentre(12, 70, 60));
        tab.Padlock.Icon("Lock", Place.TopCentre(0, 34, 34), "lock", Pal.Ink.WithAlpha(0.5f));
        tab.PadlockLevel = tab.Padlock.Label("Rank", Place.Bottom(22), "", TextStyles.Badge with { Paint = new(Pal.Ink) }, align: 0.5f);
        return tab;
    }

    private static MiddleButton Middle(InterfaceRect bar, string name, ButtonLook look, string icon, Action? onClick)
    {
        // The offset of -18 lifts the button above the bar's upper edge. The MiddleButton goes on
        // this holder, not on the button inside it.
        var holder = bar.Element(name, Place.TopCentre(-18, 208, 118));
        var button = holder.IconButton("Button", Place.Fill(), look, icon, onClick);
        return holder.Object.Add<MiddleButton>();
    }

    private static void BuildQuickBuy(InterfaceRect bar, ScreenLayerNavigationPanel screen)
    {
        // Must match the place in Middle, since this button takes turns with those made there.
        var holder = bar.Element("Quick buy place", Place.TopCentre(-18, 208, 118));
        var button = holder.Button("Quick buy", Place.Fill(), ButtonLook.Hero, screen.OnBtnQuickBuy);
        screen._btnQuickBuy = button;
        // Starts 36 above the button, so 54 above the bar, and is 146 high, so the ship stands out
        // at the top.
        screen._imgQuickBuyIcon = button.Rect.Standing("Ship", Place.TopCentre(-36, 146, 146), null);
        // Takes the first image under the ship's parent, which relies on the shadow coming before
        // the ship there.
        screen._imgQuickBuyIconShadow = screen._imgQuickBuyIcon.Rect.ParentRect!.Object.GetInChildren<Image>();
        screen._txtQuickBuyItemLevelText = button.Rect.Level(Place.At(28, 12, 40, 28), Pal.Ink3, "");
        screen._txtQuickBuyCost = button.Rect.Price("Price", Place.Bottom(34, 8, 14, 16), PropPictures.Of(eCurrencyUnit.CREDIT), "", Color.White);
        screen._txtQuickBuyCost.AlignX = 0.5f;
        screen._quickBuyButton = holder.Object.Add<MiddleButton>();
    }

    /// <summary>The can takes the ship: it jumps and settles.</summary>
    private static void BuildTrash(InterfaceRect bar, ScreenLayerNavigationPanel screen)
    {
        screen._trashButton = Middle(bar, "Trash", ButtonLook.Secondary, "trash-can", null);
        // The holder's first child is the button that Middle has just added; a child put in front
        // of it would be animated instead.
        var can = (InterfaceRect)screen._trashButton.Transform[0];
        can.Object.Add<TrashCan>().Panel = screen;
        var player = can.Object.Add<ClipPlayer>();
        // The empty path means the object that carries the player. Its scale goes from 1 to 1.25
        // in 0.1 seconds and is back at 1 after 0.4.
        player.Clips.Add(
            new AnimationClip("Delete", DeleteSeconds).With("", Animated.Scale, new Curve(new(0, 1), new(0.1f, 1.25f), new(DeleteSeconds, 1)))
        );
        screen._animatorShipDelete = player;
    }
}
