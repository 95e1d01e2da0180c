/*
 * Makes the markers that stand for tracks on the map. Build creates a clear button with a
 * TrackSpot on it, stores the row and the track there, and hands over Draw as a callback. Draw
 * then reads the current state of the track, so frame, padlock, face and badge are right for the
 * moment of drawing and not for that of building.
 */
using System.Numerics;
using Quennarvolt.Content.Ui;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Hub.Tracks;
using Quennarvolt.Game.Merge.Economy;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Meta.Profile;
using Quennarvolt.Game.Tables;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Content.Hub.Tracks;

/// <summary>A track on the map: its picture in a frame, the player's face where the player is, and a badge where a gift waits.</summary>
internal static class MapMarker
{
    private const float Size = 104;

    private static readonly Color SelectedOpen = Color.Hex(0xFEF953);
    private static readonly Color SelectedLocked = Color.Hex(0xFF0062);

    private static readonly ShapeStyle Pin = ShapeStyle.Gradient(Palette.HotTop, Palette.Hot, 30, 3, Color.White).WithShadow(6, 0.5f, 3);

    /// <param name="place">Place of the marker, from the middle of the map.</param>
    public static TrackSpot Build(InterfaceRect map, TrackRow row, TrackId track, Vector2 place)
    {
        // The button's own shape is clear because Draw supplies the visible frame; the button
        // gives the marker its area and its clicks.
        var button = map.Button($"{track}", Place.Centre(Size, Size, place.X, place.Y), ShapeStyle.Plain(Color.Clear)).WithSound();
        var marker = button.Object.Add<TrackSpot>();
        (marker.Row, marker.Track) = (row, track);
        marker.Draw = room => Draw(room, marker);
        button.Clicked += marker.OnClicked;
        return marker;
    }

    private static void Draw(InterfaceRect room, TrackSpot marker)
    {
        bool isOpen = OpenTracks.IsTrackOpen(marker.Track);
        // Being centred is checked first, so a marker elsewhere has a white line whether its track
        // is open or not. Only the centred one shows the difference in its line.
        var line =
            !marker.IsCentred ? Color.White
            : isOpen ? SelectedOpen
            : SelectedLocked;
        room.Decoration(
            "Frame",
            Place.Fill(),
            ShapeStyle.Gradient(Palette.Player, Palette.Ink2, Size * 0.28f, 5, line).WithShadow(10, 0.6f, 6)
        );
        var picture = room.Image("Picture", Place.Fill(Size * 0.1f), GameData.Instance.TrackData.GetTrack(marker.Track)!.Icon);
        if (!isOpen)
        {
            // The picture of a locked track stays as a faint hint at a tenth of its strength,
            // under a padlock of 52.
            picture.Color = Color.White.WithAlpha(0.1f);
            room.Icon("Padlock", Place.Centre(Size * 0.5f, Size * 0.5f), "lock", shadow: 2);
        }
        if (marker.Track == ScreenMergeTrackSelect.CurrentTrack)
        {
            // The face starts 56 above the marker and is 60 high, so it overlaps the frame by 4.
            room.Decoration("You", Place.TopCentre(-56, 60, 60), Pin).Image("Face", Place.Fill(4), PlayersProfile.Card.Avatar);
            // The face lies over the tracks around.
            marker.Transform.SetAsLastSibling();
        }
        // The badge depends on the waiting bonus alone, not on whether the track is open or the
        // player is there.
        if (NewTrackBonus.IsWaitingAt(marker.Track))
            room.Badge(1);
    }
}
