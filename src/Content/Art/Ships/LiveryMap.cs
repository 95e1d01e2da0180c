using System.Numerics;

namespace Quennarvolt.Content.Art.Ships;

/// <summary>
/// Where the livery texture shows each point of a ship: the ship from above, below a strip with a white patch and the badge.
/// </summary>
internal sealed class LiveryMap(ShipDesign design)
{
    public const int Width = 512;
    public const int Height = 1024;
    public const int StripHeight = 128;

    /// <summary>The white patch ends here and the badge begins. The very first pixel belongs to all faces without a picture.</summary>
    public const int BadgeLeft = 256;

    private const float Margin = 12;

    private Vector2 _badgeMin;
    private Vector2 _badgeSize;

    /// <summary>From the middle to the wing tips, in design units.</summary>
    public float Reach { get; } =
        0.3f
        + MathF.Max(design.Hull.HalfWidth * 0.7f + design.Wings.Span, design.Pods.PerSide == 0 ? 0 : design.Pods.X + design.Pods.Radius);

    public float Length => design.Hull.Length;

    /// <summary>The badge fills this fin from edge to edge.</summary>
    public void PlaceBadge(Foil fin)
    {
        float back = MathF.Min(fin.Root.Z - fin.RootChord, fin.Tip.Z - fin.TipChord);
        _badgeMin = new Vector2(back, fin.Root.Y);
        _badgeSize = new Vector2(MathF.Max(fin.Root.Z, fin.Tip.Z) - back, fin.Tip.Y - fin.Root.Y);
    }

    public Vector2 PlaceOf(Vector3 point, SkinPart part, bool isRightSide)
    {
        var pixel = part switch
        {
            SkinPart.Top => PixelOf(point.X, point.Z),
            SkinPart.Badge => BadgePixelOf(point, isRightSide),
            _ => new Vector2(StripHeight / 2f),
        };
        return pixel / new Vector2(Width, Height);
    }

    /// <summary>The pixel of the livery above a point of the ship.</summary>
    public Vector2 PixelOf(float x, float z) =>
        new(
            Width / 2f + Math.Clamp(x / Reach, -1, 1) * (Width / 2f - Margin),
            StripHeight + Margin + Math.Clamp(0.5f - z / Length, 0, 1) * (Height - StripHeight - 2 * Margin)
        );

    /// <summary>Backwards: how far aside and how far behind the nose a pixel is, both in ship lengths.</summary>
    public Vector2 ShipPlaceOf(float x, float y) =>
        new(
            MathF.Abs(x - Width / 2f) / (Width / 2f - Margin) * Reach / Length,
            (y - StripHeight - Margin) / (Height - StripHeight - 2 * Margin)
        );

    /// <summary>Seen from its own side the nose is on the right of the right side and on the left of the left side.</summary>
    private Vector2 BadgePixelOf(Vector3 point, bool isRightSide)
    {
        var place = (new Vector2(point.Z, point.Y) - _badgeMin) / _badgeSize;
        return new Vector2(
            BadgeLeft + Margin + (isRightSide ? place.X : 1 - place.X) * (Width - BadgeLeft - 2 * Margin),
            Margin + (1 - place.Y) * (StripHeight - 2 * Margin)
        );
    }
}
