using System.Numerics;
using Quennarvolt.Platform.Interface.Focusing;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;
using Quennarvolt.Platform.Statics;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Platform.Interface;

/// <summary>Gives the interface its events, arranges it and paints it. A frame in which nothing changed keeps the last picture.</summary>
public sealed class InterfaceSystem : WorldSystem
{
    private static readonly List<Canvas> Canvases = [];
    private static bool _isOrderKnown;
    private static bool _isPainted;
    private static Vector2 _windowSize;

    static InterfaceSystem() =>
        StaticState.OnReset(static () =>
        {
            Canvases.Clear();
            _isOrderKnown = _isPainted = false;
            _windowSize = default;
            Picture.Clear();
            IsHidden = false;
        });

    /// <summary>The interface isn't painted, for a view of the world alone.</summary>
    public static bool IsHidden { get; set; }

    /// <summary>The interface is painted only once in so many frames. More than 1 saves time when nobody looks at each frame.</summary>
    [NeedsNoReset]
    public static int FramesPerPicture { get; set; } = 1;

    /// <summary>The whole interface, as it was painted last.</summary>
    internal static PaintList Picture { get; } = new();

    /// <summary>The canvases that are drawn by themselves, back to front.</summary>
    internal static List<Canvas> CanvasesInOrder
    {
        get
        {
            if (_isOrderKnown)
                return Canvases;
            foreach (var canvas in Canvases)
                canvas.Refresh();
            Canvases.Sort(CanvasOrder.Compare);
            _isOrderKnown = true;
            return Canvases;
        }
    }

    /// <summary>Counts up whenever something may look different or lie elsewhere.</summary>
    [NeedsNoReset]
    internal static int Changes { get; private set; }

    internal static void MarkChanged()
    {
        Changes++;
        _isPainted = false;
    }

    internal static void MarkOrderChanged()
    {
        MarkChanged();
        _isOrderKnown = false;
    }

    internal static void Add(Canvas canvas)
    {
        Canvases.Add(canvas);
        MarkOrderChanged();
    }

    internal static void Remove(Canvas canvas)
    {
        Canvases.Remove(canvas);
        MarkOrderChanged();
    }

    protected internal override void OnInput()
    {
        var size = new Vector2(Screen.Width, Screen.Height);
        if (size != _windowSize)
        {
            _windowSize = size;
            MarkOrderChanged();
        }
        SideColumn.MakeRoom();
        PressHistory.Step();
        PressRule.Step();
        InterfaceEvents.Step();
        Focus.Step();
    }

    protected internal override void OnDraw()
    {
        Layouts.RebuildChanged();
        if (IsHidden)
        {
            (PaintList.Current, _isPainted, Screen.CoveredBelow) = (null, false, 0);
            return;
        }
        // When the camera moves, elements that stand in the world show elsewhere.
        if (Canvases.Exists(static canvas => canvas.IsInWorld))
            MarkOrderChanged();
        if (_isPainted || Clock.Frame % FramesPerPicture != 0)
            return;
        _isPainted = true;
        InterfacePainting.Paint(CanvasesInOrder, Picture);
        PaintList.Current = Picture;
    }
}
