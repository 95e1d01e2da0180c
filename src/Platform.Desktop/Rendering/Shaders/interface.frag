#version 330
// The whole interface: panels, glyphs and icons, pictures and arcs. The result is premultiplied.
in vec2 uv;
in vec4 fill;
in vec4 line;
in vec4 shape;
flat in vec4 kind;
out vec4 result;
uniform sampler2D atlas;
uniform sampler2D picture;
// What cameras draw has its first row at the bottom.
uniform float isPictureUpsideDown;
// Lower left and upper right corner in window pixels, and over how many of them the edges fade.
uniform vec2 clipMin;
uniform vec2 clipMax;
uniform vec2 clipSoftness;

// shape: half width, half height, corner radius, border. kind: softness, mask of cut corners, gloss.
vec4 panel()
{
    vec2 halfSize = shape.xy;
    float radius = shape.z;
    int corners = int(kind.z + 0.5);
    int own = (uv.x > 0.0 ? 1 : 0) + (uv.y > 0.0 ? 2 : 0);
    float distance;
    if (((corners >> own) & 1) == 1)
    {
        vec2 e = abs(uv) - halfSize;
        distance = max(max(e.x, e.y), (e.x + e.y + radius * 1.25) * 0.7071);
    }
    else
    {
        float round = (corners & 16) != 0 ? min(radius, 5.0) : radius;
        vec2 e = abs(uv) - halfSize + round;
        distance = length(max(e, 0.0)) + min(max(e.x, e.y), 0.0) - round;
    }
    float softness = kind.y;
    float cover = softness > 1.0
        ? smoothstep(1.0, 0.0, (distance + softness) / (2.0 * softness))
        : clamp(0.5 - distance / (max(softness, 0.75) * 1.3), 0.0, 1.0);
    vec4 color = fill;
    if (kind.w > 0.0)
    {
        float top = clamp(-uv.y / halfSize.y, 0.0, 1.0);
        color.rgb += kind.w * (top * top * 0.55 + (uv.y < -halfSize.y * 0.06 ? 0.16 : 0.0));
    }
    if (shape.w > 0.0)
    {
        float edge = clamp(0.5 + (distance + shape.w) / 1.3, 0.0, 1.0) * line.a;
        color = vec4(mix(color.rgb, line.rgb, edge), max(mix(color.a, line.a, edge), edge));
    }
    return vec4(color.rgb * color.a, color.a) * cover;
}

// shape: pixels for the whole range of the distance field, outline, softness.
vec4 glyph()
{
    float distance = (texture(atlas, uv).r - 0.5) * shape.x;
    float softness = max(shape.z, 1.0);
    float inside = clamp(distance / softness + 0.5, 0.0, 1.0) * fill.a;
    float outline = shape.y > 0.0 ? clamp((distance + shape.y) / softness + 0.5, 0.0, 1.0) * line.a : 0.0;
    return vec4(fill.rgb * inside + line.rgb * outline * (1.0 - inside), inside + outline * (1.0 - inside));
}

// shape: radius, half thickness, amount. kind: start in turns, segments.
vec4 arc()
{
    float radius = length(uv);
    float distance = abs(radius - shape.x) - shape.y;
    float turn = fract(atan(uv.x, -uv.y) / 6.28318 + 1.0 - kind.y);
    float cover = shape.z >= 1.0 ? 1.0 : clamp((shape.z - turn) * 6.28318 * radius + 0.5, 0.0, 1.0);
    if (kind.z > 0.0)
        cover *= smoothstep(0.0, 1.5, abs(fract(turn * kind.z + 0.5) - 0.5) * 6.28318 * radius / kind.z - 1.6);
    float alpha = clamp(0.5 - distance, 0.0, 1.0) * cover * fill.a;
    return vec4(fill.rgb * alpha, alpha);
}

vec3 turnHue(vec3 color, float turns)
{
    const vec3 grey = vec3(0.57735);
    float c = cos(turns * 6.28318);
    return max(color * c + cross(grey, color) * sin(turns * 6.28318) + grey * dot(grey, color) * (1.0 - c), 0.0);
}

// kind: greyness, silhouette only. shape: hue in turns, flash.
vec4 pictureColor()
{
    vec4 texel = texture(picture, isPictureUpsideDown > 0.5 ? vec2(uv.x, 1.0 - uv.y) : uv);
    if (shape.x != 0.0)
        texel.rgb = turnHue(texel.rgb, shape.x);
    texel.rgb = mix(texel.rgb, vec3(dot(texel.rgb, vec3(0.3, 0.6, 0.1))) * 0.6, kind.y);
    texel.rgb = mix(texel.rgb, vec3(texel.a), shape.y);
    if (kind.z > 0.0)
        texel.rgb = vec3(texel.a);
    return texel * vec4(fill.rgb * fill.a, fill.a);
}

float clipCover()
{
    vec2 inside = min(gl_FragCoord.xy - clipMin, clipMax - gl_FragCoord.xy);
    vec2 cover = mix(vec2(1.0), clamp(inside / max(clipSoftness, vec2(0.001)), 0.0, 1.0), step(0.001, clipSoftness));
    return cover.x * cover.y;
}

void main()
{
    if (kind.x < 0.5)
        result = panel();
    else if (kind.x < 1.5)
        result = glyph();
    else if (kind.x < 2.5)
        result = pictureColor();
    else
        result = arc();
    if (clipSoftness != vec2(0.0))
        result *= clipCover();
}
