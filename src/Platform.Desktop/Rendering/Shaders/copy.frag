in vec2 uv;
out vec4 result;
uniform sampler2D source;

void main()
{
    // Upside down: pictures keep their first row on top.
    result = texture(source, vec2(uv.x, 1.0 - uv.y));
}
