using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.DevTools.Menu;

/// <summary>The first page of the developers' menu. Whoever has a page for it registers that under a title.</summary>
public static class DeveloperPages
{
    private static readonly OrderedDictionary<string, List<DeveloperRow>> Titles = [];

    private static readonly List<DeveloperTile> Overlays = [];

    static DeveloperPages() =>
        StaticState.OnReset(static () =>
        {
            Titles.Clear();
            Overlays.Clear();
        });

    public static DeveloperPage First { get; } =
        new("bug", "Developer", static () => Titles.Select(static title => new DeveloperGroup(title.Key, title.Value)))
        {
            State = static () => Application.Version,
            Tiles = Overlays,
        };

    public static void Register(DeveloperTile overlay) => Overlays.Add(overlay);

    public static void Register(string title, DeveloperPage page)
    {
        if (!Titles.TryGetValue(title, out var rows))
            Titles.Add(title, rows = []);
        rows.Add(new PageRow(page));
    }
}
