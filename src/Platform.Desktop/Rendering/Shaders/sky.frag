in vec3 direction;
out vec4 result;

uniform sampler2D skyTexture;
uniform float sunDisc;
uniform float sunSize;
uniform float isPicture;
// How far the clouds have gone around, as sine and cosine.
uniform vec2 drift;

void main()
{
    vec3 view = normalize(direction);
#ifdef DRIFTS
    vec4 clouds = textureLod(skyTexture, dome(vec3(view.x * drift.y - view.z * drift.x, view.y, view.x * drift.x + view.z * drift.y)), 0.0);
    vec3 color = mix(clearSky(view), clouds.rgb, clouds.a);
#else
    vec3 color = textureLod(skyTexture, dome(view), 0.0).rgb;
#endif
    if (view.y < 0.0)
        color = mix(color, haze(view), min(1.0, -view.y * 12.0));
    float fromSun = acos(min(dot(view, toSun), 1.0)) * 57.3 / sunSize;
    float disc = smoothstep(1.06, 0.96, fromSun) * sunDisc;
    float halo = exp(-fromSun * 0.55) * sunDisc;
    vec3 sunColor = mix(hazeAtSun, vec3(1), 0.55);
    float glow = disc * 0.45 + halo * 0.22;
    result = vec4(mix(color + halo * 0.45 * hazeAtSun, sunColor, disc), isPicture > 0.5 ? 1.0 : glow);
}
