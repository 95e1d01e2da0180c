namespace Quennarvolt.Content.Tracks.Places;

public static class PlaceDesigns
{
    public static IReadOnlyList<PlaceDesign> All { get; } =
    [Vexholt.Design, Quormant.Design, Drelspire.Design, Torvenna.Design, Jandrel.Design];

    public static PlaceDesign Find(string id) => All.First(place => place.Id == id);
}
