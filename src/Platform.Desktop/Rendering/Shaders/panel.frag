// shape: half width, half height, corner radius, border. kind: softness, gloss.
vec4 paint()
{
    vec2 halfSize = shape.xy;
    float radius = shape.z;
    vec2 e = abs(uv) - halfSize + radius;
    float distance = length(max(e, 0.0)) + min(max(e.x, e.y), 0.0) - radius;
    float softness = kind.y;
    float cover = softness > 1.0
        ? smoothstep(1.0, 0.0, (distance + softness) / (2.0 * softness))
        : clamp(0.5 - distance / (max(softness, 0.75) * 1.3), 0.0, 1.0);
    vec4 color = fill;
    if (kind.z > 0.0)
    {
        float top = clamp(-uv.y / halfSize.y, 0.0, 1.0);
        color.rgb += kind.z * (top * top * 0.55 + (uv.y < -halfSize.y * 0.06 ? 0.16 : 0.0));
    }
    if (shape.w > 0.0)
    {
        float edge = clamp(0.5 + (distance + shape.w) / 1.3, 0.0, 1.0) * line.a;
        color = vec4(mix(color.rgb, line.rgb, edge), max(mix(color.a, line.a, edge), edge));
    }
    return vec4(color.rgb * color.a, color.a) * cover;
}
