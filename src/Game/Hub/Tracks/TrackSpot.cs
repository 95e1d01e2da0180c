using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Ui.Widgets;

namespace Quennarvolt.Game.Hub.Tracks;

/// <summary>A track on a <see cref="TrackRow"/>: its card, or its place on the map.</summary>
public sealed class TrackSpot : DrawnElement
{
    public TrackRow Row = null!;
    public TrackId Track;

    /// <summary>The track is in the middle of the row.</summary>
    public bool IsCentred => Row.Centred == Track;

    public void OnClicked() => Row.Tap(this);
}
