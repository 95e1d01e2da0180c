using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Ui.Widgets;

/// <summary>
/// An element whose content differs so much from one state to the next that its layout draws it anew. The owner says when the
/// state has changed.
/// </summary>
public class DrawnElement : Component
{
    /// <summary>Draws the content into an empty element of the same size.</summary>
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
        // The parts start to move together when all of them are there.
        _content.SetActive(false);
        Draw(room);
        _content.SetActive(true);
    }
}
