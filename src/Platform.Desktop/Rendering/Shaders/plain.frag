in vec2 uv;
out vec4 result;
uniform sampler2D source;

void main()
{
    result = vec4(texture(source, uv).rgb, 1);
}
