uniform mat4 viewToWorld;
uniform vec2 slope;
out vec3 direction;

void main()
{
    vec2 corner = vec2(gl_VertexID == 1 ? 3.0 : -1.0, gl_VertexID == 2 ? 3.0 : -1.0);
    direction = mat3(viewToWorld) * vec3(corner * slope, 1);
    gl_Position = vec4(corner, 1, 1);
}
