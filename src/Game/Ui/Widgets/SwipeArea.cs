using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Ui.Widgets;

/// <summary>Pulled aside it leads to what lies there, once in each pull.</summary>
public sealed class SwipeArea : Component, IBeginDrag, IDrag
{
    /// <summary>In design units: more than a hand that trembles.</summary>
    private const float Reach = 90;

    private bool _isOver;

    /// <summary>1 to the right, where the finger comes from, -1 to the left.</summary>
    [field: Designer]
    public event Action<int>? Swiped;

    public void OnBeginDrag(PointerEvent pointer) => _isOver = false;

    public void OnDrag(PointerEvent pointer)
    {
        float way = pointer.Position.X - pointer.PressPosition.X;
        if (_isOver || MathF.Abs(way) < Reach * Canvas.WindowScale)
            return;
        _isOver = true;
        Swiped.Raise(-MathF.Sign(way));
    }
}
