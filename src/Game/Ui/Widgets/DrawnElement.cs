using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Ui.Widgets;

/// <summary>
/// An element whose content differs so much from one state to the next that its layout draws it anew. The owner says when the
/// state has changed.
/// </summary>
public class DrawnElement : InterfacePart
{
    /// <summary>Draws the content into an empty element of the same size.</summary>
    public Action<InterfaceRect> Draw = null!;

    /// <summary>What was drawn last. It is new after each <see cref="Redraw"/>.</summary>
    protected SceneObject? Content { get; private set; }

    public void Redraw()
    {
        if (Content)
        {
            Content.SetActive(false);
            Content.Destroy();
        }
        var room = Rect.Element("Content", Place.Fill());
        Content = room.Object;
        // The parts start to move together when all of them are there.
        Content.SetActive(false);
        Draw(room);
        Content.SetActive(true);
    }
}
