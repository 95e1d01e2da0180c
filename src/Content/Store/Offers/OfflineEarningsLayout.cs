/*
 * Builds the popup for earnings made while away: the amount with its coin, two buttons that
 * multiply it, a bar for the time limit, and a button to collect. Build adds these from top to
 * bottom, and the helpers store the parts they make on the screen or return them to be stored.
 * Most texts are created empty, so this class fixes only look and place, while the amounts and
 * times come from elsewhere. The buttons call the screen's own handlers.
 */
using System.Numerics;
using Quennarvolt.Content.Art.Props;
using Quennarvolt.Content.Services.Ads;
using Quennarvolt.Content.Ui;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Services.Ads;
using Quennarvolt.Game.Store.Offers;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Rendering.Effects;

namespace Quennarvolt.Content.Store.Offers;

internal static class OfflineEarningsLayout
{
    /// <summary>
    /// The row and both of its buttons share this height, and the places in Bonus and BottomLine
    /// are chosen to fit into it.
    /// </summary>
    private const float MultiplierHeight = 116;

    private static readonly ShapeStyle AmountCard = ShapeStyle
        .Gradient(Color.Hex(0x4FB4FF), Palette.Player, 14, 3, Palette.Player.Lighter(0.65f))
        .WithShadow(9, 0.5f, 6);

    public static void Build(InterfaceRect page, ScreenOfflineEarnings screen)
    {
        // The popup gets a width but no height, and the parts below get sizes without positions.
        // The order of these calls is therefore the order in which they appear.
        var popup = page.FittedPopup("UI.AWAY.TITLE", 620);
        screen.BodyText = popup.Label("Text", Place.Sized(0, 0), "", KitPopups.Reading, align: 0.5f);
        AddAmount(popup.Panel("Amount", Place.Sized(0, 190), AmountCard), screen);
        AddMultipliers(popup.ButtonRow(MultiplierHeight), screen);
        screen.TimeLimitPanel = AddTimeLimit(popup.Panel("Time", Place.Sized(0, 224), Styles.Panel));
        var more = popup.ButtonRow(62);
        screen.MoreHours = more.Object;
        more.TextButton("More hours", Place.Sized(360, 62), ButtonLook.Secondary, "UI.AWAY.MORE_HOURS", screen.OnViewButton, icon: "plus");
        screen.CollectButton = popup
            .ButtonRow(92)
            .TextButton("Collect", Place.Sized(360, 92), ButtonLook.Primary, "BTN_CLAIM", screen.OnCollectButton);
        (screen.CollectStyle, screen.CollectStyleBeforeBonus) = (ButtonLook.Primary.Shape, ButtonLook.Secondary.Shape);
    }

    private static void AddAmount(InterfaceRect card, ScreenOfflineEarnings screen)
    {
        // Light, coin and burst share one centre, 110 from the left and 95 from the top, which is
        // half the card's height: 54 + 56, 44 + 66 and 105 + 5 across. Whoever moves the coin has
        // to move the other two.
        card.Light(Place.At(54, 39, 112, 112), Color.White.WithAlpha(0.55f), 36);
        var coin = card.Image("Coin", Place.At(44, 29, 132, 132), PropPictures.Of(CurrencyUnit.CREDIT));
        screen.Reward = coin.Rect;
        // The coin ends at 44 + 132 = 176, so the text starts 20 to the right of it.
        screen.EarningsText = card.Label("Coins", Place.Fill(196, 0, 24, 0), "", TextStyles.Number.Sized(62).Shadowed(3));
        screen.CoinEffect = AddCoinBurst(card);
    }

    private static ParticleSystem AddCoinBurst(InterfaceRect card)
    {
        var burst = card.SparkBurst("Burst", Place.At(105, 90, 10, 10), count: 30, seconds: 0.9f, speed: 900, size: 26);
        // Relies on SparkBurst having put a Sparks component on the same object; without one this
        // line throws.
        burst.Get<Sparks>()!.Sprite = PropPictures.Of(CurrencyUnit.CREDIT);
        burst.StartColor = Color.White;
        burst.Gravity = 1600;
        burst.Drag = 1.5f;
        burst.EndSize = 16;
        // The same white as at the start, only transparent, so the coins fade out without changing
        // their tint.
        burst.EndColor = Color.White.WithAlpha(0);
        return burst;
    }

    /// <summary>Adds two buttons that multiply the earnings: on the left for a video, unless there are no ads, and on the right for gems.</summary>
    private static void AddMultipliers(InterfaceRect row, ScreenOfflineEarnings screen)
    {
        var video = row.Button("Watch", Place.Sized(300, MultiplierHeight), ButtonLook.Primary, screen.OnWatchAdButton)
            .LeadsToVideo(AdMoments.AdPlacementId.RV_OFFLINE_EARNINGS_BOOST);
        screen.VideoBonusButton = video;
        // The switch sits on the video button's own object, next to the button it belongs to.
        screen.VideoSwitch = video.Object.Add<VideoButtonSwitch>();
        screen.VideoBonusText = Bonus(video.Rect);
        var line = BottomLine(video.Rect);
        screen.AdIcon = line.Icon("Icon", Place.Sized(28, 28), "television-play").Object;
        screen.AdClaimText = line.Label("Text", Place.Sized(10, 32), "", TextStyles.Button.Sized(30));

        var gems = row.Button("Multiply", Place.Sized(212, MultiplierHeight), ButtonLook.Buy, screen.OnGemsButton);
        screen.GemsBonusButton = gems;
        screen.GemsBonusText = Bonus(gems.Rect);
        // From here the variable means the row in the gems button. The icon and text added above
        // stay in the video button's row.
        line = BottomLine(gems.Rect);
        line.Image("Gem", Place.Sized(34, 34), PropPictures.Of(CurrencyUnit.GEM));
        screen.GemsBonusCostText = line.Label("Cost", Place.Sized(10, 32), "", TextStyles.Button.Sized(24));
    }

    /// <summary>
    /// The bonus takes 4 to 60 from the button's top. The line below it starts at 116 - 8 - 36 =
    /// 72, so the two don't touch.
    /// </summary>
    private static Label Bonus(InterfaceRect button) =>
        button.Label("Bonus", Place.Top(56, 4), "", TextStyles.Number.Sized(46).Shadowed(2), align: 0.5f);

    private static InterfaceRect BottomLine(InterfaceRect button) => button.CentredRow("Content", Place.Bottom(36, 8, 10, 10), spacing: 6);

    private static ScreenOfflineEarningsTimeLimitPanel AddTimeLimit(InterfaceRect panel)
    {
        // The component is added to the panel's own object and gets its parts one by one below,
        // before the caller stores it.
        var limit = panel.Object.Add<ScreenOfflineEarningsTimeLimitPanel>();
        limit.OfflineTimeText = panel.Label("Away", Place.Top(34, 14, 20, 20), "", TextStyles.Label, align: 0.5f);
        var track = panel.Panel("Bars", Place.Top(30, 84, 34, 34), Styles.BarTrack);
        // Both bars and the marker are placed within this inner area, 3 inside the track's edge,
        // so they share one scale.
        var room = track.Element("Room", Place.Fill(3));
        limit.LimitBar = room.Panel("Limit", Place.Fill(), ShapeStyle.Plain(Palette.PanelLine.WithAlpha(0.7f), 4));
        limit.CurrentBar = room.Panel("Current", Place.Fill(), Styles.BarFill(Palette.Cyan, Palette.Player));

        // The marker is 60 wide and centred on the right end of the room, 30 to each side. Its
        // line is 60 - 28 - 28 = 4 wide and begins below the label, which is 26 high.
        var marker = room.Element("Marker", new Place(new Vector2(1, 0), Vector2.One, new Vector2(-30, -4), new Vector2(30, 30)));
        marker.Panel("Line", Place.Fill(28, 28, 28, 0), ShapeStyle.Plain(Palette.Coin, 2));
        // Handing over the whole marker keeps its line and its hours together when it is moved.
        limit.LimitMarker = marker;
        limit.TimeLimitText = marker.Label("Hours", Place.Top(26), "", TextStyles.Label, align: 0.5f);
        limit.TimeLimitText.Color = Palette.Coin;

        var caption = TextStyles.Caption.Sized(16);
        // The inset of 34 is that of the track, so the captions line up with the ends of the bar.
        limit.TimeMinText = panel.Label("Min", Place.At(34, 118, 60, 22), "", caption);
        limit.TimeMaxText = panel.Label("Max", Place.TopRight(34, 118, 60, 22), "", caption, align: 1);
        limit.TitleText = panel.Label("Title", Place.Bottom(30, 42, 20, 20), "", TextStyles.Label.Sized(20), align: 0.5f);
        // The copy made by "with" leaves the caption style of the two labels above at 16. This
        // line ends 16 + 26 = 42 above the panel's bottom, just where the title begins.
        panel.Text("Body", Place.Bottom(26, 16, 20, 20), "UI.AWAY.LIMIT_BODY", caption with { Size = 18 }, align: 0.5f).Color =
            Palette.Body;
        return limit;
    }
}
