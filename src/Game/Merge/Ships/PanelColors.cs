using Quennarvolt.Game.Tables;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Game.Merge.Ships;

/// <summary>The colours of a ship's card and of the badge with its number.</summary>
public readonly record struct PanelColors(Color Main, Color Edge, Color NumberMain, Color NumberEdge)
{
    public static PanelColors Of(Ship ship) =>
        new(ship.ColorPanelMain, ship.ColorPanelEdge, ship.ColorPanelNumberMain, ship.ColorPanelNumberEdge);

    public void Paint(Shape panel, Shape number)
    {
        panel.Style = Painted(panel.Style, Main, Edge, shine: 0.6f);
        number.Style = Painted(number.Style, NumberMain, NumberEdge, shine: 0.1f);
    }

    /// <summary>Paints a card so that its main colour gets a little lighter towards the top.</summary>
    private static ShapeStyle Painted(ShapeStyle style, Color main, Color edge, float shine) =>
        style with
        {
            Box = style.Box with { Top = Color.Lerp(main, edge, shine), Bottom = main, Line = edge },
        };
}
