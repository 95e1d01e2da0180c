using System.Numerics;
using System.Runtime.InteropServices;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Rendering;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Actors.Words;

/// <summary>An element of the interface under which no words of the world may slide while it is to be seen.</summary>
public sealed class WordBarrier : InterfacePart
{
    private static readonly List<WordBarrier> _all = [];

    /// <summary>The edge of the view at which words end because of the element. Null: they may pass it on all sides.</summary>
    public Edge? Edge;

    private Rect _area;
    private int _frame;

    internal static ReadOnlySpan<WordBarrier> All => CollectionsMarshal.AsSpan(_all);

    /// <summary>In pixels of the window; empty while the element can't be seen.</summary>
    internal Rect Area
    {
        get
        {
            if (_frame != Clock.Frame)
                _area = Get<FadeGroup>() is { Alpha: 0 } ? default : Rect.GetScreenArea();
            _frame = Clock.Frame;
            return _area;
        }
    }

    /// <summary>The part of a camera's picture in which words may float, in pixels of the window.</summary>
    internal static Rect ViewOf(Camera camera)
    {
        var window = new Vector2(Screen.Width, Screen.Height);
        var (min, max) = (camera.WindowArea.Min * window, camera.WindowArea.Max * window);
        foreach (var barrier in _all)
        {
            if (barrier is not { Edge: { } edge, Area: { IsEmpty: false } area })
                continue;
            if (edge == Platform.Interface.Edge.Left)
                min.X = MathF.Max(min.X, area.Max.X);
            else if (edge == Platform.Interface.Edge.Right)
                max.X = MathF.Min(max.X, area.X);
            else if (edge == Platform.Interface.Edge.Top)
                max.Y = MathF.Min(max.Y, area.Y);
            else
                min.Y = MathF.Max(min.Y, area.Max.Y);
        }
        return Quennarvolt.Platform.Mathematics.Rect.FromCorners(min, max);
    }

    protected override void OnEnabled()
    {
        _frame = 0;
        _all.Add(this);
    }

    protected override void OnDisabled() => _all.Remove(this);
}

public static class WordBarriers
{
    /// <summary>Keeps the words of the world off the element.</summary>
    /// <param name="edge">The edge of the view along which they should end there, as beside a column of buttons.</param>
    public static InterfaceRect KeepsWordsOff(this InterfaceRect element, Edge? edge = null)
    {
        element.Object.GetOrAdd<WordBarrier>().Edge = edge;
        return element;
    }
}
