using System.Numerics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Platform.Interface;

/// <summary>Finds elements as a player would speak of them: "Buy", or "Ship Card/Buy" when there are several.</summary>
public static class Elements
{
    /// <summary>
    /// The foremost active element whose path ends with the given one. An element that the player can touch is preferred.
    /// </summary>
    public static InterfaceRect? Find(string path)
    {
        InterfaceRect? found = null;
        var canvases = InterfaceSystem.CanvasesInOrder;
        for (int i = canvases.Count - 1; i >= 0; i--)
            if (canvases[i].IsSortedAlone && canvases[i].Transform is InterfaceRect root && Search(root, path, ref found) is { } reachable)
                return reachable;
        return found;
    }

    /// <summary>Middle of the element, in window pixels from the lower left.</summary>
    public static Vector2 MiddleOf(InterfaceRect element) => element.GetScreenArea().Centre;

    /// <summary>Whether a touch on the element's middle reaches it, and not something that covers it.</summary>
    public static bool CanReach(InterfaceRect element) =>
        HitTest.Foremost(MiddleOf(element)) is { } hit && hit.Transform.IsBelowOrSame(element);

    private static InterfaceRect? Search(InterfaceRect at, string path, ref InterfaceRect? found)
    {
        if (EndsWith(at, path))
        {
            if (CanReach(at))
                return at;
            found ??= at;
        }
        for (int i = at.ChildCount - 1; i >= 0; i--)
            if (at[i] is InterfaceRect { IsShownWithParent: true } child && Search(child, path, ref found) is { } reachable)
                return reachable;
        return null;
    }

    private static bool EndsWith(Transform element, ReadOnlySpan<char> path)
    {
        int slash = path.LastIndexOf('/');
        return path[(slash + 1)..].SequenceEqual(element.Object.Name)
            && (slash < 0 || (element.Parent is { } parent && EndsWith(parent, path[..slash])));
    }
}
