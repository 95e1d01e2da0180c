using Quennarvolt.Content.Tracks.Layouts;

namespace Quennarvolt.Content.Tracks;

public static class TrackLayouts
{
    public static IReadOnlyList<TrackLayout> All { get; } =
        [Vexholt.Layout, Quormant.Layout, Drelspire.Layout, Torvenna.Layout, Jandrel.Layout];

    public static TrackLayout Find(string id) => All.First(layout => layout.Id == id);
}
