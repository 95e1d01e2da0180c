namespace Quennarvolt.Game.DevTools.Menu;

/// <summary>
/// A page of the developers' menu: its owner says what is on it, and the menu draws it. What is to be read or set stands above the
/// buttons. Texts are English, as only developers read them.
/// </summary>
/// <param name="Groups">Asked whenever the page opens.</param>
public sealed record DeveloperPage(string Icon, string Name, Func<IEnumerable<DeveloperGroup>> Groups)
{
    /// <summary>How things stand, in a word.</summary>
    public Func<string> State { get; init; } = static () => "";

    /// <summary>For a page whose rows come and go: a button draws it anew.</summary>
    public bool HasRefresh { get; init; }

    /// <summary>For long names: each button is as wide as the page.</summary>
    public bool IsSingleColumn { get; init; }
}

public sealed record DeveloperGroup(string Title, params IReadOnlyList<DeveloperRow> Rows);

public abstract record DeveloperRow(string Name);

/// <summary>A button.</summary>
public abstract record DeveloperButton(string Name) : DeveloperRow(Name)
{
    public abstract Func<string> State { get; init; }
}

/// <summary>Leads on.</summary>
public sealed record PageRow(DeveloperPage Page) : DeveloperButton(Page.Name)
{
    public override Func<string> State { get; init; } = Page.State;
}

/// <summary>Does something.</summary>
public sealed record ActionRow(string Name, Action Do) : DeveloperButton(Name)
{
    public override Func<string> State { get; init; } = static () => "";

    /// <summary>The menu closes first, for what is to be seen in the game.</summary>
    public bool LeavesMenu { get; init; }

    /// <summary>The page says something else afterwards.</summary>
    public bool ChangesPage { get; init; }

    /// <summary>A switch, with a cross in its box while it is on.</summary>
    public static ActionRow Switch(string name, Func<bool> isOn, Action press) => new(name, press) { State = () => isOn() ? "[X]" : "[  ]" };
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
/// <param name="IsTable">Every letter is as wide as the others, and no line is broken.</param>
public sealed record TextRow(string Text, bool IsTable = false) : DeveloperRow("Text");
