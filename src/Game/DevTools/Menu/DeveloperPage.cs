namespace Quennarvolt.Game.DevTools.Menu;

/// <summary>
/// A page of the developers' menu. Its owner lists the rows, and the menu draws them. Values stand above the buttons. Texts are
/// English, because only developers read them.
/// </summary>
/// <param name="Groups">Called whenever the page opens.</param>
public sealed record DeveloperPage(string Icon, string Name, Func<IEnumerable<DeveloperGroup>> Groups)
{
    /// <summary>Heads the page. Unlike its name, it may change while the page is open.</summary>
    public Func<string> Title { get; init; } = () => Name;

    /// <summary>The page's state in a word.</summary>
    public Func<string> State { get; init; } = static () => "";

    /// <summary>Called whenever the page is shown, also when a deeper one leads back to it.</summary>
    public Action Shown { get; init; } = static () => { };

    /// <summary>Called when the page is left. It isn't left for the pages that it leads to.</summary>
    public Action Hidden { get; init; } = static () => { };

    /// <summary>Adds a button that draws the page anew, for pages whose rows come and go.</summary>
    public bool HasRefresh { get; init; }

    /// <summary>Text of the button that leads back, in place of three points. It is read whenever the page is shown.</summary>
    public Func<string> BackText { get; init; } = static () => "";

    /// <summary>Makes each button as wide as the page, for long names.</summary>
    public bool IsSingleColumn { get; init; }

    /// <summary>Tells a button from those of the same name on other pages. The button that leads back has place 0.</summary>
    public string ButtonIdAt(int place) => $"{Name}_Button_{place}";
}

public sealed record DeveloperGroup(string Title, params IReadOnlyList<DeveloperRow> Rows)
{
    /// <summary>The group stands in a second column beside all others.</summary>
    public bool IsAtRight { get; init; }

    /// <summary>The first button that opens that page, or the one that has been made anew in its place.</summary>
    public static PageRow? FindButtonTo(DeveloperPage page, IEnumerable<DeveloperGroup> groups)
    {
        PageRow[] buttons = [.. groups.SelectMany(static group => group.Rows).OfType<PageRow>()];
        return Array.Find(buttons, button => button.Page == page)
            ?? Array.Find(buttons, button => (button.Page.Icon, button.Page.Name) == (page.Icon, page.Name));
    }
}

public abstract record DeveloperRow(string Name);

/// <summary>A button.</summary>
public abstract record DeveloperButton(string Name) : DeveloperRow(Name)
{
    public abstract Func<string> State { get; init; }
}

/// <summary>A button that opens another page.</summary>
public sealed record PageRow(DeveloperPage Page) : DeveloperButton(Page.Name)
{
    public override Func<string> State { get; init; } = Page.State;
}

/// <summary>A button that does something.</summary>
public sealed record ActionRow(string Name, Action Do) : DeveloperButton(Name)
{
    public override Func<string> State { get; init; } = static () => "";

    /// <summary>Closes the menu first, so that the effect can be seen in the game.</summary>
    public bool LeavesMenu { get; init; }

    /// <summary>Draws the page anew afterwards.</summary>
    public bool ChangesPage { get; init; }

    /// <summary>A button that switches something, with a cross in its box while that is on.</summary>
    public static ActionRow Switch(string name, Func<bool> isOn, Action press) => new(name, press) { State = () => isOn() ? "[X]" : "[ ]" };
}

/// <summary>A slider for a number.</summary>
public sealed record NumberRow(string Name, Func<float> Get, Action<float> Set, float Min, float Max, bool IsWhole = false)
    : DeveloperRow(Name);

/// <summary>A switch.</summary>
public sealed record FlagRow(string Name, Func<bool> Get, Action<bool> Set) : DeveloperRow(Name);

/// <summary>A field for a text.</summary>
public sealed record TextFieldRow(string Name, Func<string> Get, Action<string> Set) : DeveloperRow(Name)
{
    /// <summary>Sets the text with every letter, and not only at the end.</summary>
    public bool SetsAtOnce { get; init; }
}

/// <summary>A value that can only be read.</summary>
public sealed record FactRow(string Name, Func<string> Fact) : DeveloperRow(Name);

/// <summary>A text that can only be read, on as many lines as it needs.</summary>
/// <param name="IsTable">All letters have the same width, and no line is broken.</param>
public sealed record TextRow(string Text, bool IsTable = false) : DeveloperRow("Text")
{
    /// <summary>Reads the text again in each frame.</summary>
    public Func<string>? Refresh { get; init; }

    public static TextRow Live(Func<string> read) => new(read()) { Refresh = read };
}
