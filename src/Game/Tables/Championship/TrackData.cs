using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Platform.Assets;

namespace Quennarvolt.Game.Tables.Championship;

public sealed class TrackData : DataAsset
{
    public Track[] Tracks { get; init; } = [];

    public Track? GetTrack(TrackId id) => Array.Find(Tracks, track => track.Id == id);
}
