using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Platform.Text;

/// <summary>How a box looks. Sizes are design units.</summary>
public readonly record struct BoxPaint(
    Color Top,
    Color Bottom,
    float Radius = 12,
    float Border = 0,
    Color Line = default,
    float Lean = 0,
    float Gloss = 0,
    float Softness = 0
);

/// <summary>How a picture is coloured: tint, hue turned by 0 to 1, flash towards white, grey and silhouette.</summary>
public readonly record struct PicturePaint(Color Tint, float Hue = 0, float Flash = 0, float Grey = 0, bool IsSilhouette = false);

/// <summary>How text and icons look. Sizes are design units. The edge colour is that of the shadow and the outline.</summary>
public readonly record struct GlyphPaint(
    Color Color,
    float Shadow = 0,
    float Outline = 0,
    Color? EdgeColor = null,
    Color? BottomColor = null,
    float Glow = 0,
    Color? GlowColor = null
);
