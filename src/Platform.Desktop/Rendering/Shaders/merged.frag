in vec2 uv;
out vec4 result;
uniform sampler2D source;
uniform sampler2D interfacePicture;

void main()
{
    vec4 over = texelFetch(interfacePicture, ivec2(gl_FragCoord.xy), 0);
    result = over + texture(source, uv) * (1.0 - over.a);
}
