in vec2 uv;
in vec4 light;
out vec4 result;
uniform sampler2D brushes;
uniform float isSmoke;

void main()
{
    float strength = texture(brushes, uv).r;
    // Light is added with its alpha as glow; smoke is laid over.
    result = isSmoke > 0.5 ? vec4(light.rgb, light.a * strength) : light * strength;
}
