/*
 * Builds the screen on which the player claims the golden ship's prize, and gives
 * ScreenGoldenShipClaim the parts that it fills and switches. Build dims the page, then puts the
 * ship, the prize card and the buttons into a composition, whose clip Fall plays when it is shown.
 * The card starts without picture and texts; the screen gets PictureOf as a function to find the
 * sprite for a prize. The claim buttons call back into the screen.
 */
using Quennarvolt.Content.Art.Props;
using Quennarvolt.Content.Art.Ships;
using Quennarvolt.Content.Services.Ads;
using Quennarvolt.Content.Ui;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Hub.Encounters;
using Quennarvolt.Game.Merge.Economy;
using Quennarvolt.Game.Merge.Money;
using Quennarvolt.Game.Services.Ads;
using Quennarvolt.Game.Ui.Guide;
using Quennarvolt.Platform.Animation;
using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Content.Hub.Encounters;

/// <summary>The ship tumbles in from above, and its prize falls out of it; below are the ways to take it.</summary>
internal static class GoldenShipLayout
{
    /// <summary>
    /// The ship falls for 0.35 s while it turns from 160 to -16 degrees, then swings back to -9.
    /// The prize starts at 0.25 s and needs 0.35 s, so it lands just as the clip ends at 0.6 s. The
    /// paths have to match the names in Build.
    /// </summary>
    private static readonly AnimationClip Fall = new AnimationClip("Fall", 0.6f)
        .With("Ship/Falling", Animated.Y, Curve.EaseOut(900, 0, 0.35f))
        .With("Ship/Falling", Animated.TurnZ, new Curve(new(0, 160), new(0.35f, -16), new(0.6f, -9)))
        .With("Prize", Animated.Scale, Motion.Land(0, 0.35f, delay: 0.25f));

    public static void Build(InterfaceRect page, ScreenGoldenShipClaim screen)
    {
        page.Dim();
        // From here on, page means the composition, which is also the root for the clip's paths.
        // The dimming stays outside it.
        page = page.Composition();
        page.Object.PlaysWhenShown(Fall);
        page.Rays(Place.TopCentre(-230, 1300, 1300), Palette.Amber.Lighter(0.2f).WithAlpha(0.5f), 18);
        // The outer element holds the place on the page, the inner one falls. As it fills its
        // parent, its rest is at 0, where the clip ends.
        var ship = page.Element("Ship", Place.TopCentre(66, 600, 600)).Element("Falling", Place.Fill());
        ship.Standing("Picture", Place.Fill(), AssetLibrary.Find<Sprite>($"{ShipPictures.Golden} LARGE"));
        page.TitleRibbon(Place.TopCentre(104, 560, 76), "UI.GOLDEN.TITLE", size: 40);

        var place = Place.TopCentre(556, 380, 318);
        var card = page.Panel("Prize", place, Styles.Golden);
        // The trainer stays beside the prize, also before that has its size.
        page.Element("Room for the prize", place).StaysInSight();
        screen.Reward = card;
        screen.RewardPicture = card.Standing("Thing", Place.TopCentre(6, 226, 226), null).Picture;
        var words = card.Element("Words", Place.Bottom(94, 14, 16, 16));
        // The labels ask for no width of their own, and the line stretches them to its full width.
        // Their heights, 62 + 28 = 90, fit into the 94 of the element.
        var lines = words.Line(Axis.Vertical, spacing: 0);
        (lines.FillsWidth, lines.AlignY) = (true, 0.5f);
        screen.RewardText = words.Label("Amount", Place.Sized(0, 62), "", TextStyles.Number.Shadowed(5).Sized(58), align: 0.5f);
        screen.KindText = words.Label("Kind", Place.Sized(0, 28), "", TextStyles.Tag.Sized(26).Shadowed(3), align: 0.5f);
        // Crates come first, then gems: 4 give GEMS_1, 5 give GEMS_2. Any other kind counts as
        // coins: below a million small, from a million medium, from 1e12 large.
        screen.PictureOf = static prize => AssetLibrary.Find<Sprite>(PictureOf(prize));
        page.Text("Body", Place.TopCentre(894, 620, 34), "UI.GOLDEN.BODY", TextStyles.Body.Sized(24), align: 0.5f).Color = Color.White;

        // The video button and the free one share this place and the same word, so the screen
        // should show only one of them at a time.
        var take = Place.TopCentre(952, 420, 100);
        screen.AdButtonRoot = page.TextButton("Watch", take, ButtonLook.Primary, "BTN_CLAIM", screen.OnWatchAdButton, "television-play")
            .LeadsToVideo(AdMoments.AdPlacementId.RV_SPY_SHIP_DESTROYED)
            .Object;
        screen.FreeClaimButton = page.TextButton("Free", take, ButtonLook.Primary, "BTN_CLAIM", screen.OnFreeClaimButton).Object;
        ((InterfaceRect)screen.FreeClaimButton.Transform).StaysInSight();
        // Gem price and leaving stand side by side in the middle: 240 + 20 + 200 = 460 of the 500.
        var ways = page.Element("Ways", Place.TopCentre(1080, 500, 76));
        ways.Line(Axis.Horizontal, 20).AlignX = 0.5f;
        var gems = ways.PriceButton("Gems", Place.Sized(240, 76), CurrencyUnit.GEM, "", screen.OnGemsButton);
        (screen.GemsButtonRoot, screen.GemsClaimAmountText) = (gems.Object, gems.Label);
        screen.LeaveButtonRoot = ways.TextButton(
            "Leave",
            Place.Sized(200, 56),
            ButtonLook.Secondary,
            "UI.GOLDEN.LEAVE",
            screen.OnNoClaimButton
        ).Object;
    }

    /// <summary>Picture of the prize: the more it is, the larger the heap. Coins count in millions soon.</summary>
    private static string PictureOf(RewardAmount prize) =>
        prize.Kind == GoldenCrates.Kind ? PropPictures.NameOf(CrateType.GOLD)
        : prize.Kind == RewardKind.Gems ? (prize.Amount < 5 ? "GEMS_1" : "GEMS_2")
        : prize.Amount < 1e6 ? "COINS_SMALL"
        : prize.Amount < 1e12 ? "COINS_MEDIUM"
        : "COINS_LARGE";
}
