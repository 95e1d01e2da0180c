uniform vec3 skyTop;
uniform vec3 skyMiddle;
uniform float storm;

vec3 clearSky(vec3 direction)
{
    float up = max(direction.y, 0.0);
    vec3 air = haze(direction);
    vec3 color = mix(air, skyMiddle, smoothstep(0.0, 0.26, up));
    color = mix(color, skyTop, smoothstep(0.16, 0.8, up));
    color = mix(color, air, exp(-up * 16.0) * 0.8);
    float nearSun = max(dot(direction, toSun), 0.0);
    return color + hazeAtSun * (pow(nearSun, 6.0) * 0.16 + pow(nearSun, 40.0) * 0.28) * (1.0 - storm * 0.6);
}
