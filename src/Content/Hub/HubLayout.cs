using Quennarvolt.Content.Merge.Grids;
using Quennarvolt.Content.Ui;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Hub;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Content.Hub;

/// <summary>The merge grid on its panel below, the track's name above, and on both sides the ways to other features.</summary>
internal static class HubLayout
{
    private const float GridMargin = 16;
    private const float NavigationHeight = 144;
    private const float PanelHeight = MergeGridLayout.Height + GridMargin * 2 + NavigationHeight;
    private const float TileSize = 66;

    private static readonly ShapeStyle Panel = ShapeStyle
        .Gradient(Color.Hex(0x24345F), Pal.Ink, 26, 2.5f, Color.Hex(0x5C78C0))
        .WithShadow(22, 0.55f, -10);

    public static void Build(InterfaceRect page, ScreenMainUI screen)
    {
        page.TouchArea("Track view", Place.Fill(0, 0, 0, PanelHeight)).Object.Add<GameSlot>();
        page.TopShade(250, 0.55f);
        var place = page.Panel("Place", Place.At(16, 126, 50, 50), ButtonLook.Tile(Pal.Cyan, Pal.Player).Shape);
        screen.ImgTrackIcon = place.Image("Icon", Place.Fill(3));
        screen.TxtTrackName = page.Label("Track", Place.At(80, 122, 420, 42), "", TextStyles.Title.Shadowed(3));
        screen.TxtStatus = page.Label("Status", Place.At(80, 160, 460, 22), "", (TextStyles.Caption with { Size = 15 }).Shadowed());

        BuildFeatures(page, screen);
        screen.MusicWidget = page.MusicWidget(y: 648);

        var panel = page.Panel("Panel", Place.Bottom(PanelHeight + 30, -30, -4, -4), Panel);
        panel.Element("Cover", Place.Fill(0, 26, 0, 0)).Object.Add<ViewCover>();
        panel.MergeGrid(Place.TopCentre(GridMargin, MergeGridLayout.Width, MergeGridLayout.Height));
    }

    private static void BuildFeatures(InterfaceRect page, ScreenMainUI screen)
    {
        var left = Column("Left features", Place.At(18, 218, TileSize, 0));
        screen.BtnPrinterRoom = Tile(left, 0x4F6BFF, 0x2B36C8, "printer-3d-nozzle", "PRINTER", Feature.PRINTER_ROOM, "ScreenPrinterRoom", screen.OnBtn3DPrinterRoom);
        screen.BtnWeaponLab = Tile(left, 0xB65CFF, 0x6E22C9, "flask", "LAB", Feature.WEAPON_RESEARCH_LAB, "ScreenWeaponLab", screen.OnBtnWeaponResearch);
        screen.BtnCareer = Tile(left, 0xFFB83A, 0xF0801A, "trophy", "CAREER", Feature.CAREER, "ScreenCareer", screen.OnBtnCareer);

        var right = Column("Right features", Place.TopRight(18, 128, TileSize, 0));
        screen.BtnTrackSelect = Tile(right, 0x2FC0F0, 0x0C84C4, "map-marker-path", "TRACKS", Feature.TRACK_SELECT, "ScreenMergeTrackSelect", screen.OnBtnTrackSelect);
        screen.BtnCardCollection = Tile(right, 0xFF6AA8, 0xD8246E, "cards", "CARDS", Feature.CARD_COLLECTION, "ScreenCardCollection", screen.OnBtnCardCollection);
        screen.BtnRemoveAds = Tile(right, 0x52628E, 0x2A3763, "advertisements-off", "NO_ADS", Feature.PREMIUM_STORE, "ScreenPremiumStore", screen.OnBtnRemoveAds);

        InterfaceRect Column(string name, Place place)
        {
            var column = page.Element(name, place);
            column.Line(Axis.Vertical, spacing: 20);
            return column;
        }
    }

    private static FeatureButton Tile(
        InterfaceRect column,
        uint top,
        uint bottom,
        string icon,
        string key,
        Feature feature,
        string screen,
        Action onClick
    )
    {
        var tile = column.TileButton(key, Place.Sized(TileSize, TileSize), Color.Hex(top), Color.Hex(bottom), icon, $"UI.HUB.{key}", onClick);
        var button = tile.Object.Add<FeatureButton>();
        button.Opens = new FeatureScreen(feature, screen);
        return button;
    }
}
