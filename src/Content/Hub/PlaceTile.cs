using Quennarvolt.Content.Tracks.Places;
using Quennarvolt.Content.Ui;
using Quennarvolt.Game.Tables.Championship;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Content.Hub;

/// <summary>The mark of the place where the player is, in its colour.</summary>
internal sealed class PlaceTile : Component
{
    public static void AddTo(InterfaceRect page, Place place)
    {
        var tile = page.Panel("Place", place, ButtonLook.Tile(Pal.Cyan, Pal.Player).Shape);
        tile.Icon("Icon", Place.Fill(7), "image-filter-hdr", Color.White, shadow: 2);
        tile.Object.Add<PlaceTile>();
    }

    protected override void OnEnabled()
    {
        if (Track.GetTrackFromCurrentlyLoadedScene() is not { } track)
            return;
        var accent = PlaceDesigns.Find(track.Id.ToString()).Accent;
        Get<Shape>()!.Style = ButtonLook.Tile(accent, accent.Darker(0.35f)).Shape;
    }
}
