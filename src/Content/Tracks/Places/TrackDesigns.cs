/*
 * Gathers the track designs in one list and finds one by its id, throwing an exception if no
 * design has it.
 */
using Quennarvolt.Game.Data.Defines;

namespace Quennarvolt.Content.Tracks.Places;

public static class TrackDesigns
{
    public static IReadOnlyList<TrackDesign> All { get; } =
    [Vexholt.Design, Quormant.Design, Drelspire.Design, Torvenna.Design, Jandrel.Design];

    public static TrackDesign Find(TrackId id) =>
        All.FirstOrDefault(track => track.Id == id) ?? throw new ArgumentException($"{nameof(TrackDesigns)} has none for {id}");
}
