using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Ui.Widgets;

/// <summary>
/// An element whose content differs too much from one state to the next to be switched on and off in parts: its layout
/// draws it anew whenever the owner says that the state has changed.
/// </summary>
public class DrawnElement : Component
{
    /// <summary>Fills an empty room as large as the element.</summary>
    public Action<InterfaceRect> Draw = null!;

    private SceneObject? _content;

    public InterfaceRect Rect => (InterfaceRect)Transform;

    public void Redraw()
    {
        if (_content)
        {
            _content.SetActive(false);
            _content.Destroy();
        }
        var room = Rect.Element("Content", Place.Fill());
        _content = room.Object;
        // Nothing in it comes to life before all of it is there.
        _content.SetActive(false);
        Draw(room);
        _content.SetActive(true);
    }
}
