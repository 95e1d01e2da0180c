/*
 * Builds the large card of a track. Build makes the button with its TrackSpot and stores Draw as a
 * callback, so the contents come from the state at the time of drawing. Draw puts the photo at the
 * top and then branches: an open track gets its earnings, bonus, last ship and achievements, a
 * locked one a shade with the condition that opens it. The parts come in after shared delays,
 * first the card with its photo, then the words and numbers.
 */
using Quennarvolt.Content.Art.Props;
using Quennarvolt.Content.Ui;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Hub.Tracks;
using Quennarvolt.Game.Merge.Economy;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Meta.Achievements;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Tables.Championship;
using Quennarvolt.Game.Ui.Animations;
using Quennarvolt.Game.Ui.Texts;
using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Content.Hub.Tracks;

/// <summary>A track with what it earns, or with what opens it.</summary>
internal static class TrackCard
{
    public const float Width = 540;
    public const float Height = 470;
    /// <summary>
    /// Photo and name are placed from this height as well, so changing it moves them along with the
    /// facts.
    /// </summary>
    public const float FactsHeight = 172;

    /// <summary>Seconds until the card appears, and from then on until its words and numbers do.</summary>
    private const float Delay = 0.25f;
    private const float DelayOfTexts = 0.35f;

    private static readonly ShapeStyle Frame = ShapeStyle
        .Gradient(Palette.PanelTop, Palette.Ink, 22, 4, Color.White)
        .WithShadow(20, 0.55f, 10);
    private static readonly ShapeStyle PictureShade = ShapeStyle.Gradient(Palette.Ink.WithAlpha(0), Palette.Ink.WithAlpha(0.9f), 0);
    private static readonly ShapeStyle LockedShade = ShapeStyle.Gradient(Color.Hex(0x1A2348, 0.72f), Palette.Ink.WithAlpha(0.93f), 18);

    private static readonly ShapeStyle Waiting = ShapeStyle
        .Gradient(Palette.GoodTop, Palette.Good, 12, 2, Color.White.WithAlpha(0.6f))
        .WithShadow(6, 0.4f, 3);

    /// <param name="x">Distance from the middle of the row.</param>
    public static TrackSpot Build(InterfaceRect row, TrackRow cards, TrackId track, float x)
    {
        var button = row.Button($"{track}", Place.Centre(Width, Height, x), Frame).WithSound().GivesWay();
        var card = button.Object.Add<TrackSpot>();
        (card.Row, card.Track) = (cards, track);
        // The track is looked up by its id on each drawing. The exclamation mark checks nothing,
        // so the id needs an entry in the track data.
        card.Draw = room => Draw(room, GameData.Instance.TrackData.GetTrack(track)!);
        button.Clicked += card.OnClicked;
        button.Object.Add<UIAnimFade>().Delay = Delay;
        return card;
    }

    private static void Draw(InterfaceRect room, Track track)
    {
        // The photo leaves 5 at the top and 180 at the foot, so it is 285 high on a card of 470.
        var (view, photo) = room.Photo("View", Place.Fill(5, 5, 5, FactsHeight + 8), track.MergeTrackSelectSprite, 0.58f);
        // The zoom waits as long as the card's own fade, so both begin together.
        var zoom = photo.Object.Add<UIAnimScale>();
        (zoom.Curve, zoom.Delay) = (Motion.PhotoZoom, Delay);
        view.Decoration("Shade", Place.Bottom(150), PictureShade);
        view.Location(20, view.Height - 46, track);
        if (OpenTracks.IsTrackOpen(track.Id))
        {
            var facts = room.Element("Facts", Place.Bottom(FactsHeight, 4, 20, 20));
            DrawFacts(facts, track);
            // The facts flicker in 0.6 seconds after the start, which is 0.25 for the card and
            // 0.35 for its texts.
            facts.Object.Add<UIAnimFlickerIn>().PlayOnEnableDelay = Delay + DelayOfTexts;
        }
        else
        {
            DrawLock(room, track);
        }
        // The name is added after the branch, so that it lies over the shade of a locked track
        // instead of under it.
        room.Label("Name", Place.BottomLeft(24, FactsHeight + 56, 480, 62), track.Name, TextStyles.Title.Sized(58).InCapitals().Shadowed(5))
            .TickerText(Delay + DelayOfTexts, fixedDuration: 0.3f);
    }

    private static void DrawLock(InterfaceRect room, Track track)
    {
        room.Decoration("Locked", Place.Fill(4), LockedShade);
        room.Icon("Padlock", Place.TopCentre(70, 110, 110), "lock", shadow: 4);
        // The wording comes from the preview screen, so the card and that screen describe the same
        // condition.
        string condition = ScreenMergeTrackPreview.DescribeCondition(track);
        room.Label("Condition", Place.Bottom(90, 50, 30, 30), condition, TextStyles.Body.Sized(28), align: 0.5f);
    }

    private static void DrawFacts(InterfaceRect facts, Track track)
    {
        // The track that the player is on counts as having nothing waiting; for others it is what
        // was earned since the last session there ended. Rounding down drops parts of a coin: 12.7
        // becomes 12, and 0.8 becomes 0, which shows no plate.
        double waiting =
            track.Id == ScreenMergeTrackSelect.CurrentTrack
                ? 0
                : Math.Floor(GridIncome.Instance.CalculateEarningsSinceLastMergeGridSessionEnded(track.Id));
        // Without the plate of waiting coins the earnings move down by 42 into the space it
        // leaves, so the coin starts at 48 instead of 6. The bonus tag is placed from the same
        // value and moves along.
        float top = waiting > 0 ? 0 : 42;
        facts.Image("Coin", Place.At(-2, top + 6, 62, 62), PropPictures.Of(CurrencyUnit.CREDIT));
        string earnings = NumberTexts.Short(Earnings.GetEarningsPerSecond(track.Id));
        facts
            .Label(
                "Earnings",
                Place.At(66, top + 12, 250, 48),
                $"{earnings}<size=55%> {KitTexts.Filled("TEXT_SEC")}",
                TextStyles.Number.Sized(44)
            )
            .Color = Palette.Coin;
        // The bonus is a share, so it is multiplied by 100 for the text: 0.25 is shown as 25.
        float share = Earnings.BonusOfTrack.Call(track.Id);
        // The star tells what it is for: the stars of the achievements below.
        var bonus = facts.Decoration("Bonus", Place.At(252, top - 20, 94, 32), Styles.SaleTag);
        bonus.Icon("Star", Place.Left(20, 6, 6, 6), "star", Color.White);
        bonus.Label(
            "Text",
            Place.Fill(26, 0, 4, 0),
            KitTexts.Filled("TEXT_EARNINGS_PER_SEC_BONUS", NumberTexts.Short(share * 100)),
            TextStyles.Number.Sized(22),
            align: 0.5f
        );
        // The plate starts at 88, below the coin, which ends at 68 when top is 0.
        if (waiting > 0)
            DrawWaitingCoins(facts, waiting);
        DrawLastShip(facts, GameData.Instance.ShipData.GetLastShipInClass(track.MergeModeShipClass)!);
        DrawAchievements(facts, AllAchievements.Of(track.Id));
    }

    /// <summary>Draws the ship that the merging leads to.</summary>
    private static void DrawLastShip(InterfaceRect facts, Ship ship)
    {
        facts.Text("Last ship", Place.TopRight(0, 2, 150, 20), "UI.TRACKS.LAST_SHIP", TextStyles.Caption.Sized(15), align: 0.5f).Color =
            Palette.Body;
        // SetShip fills the slot at once, as the ship is already known when the card is drawn.
        facts.ShipSlot("Ship", Place.TopRight(16, 25, 118, 102)).SetShip(ship);
    }

    /// <summary>Draws how many achievements are done: they are the reason for the bonus.</summary>
    private static void DrawAchievements(InterfaceRect facts, TrackAchievements achievements)
    {
        // This counts finished achievements, while the stars beside it show ProgressStars out of
        // their own maximum, so the two need not agree.
        string count = $"{achievements.NumCompleted}/{achievements.All.Count}";
        facts.Label("Achievements", Place.TopRight(114, 132, 62, 24), count, TextStyles.Number.Sized(20), align: 1).Color = Palette.Body;
        facts.Stars("Stars", Place.TopRight(-4, 133, 110, 21), TrackAchievements.MaxProgressStars, achievements.ProgressStars);
    }

    private static void DrawWaitingCoins(InterfaceRect facts, double coins)
    {
        // The plate ends at 150, within the 172 of the facts, and expands after the same 0.6
        // seconds as the texts.
        var waiting = facts.Decoration("Waiting", Place.At(0, 88, 308, 62), Waiting);
        waiting.Object.Add<UIAnimExpand>().Delay = Delay + DelayOfTexts;
        // The picture is 72 high on a plate of 62, so it stands out by 6 above and 4 below. It
        // ends at 76, and the text begins at 82 to stay clear of it.
        waiting.Image("Coins", Place.At(4, -6, 72, 72), AssetLibrary.Find<Sprite>("COINS_MEDIUM"));
        string text = KitTexts.Filled("TEXT_EARNINGS_TO_CLAIM", NumberTexts.Short(coins));
        waiting.Label("Text", Place.Fill(82, 0, 10, 0), text, TextStyles.Button.Sized(27).Shadowed());
    }
}
