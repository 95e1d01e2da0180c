using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Ui.Guide;

/// <summary>Something on the screen over whose upper edge people look who speak to the player.</summary>
public sealed class Ledge : Component
{
    private static readonly List<Ledge> _all = [];

    /// <summary>They speak of it, or the player needs it meanwhile.</summary>
    public bool StaysInSight;

    /// <summary>Only a view of the world, without an edge to look over.</summary>
    public bool IsView;

    /// <summary>All that are on the screen, in the space of a page.</summary>
    internal static IEnumerable<(Rect Area, Ledge Ledge)> AreasOn(InterfaceRect page) =>
        from ledge in _all
        select (((InterfaceRect)ledge.Transform).AreaOn(page), ledge);

    protected override void OnEnabled() => _all.Add(this);

    protected override void OnDisabled() => _all.Remove(this);
}

public static class Ledges
{
    /// <summary>Whoever speaks to the player finds a place beside it, wherever the window has room.</summary>
    public static InterfaceRect StaysInSight(this InterfaceRect element)
    {
        element.Object.GetOrAdd<Ledge>().StaysInSight = true;
        return element;
    }

    /// <summary>The same for what the world shows there.</summary>
    public static InterfaceRect KeepsViewFree(this InterfaceRect element)
    {
        element.StaysInSight().Object.Get<Ledge>()!.IsView = true;
        return element;
    }
}
