in vec2 uv;
out vec4 result;
uniform sampler2D source;
uniform vec2 pixel;

void main()
{
    vec3 sum = vec3(0);
    for (int i = 0; i < 4; i++)
    {
        vec2 corner = vec2(i & 1, i >> 1) * 2.0 - 1.0;
        vec4 texel = texture(source, uv + corner * pixel);
        sum += texel.rgb * texel.a + max(texel.rgb - 0.93, 0.0) * 0.6;
    }
    result = vec4(sum * 0.25, 1);
}
