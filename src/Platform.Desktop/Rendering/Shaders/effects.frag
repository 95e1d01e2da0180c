in vec2 point;
in vec4 light;
out vec4 result;
uniform float isSmoke;

// Strength of the brush: a spot that is soft all around, or a streak that is soft across. A picture of both would take longer to read.
float strength()
{
    bool isStreak = point.x > 1.5;
    float k = max(1.0 - (isStreak ? abs(point.y) : length(point)), 0.0);
    float k2 = k * k;
    return min(k2 * (isStreak ? 0.8 + 0.6 * k2 * k2 * k2 : 0.35 + 0.65 * k), 1.0);
}

void main()
{
    // Light is added with its alpha as glow; smoke is laid over.
    result = isSmoke > 0.5 ? vec4(light.rgb, light.a * strength()) : light * strength();
}
