using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Platform.Assets;

namespace Quennarvolt.Game.Tables.Championship;

public sealed class TrackData : DataAsset
{
    public Track[] Tracks { get; init; } = [];

    /// <summary>Asked in every frame, so it takes no memory.</summary>
    public Track? GetTrack(TrackId id)
    {
        foreach (var track in Tracks)
            if (track.Id == id)
                return track;
        return null;
    }
}
