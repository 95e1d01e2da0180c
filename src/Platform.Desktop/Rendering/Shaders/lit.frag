in vec3 worldPosition;
in vec3 worldNormal;
in vec2 uv;
in vec2 glossMetal;
in vec4 vertexColor;
in vec3 shadowPlace;
out vec4 result;

uniform sampler2D surfaceTexture;
uniform sampler2D skyTexture;
uniform sampler2D shadowTexture;
uniform vec4 tint;
uniform vec3 eye;
uniform vec3 ambientAbove;
uniform vec3 ambientBelow;
uniform float hazeDensity;
uniform float hazeHeight;
uniform float shadowSoftness;
uniform float isPicture;
uniform float hasReflections;
uniform float time;
uniform float exposure;
uniform float hueTurn;
uniform float flash;

float shadow()
{
    if (shadowSoftness < 0.5 || any(lessThan(shadowPlace.xy, vec2(0))) || any(greaterThan(shadowPlace, vec3(1))))
        return 1.0;
    float depth = shadowPlace.z - 0.0014;
    vec2 pixel = 1.0 / vec2(textureSize(shadowTexture, 0));
    if (shadowSoftness < 1.5)
        return step(depth, texture(shadowTexture, shadowPlace.xy).r);
    int reach = shadowSoftness > 2.5 ? 3 : 1;
    float spread = shadowSoftness > 2.5 ? 1.3 : 1.7;
    float lit = 0.0;
    for (int y = -reach; y <= reach; y++)
        for (int x = -reach; x <= reach; x++)
            lit += step(depth, texture(shadowTexture, shadowPlace.xy + vec2(x, y) * pixel * spread).r);
    return lit / float((2 * reach + 1) * (2 * reach + 1));
}

// Turns the colour around the grey axis.
vec3 turnHue(vec3 color, float radians)
{
    const vec3 grey = vec3(0.57735);
    float c = cos(radians);
    return color * c + cross(grey, color) * sin(radians) + grey * dot(grey, color) * (1.0 - c);
}

vec3 waterNormal(vec3 place, float distance)
{
    float calm = 1.0 / (1.0 + distance * 0.004);
    float x = (sin(place.x * 0.07 + place.z * 0.043 + time) + sin(place.x * -0.12 + place.z * 0.24 + time * 1.3) * 0.6) * 0.055;
    float z = (sin(place.z * 0.09 - place.x * 0.037 + time * 0.8) + sin(place.z * 0.28 + place.x * 0.15) * 0.5) * 0.055;
    return normalize(vec3(x * calm + sin(place.x * 0.01 + place.z * 0.006) * 0.012, 1, z * calm));
}

void main()
{
    vec4 texel = texture(surfaceTexture, uv);
    vec3 albedo = texel.rgb * vertexColor.rgb * tint.rgb;
    if (hueTurn != 0.0)
        albedo = max(turnHue(albedo, hueTurn), 0.0);
    albedo *= albedo;
    float glow = max(1.0 - vertexColor.a, 1.0 - texel.a);

    vec3 view = worldPosition - eye;
    float distance = length(view);
    view /= distance;
    vec3 normal = normalize(worldNormal);
    // Both sides of a face are lit: the normal turns to the viewer's side.
    if (dot(cross(dFdx(worldPosition), dFdy(worldPosition)), normal) > 0.0)
        normal = -normal;

    float gloss = glossMetal.x;
    float metal = max(glossMetal.y, 0.0);
    if (glossMetal.y < 0.0)
        normal = waterNormal(worldPosition, distance);

    float toLight = max(dot(normal, toSun), 0.0);
    float sun = toLight > 0.0 ? shadow() : 0.0;
    vec3 ambient = mix(ambientBelow, ambientAbove, normal.y * 0.5 + 0.5);
    vec3 color = albedo * (1.0 - metal * 0.75) * (sunLight * toLight * sun + ambient);

    if (hasReflections > 0.5 && gloss > 0.02)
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
        color += sky * fresnel * (gloss * 0.9 + 0.1) * (0.55 + 0.45 * sun);
        float sharpness = mix(12.0, 420.0, gloss * gloss);
        float highlight = pow(max(dot(normal, normalize(toSun - view)), 0.0), sharpness);
        color += sunLight * sun * toLight * highlight * fresnel * (sharpness * 0.06 + 0.3);
        color += ambientAbove * edge2 * 0.22 * gloss;
    }
    color += albedo * glow * 3.2;
    color = mix(color, vec3(2.5), flash);

    float air = 1.0 - exp(-distance * hazeDensity * (0.45 + 0.55 * exp(-max(worldPosition.y - hazeHeight, 0.0) * 0.012)));
    air *= air * (2.0 - air);
    color = mix(tone(color * exposure), haze(view), air * (1.0 - glow * 0.35));
    // The alpha of the scene tells the bloom how much a pixel glows.
    result = vec4(color, isPicture > 0.5 ? 1.0 : glow * (1.0 - air * 0.7));
}
