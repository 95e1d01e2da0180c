using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Tables;

namespace Quennarvolt.Game.Merge.Progression;

/// <summary>The tracks on which the pilot may merge.</summary>
public static class OpenTracks
{
    /// <summary>Whether the player may merge on a track. Each opens with the best ship of the one before.</summary>
    public static bool IsTrackOpen(TrackId track) =>
        GameData.Instance.TrackData.GetTrack(track)?.PrevTrack is not { } before || KnownShips.IsUnlocked(before.LastShip.ItemId);

    public static int GetNumOpenTracks() => GameData.Instance.TrackData.Tracks.Count(static track => IsTrackOpen(track.Id));
}
