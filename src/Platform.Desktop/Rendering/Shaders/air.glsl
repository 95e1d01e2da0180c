// Shared by everything that stands in the air of a place. Colours are authored as they show; shading happens in gamma 2.
uniform vec3 toSun;
uniform vec3 sunLight;
uniform vec3 hazeColor;
uniform vec3 hazeAtSun;

vec3 tone(vec3 x)
{
    return sqrt(clamp((x * (2.51 * x + 0.03)) / (x * (2.43 * x + 0.59) + 0.14), 0.0, 1.0));
}

vec3 haze(vec3 direction)
{
    float s = max(dot(direction, toSun), 0.0);
    s *= s;
    s *= s;
    return mix(hazeColor, hazeAtSun, s * s * 0.55 + s * 0.45);
}

// Where the baked sky shows a direction. It is a bowl seen from above, which needs no trigonometry.
vec2 dome(vec3 direction)
{
    return direction.xz / (1.0 + max(direction.y, -0.2)) * 0.48 + 0.5;
}

// Share of haze before something at that distance and height.
float hazeShare(float distance, float height, float density, float top)
{
    float air = 1.0 - exp(-distance * density * (0.45 + 0.55 * exp(-max(height - top, 0.0) * 0.012)));
    return air * air * (2.0 - air);
}
