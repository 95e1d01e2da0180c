in vec3 worldPosition;
in vec3 worldNormal;
in vec2 uv;
out vec4 result;

uniform vec4 tint;
uniform vec3 eye;
uniform float flash;
uniform float fade;
uniform float time;

// 1 on the lines between the cells of a honeycomb.
float honeycomb(vec2 point)
{
    const vec2 cell = vec2(1.0, 1.732);
    vec2 a = mod(point, cell) - cell * 0.5;
    vec2 b = mod(point - cell * 0.5, cell) - cell * 0.5;
    vec2 nearest = abs(dot(a, a) < dot(b, b) ? a : b);
    return smoothstep(0.40, 0.49, max(dot(nearest, vec2(0.5, 0.866)), nearest.x));
}

void main()
{
    float facing = abs(dot(normalize(worldNormal), normalize(worldPosition - eye)));
    float rim = pow(1.0 - facing, 2.5);
    float ripple = 0.7 + 0.3 * sin(uv.y * 40.0 - time * 9.0);
    float strength = fade * (rim * 0.9 + honeycomb(uv * vec2(24.0, 20.78)) * 0.35 * ripple) + flash * flash * (0.05 + rim * 0.8);
    vec3 light = mix(tint.rgb, vec3(1), flash * 0.5) * strength;
    result = vec4(light, strength * 0.5);
}
