/*
 * Builds the navigation bar of the hub and hands its parts to the screen that runs it. Build makes
 * the tabs from the feature table, then three large buttons in the same middle place: home, quick
 * buy and trash. Each of these sits in a holder with a MiddleButton, through which they take turns
 * there. Hardly anything is decided here: labels that start empty, overlays and warnings are
 * stored in fields of the screen or of the trash slot for later use.
 */
using Quennarvolt.Content.Art.Props;
using Quennarvolt.Content.Hub.Ways;
using Quennarvolt.Content.Ui;
using Quennarvolt.Content.Ui.Screens;
using Quennarvolt.Game.App.Device;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Objects;
using Quennarvolt.Game.Hub.Bars;
using Quennarvolt.Game.Hub.Flights;
using Quennarvolt.Game.Merge.Money;
using Quennarvolt.Game.Ui.Widgets;
using Quennarvolt.Platform.Animation;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Text;

namespace Quennarvolt.Content.Hub.Bars;

/// <summary>The white bar with the tabs and the large button that rises out of its middle.</summary>
internal static class NavigationLayout
{
    private const float DeleteSeconds = 0.4f;
    /// <summary>
    /// At least two are needed, because the fan of scrap divides by one less than this.
    /// </summary>
    private const int ScrapPieces = 5;
    private const float TipWidth = 176;

    private const float WarningHeight = 78;

    /// <summary>Where the large button tells why a press did nothing: over all that stands on its upper half, and below the ships.</summary>
    private static readonly Place NewsPlace = Place.TopCentre(-8, 230, 56);

    /// <summary>
    /// Paired in order with the tab features of the table. Home doesn't use its centre but still
    /// takes one, so it must be the third tab for the others to stand right. Zip stops at the
    /// shorter list, so a sixth tab would be left out without an error.
    /// </summary>
    private static readonly float[] TabCentres = [66, 184, 360, 536, 654];

    /// <summary>Scale of a button that takes its turn: it overshoots a little.</summary>
    private static readonly Curve Bounce = new(new(0, 0.5f, 0, 2), new(0.6f, 1.08f), new(1, 1));

    private static readonly ShapeStyle Padlock = ShapeStyle
        .Gradient(Palette.Ink3, Palette.Ink, 28, 2.5f, Color.White)
        .WithShadow(5, 0.3f, 2);

    /// <summary>
    /// Expects a page and a screen that have no bar yet. The tabs are assigned before the garage's
    /// is looked up to get its counter of shards.
    /// </summary>
    public static void Build(InterfaceRect page, ScreenLayerNavigationPanel screen)
    {
        screen.IsLayer = true;
        var bar = page.NavigationBar();
        var tabs = FeatureTable.All.Where(feature => feature.Button == HubButton.Tab);
        screen.Tabs = [.. tabs.Zip(TabCentres, (feature, centre) => Tab(bar, screen, feature, centre))];
        screen.FindTab(Feature.GARAGE)!.Object.Add<RewardCounter>().Kind = RewardKind.Shards;
        var home = MiddlePlace(bar, "Home button");
        home.IconButton("Button", Place.Fill(), ButtonLook.Secondary, "home", screen.OnHomeButton).Role = FocusRole.Way;
        SayBelow(home, "UI.NAV.HOME", Palette.Ink);
        // The holder takes the turn, not the button, so that the word below grows and goes with
        // it.
        screen.HomeButton = TakesTurns(home);
        BuildQuickBuy(bar, screen);
        BuildTrash(bar, screen);
    }

    /// <summary>
    /// Home gets only a bare place with the component, since its button is the large one in the
    /// middle. Its Text, Icon, Padlock and Tip are therefore not set here, and code that walks
    /// through all tabs has to allow for that.
    /// </summary>
    private static NavigationTab Tab(InterfaceRect bar, ScreenLayerNavigationPanel screen, FeatureEntry feature, float centre)
    {
        string name = $"Tab {feature.Feature}";
        if (feature.Feature == Feature.HOME)
            return Tab(bar.Element(name, Place.BottomCentre(6, 120, 24)), feature);
        var button = bar.NavigationTab(name, centre, feature.Icon, feature.Word, isActive: false, () => screen.OnTab(feature.Feature));
        var tab = Tab(button.Rect, feature);
        (tab.Text, tab.Icon) = (button.Label, button.Icon);
        tab.Icon.Rect.CountNews(feature.Feature);
        var padlock = button.Rect.Decoration("Padlock", Place.TopCentre(12, 56, 56), Padlock);
        padlock.Icon("Lock", Place.Centre(42, 42, 0, -2), "lock", Color.White);
        // The plate covers the padlock's keyhole.
        var plate = padlock.Decoration("Plate", Place.Centre(52, 24, 0, 7), ShapeStyle.Plain(Palette.Ink, 6));
        tab.Padlock = padlock.LocksUntil(plate.Label("Rank", Place.Fill(4, 0, 4, 0), "", TextStyles.Badge.Sized(20), align: 0.5f));
        // The tip stands over its tab, as far as the bar has room for it.
        const float reach = TipWidth / 2 + 8;
        // Moves the tip just far enough to keep 8 free at the edge of the bar. The reach is 96, so
        // the tab at 66 gets a tip 30 further right, and the tab at 184 gets none of this shift.
        // Clamp throws if the bar is narrower than 192.
        float aside = Math.Clamp(centre, reach, bar.Width - reach) - centre;
        tab.Tip = button.Rect.BriefSign("Tip", Place.TopCentre(-62, TipWidth, 46, aside));
        return tab;
    }

    private static NavigationTab Tab(InterfaceRect place, FeatureEntry feature)
    {
        var tab = place.Object.Add<NavigationTab>();
        tab.Feature = feature.Feature;
        tab.ActiveColor = Palette.Hot;
        tab.InactiveColor = Color.Black;
        return tab;
    }

    private static InterfaceRect MiddlePlace(InterfaceRect bar, string name) => bar.Element(name, Place.TopCentre(-18, 208, 118));

    /// <summary>Writes what the button does, in the style of the words below the tabs.</summary>
    private static Label SayBelow(InterfaceRect button, string key, Color color)
    {
        var word = button.Text("Word", Place.BottomCentre(-38, 120, 24), key, TextStyles.Label.Sized(17), align: 0.5f);
        word.Color = color;
        return word;
    }

    /// <summary>Says above a ship, and in front of it, that it is about to be scrapped. Returns the label for the coins that are lost.</summary>
    private static Label AddWarning(InterfaceRect ship)
    {
        // A canvas with its own order, one above that of dragged things, keeps the sign in front
        // of the ship that is being dragged.
        var front = ship.Object.Add<Canvas>();
        (front.OverridesSorting, front.SortingOrder) = (true, ScreenDepth.Hub + (int)MergeCanvasOrder.DRAG + 1);
        // Raised by half its height, so that its lower edge lies on the middle of the element that
        // it belongs to.
        var sign = ship.Decoration("Sign", Place.Centre(230, WarningHeight, 0, -WarningHeight / 2), Styles.Ribbon);
        sign.Text("Text", Place.Top(42, 4, 20, 20), "UI.HUB.TRASH", TextStyles.PopupTitle.Sized(32).InCapitals(), align: 0.5f);
        var loss = sign.Label("Loss", Place.Bottom(30, 6, 20, 20), "", TextStyles.Price.Sized(24).Shadowed(), align: 0.5f);
        loss.Color = Palette.Coin;
        // Hidden from the start; the trash slot holds the element and the returned label.
        ship.Object.SetActive(false);
        return loss;
    }

    private static MiddleButton TakesTurns(InterfaceRect holder)
    {
        var middle = holder.Object.Add<MiddleButton>();
        // Begins at half size, reaches 1.08 after 0.6 of the curve and settles at 1.
        middle.Scale = Bounce;
        return middle;
    }

    private static void BuildQuickBuy(InterfaceRect bar, ScreenLayerNavigationPanel screen)
    {
        var holder = MiddlePlace(bar, "Quick buy place");
        // Made before the button and outside it, so that the glow lies behind and can be switched
        // by itself.
        screen.QuickBuyGlow = holder.Decoration("Glow", Place.Fill(), ButtonLook.HeroGlow).Object;
        var button = screen.BuyShipButton = holder.Button("Quick buy", Place.Fill(), ButtonLook.HeroUnlit, screen.OnQuickBuyButton);
        // The button neither fades when it can't be used nor makes a sound by itself. How it looks
        // then is up to the glow and the overlay, which the screen holds.
        button.Get<ButtonEffects>()!.SetAlphaBasedOnInteractability = false;
        button.Get<ButtonEffects>()!.Sound = ButtonEffects.ButtonSound.None;
        // Comes before the ship, the number and the price, which therefore stand in front of it
        // and stay readable.
        screen.QuickBuyOverlay = button.Rect.Decoration("Overlay", Place.Fill(), ButtonLook.HeroOff).Object;
        (button.Shortcut, button.KeepsItsStep, button.Role) = (GameKeys.Buy, true, FocusRole.Deliberate);
        (_, screen.QuickBuyIconPicture, screen.QuickBuyIconShadowPicture) = button.Rect.Standing(
            "Ship",
            Place.TopCentre(-24, 136, 136),
            null
        );
        // Only the picture of the ship gets the hue; its shadow is a picture of its own and keeps
        // its colour.
        screen.QuickBuyIconHue = screen.QuickBuyIconPicture.Object.Add<UISetHue>();
        BuildLevel(button.Rect, screen);
        button.Rect.KeyHint(Place.TopRight(24, 10, 38, 34), "UI.KEY_BUY");
        screen.QuickBuyCostText = button.Rect.Price(
            "Price",
            Place.Bottom(34, 8, 14, 16),
            PropPictures.Of(CurrencyUnit.CREDIT),
            "",
            Color.White
        );
        screen.QuickBuyCostText.AlignX = 0.5f;
        screen.QuickBuyText = SayBelow(holder, "", Palette.Hot);
        // Belongs to the holder, not to the button, and uses the same place as the refusal of the
        // trash, so both messages appear at one spot.
        screen.GridNews = holder.BriefSign("Grid news", NewsPlace);
        screen.QuickBuyButton = TakesTurns(holder);
    }

    /// <summary>The badge with the number. It is tinted in the ship's colour, its white frame isn't.</summary>
    private static void BuildLevel(InterfaceRect button, ScreenLayerNavigationPanel screen)
    {
        var badge = button.Panel("Number", Place.At(28, 12, 40, 28), ShapeStyle.Plain(Color.White, 7).Leaning(Styles.Lean));
        badge.Panel("Frame", Place.Fill(), ShapeStyle.Gradient(Color.Clear, Color.Clear, 7, 2, Color.White).Leaning(Styles.Lean));
        // This is the filled shape below, which takes the tint. The frame is a separate shape with
        // a clear filling, so its white edge is left alone.
        screen.QuickBuyNumberPicture = badge.Get<Shape>()!;
        screen.QuickBuyNumberText = badge.Label("Number", Place.Fill(4, 0, 4, 0), "", TextStyles.Number with { Size = 22 }, align: 0.5f);
    }

    /// <summary>The bin for ships. It jumps when it takes one, and some scrap flies off.</summary>
    private static void BuildTrash(InterfaceRect bar, ScreenLayerNavigationPanel screen)
    {
        var place = MiddlePlace(bar, "Trash");
        screen.TrashButton = TakesTurns(place);
        // No action is given for a press; the TrashCanSlot added to the same object below is what
        // deals with the ships.
        var press = place.Button("Button", Place.Fill(), ButtonLook.Secondary, null);
        press.Shortcut = GameKeys.Scrap;
        var button = press.Rect;
        button.Text("Text", Place.Bottom(30, 8, 14, 14), "UI.HUB.TRASH", TextStyles.Label, align: 0.5f);
        var can = button.Object.Add<TrashCanSlot>();
        can.Panel = screen;
        // Has no size, as it only marks a point for the sign, which AddWarning hangs on it.
        can.Warning = place.Element("Warning", Place.Centre(0, 0));
        // The loss is written in two places: below the button and on the sign above the ship.
        can.LossText = [SayBelow(place, "", Palette.Hot), AddWarning(can.Warning)];
        can.TrashcanIconPicture = button.Icon("Icon", Place.TopCentre(10, 68, 68), "delete", Color.White, shadow: 2);
        (can.Closed, can.Open) = (Icon.Named("delete"), Icon.Named("delete-empty"));
        button.KeyHint(Place.TopRight(-8, -7, 84, 34), "UI.KEY_SCRAP").Get<KeyHint>()!.IsForGamepads = true;
        can.BuyRefusal = place.BriefSign("Refusal", NewsPlace);

        var scrap = place.Element("Scrap", Place.Fill());
        // The names in the clip are paths below the holder, where the player is added. Whoever
        // renames the button, the scrap or a piece must change them here too. The scrap stays
        // fully visible for the first 0.2 seconds and then fades.
        var clip = new AnimationClip("Delete", DeleteSeconds)
            .With("Button", Animated.Scale, Motion.Jump(1.25f, DeleteSeconds))
            .With("Scrap", ObjectExtensions.SetAlpha, 1, 0, start: DeleteSeconds / 2);
        for (int i = 0; i < ScrapPieces; i++)
        {
            string piece = $"Piece {i}";
            scrap.Icon(piece, Place.Centre(34, 34), "cog", Palette.Paper3, shadow: 2);
            // Spreads the pieces over a half circle from -90 to 90 degrees. Of five, the first
            // goes 130 to one side and 50 in height, the middle one straight to 110, and the last
            // mirrors the first. The turn runs against the side, so outer pieces spin most and the
            // middle one not at all.
            var (aside, up) = MathF.SinCos((i / (ScrapPieces - 1f) - 0.5f) * MathF.PI);
            clip.With($"Scrap/{piece}", Animated.X, 0, aside * 130)
                .With($"Scrap/{piece}", Animated.Y, 0, 50 + up * 60)
                .With($"Scrap/{piece}", Animated.TurnZ, 0, -aside * 270);
        }
        screen.ShipDelete = scrap.Object;
        // The player sits on the holder, because the clip moves both the button and the scrap,
        // which are its children.
        screen.ShipDeleteMovement = place.Object.Add<ClipPlayer>();
        screen.ShipDeleteMovement.Clips.Add(clip);
    }
}
