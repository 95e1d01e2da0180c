using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Ui.Widgets;

/// <summary>A shape in a colour that only the game knows, such as a ship's. The layout draws it.</summary>
public sealed class ColouredShape : Component
{
    public Func<Color, ShapeStyle> Look = static colour => ShapeStyle.Plain(colour);

    private Color? _colour;

    public void SetColour(Color colour)
    {
        if (_colour == colour)
            return;
        _colour = colour;
        Get<Shape>()!.Style = Look(colour);
    }
}
