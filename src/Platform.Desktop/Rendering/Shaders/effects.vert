layout(location = 0) in vec3 position;
layout(location = 1) in vec2 brush;
layout(location = 2) in vec4 color;
uniform mat4 viewProjection;
out vec2 point;
out vec4 light;

void main()
{
    point = brush;
    gl_Position = viewProjection * vec4(position, 1);
    // Effects fade close to the eye, so that they don't fill the view.
    light = color * smoothstep(3.0, 24.0, gl_Position.w);
}
