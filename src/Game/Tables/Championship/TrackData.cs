using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Platform.Assets;

namespace Quennarvolt.Game.Tables.Championship;

public sealed class TrackData : DataAsset
{
    public Track[] Tracks { get; init; } = [];

    /// <summary>Allocates nothing, because it is called in every frame.</summary>
    public Track? GetTrack(TrackId id)
    {
        foreach (var track in Tracks)
            if (track.Id == id)
                return track;
        return null;
    }
}
