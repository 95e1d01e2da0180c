// shape: radius, half thickness, amount. kind: start in turns, segments.
vec4 paint()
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
