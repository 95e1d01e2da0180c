using System.Numerics;
using Quennarvolt.Game.Ui.Input;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Game.Ui.Widgets;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.DevTools.Menu;

/// <summary>The developers' menu. One screen draws all its pages.</summary>
public sealed class ScreenDeveloper : ScreenBase<ScreenDeveloper>
{
    /// <summary>Draws <see cref="Page"/>.</summary>
    public DrawnElement Content = null!;

    private readonly Stack<DeveloperPage> _pages = new([DeveloperPages.First]);
    private readonly List<Action> _refreshes = [];

    /// <summary>What the page was called when it was last drawn.</summary>
    private string _title = "";

    private Vector2 _size;

    public DeveloperPage Page => _pages.Peek();

    /// <summary>The page from which a button led back to this one.</summary>
    public DeveloperPage? PageBefore { get; private set; }

    protected override Action BackAction => GoBack;

    private IEnumerable<InterfaceRect> ScrollingContents => Content.GetAllInChildren<ScrollView>().Select(static view => view.Content!);

    /// <summary>The menu always opens with its first page.</summary>
    public void OpenOrClose()
    {
        if (!IsShowing)
            ScreenStack.Instance.ShowOverAll(this);
        else if (!IsLeaving)
            EndFlow();
    }

    public void Open(DeveloperPage page)
    {
        _pages.Push(page);
        PageBefore = null;
        ShowPage();
    }

    public void GoBack()
    {
        if (_pages.Count == 1)
        {
            EndFlow();
            return;
        }
        PageBefore = _pages.Pop();
        PageBefore.Hidden();
        ShowPage();
    }

    /// <summary>While the profiler is on, the log tells how long it took.</summary>
    public void Press(ActionRow row)
    {
        if (row.LeavesMenu)
            EndFlow(Do);
        else
            Do();
        if (row.ChangesPage)
            Redraw();

        void Do()
        {
            using (Profiler.Measure(row.Name, isLogged: true))
                row.Do();
        }
    }

    /// <summary>Updates a label in each frame, because its text may change while the page is open.</summary>
    public void KeepFresh(Label label, Func<string> text)
    {
        Refresh();
        _refreshes.Add(Refresh);

        void Refresh() => label.Text = text();
    }

    protected override void OnRegisterScreen()
    {
        base.OnRegisterScreen();
        _ = new MenuFocus(this);
        new SceneObject("Developer key", ScreenStack.Instance.Transform).Add<DeveloperKey>();
    }

    protected override void OnShowScreen()
    {
        base.OnShowScreen();
        UIInputBlocker.RequestInputFree(true, this);
        ShowPage();
    }

    protected override void OnExitScreen()
    {
        base.OnExitScreen();
        while (_pages.Count > 1)
            _pages.Pop().Hidden();
        PageBefore = null;
        UIInputBlocker.RequestInputFree(false, this);
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        // The buttons fill the window, which may have another size now.
        if (Content.Rect.Size != _size)
            Draw();
        _refreshes.ForEach(static refresh => refresh());
    }

    /// <summary>Draws the page anew, and leaves it scrolled as it is, unless its title tells that it now shows something else.</summary>
    public void Redraw()
    {
        Vector2[] places = Page.Title() == _title ? [.. ScrollingContents.Select(static content => content.AnchoredPosition)] : [];
        Draw();
        foreach (var (content, place) in ScrollingContents.Zip(places))
        {
            Layouts.Rebuild(content);
            content.AnchoredPosition = place;
        }
    }

    private void ShowPage()
    {
        Draw();
        Page.Shown();
    }

    private void Draw()
    {
        (_title, _size) = (Page.Title(), Content.Rect.Size);
        _refreshes.Clear();
        Content.Redraw();
        NotifyLayoutChanged(hasContentChanged: true);
    }
}
