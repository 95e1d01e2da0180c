using Quennarvolt.Platform.Statics;

namespace Quennarvolt.Platform.Interface;

/// <summary>Arranges what is in layouts, once per frame and only where something changed, or at once on request.</summary>
public static class Layouts
{
    private static readonly List<InterfaceRect> Changed = [];

    [NeedsNoReset]
    private static InterfaceRect? _arranging;

    static Layouts() => StaticState.OnReset(Changed.Clear);

    /// <summary>Arranges the rectangle's own children now, and the layouts below them.</summary>
    public static void Rebuild(InterfaceRect rect)
    {
        var outer = _arranging;
        _arranging = rect;
        try
        {
            Arrange(rect, Axis.Horizontal);
            Arrange(rect, Axis.Vertical);
        }
        finally
        {
            _arranging = outer;
        }
    }

    /// <summary>
    /// To be called when something in or around the rectangle is different. Its layout and those around it follow before the next drawing.
    /// </summary>
    internal static void MarkChanged(InterfaceRect rect)
    {
        if (rect.IsLayoutQueued || !rect.Parts.IsArranged)
            return;
        if (_arranging is not null && (ReferenceEquals(rect, _arranging) || rect.ParentRect is { Parts.IsArranged: true }))
            return;
        rect.IsLayoutQueued = true;
        Changed.Add(rect);
    }

    internal static void RebuildChanged()
    {
        for (int i = 0; i < Changed.Count; i++)
        {
            var rect = Changed[i];
            rect.IsLayoutQueued = false;
            if (!rect.IsAlive || !rect.Object.IsActiveInHierarchy)
                continue;
            while (rect.ParentRect is { Parts.IsArranged: true } parent)
                rect = parent;
            Rebuild(rect);
        }
        Changed.Clear();
    }

    /// <summary>The size that an element wants, else what it has.</summary>
    internal static float PreferredSize(InterfaceRect rect, Axis axis) =>
        WantedSize(rect, axis) is >= 0 and var wanted ? wanted : rect.SizeAlong(axis);

    /// <summary>The size that an element wants: its own wish, else its layout's, else what it shows. Negative if it has no wish.</summary>
    internal static float WantedSize(InterfaceRect rect, Axis axis)
    {
        if (rect.Parts.Item is { } item && item.Preferred(axis) is >= 0 and var wish)
            return wish;
        if (rect.Parts.Layout is { } layout)
            return layout.PreferredSize(axis);
        return rect.Parts.Graphic?.PreferredSize(axis) ?? -1;
    }

    private static void Arrange(InterfaceRect rect, Axis axis)
    {
        rect.Parts.Fitter?.Fit(axis);
        rect.Parts.Layout?.Arrange(axis);
        for (int i = 0; i < rect.ChildCount; i++)
            if (rect[i] is InterfaceRect { Parts.IsArranged: true } child && child.Object.IsActive)
                Arrange(child, axis);
    }
}

public enum Axis
{
    Horizontal,
    Vertical,
}
