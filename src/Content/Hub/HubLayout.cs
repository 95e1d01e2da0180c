/*
 * Lays out the hub's main page and fills ScreenMainUI with references to the parts it drives.
 * Build adds the track view, the panel with the merge grid, and then what stands beside or over
 * them: drawer, weapon control, duel and warnings. Vertical places derive from PanelHeight, so a
 * change to the grid's height moves the view, the map and the weapon control along; WhenWide
 * supplies the places for a wide window. The columns of tiles come from FeatureTable and
 * LimitedBundle.All, and a feature's tile passes its click to the FeatureButton on the same
 * object.
 */
using Quennarvolt.Content.Hub.Encounters;
using Quennarvolt.Content.Hub.Goals;
using Quennarvolt.Content.Hub.Ways;
using Quennarvolt.Content.Merge.Grids;
using Quennarvolt.Content.Races.Hud;
using Quennarvolt.Content.Ui;
using Quennarvolt.Content.Ui.Screens;
using Quennarvolt.Game.Actors.Words;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Hub;
using Quennarvolt.Game.Hub.Encounters;
using Quennarvolt.Game.Hub.Ways;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Game.Store.Bundles;
using Quennarvolt.Game.Ui.Guide;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Game.Ui.Texts;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Content.Hub;

/// <summary>
/// The merge grid on its panel below, the track's name above, and on both sides the ways to other features. In a wide window the
/// panel is the column at the side.
/// </summary>
internal static class HubLayout
{
    private const float GridMargin = 16;
    private const float NavigationHeight = 144;

    /// <summary>Room between the grid and the tabs, into which the ship on the large button rises.</summary>
    private const float GridBottom = 34;
    /// <summary>
    /// From top to bottom: margin, grid, room for the rising ship, tabs. That is the grid's height
    /// plus 16 + 34 + 144 = 194.
    /// </summary>
    private const float PanelHeight = MergeGridLayout.Height + GridMargin + GridBottom + NavigationHeight;
    public const float TileSize = 66;
    private const float WeaponSize = 156;

    /// <summary>The player's money above the track's name. In a wide window it stands above the grid.</summary>
    private const float StatsHeight = 106;

    /// <summary>Distance of the wide grid from the lower edge, which leaves as much room above the grid.</summary>
    private const float WideGridBottom = NavigationHeight + 57;

    /// <summary>The part of a wide window beside the panel.</summary>
    private static readonly Place WideView = Place.Fill(0, -StatsHeight, Canvas.DesignSize.X, 0);

    private static readonly Place TilePlace = Place.Sized(TileSize, TileSize);

    /// <summary>Icons and words of the limited offers, in the order of <see cref="LimitedBundle.All"/>.</summary>
    private static readonly (string Icon, string Word)[] OfferSigns = [("gift", "UI.HUB.WELCOME"), ("crown", "UI.HUB.VICTORY")];

    private static readonly ShapeStyle TitleGlass = ShapeStyle.Plain(Palette.Ink.WithAlpha(0.62f), 10).Leaning(Styles.Lean);

    public static void Build(InterfaceRect page, ScreenMainUI screen)
    {
        screen.StandsAside = true;
        // In a narrow window the view ends where the panel begins. In a wide one it leaves the
        // panel's column free at the right instead, and reaches up by StatsHeight, since the money
        // no longer stands above it.
        var view = page.Element("View", Place.Fill(0, 0, 0, PanelHeight)).WhenWide(WideView);
        view.TouchArea("Track view", Place.Fill()).Object.Add<GameSlot>();
        screen.ExplainedTrack = view.Element("Explained track", Place.Fill()).KeepsViewFree().Object;
        screen.ExplainedTrack.SetActive(false);
        view.TopShade(250, 0.55f);
        // A strip one unit high that draws nothing: it is there to mark the view's lower edge as a
        // place that words keep off.
        view.Element("Lower edge", Place.Bottom(1)).KeepsWordsOff(Edge.Bottom);
        var trackSign = view.Element("Track sign", Place.Fill());
        PlaceTile.AddTo(trackSign, Place.At(16, 126, 50, 50));
        AddTitle(trackSign, screen);
        // Sits on the common parent of the place tile and the title, so that both fade together.
        screen.TrackSign = trackSign.Object.Add<FadeGroup>();
        BuildFeatures(view, screen);
        screen.MusicWidget = view.MusicWidget(y: 116);

        // The shelf is 30 taller than PanelHeight but also hangs 30 below the page, so its upper
        // edge stays exactly at PanelHeight. It overhangs each side by 4 as well.
        var panel = page.Panel("ScreenMergePanel", Place.Bottom(PanelHeight + 30, -30, -4, -4), Styles.Shelf)
            .WhenWide(SideGround.WidePlace);
        panel.Object.Add<Ledge>();
        panel.Element("Cover", Place.Fill(0, 26, 0, 0)).Object.Add<ViewCover>();
        // The grid is a child of the panel and gets 30 more than WideGridBottom, the same 30 by
        // which the panel exceeds PanelHeight. The map below is a child of the page and takes
        // WideGridBottom (144 + 57 = 201) as it is. Change them together, or the map leaves its
        // place in the grid.
        panel.MergeGrid(Place.TopCentre(GridMargin, MergeGridLayout.Width, MergeGridLayout.Height), wideBottom: WideGridBottom + 30);
        // The wide grid has one place more than it needs, which the map takes.
        MiniMapLayout.AddTo(page, Place.BottomRight(16, PanelHeight + 28, 178, 162), MergeGridLayout.LastWidePlace(WideGridBottom));

        var besidePanel = page.Element("Beside panel", Place.Fill()).WhenWide(WideView);
        // Cuts the children off at this element's edge, so that in a wide window they don't reach
        // over the panel.
        besidePanel.Object.Add<Mask>();
        screen.DailyGoalsDrawer = DailyGoalsLayout.AddTo(besidePanel);
        var laserButton = LaserButtonLayout.AddTo(besidePanel, y: 600);
        // Stands 12 above the panel. The left column ends at 18 + 66 = 84, so starting at 98 keeps
        // 14 between the tiles and the weapon.
        screen.WeaponControl = besidePanel.AddWeaponControl<HubWeaponControl>(
            Place.BottomLeft(98, PanelHeight + 12, WeaponSize, WeaponSize),
            Motion.Rise
        );
        // In a wide window nothing lies below the view, so the place no longer includes
        // PanelHeight.
        screen.WeaponControl.Rect.WhenWide(Place.BottomRight(24, 24, WeaponSize, WeaponSize)).KeepsWordsOff();
        screen.WeaponControl.LaserButton = laserButton;
        DuelLayout.AddTo(page, PanelHeight);
        var warnings = page.Element("Warnings", Place.Fill()).WhenWide(WideView);
        warnings.EndsWithPage();
        screen.GoldenShipWarning = EventWarningLayout.AddTo(
            warnings,
            "TEXT_RIVAL_SHIP",
            "TEXT_APPROACHING",
            "spaceship",
            Palette.Amber,
            SoundGroups.VoRivalShipApproaching
        );
        screen.DuelWarning = EventWarningLayout.AddTo(
            warnings,
            "TEXT_QTE_WEAPON_TEST",
            "TEXT_QTE_ALERT",
            "sword-cross",
            Palette.Cyan,
            SoundGroups.VoWarning
        );
    }

    /// <summary>Adds the name of the track on glass as wide as its longer line: what passes behind it is often white.</summary>
    private static void AddTitle(InterfaceRect page, ScreenMainUI screen)
    {
        // The width of 0 is only a start, as the fitter below sets it. The height of 66 is the sum
        // of both lines and their padding: 5 + 34 + 22 + 5.
        var glass = page.Decoration("Title", Place.At(74, 120, 0, 66), TitleGlass);
        glass.KeepsWordsOff(Edge.Top);
        // Pivots on the left edge, so that a longer name widens the glass to the right and doesn't
        // push it over the place tile.
        glass.Pivot = new(0, 0.5f);
        var lines = glass.Line(Axis.Vertical, spacing: 0, new Padding(16, 20, 5, 5));
        lines.GivesWidth = true;
        // Fits the width alone, up to 540; the height stays as placed.
        var fitter = glass.Object.Add<ContentFitter>();
        (fitter.FitsWidth, fitter.FitsHeight, fitter.MaxSize) = (true, false, new(540, 66));
        screen.TrackNameText = glass.Label("Track", Place.Sized(0, 34), "", TextStyles.Title.Shadowed(3));
        screen.StatusText = glass.Label("Status", Place.Sized(0, 22), "", TextStyles.Caption.Sized(18));
        screen.StatusText.Color = Palette.Body;
    }

    /// <summary>
    /// Tiles stand in a column in the order in which they are added: those from the table first,
    /// then the one against ads on the right and the offers on the left.
    /// </summary>
    private static void BuildFeatures(InterfaceRect page, ScreenMainUI screen)
    {
        // With both offers the left column ends above the weapon.
        var left = Column("Left features", Place.At(18, 200, TileSize, 0), spacing: 10);
        var right = Column("Right features", Place.TopRight(18, 128, TileSize, 0), spacing: 20);
        // Tiles is lazy and builds while it is enumerated. Spreading it into this collection runs
        // it once; enumerating it a second time would add the tiles again.
        screen.FeatureButtons = [.. Tiles(left, HubButton.LeftTile), .. Tiles(right, HubButton.RightTile)];
        foreach (var button in screen.FeatureButtons)
            button.Rect.CountNews(button.Feature, isCounted: button.Feature != Feature.WEAPON_RESEARCH_LAB);
        screen.RemoveAdsButton = NoAdsTile(right);
        // Zip pairs bundles and signs by position and stops at the shorter list, so a bundle
        // without an entry in OfferSigns gets no tile.
        left.Object.Add<LimitedBundleButtons>().Buttons =
        [
            .. LimitedBundle.All.Zip(OfferSigns, (bundle, sign) => OfferTile(left, bundle, sign.Icon, sign.Word)),
        ];
        // Looks only at children that exist by now, so it has to come after all tiles are added.
        foreach (var (column, edge) in (ReadOnlySpan<(InterfaceRect, Edge)>)[(left, Edge.Left), (right, Edge.Right)])
        foreach (var tile in column.Children.OfType<InterfaceRect>())
            tile.KeepsWordsOff(edge);

        InterfaceRect Column(string name, Place place, float spacing)
        {
            var column = page.Element(name, place);
            column.Line(Axis.Vertical, spacing);
            return column;
        }
    }

    /// <summary>
    /// This tile isn't from the table and isn't among FeatureButtons. Its click opens the store at
    /// the goal NoAds directly, and button.OnClick is not attached; the FeatureButton ties the tile
    /// to the feature PREMIUM_STORE.
    /// </summary>
    private static FeatureButton NoAdsTile(InterfaceRect column)
    {
        static void GoToShop() => StoreWay.Open(StoreGoal.NoAds);
        var tile = column.TileButton("NO_ADS", TilePlace, Palette.OffTop, Palette.Ink3, "advertisements-off", "UI.HUB.NO_ADS", GoToShop);
        var button = tile.Object.Add<FeatureButton>();
        button.Feature = Feature.PREMIUM_STORE;
        return button;
    }

    private static Button OfferTile(InterfaceRect column, LimitedBundle bundle, string icon, string word)
    {
        // Instance is read at the click, not while building, so the popup needn't exist yet when
        // the tile is made.
        void Show() => ScreenLimitedBundlePopup.Instance!.Show(bundle);
        var tile = column.TileButton(bundle.Item.Name, TilePlace, Palette.Amber, Color.Hex(0xF0801A), icon, word, Show);
        ShowTime(tile, () => bundle.TimeLeft);
        return tile;
    }

    /// <summary>Shows a time beside a tile.</summary>
    private static void ShowTime(Button tile, Func<TimeSpan> timeLeft)
    {
        // Begins 4 inside the tile's right edge, at 62, and is centred on its height: 18 + 30 / 2
        // = 33, half of 66.
        var ground = tile.Rect.Decoration("Time left", Place.At(TileSize - 4, 18, 134, 30), Styles.Chip);
        ground.KeepsWordsOff();
        var time = ground.Label("Text", Place.Fill(10, 0, 10, 0), "", TextStyles.Caption.Sized(17), align: 0.5f).Object.Add<TimeLeftText>();
        (time.TimeLeft, time.Ground) = (timeLeft, ground.Object.Add<FadeGroup>());
    }

    /// <summary>
    /// Keeps the order of the table, and names each tile after its feature.
    /// </summary>
    private static IEnumerable<FeatureButton> Tiles(InterfaceRect column, HubButton side) =>
        FeatureTable.All.Where(feature => feature.Button == side).Select(feature => Tile(column, $"{feature.Feature}", feature));

    /// <summary>The look of a feature's tile.</summary>
    public static Button Tile(InterfaceRect parent, string name, Place place, FeatureEntry feature) =>
        parent.TileButton(name, place, Color.Hex(feature.Top), Color.Hex(feature.Bottom), feature.Icon, feature.Word);

    private static FeatureButton Tile(InterfaceRect column, string name, FeatureEntry feature)
    {
        var tile = Tile(column, name, TilePlace, feature);
        var button = tile.Object.Add<FeatureButton>();
        button.Feature = feature.Feature;
        tile.Clicked += button.OnClick;
        // Features without a time limit have null here and get no chip.
        if (feature.TimeLeft is { } timeLeft)
            ShowTime(tile, timeLeft);
        return button;
    }
}
