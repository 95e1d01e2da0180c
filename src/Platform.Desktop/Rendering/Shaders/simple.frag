in vec2 uv;
in vec4 vertexColor;
in vec3 lightBefore;
in vec3 lightBehind;
in vec4 air;
out vec4 result;

uniform vec4 tint;
uniform float exposure;
#ifdef HAS_TEXTURE
uniform sampler2D surfaceTexture;
#endif
#ifdef IS_ALTERED
uniform float hueTurn;
uniform float flash;
// Colour of all parts that glow. It counts where its alpha is 1.
uniform vec4 glowColor;
#endif

void main()
{
#ifdef HAS_TEXTURE
    vec4 texel = texture(surfaceTexture, uv);
#else
    const vec4 texel = vec4(1);
#endif
    vec3 albedo = texel.rgb * vertexColor.rgb * tint.rgb;
#ifdef IS_ALTERED
    albedo = turnHue(albedo, hueTurn);
#endif
    albedo *= albedo;
    float glow = max(1.0 - vertexColor.a, 1.0 - texel.a);
#ifdef IS_ALTERED
    albedo = mix(albedo, glowColor.rgb * glowColor.rgb, glow * glowColor.a);
#endif
    vec3 color = albedo * ((gl_FrontFacing ? lightBehind : lightBefore) + glow * 3.2);
#ifdef IS_ALTERED
    color = mix(color, vec3(2.5), flash);
#endif
    result = vec4(mix(tone(color * exposure), air.rgb, air.a * (1.0 - glow * 0.35)), 0);
}
