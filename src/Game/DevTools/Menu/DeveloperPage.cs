namespace Quennarvolt.Game.DevTools.Menu;

/// <summary>
/// A page of the developers' menu: its owner says what is on it, and the menu draws it. Texts are English, as only
/// developers read them.
/// </summary>
/// <param name="Groups">Asked whenever the page opens.</param>
public sealed record DeveloperPage(string Icon, string Name, Func<IEnumerable<DeveloperGroup>> Groups)
{
    /// <summary>How things stand, in a word.</summary>
    public Func<string> State { get; init; } = static () => "";

    /// <summary>At the top of the page.</summary>
    public IReadOnlyList<DeveloperTile> Tiles { get; init; } = [];
}

/// <summary>A switch, or one of several choices.</summary>
public sealed record DeveloperTile(string Icon, string Name, Func<bool> IsOn, Action Press)
{
    /// <summary>For a page whose rows come and go: each press of a tile draws the page anew.</summary>
    public static DeveloperTile Refresh { get; } = new("refresh", "REFRESH", static () => false, static () => { });
}

public sealed record DeveloperGroup(string Title, params IReadOnlyList<DeveloperRow> Rows);

public abstract record DeveloperRow(string Name);

/// <summary>Leads on.</summary>
public sealed record PageRow(DeveloperPage Page) : DeveloperRow(Page.Name);

/// <summary>Does something.</summary>
public sealed record ActionRow(string Name, Action Do) : DeveloperRow(Name)
{
    public Func<string> State { get; init; } = static () => "";

    /// <summary>The menu closes first, for what is to be seen in the game.</summary>
    public bool LeavesMenu { get; init; }
}

/// <summary>Changes a number.</summary>
public sealed record NumberRow(string Name, Func<float> Get, Action<float> Set, float Min, float Max, bool IsWhole = false) : DeveloperRow(Name);

/// <summary>Switches something.</summary>
public sealed record FlagRow(string Name, Func<bool> Get, Action<bool> Set) : DeveloperRow(Name);

/// <summary>Changes a text.</summary>
public sealed record TextFieldRow(string Name, Func<string> Get, Action<string> Set) : DeveloperRow(Name);

/// <summary>Only to be read.</summary>
public sealed record FactRow(string Name, Func<string> Fact) : DeveloperRow(Name);

/// <summary>Only to be read; it takes as many lines as it needs.</summary>
public sealed record TextRow(string Text) : DeveloperRow("Text");
