layout(location = 0) in vec3 position;
layout(location = 1) in vec3 normal;
uniform mat4 model;
uniform mat4 viewProjection;
// Width of the line as a share of the picture's height.
uniform float width;

void main()
{
    gl_Position = viewProjection * model * vec4(position, 1);
    vec2 outwards = (viewProjection * vec4(mat3(model) * normal, 0)).xy;
    gl_Position.xy += outwards / max(length(outwards), 0.0001) * width * 2.0 * gl_Position.w;
}
