/*
 * Holds the track layouts in a fixed order and finds one by its exact id; an id that none of them
 * has throws.
 */
using Quennarvolt.Content.Tracks.Layouts;

namespace Quennarvolt.Content.Tracks;

public static class TrackLayouts
{
    public static IReadOnlyList<TrackLayout> All { get; } =
        [Vexholt.Layout, Quormant.Layout, Drelspire.Layout, Torvenna.Layout, Jandrel.Layout];

    public static TrackLayout Find(string id) =>
        All.FirstOrDefault(layout => layout.Id == id) ?? throw new ArgumentException($"{nameof(TrackLayouts)} has no plan of {id}");
}
