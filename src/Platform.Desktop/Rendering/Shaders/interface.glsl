// Shared by all that the interface is painted with. Each kind has its own file with paint(); the result is premultiplied.
in vec2 uv;
in vec4 fill;
in vec4 line;
in vec4 shape;
flat in vec4 kind;
out vec4 result;

vec4 paint();

#ifdef HAS_SOFT_CLIP
// Lower left and upper right corner in window pixels, and over how many of them the edges fade.
uniform vec2 clipMin;
uniform vec2 clipMax;
uniform vec2 clipSoftness;

float clipCover()
{
    vec2 inside = min(gl_FragCoord.xy - clipMin, clipMax - gl_FragCoord.xy);
    vec2 cover = mix(vec2(1.0), clamp(inside / max(clipSoftness, vec2(0.001)), 0.0, 1.0), step(0.001, clipSoftness));
    return cover.x * cover.y;
}
#endif

void main()
{
    result = paint();
#ifdef HAS_SOFT_CLIP
    result *= clipCover();
#endif
}
