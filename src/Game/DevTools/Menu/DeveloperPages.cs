using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.DevTools.Menu;

/// <summary>The first page of the developers' menu. It leads to those that are registered.</summary>
public static class DeveloperPages
{
    private static readonly List<DeveloperGroup> Groups = [];

    private static readonly List<DeveloperTile> Overlays = [];

    static DeveloperPages() =>
        StaticState.OnReset(static () =>
        {
            Updated = null;
            Groups.Clear();
            Overlays.Clear();
        });

    /// <summary>In every frame, also while the menu is closed.</summary>
    public static event Action? Updated;

    public static DeveloperPage First { get; } =
        new("bug", "Developer", static () => Groups)
        {
            State = static () => Application.Version,
            Tiles = Overlays,
        };

    /// <summary>What a press on an overlay or a row does, such as <c>Rank/Rank 6</c>; for scripts.</summary>
    /// <exception cref="ArgumentException">There is no such row.</exception>
    public static Action Find(string path)
    {
        if (Overlays.Find(overlay => overlay.Name == path) is { } tile)
            return tile.Press;
        string[] names = path.Split('/');
        var page = names[..^1].Aggregate(First, static (page, name) => RowIn<PageRow>(page, name).Page);
        return RowIn<ActionRow>(page, names[^1]).Do;
    }

    internal static void Update() => Updated.Raise();

    public static void Register(DeveloperTile overlay) => Overlays.Add(overlay);

    public static void Register(string title, params DeveloperPage[] pages) =>
        Groups.Add(new DeveloperGroup(title, [.. pages.Select(static page => new PageRow(page))]));

    private static T RowIn<T>(DeveloperPage page, string name)
        where T : DeveloperRow =>
        page.Groups().SelectMany(static group => group.Rows).OfType<T>().FirstOrDefault(row => row.Name == name)
        ?? throw new ArgumentException($"The page {page.Name} has no row \"{name}\"");
}
