using Quennarvolt.Platform.Interface;

namespace Quennarvolt.Game.Hub.Lab;

/// <summary>
/// The sign on a weapon's card that there are enough of its kind. It is no stop for the keys, as the card is: what opens there does the same.
/// </summary>
public sealed class ReadySign : InterfacePart, IPointerClick
{
    public Action Pressed = null!;

    public void OnPointerClick(PointerEvent pointer) => Pressed();
}
