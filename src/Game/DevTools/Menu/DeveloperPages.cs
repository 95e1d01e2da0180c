using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Statics;

namespace Quennarvolt.Game.DevTools.Menu;

/// <summary>The first page of the developers' menu, which leads to all registered pages in their order.</summary>
public static class DeveloperPages
{
    private static readonly List<ActionRow> Overlays = [];

    private static readonly List<DeveloperPage> Pages = [];

    static DeveloperPages() =>
        StaticState.OnReset(static () =>
        {
            Overlays.Clear();
            Pages.Clear();
        });

    /// <summary>Raised in every frame, also while the menu is closed.</summary>
    public static event Action? Updated;

    public static DeveloperPage First { get; } =
        new("bug", "MAIN DEBUG MENU", static () => [new("", [.. Overlays, .. Pages.Select(static page => new PageRow(page))])])
        {
            State = static () => Application.Version,
        };

    /// <summary>Finds the action of a button or switch by its path, such as <c>Rank/Rank 6</c>, for scripts.</summary>
    /// <exception cref="ArgumentException">There is no such button.</exception>
    public static Action Find(string path)
    {
        string[] names = path.Split('/');
        var page = names[..^1].Aggregate(First, static (page, name) => ButtonOn<PageRow>(page, name).Page);
        return FindRow<FlagRow>(page, names[^1]) is { } flag ? () => flag.Set(!flag.Get()) : ButtonOn<ActionRow>(page, names[^1]).Do;
    }

    internal static void Update() => Updated.Raise();

    /// <summary>Adds an overlay to the first page.</summary>
    public static void Register(ActionRow overlay) => Overlays.Add(overlay);

    /// <summary>A page that is there already isn't added again.</summary>
    public static void Register(params ReadOnlySpan<DeveloperPage> pages)
    {
        foreach (var page in pages)
            if (!Pages.Contains(page))
                Pages.Add(page);
    }

    public static bool Has(string name) => Pages.Exists(page => page.Name == name);

    /// <summary>Removes the first page of that name, when its owner has gone or brings another one.</summary>
    public static void Unregister(string name)
    {
        if (Pages.Find(page => page.Name == name) is { } page)
            Unregister(page);
    }

    public static void Unregister(DeveloperPage page) => Pages.Remove(page);

    private static T ButtonOn<T>(DeveloperPage page, string name)
        where T : DeveloperRow =>
        FindRow<T>(page, name)
        ?? throw new ArgumentException($"The page {page.Name} has no button \"{name}\", only {string.Join(", ", PathsOn(page))}");

    /// <summary>What a path can go on with. Pages end with a slash, because their buttons follow.</summary>
    private static IEnumerable<string> PathsOn(DeveloperPage page) =>
        from row in RowsOf(page)
        where row is DeveloperButton or FlagRow
        select row is PageRow ? $"{row.Name}/" : row.Name;

    private static T? FindRow<T>(DeveloperPage page, string name)
        where T : DeveloperRow => RowsOf(page).OfType<T>().FirstOrDefault(row => row.Name == name);

    internal static IEnumerable<DeveloperRow> RowsOf(DeveloperPage page) => page.Groups().SelectMany(static group => group.Rows);
}
