in vec3 worldPosition;
in vec3 worldNormal;
in vec2 uv;
in vec2 glossMetal;
in vec4 vertexColor;
in float height;
out vec4 result;

uniform sampler2D surfaceTexture;
uniform vec4 tint;
uniform vec3 eye;
uniform vec3 ambientAbove;
uniform vec3 ambientBelow;
uniform float hazeDensity;
uniform float hazeHeight;
uniform float isPicture;
uniform float exposure;
uniform float hueTurn;
uniform float flash;
// Colour of all parts that glow. It counts where its alpha is 1.
uniform vec4 glowColor;

#if SHADOW_SOFTNESS > 0
in vec3 shadowPosition;
uniform sampler2D shadowTexture;

float litAt(vec2 pixel, float depth)
{
    return step(depth, texelFetch(shadowTexture, ivec2(pixel), 0).r);
}

// Share of light on the place: how much of a square of the shadow map around it is lit. Its edges count by the part that the square covers.
float shadow()
{
    if (any(lessThan(shadowPosition.xy, vec2(0.01))) || any(greaterThan(shadowPosition, vec3(0.99, 0.99, 1))))
        return 1.0;
    float depth = shadowPosition.z - 0.0008;
    const int reach = SHADOW_SOFTNESS == 2 ? 3 : 1;
    vec2 point = shadowPosition.xy * vec2(textureSize(shadowTexture, 0)) - 0.5;
    vec2 pixel = floor(point);
    vec2 part = point - pixel;
    float lit = 0.0;
    for (int y = -reach; y <= reach + 1; y++)
        for (int x = -reach; x <= reach + 1; x++)
        {
            float cover = (x == -reach ? 1.0 - part.x : x > reach ? part.x : 1.0) * (y == -reach ? 1.0 - part.y : y > reach ? part.y : 1.0);
            lit += cover * litAt(pixel + vec2(x, y), depth);
        }
    return lit / float((2 * reach + 1) * (2 * reach + 1));
}
#else
float shadow()
{
    return 1.0;
}
#endif

#ifdef IS_WATER
uniform float time;

vec3 waterNormal(vec3 point, float distance)
{
    float calm = 1.0 / (1.0 + distance * 0.004);
    float x = (sin(point.x * 0.07 + point.z * 0.043 + time) + sin(point.x * -0.12 + point.z * 0.24 + time * 1.3) * 0.6) * 0.055;
    float z = (sin(point.z * 0.09 - point.x * 0.037 + time * 0.8) + sin(point.z * 0.28 + point.x * 0.15) * 0.5) * 0.055;
    return normalize(vec3(x * calm + sin(point.x * 0.01 + point.z * 0.006) * 0.012, 1, z * calm));
}
#endif

#ifdef IS_GROWING
// Height up to which a growing model is there. It glows where it grows.
uniform float growthTop;
uniform float growthEdge;
#endif

#ifdef HAS_REFLECTIONS
uniform sampler2D skyTexture;

vec3 reflections(vec3 view, vec3 normal, vec3 albedo, float gloss, float metal, float sun, float toLight)
{
    float edge = 1.0 - max(dot(normal, -view), 0.0);
    float edge2 = edge * edge;
    vec3 mirrored = reflect(view, normal);
    vec3 sky = textureLod(skyTexture, dome(mirrored), (1.0 - gloss) * 6.0).rgb;
    sky *= sky * 1.35;
    if (mirrored.y < 0.12)
        sky = mix(sky, ambientBelow * 0.9, smoothstep(0.12, -0.12, mirrored.y));
    vec3 straight = mix(vec3(0.05), albedo * 1.1, metal);
    vec3 fresnel = straight + (1.0 - straight) * edge2 * edge2 * edge * gloss;
    vec3 light = sky * fresnel * gloss * gloss * (0.55 + 0.45 * sun);
    float sharpness = mix(12.0, 420.0, gloss * gloss);
    float highlight = pow(max(dot(normal, normalize(toSun - view)), 0.0), sharpness);
    // The road only shimmers where polished metal flashes.
    float brightest = gloss * gloss;
    brightest *= brightest;
    brightest *= brightest * 5.0;
    light += min(sunLight * sun * toLight * highlight * fresnel * (sharpness * 0.06 + 0.3), vec3(brightest));
    return light + ambientAbove * edge2 * 0.22 * gloss;
}
#endif

void main()
{
    vec4 texel = texture(surfaceTexture, uv);
    vec3 albedo = texel.rgb * vertexColor.rgb * tint.rgb;
    if (hueTurn != 0.0)
        albedo = turnHue(albedo, hueTurn);
    albedo *= albedo;
    float glow = max(1.0 - vertexColor.a, 1.0 - texel.a);
    albedo = mix(albedo, glowColor.rgb * glowColor.rgb, glow * glowColor.a);
#ifdef IS_GROWING
    if (height > growthTop)
        discard;
    glow = max(glow, smoothstep(growthTop - growthEdge, growthTop, height));
#endif

    vec3 view = worldPosition - eye;
    float distance = length(view);
    view /= distance;
    vec3 normal = normalize(worldNormal);
    // Both sides of a face are lit: the normal turns to the viewer's side.
    if (dot(cross(dFdx(worldPosition), dFdy(worldPosition)), normal) > 0.0)
        normal = -normal;

    float gloss = glossMetal.x;
    float metal = glossMetal.y;
#ifdef IS_WATER
    normal = waterNormal(worldPosition, distance);
#endif

    float toLight = max(dot(normal, toSun), 0.0);
    float sun = toLight > 0.0 ? shadow() : 0.0;
    vec3 ambient = mix(ambientBelow, ambientAbove, normal.y * 0.5 + 0.5);
    vec3 color = albedo * (1.0 - metal * 0.75) * (sunLight * toLight * sun + ambient);

#ifdef HAS_REFLECTIONS
    if (gloss > 0.02)
        color += reflections(view, normal, albedo, gloss, metal, sun, toLight);
#endif
    color += albedo * glow * 3.2;
    color = mix(color, vec3(2.5), flash);

    float air = hazeShare(distance, worldPosition.y, hazeDensity, hazeHeight);
    color = mix(tone(color * exposure), haze(view), air * (1.0 - glow * 0.35));
    // The alpha of the scene tells the bloom how much a pixel glows.
    result = vec4(color, isPicture > 0.5 ? 1.0 : glow * (1.0 - air * 0.7));
}
