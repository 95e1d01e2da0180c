using System.Numerics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Statics;

namespace Quennarvolt.Platform.Interface.Focusing;

/// <summary>Remembers where the focus was, so that it comes back when a popup has closed, or when a thing or its row was drawn anew.</summary>
internal static class FocusMemory
{
    /// <summary>Nobody goes back further without having been elsewhere.</summary>
    private const int MostPlaces = 8;

    /// <summary>What popups and later pages have covered, the latest last.</summary>
    private static readonly List<(Control Control, bool IsChosen)> Covered = [];

    /// <summary>
    /// Paths of what later pages have covered, the latest last. A page may draw its things anew when the player comes back.
    /// </summary>
    private static readonly List<string> ChosenPlaces = [];

    /// <summary>What had the focus when its page went. The next page covers it, unless that is the one before.</summary>
    private static Control? _gone;

    private static string _path = "";

    [NeedsNoReset]
    private static Vector2 _centre;
    private static ScrollView? _list;

    /// <summary>The list that the focus has left for something outside, such as a popup, and where in the window it was then.</summary>
    private static (ScrollView? List, Vector2 Centre) _left;

    static FocusMemory() => StaticState.OnReset(Clear);

    public static void Clear()
    {
        Covered.Clear();
        ChosenPlaces.Clear();
        Leave();
        _left = default;
    }

    /// <summary>The focus is wanted elsewhere, and doesn't look for its last thing.</summary>
    public static void Leave()
    {
        LeaveList(null);
        (_path, _list, _gone) = ("", null, null);
    }

    public static void Enter(Control control)
    {
        _path = control.Object.Path;
        if (_gone.OrNone() is { } gone)
        {
            Cover(gone, isChosen: true);
            ChosenPlaces.Add(gone.Object.Path);
            if (ChosenPlaces.Count > MostPlaces)
                ChosenPlaces.RemoveAt(0);
        }
        _gone = null;
        ChosenPlaces.Remove(_path);
        Uncover(control);
        LeaveList(control);
        Follow(control);
    }

    /// <summary>Whether the focus is on this thing, or was there last. What is drawn anew is the same thing.</summary>
    public static bool IsAt(Control control) => control.Object.Path == _path;

    /// <summary>The control may move, with its list or by itself.</summary>
    public static void Follow(Control control) => (_centre, _list) = (control.Rect.GetScreenArea().Centre, FocusSearch.ListAround(control));

    /// <param name="isChosen">The player has gone there with an arrow, and not only been led.</param>
    public static void Cover(Control control, bool isChosen)
    {
        Uncover(control);
        Covered.Add((control, isChosen));
    }

    /// <summary>Takes out the control, and those whose pages were destroyed: each would keep all of its scene in the memory.</summary>
    private static void Uncover(Control control) => Covered.RemoveAll(covered => !covered.Control || covered.Control == control);

    /// <summary>What the player has chosen goes with its page.</summary>
    public static void GoWithPage(Control control) => _gone = control;

    /// <summary>The control goes, perhaps with its page. The player finds only what was chosen again.</summary>
    public static void Forget(Control control, bool evenIfChosen) =>
        Covered.RemoveAll(covered => covered.Control == control && (evenIfChosen || !covered.IsChosen));

    /// <summary>The player goes on by arrows, and doesn't want back to what could be reached all the same.</summary>
    public static void ForgetOpen() => Covered.RemoveAll(static covered => Elements.CanReach(covered.Control.Rect));

    /// <summary>
    /// The thing that the focus has lost, or else the next one in its list that the player has come for, its neighbour there, its row, what the
    /// last popup had covered, or what lies beside that if it has gone meanwhile, as something that was bought.
    /// </summary>
    public static Control? FindAgain(List<Control> controls)
    {
        var found = FindLast(controls);
        if (found is not null)
            _gone = null;
        return found;
    }

    /// <summary>What the last popup or page had covered.</summary>
    public static Control? FindCovered(List<Control> controls) =>
        Covered.FindLast(static covered => covered.Control.CanBeUsed && Elements.CanReach(covered.Control.Rect)).Control
        ?? FindChosenPlace(controls);

    private static void LeaveList(Control? next)
    {
        if (_list.Exists() && (next is null || FocusSearch.ListAround(next) != _list))
            _left = (_list, _centre);
    }

    private static Control? FindChosenPlace(List<Control> controls) =>
        ChosenPlaces.Count == 0
            ? null
            : controls
                .Where(static control => control.CanBeUsed && ChosenPlaces.Contains(control.Object.Path) && CanReturnTo(control))
                .MaxBy(static control => ChosenPlaces.IndexOf(control.Object.Path));

    private static bool CanReturnTo(Control control) =>
        FocusSearch.ListAround(control) is { LeadsBack: true } ? FocusSearch.CanReach(control) : Elements.CanReach(control.Rect);

    private static Control? FindLast(List<Control> controls)
    {
        if (_path.Length == 0)
            return FindCovered(controls);
        var open = controls.FindAll(static control => control.CanBeUsed && KeyDrag.CanVisit(control));
        return NearestInSight(open.FindAll(static control => control.Object.Path == _path), _centre)
            ?? FindBeside(_list, open, _centre)
            ?? NearestInSight(
                open.FindAll(static control => control is RowSpot && _path.StartsWith(control.Object.Path + "/", StringComparison.Ordinal)),
                _centre
            )
            ?? FindCovered(controls)
            ?? (FocusPage.IsNew ? null : FindBeside(_left.List, open, _left.Centre));
    }

    /// <summary>
    /// What lies next to that place in the list, and best something that the player has come for. If nothing of that is left in sight, the list
    /// scrolls to it.
    /// </summary>
    private static Control? FindBeside(ScrollView? list, List<Control> controls, Vector2 place)
    {
        if (!list.Exists())
            return null;
        var things = controls.FindAll(control => FocusSearch.ListAround(control) == list);
        var goals = things.FindAll(static control => control.Role == FocusRole.Goal && KeyPress.CanPress(control));
        return NearestInSight(goals, place)
            ?? Nearest(goals.FindAll(FocusSearch.CanReach), place)
            ?? NearestInSight(things.FindAll(static control => !control.IsOnlyChosen), place);
    }

    private static Control? NearestInSight(List<Control> controls, Vector2 place) =>
        Nearest(controls.FindAll(static control => Elements.CanReach(control.Rect)), place);

    private static Control? Nearest(List<Control> controls, Vector2 place) =>
        controls.MinBy(control => Vector2.DistanceSquared(Elements.MiddleOf(control.Rect), place));
}
