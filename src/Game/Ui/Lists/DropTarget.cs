using System.Numerics;
using Quennarvolt.Game.App.Device;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Ui.Lists;

/// <summary>A place where things from a <see cref="Lists.Shelf"/> can be dropped.</summary>
public sealed class DropTarget : InterfacePart, IDrop
{
    public Shelf Shelf = null!;

    /// <summary>Shines while the player holds a thing over this place.</summary>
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
                Haptics.DoHaptic(HapticType.Selection);
        }
    }

    public void OnDrop(PointerEvent pointer) => Shelf.DropOn(this);

    internal bool IsUnder(Vector2 screen) => Object.IsActiveInHierarchy && Rect.ContainsScreenPoint(screen);
}
