uniform sampler2D picture;
// What cameras draw has its first row at the bottom.
uniform float isUpsideDown;

// kind: greyness, silhouette only. shape: hue in turns, flash.
vec4 paint()
{
    vec4 texel = texture(picture, isUpsideDown > 0.5 ? vec2(uv.x, 1.0 - uv.y) : uv);
    if (shape.x != 0.0)
        texel.rgb = turnHue(texel.rgb, shape.x * 6.28318);
    texel.rgb = mix(texel.rgb, vec3(dot(texel.rgb, vec3(0.3, 0.6, 0.1))) * 0.6, kind.y);
    texel.rgb = mix(texel.rgb, vec3(texel.a), shape.y);
    if (kind.z > 0.0)
        texel.rgb = vec3(texel.a);
    return texel * vec4(fill.rgb * fill.a, fill.a);
}
