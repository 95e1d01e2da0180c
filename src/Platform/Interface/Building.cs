using System.Numerics;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;
using Quennarvolt.Platform.Text;

namespace Quennarvolt.Platform.Interface;

/// <summary>
/// Short ways to build a layout. Each call makes one named element and returns its main part, so that a screen's code
/// reads like its picture: <c>card.Label("Title", Place.At(20, 16, 300, 40), "GARAGE", Type.Title)</c>.
/// </summary>
public static class Building
{
    /// <summary>A root object with a canvas that fills the window.</summary>
    public static Canvas NewCanvas(string name, int order = 0, Transform? parent = null)
    {
        var canvas = SceneObject.With(new InterfaceRect(), name, parent).Add<Canvas>();
        canvas.SortingOrder = order;
        return canvas;
    }

    /// <summary>An element that, if no parent is given, has none yet, as the root of a template.</summary>
    public static InterfaceRect NewElement(string name, Place place, Transform? parent = null)
    {
        var rect = new InterfaceRect();
        SceneObject.With(rect, name, parent);
        place.Apply(rect);
        return rect;
    }

    /// <summary>An element that shows nothing itself.</summary>
    public static InterfaceRect Element(this InterfaceRect parent, string name, Place place) => NewElement(name, place, parent);

    /// <summary>An element with one component.</summary>
    public static T Element<T>(this InterfaceRect parent, string name, Place place)
        where T : Component, new() => parent.Element(name, place).Object.Add<T>();

    public static InterfaceRect Panel(this InterfaceRect parent, string name, Place place, ShapeStyle style)
    {
        var shape = parent.Element<Shape>(name, place);
        shape.Style = style;
        return shape.Rect;
    }

    public static Image Image(this InterfaceRect parent, string name, Place place, Sprite? sprite = null)
    {
        var image = parent.Element<Image>(name, place);
        image.TakesTouches = false;
        image.KeepsAspect = true;
        image.HidesWithoutSprite = true;
        image.Sprite = sprite;
        return image;
    }

    /// <summary>Adds a text, which is white unless the style or the caller says otherwise.</summary>
    public static Label Label(this InterfaceRect parent, string name, Place place, string text, TextStyle style, float align = 0)
    {
        var label = parent.Element<Label>(name, place);
        label.TakesTouches = false;
        label.Style = style;
        label.AlignX = align;
        label.Text = text;
        return label;
    }

    public static IconMark Icon(this InterfaceRect parent, string name, Place place, string icon, Color? color = null, float shadow = 0)
    {
        var mark = parent.Element<IconMark>(name, place);
        mark.TakesTouches = false;
        mark.Icon = Text.Icon.Named(icon);
        mark.Look = new GlyphPaint(Color.White, shadow);
        mark.Color = color ?? Color.White;
        return mark;
    }

    /// <summary>An invisible area that catches touches: for drags on empty places, or to keep them from what lies behind.</summary>
    public static Image TouchArea(this InterfaceRect parent, string name, Place place)
    {
        var image = parent.Element<Image>(name, place);
        image.Color = Color.Clear;
        return image;
    }

    public static Button Button(this InterfaceRect parent, string name, Place place, ShapeStyle style, Action? onClick = null)
    {
        var button = parent.Panel(name, place, style).Object.Add<Button>();
        if (onClick is not null)
            button.Clicked += onClick;
        return button;
    }

    /// <summary>A view with a mask and a content that grows with what is put into it, one below or beside the other.</summary>
    public static ScrollView ScrollList(
        this InterfaceRect parent,
        string name,
        Place place,
        Axis direction = Axis.Vertical,
        float spacing = 10,
        Padding padding = default
    )
    {
        var scroll = parent.ScrollView(name, place, direction);
        var content = scroll.Content!;
        var line = content.Line(direction, spacing, padding);
        line.FillsWidth = direction == Axis.Vertical;
        line.FillsHeight = direction == Axis.Horizontal;
        var fitter = content.Object.Add<ContentFitter>();
        fitter.FitsWidth = direction == Axis.Horizontal;
        fitter.FitsHeight = direction == Axis.Vertical;
        return scroll;
    }

    /// <summary>A view with a mask and an empty content that hangs at its start and spans its other side.</summary>
    public static ScrollView ScrollView(this InterfaceRect parent, string name, Place place, Axis direction = Axis.Vertical)
    {
        bool isVertical = direction == Axis.Vertical;
        var scroll = parent.TouchArea(name, place).Object.Add<ScrollView>();
        scroll.Object.Add<Mask>();
        scroll.IsVertical = isVertical;
        scroll.IsHorizontal = !isVertical;
        var content = scroll.Rect.Element("Content", isVertical ? Place.Top(0) : Place.Left(0));
        content.Pivot = isVertical ? new Vector2(0.5f, 1) : new Vector2(0, 0.5f);
        content.AnchoredPosition = Vector2.Zero;
        scroll.Content = content;
        return scroll;
    }

    /// <summary>Puts the element's children in a line.</summary>
    public static LineLayout Line(this InterfaceRect rect, Axis direction, float spacing = 10, Padding padding = default)
    {
        var line = rect.Object.Add<LineLayout>();
        line.Direction = direction;
        line.Spacing = spacing;
        line.Padding = padding;
        return line;
    }

    public static GridLayout Grid(this InterfaceRect rect, Vector2 cellSize, Vector2 spacing, int columns = 0, Padding padding = default)
    {
        var grid = rect.Object.Add<GridLayout>();
        grid.CellSize = cellSize;
        grid.Spacing = spacing;
        grid.Columns = columns;
        grid.Padding = padding;
        return grid;
    }
}
