/*
 * Builds the level-up page as a timeline of all ranks with a column of news below it. Build lays
 * out the page, AddTimeline creates one marker per rank and the large badge, and AddRewards
 * creates the feature cards, reward tiles and a line about the next feature. These parts are
 * created once, whatever the new rank is; ScreenLevelUpTimeline and ScreenLevelUpRewardsPanel
 * receive the references to fill and show them. Sizes are read while building, so the areas must
 * have their place before their content is added. The button row is added last because the column
 * stacks its children in order.
 */
using System.Numerics;
using Quennarvolt.Content.Art.Props;
using Quennarvolt.Content.Hub.Ways;
using Quennarvolt.Content.Ui;
using Quennarvolt.Content.Ui.Screens;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Localisation;
using Quennarvolt.Game.Meta.Pilot;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Ui.Animations;
using Quennarvolt.Game.Ui.Guide;
using Quennarvolt.Game.Ui.Widgets;
using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Content.Meta.Pilot;

/// <summary>The ranks on a line with the new one in a burst of light, and below it all that it brings.</summary>
internal static class LevelUpLayout
{
    /// <summary>
    /// Distance from the middle of one marker to the middle of the next. With markers of 96 it
    /// leaves 124 between them for the bar.
    /// </summary>
    private const float MarkerSpacing = 220;
    private const float MarkerSize = 96;
    private const float BadgeSize = 280;
    private const float FeatureIconSize = 40;
    private const float TimelineHeight = 340;

    /// <summary>Width over which the timeline fades at both ends.</summary>
    private const float TimelineEdge = 70;

    /// <summary>Height of the timeline with the title above it.</summary>
    private const float RankHeight = TimelineHeight + 85;

    /// <summary>
    /// How far the timeline's middle lies below the middle of the rank's block, as the timeline
    /// fills the bottom: (425 - 340) / 2 = 42.5. The light and the rays use it to stay centred
    /// behind the badge.
    /// </summary>
    private const float BadgeMiddle = (RankHeight - TimelineHeight) / 2;

    /// <summary>Height of what a rank brings that opens features. Below it is room for the trainer, who explains the first one.</summary>
    private const float UsualRewards = 490;
    private const float ButtonHeight = 92;
    private const float MarginAbove = 60;
    /// <summary>
    /// Counted into the height that the news needs, so that the button keeps a distance from the
    /// lower edge.
    /// </summary>
    private const float MarginBelow = 20;

    /// <summary>Height of the hub's button that buys ships. Who presses that again and again doesn't end this page unread.</summary>
    private const float HeightOfBuying = KitMenus.NavigationHeight + 24;

    private static readonly Vector2 TileSize = new(126, 172);
    /// <summary>
    /// Three cards with two gaps of 12 take 3 * 214 + 24 = 666, within the 680 of the rewards'
    /// column. A wider card needs fewer columns or a wider column.
    /// </summary>
    private static readonly Vector2 FeatureSize = new(214, 80);

    public static void Build(InterfaceRect page, ScreenLevelUp screen)
    {
        page.Dim();
        // An upright window leaves the strip over the hub's buying button free; a wide one uses
        // the whole page.
        var room = page.Element("Room", Place.Fill(0, 0, 0, HeightOfBuying)).WhenWide(Place.Fill());
        // The rank stands in the middle of an upright window's room, together with what it usually brings.
        var news = room.Element("News", Place.Centre(Canvas.DesignSize.X, RankHeight + UsualRewards))
            .WhenWide(Place.TopCentre(MarginAbove, Canvas.DesignSize.X, RankHeight));
        // With the pivot at the top edge, a change of height moves only the lower edge and the
        // rank stays where it is.
        news.Pivot = new Vector2(0.5f, 1);
        var rank = news.Element("Rank", Place.Top(RankHeight));
        rank.Light(Place.Centre(640, 520, 0, BadgeMiddle), Palette.Player.WithAlpha(0.7f), 240);
        var rays = rank.Rays(Place.Centre(1100, 1100, 0, BadgeMiddle), Color.White.WithAlpha(0.08f), count: 12);
        rays.Object.Add<UIAnimSpin>().Rps = 20 / 360f;
        screen.Title = rank.Text(
                "Title",
                Place.TopCentre(0, 460, 70),
                "UI.LEVEL_UP.TITLE",
                TextStyles.Title with
                {
                    Size = 58,
                },
                align: 0.5f
            )
            .Rect.StaysInSight()
            .Object;
        // The timeline must fill the bottom of the rank's block, since BadgeMiddle is computed
        // from that position.
        screen.Timeline = AddTimeline(rank.Element("Timeline", Place.Bottom(TimelineHeight)));
        var rewards = news.Element("Rewards", Place.TopCentre(RankHeight, 680, 0));
        // A function rather than a number, because the rewards are still empty here and their
        // height changes with their content. With rewards 400 high the news needs 425 + 400 + 20 =
        // 845.
        news.NeedsHeight(() => RankHeight + rewards.Height + MarginBelow);
        screen.RewardsPanel = AddRewards(rewards);
        // Added after AddRewards has filled the same column, which puts the button below
        // everything else.
        var buttons = rewards.ButtonRow(ButtonHeight);
        // The button keeps its room, so that nothing moves when it comes at last.
        buttons.Object.Add<LayoutItem>().PreferredHeight = ButtonHeight;
        screen.OkButton = buttons.TextButton("OK", Place.Sized(320, ButtonHeight), ButtonLook.Primary, "BTN_CLAIM", screen.OnOkButton);
        screen.OkButton.Rect.StaysInSight();
        ScreenMotion.AddFade(screen, 0.25f, secondsOut: 0.5f);
    }

    /// <summary>
    /// Measures the area for the line's width and the badge's insets, so it must be called with an
    /// area that is already placed.
    /// </summary>
    private static ScreenLevelUpTimeline AddTimeline(InterfaceRect area)
    {
        var timeline = area.Object.Add<ScreenLevelUpTimeline>();
        timeline.NewRankConfetti = area.Confetti();
        timeline.ScrollView = area.ScrollView("Ranks", Place.Fill(), Axis.Horizontal);
        // Softens only the left and right edges; the vertical softness stays 0.
        timeline.ScrollView.Get<Mask>()!.Softness = new Vector2(TimelineEdge, 0);
        int ranks = GameData.Instance.LevelData.MaxLevel;
        var line = timeline.ScrollView.Content!;
        // Half a view is left free before the first and after the last rank, so that each can be
        // scrolled to the middle. In a view of 700 with 10 ranks the line is 700 + 9 * 220 = 2680
        // wide, rank 1 stands at 350 and rank 10 at 2330, which is 350 from the end.
        line.SizeDelta = line.SizeDelta with { X = area.Width + (ranks - 1) * MarkerSpacing };
        // The markers are in order of rank from 1, so rank r is at index r - 1.
        timeline.TimelineElements =
        [
            .. Enumerable.Range(1, ranks).Select(rank => Marker(line, rank, area.Width / 2 + (rank - 1) * MarkerSpacing)),
        ];

        // A child of the line, so it scrolls along with the markers. It starts at the line's left
        // end, centred in height with (340 - 280) / 2 = 30 above and below.
        var badge = line.Element("New rank", Place.Left(BadgeSize, 0, (area.Height - BadgeSize) / 2, (area.Height - BadgeSize) / 2));
        timeline.NewRankBadge = badge.StaysInSight();
        badge.Icon("Badge", Place.Fill(), "hexagon", Palette.Cyan, shadow: 4);
        badge.Label("PR", Place.TopCentre(62, 120, 40), "PR", TextStyles.Title with { Paint = new(Palette.Ink) }, align: 0.5f);
        timeline.NewRankText = badge.Label(
            "Rank",
            Place.Centre(190, 110, 0, 26),
            "",
            TextStyles.Number with
            {
                Size = 104,
                Paint = new(Palette.Ink),
            },
            align: 0.5f
        );
        // The negative inset lets the frame stand out 16 beyond the badge on each side.
        timeline.NewRankFrame = badge.Element<Ring>("Frame", Place.Fill(-16));
        timeline.NewRankFrame.Color = Palette.Coin;
        // Belongs to the area and not to the line, so it stays in the middle of the view while the
        // ranks scroll.
        timeline.Flash = area.Decoration("Flash", Place.Centre(460, 460), Styles.Light(Color.White, 155)).Get<Shape>()!;
        return timeline;
    }

    /// <summary>
    /// Takes x as the middle of the marker and subtracts half its size, because Place.Left wants
    /// the left edge.
    /// </summary>
    private static ScreenLevelUpTimeline.RankMarker Marker(InterfaceRect line, int rank, float x)
    {
        var marker = line.Element(
            $"Rank {rank}",
            Place.Left(MarkerSize, x - MarkerSize / 2, (line.Height - MarkerSize) / 2, (line.Height - MarkerSize) / 2)
        );
        // The bar leads to the next rank. It is 220 - 96 + 6 = 130 wide and centred 110 to the
        // right, so it runs from 45 to 175 from the marker's middle and reaches 3 under the edge
        // of both markers, which hides the joints.
        var way = marker.Bar("Way", Place.Centre(MarkerSpacing - MarkerSize + 6, 16, MarkerSpacing / 2, 0), Palette.Coin, Palette.Amber);
        var badge = marker.Icon("Badge", Place.Fill(), "hexagon", Palette.PanelLine, shadow: 2);
        badge.Rect.Label("Rank", Place.Fill(), $"{rank}", TextStyles.Number with { Size = 38 }, align: 0.5f);
        // Hangs below the badge with a gap of 10: the offset of -50 is that gap plus the icons'
        // height. Four icons take 4 * 40 + 3 * 8 = 184 of the 220 between two ranks; five would
        // take 232 and reach into the neighbour's row.
        var features = badge.Rect.Element("Features", Place.BottomCentre(-10 - FeatureIconSize, MarkerSpacing, FeatureIconSize));
        features.Line(Axis.Horizontal, 8).AlignX = 0.5f;
        // Shows only what opens at exactly this rank, so the row stays empty for ranks without
        // features.
        foreach (var feature in FeatureTable.All)
            if (GameData.Instance.LevelData.GetMinPlayerLevelForFeature(feature.Feature) == rank)
                features.Icon($"{feature.Feature}", Place.Sized(FeatureIconSize, FeatureIconSize), feature.Icon, shadow: 2);
        return new ScreenLevelUpTimeline.RankMarker(marker, badge.Object, way);
    }

    /// <summary>Adds the rewards. The panel grows downwards with its content, which differs from rank to rank.</summary>
    private static ScreenLevelUpRewardsPanel AddRewards(InterfaceRect area)
    {
        area.Pivot = new Vector2(0.5f, 1);
        var panel = area.Object.Add<ScreenLevelUpRewardsPanel>();
        var column = area.Line(Axis.Vertical, 18);
        // The column gives its children their width, which is why those below are sized with a
        // width of 0. Their heights add up to the column's, and the fitter makes the area follow.
        column.FillsWidth = column.GivesHeight = true;
        area.Object.Add<ContentFitter>();

        panel.HeaderText = area.Label("Header", Place.Sized(0, 44), "", TextStyles.Title, align: 0.5f);
        var features = area.Element("Features", Place.Sized(0, FeatureSize.Y));
        features.Grid(FeatureSize, new Vector2(12), columns: 3).AlignX = 0.5f;
        panel.Features = features.Object;
        // One card for each entry of the table, ordered by the value of the feature's enum and not
        // by the rank that opens it.
        panel.FeatureWidgets =
        [
            .. FeatureTable.All.OrderBy(static feature => feature.Feature).Select(feature => FeatureCard(features, feature)),
        ];

        panel.RewardsHeader = area.Text(
            "Rewards title",
            Place.Sized(0, 34),
            "SCREEN_LEVEL_UP.REWARDS_PANEL_TITLE",
            TextStyles.Label with
            {
                Size = 26,
            },
            align: 0.5f
        ).Object;
        var tiles = area.Element("Tiles", Place.Sized(0, TileSize.Y));
        // Five tiles and their four gaps take 670 of the column's 680.
        tiles.Grid(TileSize, new Vector2(10), columns: 5).AlignX = 0.5f;
        panel.Rewards = tiles.Object;
        panel.RewardWidgets =
        [
            Reward(tiles, "MERGE_SLOTS", null, "hexagon-outline"),
            Reward(tiles, "SHIPS_ON_TRACK", null, "chevron-double-right"),
            Reward(tiles, "GEMS", PropPictures.Of(CurrencyUnit.GEM), ""),
            Reward(tiles, "SHARDS", PropPictures.Of(CurrencyUnit.SHARD), ""),
            Reward(tiles, "GOLDEN_CRATES", PropPictures.Of(CrateType.GOLD), ""),
            Reward(tiles, "UNCOMMON_MEMORY_CARDS", AssetLibrary.Find<Sprite>(PropPictures.KeyOf(Rarity.UNCOMMON)), ""),
        ];
        // Drawn by a function that reads NextFeature each time it runs, so the panel can set it
        // after the page is built. Without a next feature it says that there is nothing left to
        // come.
        panel.Coming = area.Element<DrawnElement>("Coming", Place.Sized(0, 44));
        panel.Coming.Draw = room =>
        {
            if (panel.NextFeature is { } next)
                DrawComing(room, FeatureTable.Of(next.Feature), next.Rank);
            else
                room.Text("Last", Place.Fill(), "SCREEN_LEVEL_UP.LAST", TextStyles.Label.Sized(24).Shadowed(), align: 0.5f);
        };
        return panel;
    }

    /// <summary>
    /// The localised sentence gets the rank as argument 0 and the feature's name as argument 1;
    /// translations must use these numbers.
    /// </summary>
    private static void DrawComing(InterfaceRect room, FeatureEntry feature, int rank)
    {
        var row = room.CentredRow("Row", Place.Fill(), spacing: 12);
        row.Icon("Icon", Place.Sized(36, 36), feature.Icon, Palette.Cyan, shadow: 2);
        string name = LocalisedTexts.Of($"FEATURE_{feature.Feature}");
        row.Label(
            "Text",
            Place.Sized(10, 36),
            string.Format(LocalisedTexts.Of("SCREEN_LEVEL_UP.COMING"), NumberTexts.Rank(rank), name),
            TextStyles.Label.Sized(24).Shadowed()
        );
    }

    /// <summary>
    /// The grid positions the outer element, and the card inside it carries the entrance animation,
    /// so the popup motion doesn't disturb the grid. The widget gets both objects.
    /// </summary>
    private static ScreenLevelUpRewardsPanel.FeatureWidget FeatureCard(InterfaceRect grid, FeatureEntry feature)
    {
        var place = grid.Element($"{feature.Feature}", Place.Sized(FeatureSize.X, FeatureSize.Y));
        // As flat as the rewards below: a card would look like a button.
        var card = place.Panel("Card", Place.Fill(), Styles.Panel).StaysInSight();
        card.Object.Add<Entrance>().IsPopup = true;
        card.Icon("Icon", Place.At(12, 14, 52, 52), feature.Icon, Palette.Cyan, shadow: 2);
        card.Text("Name", Place.Fill(72, 0, 14, 0), $"FEATURE_{feature.Feature}", TextStyles.Button with { Size = 23, Wraps = true });
        return new ScreenLevelUpRewardsPanel.FeatureWidget(feature.Feature, place.Object, card.Object);
    }

    /// <summary>
    /// Uses the icon only when there is no picture. Name and amount stay empty, and the widget gets
    /// the key of the name's text instead of the text itself.
    /// </summary>
    private static ScreenLevelUpRewardsPanel.RewardWidget Reward(InterfaceRect tiles, string reward, Sprite? picture, string icon)
    {
        var tile = tiles.Panel(reward, Place.Sized(TileSize.X, TileSize.Y), Styles.Panel).StaysInSight();
        if (picture is null)
            tile.Icon("Icon", Place.TopCentre(14, 66, 66), icon, Palette.Cyan, shadow: 2);
        else
            tile.Image("Picture", Place.TopCentre(8, 76, 76), picture);
        // Seen from the bottom, the amount takes 5 to 45, the name 44 to 84 and a picture 88 to
        // 164 of the tile's 172.
        var name = tile.Label("Name", Place.Bottom(40, 44, 6, 6), "", TextStyles.Caption with { Size = 17, Wraps = true }, align: 0.5f);
        var amount = tile.Label("Amount", Place.Bottom(40, 5), "", TextStyles.Number with { Size = 34 }, align: 0.5f);
        return new ScreenLevelUpRewardsPanel.RewardWidget(tile.Object, amount, name, $"SCREEN_LEVEL_UP.REWARDS.{reward}");
    }
}
