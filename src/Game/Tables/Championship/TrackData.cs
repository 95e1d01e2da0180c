using GameDefines;
using Quennarvolt.Platform.Assets;

namespace Quennarvolt.Game.Races.Championship;

public sealed class TrackData : DataAsset
{
    public Track[] _pTracks { get; init; } = [];

    public Track? GetTrack(eTrackID id) => Array.Find(_pTracks, track => track._pId == id);
}
