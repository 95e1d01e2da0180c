using Quennarvolt.Content.Merge;
using Quennarvolt.Content.Ui;
using Quennarvolt.Game.Hub;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Game.Tracks.Cameras;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Content.Hub;

/// <summary>The merge grid on its panel below, the track's name above.</summary>
internal static class HubLayout
{
    private const float GridMargin = 16;
    private const float NavigationHeight = 144;
    private const float PanelHeight = MergeGridLayout.Height + GridMargin * 2 + NavigationHeight;

    private static readonly ShapeStyle Panel = ShapeStyle
        .Gradient(Color.Hex(0x24345F), Pal.Ink, 26, 2.5f, Color.Hex(0x5C78C0))
        .WithShadow(22, 0.55f, -10);

    public static void Build(InterfaceRect page, ScreenMainUI screen)
    {
        screen._gameCameraRenderingPreference = eGameCameraRenderingPreference.ENABLED;
        page.TouchArea("Track view", Place.Fill(0, 0, 0, PanelHeight)).Object.Add<GameSlot>();
        var place = page.Panel("Place", Place.At(16, 126, 50, 50), ButtonLook.Tile(Pal.Cyan, Pal.Player).Shape);
        place.Icon("Icon", Place.Fill(8), "image-filter-hdr", Color.White, shadow: 1);
        screen._txtTrackName = page.Label("Track", Place.At(80, 122, 420, 42), "", TextStyles.Title.Shadowed(3));
        screen._txtStatus = page.Label("Status", Place.At(80, 160, 460, 22), "", (TextStyles.Caption with { Size = 15 }).Shadowed());

        screen._musicWidget = page.MusicWidget(y: 190);

        var panel = page.Panel("Panel", Place.Bottom(PanelHeight + 30, -30, -4, -4), Panel);
        panel.MergeGrid(Place.TopCentre(GridMargin, MergeGridLayout.Width, MergeGridLayout.Height));
    }
}
