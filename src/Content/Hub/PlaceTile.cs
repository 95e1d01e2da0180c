/*
 * Builds a tile with a stand-by look and an empty picture, then gives it the accent and icon of
 * the loaded scene's track when the component is enabled.
 */
using Quennarvolt.Content.Tracks.Places;
using Quennarvolt.Content.Ui;
using Quennarvolt.Game.Tables.Championship;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Content.Hub;

/// <summary>The track that the player is on: its picture on a tile of its colour.</summary>
internal sealed class PlaceTile : Component
{
    public static void AddTo(InterfaceRect page, Place place)
    {
        var tile = page.Panel("Place", place, ButtonLook.Tile(Palette.Cyan, Palette.Player).Shape);
        tile.Image("Picture", Place.Fill(5), null);
        tile.Object.Add<PlaceTile>();
    }

    protected override void OnEnabled()
    {
        // Without a track in the loaded scene, the tile keeps the cyan style and the empty picture
        // from AddTo.
        if (Track.GetTrackFromCurrentlyLoadedScene() is not { } track)
            return;
        var accent = TrackDesigns.Find(track.Id).Accent;
        Get<Shape>()!.Style = ButtonLook.Tile(accent, accent.Darker(0.35f)).Shape;
        GetInChildren<Image>()!.Sprite = track.Icon;
    }
}
