using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Statics;

namespace Quennarvolt.Platform.Interface.Focusing;

/// <summary>A place that the player is shown, such as by a lesson. The focus is drawn there, and from there only an arrow key leads away.</summary>
internal static class FocusLight
{
    private static InterfaceRect? _place;

    /// <summary>What is meant, if more than that is to be seen in the place.</summary>
    private static InterfaceRect? _aim;

    static FocusLight() => StaticState.OnReset(static () => Show(null, null));

    /// <summary>The focus still has to come to the place.</summary>
    public static bool IsDrawing { get; private set; }

    /// <summary>Whether something in the place has the focus.</summary>
    public static bool HasFocus => Focus.Current is { } current && _place.Exists() && Contains(current);

    /// <summary>The player has gone on from the place, and wasn't only too quick for the focus to get there.</summary>
    public static bool IsLeft => _place.Exists() && !IsDrawing && !HasFocus;

    public static void Show(InterfaceRect? place, InterfaceRect? aim) => (_place, _aim, IsDrawing) = (place, aim, place is not null);

    public static void OnReached() => IsDrawing = false;

    /// <summary>What the focus shall come to; null if nothing in the place can be used yet.</summary>
    public static Control? FindTarget(List<Control> controls)
    {
        if (!_place.Exists())
        {
            Show(null, null);
            return null;
        }
        // Its page has gone, and the light stays for a moment. What lies there on the next page isn't meant.
        if (_aim.OrNone() is { Object.IsActiveInHierarchy: false })
            return null;
        var aim = Find(controls, IsAim);
        // Where several things are meant, the player may already have chosen one.
        if (HasFocus && FocusSearch.CanReach(Focus.Current!) && (!aim || IsAim(Focus.Current!)))
            return Focus.Current;
        return aim ?? Find(controls, static _ => true);
    }

    private static Control? Find(List<Control> controls, Predicate<Control> isMeant) =>
        FocusSearch.FindFirst(controls, control => Contains(control) && isMeant(control) && FocusSearch.IsInSight(control));

    private static bool Contains(Control control) => _place!.GetScreenArea().Contains(control.Rect.GetScreenArea().Centre);

    private static bool IsAim(Control control) => _aim.Exists() && (control.Rect.IsBelowOrSame(_aim) || _aim.IsBelowOrSame(control.Rect));
}
