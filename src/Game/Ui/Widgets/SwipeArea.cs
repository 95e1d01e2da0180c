using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Ui.Widgets;

/// <summary>Turns pages: a drag to the side is one swipe, however far it goes.</summary>
public sealed class SwipeArea : Component, IBeginDrag, IDrag
{
    /// <summary>In design units.</summary>
    private const float ShortestWay = 110;

    private bool _hasSwiped;

    /// <summary>1 to the right, -1 to the left.</summary>
    [field: Designer]
    public event Action<int>? Swiped;

    public void OnBeginDrag(PointerEvent pointer) => _hasSwiped = false;

    public void OnDrag(PointerEvent pointer)
    {
        var rect = (InterfaceRect)Transform;
        if (_hasSwiped || !rect.ScreenToLocal(pointer.PressPosition, out var from) || !rect.ScreenToLocal(pointer.Position, out var to))
            return;
        float way = to.X - from.X;
        if (MathF.Abs(way) < ShortestWay)
            return;
        _hasSwiped = true;
        Swiped.Raise(MathF.Sign(way));
    }
}
