in vec2 uv;
out vec4 result;
uniform sampler2D source;
uniform vec2 pixel;

void main()
{
    vec3 sum = texture(source, uv).rgb * 0.227;
    sum += (texture(source, uv + pixel * 1.385).rgb + texture(source, uv - pixel * 1.385).rgb) * 0.316;
    sum += (texture(source, uv + pixel * 3.231).rgb + texture(source, uv - pixel * 3.231).rgb) * 0.0703;
    result = vec4(sum, 1);
}
