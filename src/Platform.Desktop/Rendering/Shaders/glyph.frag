uniform sampler2D atlas;

// shape: pixels for the whole range of the distance field, outline, softness.
vec4 paint()
{
    float distance = (texture(atlas, uv).r - 0.5) * shape.x;
    float softness = max(shape.z, 1.0);
    float inside = clamp(distance / softness + 0.5, 0.0, 1.0) * fill.a;
    float outline = shape.y > 0.0 ? clamp((distance + shape.y) / softness + 0.5, 0.0, 1.0) * line.a : 0.0;
    return vec4(fill.rgb * inside + line.rgb * outline * (1.0 - inside), inside + outline * (1.0 - inside));
}
