using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Platform.Interface;

/// <summary>
/// Order in which canvases are drawn, back to front: first those in the world, the farthest first, then all others. Within both groups the
/// layer counts first, then the order number, and last the place in the scene.
/// </summary>
internal static class CanvasOrder
{
    public static int Compare(Canvas a, Canvas b)
    {
        if (ReferenceEquals(a, b))
            return 0;
        if (a.IsInWorld != b.IsInWorld)
            return a.IsInWorld ? -1 : 1;
        if (a.SortingLayer != b.SortingLayer)
            return a.SortingLayer.CompareTo(b.SortingLayer);
        if (a.SortingOrder != b.SortingOrder)
            return a.SortingOrder.CompareTo(b.SortingOrder);
        int byDistance = b.Distance.CompareTo(a.Distance);
        return byDistance != 0 ? byDistance : CompareInHierarchy(a.Transform, b.Transform);
    }

    /// <summary>Parents before their children, siblings in their order.</summary>
    private static int CompareInHierarchy(Transform a, Transform b)
    {
        int depthA = Depth(a);
        int depthB = Depth(b);
        var (upA, upB) = (a, b);
        for (int i = depthA; i > depthB; i--)
            upA = upA.Parent!;
        for (int i = depthB; i > depthA; i--)
            upB = upB.Parent!;
        if (ReferenceEquals(upA, upB))
            return depthA.CompareTo(depthB);
        while (!ReferenceEquals(upA.Parent, upB.Parent))
            (upA, upB) = (upA.Parent!, upB.Parent!);
        return ReferenceEquals(upA.Object.Scene, upB.Object.Scene)
            ? upA.SiblingIndex.CompareTo(upB.SiblingIndex)
            : upA.InstanceId.CompareTo(upB.InstanceId);
    }

    private static int Depth(Transform at) => at.Parent is null ? 0 : 1 + Depth(at.Parent);
}
