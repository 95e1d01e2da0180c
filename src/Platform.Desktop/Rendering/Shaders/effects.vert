layout(location = 0) in vec3 position;
layout(location = 1) in vec2 texturePlace;
layout(location = 2) in vec4 color;
uniform mat4 viewProjection;
out vec2 uv;
out vec4 light;

void main()
{
    uv = texturePlace;
    gl_Position = viewProjection * vec4(position, 1);
    // What comes close to the eye doesn't fill the view.
    light = color * clamp(gl_Position.w / 12.0 - 0.25, 0.0, 1.0);
}
