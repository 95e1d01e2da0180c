using System.Numerics;

namespace Quennarvolt.Platform.Interface;

/// <summary>
/// Where an element lies in its parent. All distances are design units counted from the named edges inwards, so that a
/// layout can be read off a picture: x to the right and y down.
/// </summary>
public readonly record struct Place(Vector2 AnchorMin, Vector2 AnchorMax, Vector2 OffsetMin, Vector2 OffsetMax)
{
    /// <summary>A place that is counted from the parent's upper left corner.</summary>
    public static Place At(float x, float y, float width, float height) => Fixed(0, 1, x, -y - height, width, height);

    /// <summary>A place that is counted from the parent's upper right corner to the element's.</summary>
    public static Place TopRight(float right, float y, float width, float height) =>
        Fixed(1, 1, -right - width, -y - height, width, height);

    /// <summary>A place that is counted from the parent's lower left corner to the element's.</summary>
    public static Place BottomLeft(float x, float bottom, float width, float height) => Fixed(0, 0, x, bottom, width, height);

    public static Place BottomRight(float right, float bottom, float width, float height) =>
        Fixed(1, 0, -right - width, bottom, width, height);

    /// <summary>A place in the middle of the parent, moved by x and y.</summary>
    public static Place Centre(float width, float height, float x = 0, float y = 0) =>
        Fixed(0.5f, 0.5f, x - width / 2, -y - height / 2, width, height);

    /// <summary>A place in the middle of the upper edge.</summary>
    public static Place TopCentre(float y, float width, float height, float x = 0) =>
        Fixed(0.5f, 1, x - width / 2, -y - height, width, height);

    /// <summary>A place in the middle of the lower edge.</summary>
    public static Place BottomCentre(float bottom, float width, float height, float x = 0) =>
        Fixed(0.5f, 0, x - width / 2, bottom, width, height);

    /// <summary>The whole parent except for these margins.</summary>
    public static Place Fill(float left, float top, float right, float bottom) =>
        new(Vector2.Zero, Vector2.One, new Vector2(left, bottom), new Vector2(-right, -top));

    public static Place Fill(float margin = 0) => Fill(margin, margin, margin, margin);

    /// <summary>A place along the whole upper edge.</summary>
    public static Place Top(float height, float y = 0, float left = 0, float right = 0) =>
        new(Vector2.UnitY, Vector2.One, new Vector2(left, -y - height), new Vector2(-right, -y));

    /// <summary>A place along the whole lower edge.</summary>
    public static Place Bottom(float height, float bottom = 0, float left = 0, float right = 0) =>
        new(Vector2.Zero, Vector2.UnitX, new Vector2(left, bottom), new Vector2(-right, bottom + height));

    /// <summary>A place along the whole left edge.</summary>
    public static Place Left(float width, float x = 0, float top = 0, float bottom = 0) =>
        new(Vector2.Zero, Vector2.UnitY, new Vector2(x, bottom), new Vector2(x + width, -top));

    /// <summary>A place along the whole right edge.</summary>
    public static Place Right(float width, float x = 0, float top = 0, float bottom = 0) =>
        new(Vector2.UnitX, Vector2.One, new Vector2(-x - width, bottom), new Vector2(-x, -top));

    /// <summary>The same place, counted from the other side of the parent.</summary>
    public Place Mirrored =>
        new(
            new(1 - AnchorMax.X, AnchorMin.Y),
            new(1 - AnchorMin.X, AnchorMax.Y),
            new(-OffsetMax.X, OffsetMin.Y),
            new(-OffsetMin.X, OffsetMax.Y)
        );

    /// <summary>A place from the upper edge to the lower one, in the middle or moved by x.</summary>
    public static Place Column(float width, float x = 0) =>
        new(new Vector2(0.5f, 0), new Vector2(0.5f, 1), new Vector2(x - width / 2, 0), new Vector2(x + width / 2, 0));

    /// <summary>A size alone, for elements that a layout places.</summary>
    public static Place Sized(float width, float height) => At(0, 0, width, height);

    /// <summary>The place that an element has at the moment.</summary>
    public static Place Of(InterfaceRect rect) => new(rect.AnchorMin, rect.AnchorMax, rect.OffsetMin, rect.OffsetMax);

    public void Apply(InterfaceRect rect)
    {
        rect.SetAnchors(AnchorMin, AnchorMax);
        rect.OffsetMin = OffsetMin;
        rect.OffsetMax = OffsetMax;
    }

    private static Place Fixed(float anchorX, float anchorY, float x, float y, float width, float height)
    {
        var anchor = new Vector2(anchorX, anchorY);
        var min = new Vector2(x, y);
        return new Place(anchor, anchor, min, min + new Vector2(width, height));
    }
}
