using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Hub;

/// <summary>Takes the ship that is dropped on it.</summary>
public sealed class TrashCan : Component, IDrop
{
    public ScreenLayerNavigationPanel Panel = null!;

    public void OnDrop(PointerEvent pointer) => Panel.OnTrashCanDrop();
}
