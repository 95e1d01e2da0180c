using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Ui.Guide;

/// <summary>An element whose upper edge can hide the lower half of people who speak to the player.</summary>
public sealed class Ledge : Component
{
    private static readonly List<Ledge> _all = [];

    /// <summary>Speakers stay beside the element, because they speak of it or the player needs it.</summary>
    public bool StaysInSight;

    /// <summary>The element is only a view of the world. It has no edge that could hide anybody.</summary>
    public bool IsView;

    /// <summary>All ledges on the screen, in the coordinates of a page, where they are or will soon rest.</summary>
    internal static IEnumerable<(Rect Area, Ledge Ledge)> AreasOn(InterfaceRect page) =>
        from ledge in FindAll()
        select (ledge.Rect.RestingAreaOn(page), ledge);

    /// <summary>The views of the world that are to be seen, in the coordinates of a page.</summary>
    internal static IEnumerable<Rect> ViewsOn(InterfaceRect page)
    {
        foreach (var ledge in _all)
            if (ledge.IsView && ledge.Rect.AreaOn(page) is { IsEmpty: false } area)
                yield return area;
    }

    /// <summary>What views that reach across the window leave of it.</summary>
    internal static Rect FindRoomBesideViews(InterfaceRect page)
    {
        var room = page.WindowArea();
        foreach (var view in ViewsOn(page))
            room = FindBeside(view, room) ?? room;
        return room;
    }

    /// <summary>What a view leaves of the window on its right or below it. Null if it doesn't reach across the window.</summary>
    internal static Rect? FindBeside(Rect view, Rect window)
    {
        const float tolerance = 1;
        if (view.Height > window.Height - tolerance)
            return Rect.FromCorners(window.Min with { X = view.Max.X }, window.Max);
        return view.Width > window.Width - tolerance ? Rect.FromCorners(window.Min, window.Max with { Y = view.Y }) : null;
    }

    /// <summary>While a screen goes out, those of the next one count in place of its own, so that nobody has to move when that comes in.</summary>
    private static IEnumerable<Ledge> FindAll() =>
        ScreenStack.Instance.MainScreenFlow.Transition
            is { CurrentStage: ScreenTransition.Stage.Out, ScreenOut: { } left, ScreenIn: { } next }
            ? _all.Where(ledge => !ledge.Transform.IsBelowOrSame(left.Transform))
                .Concat(next.GetAllInChildren<Ledge>(includeInactive: true))
            : _all;

    protected override void OnEnabled() => _all.Add(this);

    protected override void OnDisabled() => _all.Remove(this);
}

public static class Ledges
{
    /// <summary>Keeps speakers beside the element, wherever the window has room for them.</summary>
    public static InterfaceRect StaysInSight(this InterfaceRect element)
    {
        element.Object.GetOrAdd<Ledge>().StaysInSight = true;
        return element;
    }

    /// <summary>Keeps speakers beside a view of the world, and lets a spotlight reach over it.</summary>
    public static InterfaceRect KeepsViewFree(this InterfaceRect element)
    {
        element.StaysInSight().Object.Get<Ledge>()!.IsView = true;
        return element;
    }
}
