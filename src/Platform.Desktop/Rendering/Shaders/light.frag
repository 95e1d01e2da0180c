in vec3 worldPosition;
in vec2 uv;
in vec4 vertexColor;
out vec4 result;

uniform sampler2D surfaceTexture;
uniform vec4 tint;
uniform vec3 eye;
uniform float hazeDensity;

void main()
{
    vec4 light = texture(surfaceTexture, uv) * vertexColor * tint;
    light.a *= exp(-length(worldPosition - eye) * hazeDensity);
    result = vec4(light.rgb * light.a, light.a * 0.8);
}
