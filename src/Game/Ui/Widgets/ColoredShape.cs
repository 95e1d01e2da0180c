using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Ui.Widgets;

/// <summary>A shape in a colour that only the game knows, such as a ship's. The layout draws it.</summary>
public sealed class ColoredShape : Component
{
    public Func<Color, ShapeStyle> Look = static color => ShapeStyle.Plain(color);

    private Color? _color;

    public void SetColor(Color color)
    {
        if (_color == color)
            return;
        _color = color;
        Get<Shape>()!.Style = Look(color);
    }
}
