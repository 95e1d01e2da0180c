/*
 * Gathers the designs in a fixed order; Find compares ids exactly and throws for an unknown one
 * instead of returning null.
 */
namespace Quennarvolt.Content.Tracks.Places;

public static class PlaceDesigns
{
    public static IReadOnlyList<PlaceDesign> All { get; } =
    [Vexholt.Design, Quormant.Design, Drelspire.Design, Torvenna.Design, Jandrel.Design];

    public static PlaceDesign Find(string id) =>
        All.FirstOrDefault(place => place.Id == id) ?? throw new ArgumentException($"{nameof(PlaceDesigns)} has none for {id}");
}
