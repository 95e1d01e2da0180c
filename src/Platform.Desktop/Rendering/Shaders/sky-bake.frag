in vec2 uv;
out vec4 result;

uniform vec3 cloudLight;
uniform vec3 cloudDark;
uniform float clouds;
uniform float aurora;
uniform float stars;

float hash(vec2 p)
{
    p = fract(p * vec2(123.34, 456.21));
    p += dot(p, p + 45.32);
    return fract(p.x * p.y);
}

float noise(vec2 p)
{
    vec2 cell = floor(p);
    vec2 f = fract(p);
    f = f * f * (3.0 - 2.0 * f);
    return mix(mix(hash(cell), hash(cell + vec2(1, 0)), f.x), mix(hash(cell + vec2(0, 1)), hash(cell + 1.0), f.x), f.y);
}

float layeredNoise(vec2 p)
{
    float strength = 0.5;
    float sum = 0.0;
    for (int i = 0; i < 6; i++)
    {
        sum += strength * noise(p);
        p = mat2(1.6, 1.2, -1.2, 1.6) * p;
        strength *= 0.5;
    }
    return sum;
}

vec3 auroraLight(vec3 direction)
{
    vec3 light = vec3(0);
    vec2 around = normalize(direction.xz);
    for (int i = 0; i < 3; i++)
    {
        float layer = float(i);
        float height = 0.24 + 0.13 * layer
            + 0.20 * (noise(around * 1.9 + layer * 7.0) - 0.5)
            + 0.07 * (noise(around * 6.0 + layer * 3.0) - 0.5);
        float above = direction.y - height;
        float band = exp(-max(above, 0.0) * 8.0) * smoothstep(-0.04, 0.012, above);
        band *= 0.45 + 0.55 * noise(around * 19.0 + layer * 9.0);
        band *= smoothstep(0.22, 0.7, noise(around * 1.6 + layer * 5.0 + 2.0));
        light += mix(vec3(0.10, 1.0, 0.55), vec3(0.55, 0.25, 1.0), clamp(above * 3.2, 0.0, 1.0)) * band;
    }
    return light;
}

void main()
{
    vec2 p = (uv - 0.5) / 0.48;
    float r2 = dot(p, p);
    vec3 direction = vec3(2.0 * p.x, 1.0 - r2, 2.0 * p.y) / (1.0 + r2);
    float up = max(direction.y, 0.0);
    vec3 color = clearSky(direction);
    float nearSun = max(dot(direction, toSun), 0.0);
    // Light of what drifts: the clouds, and whatever else isn't the same all around.
    float drifting = 0.0;

    if (stars > 0.0)
    {
        vec2 cell = p * 260.0;
        float chance = hash(floor(cell));
        if (chance > 0.9965)
        {
            float star = smoothstep(0.5, 0.1, length(fract(cell) - 0.5)) * stars * smoothstep(0.1, 0.4, up) * (chance - 0.996) * 260.0;
            color += vec3(star);
            drifting = star;
        }
    }

    vec2 ceiling = direction.xz / (up + 0.13);
    // Most of the bowl is below the clouds or between them, where the costly part would change nothing.
    if (up > 0.01)
    {
        vec2 point = ceiling * 0.75 + vec2(3.1, 1.7);
        float cloud = layeredNoise(point);
        float cover = smoothstep(1.0 - clouds, 1.32 - clouds, cloud);
        if (cover > 0.0)
        {
            float cloudTowardsSun = layeredNoise(point + toSun.xz * 0.22);
            vec3 cloudColor = mix(cloudDark, cloudLight, clamp((cloud - cloudTowardsSun) * 3.2 + 0.55, 0.0, 1.0));
            cloudColor += hazeAtSun * pow(nearSun, 10.0) * 0.35 * (1.0 - cover * 0.6);
            cover *= smoothstep(0.01, 0.11, up) * 0.94;
            color = mix(color, cloudColor, cover);
            drifting += cover;
        }
    }

    if (storm > 0.0)
    {
        float mass = layeredNoise(ceiling * 0.4 + 7.0);
        float dark = storm * smoothstep(0.05, 0.35, up) * smoothstep(0.3, 0.65, mass);
        color = mix(color, cloudDark * (0.65 + mass * 0.8), dark);
        drifting += dark;
    }
    if (aurora > 0.0)
    {
        vec3 light = auroraLight(direction) * aurora;
        color += light;
        drifting += light.g;
    }
    result = vec4(color, smoothstep(0.0, 0.35, drifting));
}
