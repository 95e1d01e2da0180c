using System.Numerics;
using Quennarvolt.Game.App.Device;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Ui.Lists;

/// <summary>Where things from a <see cref="Lists.Shelf"/> can be dropped.</summary>
public sealed class DropPlace : Component, IDrop
{
    public Shelf Shelf = null!;

    /// <summary>Shines while something would be dropped here.</summary>
    public SceneObject HoverMark = null!;

    private bool _isHovered;

    public bool IsHovered
    {
        get => _isHovered;
        internal set
        {
            if (_isHovered == value)
                return;
            _isHovered = value;
            HoverMark.SetActive(value);
            if (value)
                HapticManager.DoHaptic(HapticType.Selection);
        }
    }

    public void OnDrop(PointerEvent pointer) => Shelf.DropOn(this);

    /// <summary>From its edge to a window pixel, in its own units; endless while it isn't there.</summary>
    internal float DistanceTo(Vector2 screen)
    {
        var rect = (InterfaceRect)Transform;
        return Object.IsActiveInHierarchy && rect.ScreenToLocal(screen, out var local)
            ? Vector2.Distance(local, Vector2.Clamp(local, rect.Area.Min, rect.Area.Max))
            : float.PositiveInfinity;
    }
}
