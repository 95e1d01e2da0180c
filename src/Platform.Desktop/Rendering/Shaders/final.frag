in vec2 uv;
out vec4 result;
uniform sampler2D source;
uniform sampler2D bloomNear;
uniform sampler2D bloomFar;
uniform vec2 pixel;
uniform float bloom;
uniform float smoothsEdges;
uniform float speedBlur;
uniform float vignette;
uniform vec2 vanishingPoint;
// Centre and radius of the part that stays sharp.
uniform vec3 sharpSpot;

vec3 at(vec2 point)
{
    return texture(source, point).rgb;
}

float brightness(vec3 color)
{
    return dot(color, vec3(0.299, 0.587, 0.114));
}

float grain()
{
    return fract(sin(dot(gl_FragCoord.xy, vec2(12.9, 78.2))) * 43758.5);
}

vec3 smoothEdge(vec3 here)
{
    float a = brightness(at(uv + vec2(-0.5, -0.5) * pixel));
    float b = brightness(at(uv + vec2(0.5, -0.5) * pixel));
    float c = brightness(at(uv + vec2(-0.5, 0.5) * pixel));
    float d = brightness(at(uv + vec2(0.5, 0.5) * pixel));
    float own = brightness(here);
    float darkest = min(own, min(min(a, b), min(c, d)));
    float brightest = max(own, max(max(a, b), max(c, d)));
    if (brightest - darkest <= max(0.04, brightest * 0.1))
        return here;
    vec2 way = vec2(-((a + b) - (c + d)), (a + c) - (b + d));
    float damping = max((a + b + c + d) * 0.03, 0.008);
    way = clamp(way / (min(abs(way.x), abs(way.y)) + damping), -8.0, 8.0) * pixel;
    vec3 close = 0.5 * (at(uv + way * (1.0 / 3.0 - 0.5)) + at(uv + way * (2.0 / 3.0 - 0.5)));
    vec3 wide = close * 0.5 + 0.25 * (at(uv - way * 0.5) + at(uv + way * 0.5));
    float result = brightness(wide);
    return result < darkest || result > brightest ? close : wide;
}

vec3 streak(vec3 here)
{
    vec2 away = uv - vanishingPoint;
    vec2 fromSpot = (uv - sharpSpot.xy) * vec2(1.0, 1.35);
    float width = smoothstep(0.03, 0.30, dot(away, away)) * speedBlur * smoothstep(sharpSpot.z, sharpSpot.z * 1.7 + 0.0001, length(fromSpot));
    float jitter = grain();
    for (int i = 0; i < 11; i++)
        here += at(uv - away * width * (float(i) + jitter) * 0.0095);
    return here / 12.0;
}

void main()
{
    vec3 color = at(uv);
    if (smoothsEdges > 0.5)
        color = smoothEdge(color);
    if (speedBlur > 0.0)
        color = streak(color);
    if (bloom > 0.0)
    {
        vec3 light = texture(bloomNear, uv).rgb * 0.75 + texture(bloomFar, uv).rgb * 0.95;
        color = 1.0 - (1.0 - color) * (1.0 - clamp(light * bloom, 0.0, 1.0));
    }
    color = mix(vec3(brightness(color)), color, 1.12);
    color = mix(color, color * color * (3.0 - 2.0 * color), 0.28);
    color *= 1.0 - vignette * smoothstep(0.12, 0.75, dot(uv - 0.5, uv - 0.5) * 1.6);
    result = vec4(color + (grain() - 0.5) / 255.0, 1);
}
