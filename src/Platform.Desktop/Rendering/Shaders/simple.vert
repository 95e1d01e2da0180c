// Computes light and haze only at the corners, which is enough while nothing mirrors or throws shadows.
layout(location = 0) in vec3 position;
layout(location = 1) in vec3 normal;
layout(location = 2) in vec2 surface;
layout(location = 3) in vec2 texturePlace;
layout(location = 4) in vec4 color;

uniform mat4 model;
uniform mat4 viewProjection;
uniform vec3 textureMove;
uniform vec3 eye;
uniform vec3 ambientAbove;
uniform vec3 ambientBelow;
uniform float hazeDensity;
uniform float hazeHeight;

out vec2 uv;
out vec4 vertexColor;
// Light on the side that the normal points to, and on the other one.
out vec3 lightBefore;
out vec3 lightBehind;
out vec4 air;

void main()
{
    vec4 world = model * vec4(position, 1);
    uv = texturePlace * vec2(1, textureMove.z) + textureMove.xy;
    vertexColor = color;

    vec3 up = normalize(mat3(model) * normal);
    float toLight = dot(up, toSun);
    float matt = 1.0 - surface.y * 0.75;
    lightBefore = matt * (sunLight * max(toLight, 0.0) + mix(ambientBelow, ambientAbove, 0.5 + up.y * 0.5));
    lightBehind = matt * (sunLight * max(-toLight, 0.0) + mix(ambientBelow, ambientAbove, 0.5 - up.y * 0.5));

    vec3 view = world.xyz - eye;
    float distance = length(view);
    air = vec4(haze(view / distance), hazeShare(distance, world.y, hazeDensity, hazeHeight));
    gl_Position = viewProjection * world;
}
