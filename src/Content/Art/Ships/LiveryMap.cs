using System.Numerics;

namespace Quennarvolt.Content.Art.Ships;

/// <summary>
/// Where the livery texture shows each point of a ship. From above: a white patch, the badge of the fins and the roundel, then
/// the right and the left flank, and below them one half of the ship from above and one from below; both serve both sides.
/// </summary>
internal sealed class LiveryMap(ShipDesign design)
{
    public const int Width = 512;
    public const int Height = 1152;

    /// <summary>The white patch is the first sticker. The very first pixel belongs to all faces without a picture.</summary>
    public const int StickerSize = 128;
    public const int BadgeLeft = StickerSize;
    public const int RoundelLeft = Width - StickerSize;
    public const int FlanksTop = StickerSize;
    public const int FlankHeight = 64;
    public const int BodyTop = FlanksTop + 2 * FlankHeight;

    /// <summary>Where the lower side begins: the upper side is left of here.</summary>
    public const int BellyLeft = 320;

    private const float Margin = 4;

    /// <summary>How far the flanks reach up and down from the hull's middle, as shares of its half height.</summary>
    private const float FlankAbove = 0.66f;
    private const float FlankBelow = 0.44f;

    private Vector2 _badgeMiddle;
    private float _badgeHeight = 1;
    private Vector2 _roundelMiddle;
    private float _roundelRadius = 1;

    /// <summary>Distance from the middle to the wing tips, in design units.</summary>
    public float Reach { get; } =
        0.3f
        + MathF.Max(
            design.Hull.HalfWidth * 0.75f + design.Wings.Span,
            design.PodsPerSide == 0 ? design.Hull.HalfWidth : design.Pods.X + design.Pods.Radius
        );

    public float Length => design.Hull.Length;

    /// <summary>Puts the badge onto the middle of this fin.</summary>
    public void PlaceBadge(Foil fin)
    {
        var root = new Vector2(fin.Root.Z - fin.RootChord * 0.5f, fin.Root.Y);
        var tip = new Vector2(fin.Tip.Z - fin.TipChord * 0.5f, fin.Tip.Y);
        _badgeMiddle = Vector2.Lerp(root, tip, 0.54f);
        _badgeHeight = MathF.Max(MathF.Abs(tip.Y - root.Y) * 1.12f, (fin.RootChord + MathF.Abs(fin.Root.Z - fin.Tip.Z)) * 0.6f);
    }

    public void PlaceRoundel(Vector3 middle, float radius)
    {
        _roundelMiddle = new Vector2(middle.X, middle.Z);
        _roundelRadius = radius;
    }

    public Vector2 UvOf(Vector3 point, SkinPart part, bool isRightSide)
    {
        var pixel = part switch
        {
            SkinPart.Top => BodyPixelOf(point, 0, BellyLeft),
            SkinPart.Belly => BodyPixelOf(point, BellyLeft, Width),
            SkinPart.Flank => FlankPixelOf(point, isRightSide),
            SkinPart.Badge => BadgePixelOf(point, isRightSide),
            SkinPart.Roundel => RoundelPixelOf(point),
            SkinPart.None => new Vector2(StickerSize / 2f),
        };
        return pixel / new Vector2(Width, Height);
    }

    /// <summary>
    /// The way back from a pixel of the body to the ship: how far aside and how far behind the nose it is, both in ship lengths.
    /// </summary>
    public Vector2 BodyPointAt(float x, float y)
    {
        var (left, right) = x < BellyLeft ? (0, BellyLeft) : (BellyLeft, Width);
        return new Vector2(
            MathF.Abs(x - left - Margin) / (right - left - 2 * Margin) * Reach / Length,
            (y - BodyTop - Margin) / (Height - BodyTop - 2 * Margin)
        );
    }

    /// <summary>For a pixel of the right flank: how far behind the nose it is and its height, from 0 at the lower edge to 1.</summary>
    public static Vector2 FlankPointAt(float x, float y) => new(1 - x / Width, 1 - y / FlankHeight);

    private Vector2 BodyPixelOf(Vector3 point, float left, float right) =>
        new(
            left + Margin + Math.Clamp(MathF.Abs(point.X) / Reach, 0, 1) * (right - left - 2 * Margin),
            BodyTop + Margin + Math.Clamp(0.5f - point.Z / Length, 0, 1) * (Height - BodyTop - 2 * Margin)
        );

    /// <summary>
    /// The pixel that a flank shows at a point. Seen from its own side, the nose is on the right of the right flank and on the left of the
    /// left one.
    /// </summary>
    private Vector2 FlankPixelOf(Vector3 point, bool isRightSide)
    {
        float ahead = Math.Clamp(point.Z / Length + 0.5f, 0.002f, 0.998f);
        float height = (point.Y - design.Hull.SectionAt(1 - ahead).Middle.Y) / design.Hull.HalfHeight;
        float share = Math.Clamp((height + FlankBelow) / (FlankAbove + FlankBelow), 0.03f, 0.97f);
        return new Vector2((isRightSide ? ahead : 1 - ahead) * Width, FlanksTop + ((isRightSide ? 1 : 2) - share) * FlankHeight);
    }

    private Vector2 BadgePixelOf(Vector3 point, bool isRightSide)
    {
        var place = (new Vector2(point.Z, point.Y) - _badgeMiddle) / _badgeHeight * (StickerSize - 4);
        return new Vector2(
            BadgeLeft + Math.Clamp(StickerSize + (isRightSide ? place.X : -place.X), 4, 2 * StickerSize - 4),
            Math.Clamp(StickerSize / 2f - place.Y, 3, StickerSize - 3)
        );
    }

    /// <summary>The pixel that the roundel shows at a point, so that its number is read from ahead.</summary>
    private Vector2 RoundelPixelOf(Vector3 point)
    {
        float aside = point.X - MathF.CopySign(_roundelMiddle.X, point.X);
        var place = new Vector2(-aside, point.Z - _roundelMiddle.Y) / _roundelRadius;
        return new Vector2(RoundelLeft, 0) + new Vector2(StickerSize / 2f) + place * (StickerSize / 2f - 3);
    }
}
