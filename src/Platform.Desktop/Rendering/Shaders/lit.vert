layout(location = 0) in vec3 position;
layout(location = 1) in vec3 normal;
layout(location = 2) in vec2 surface;
layout(location = 3) in vec2 texturePlace;
layout(location = 4) in vec4 color;

uniform mat4 model;
uniform mat4 viewProjection;
// How far the texture has moved along and up, and its height.
uniform vec3 textureMove;
#if SHADOW_SOFTNESS > 0
uniform mat4 lightViewProjection;
out vec3 shadowPlace;
#endif

out vec3 worldPosition;
out vec3 worldNormal;
out vec2 uv;
out vec2 glossMetal;
out vec4 vertexColor;
out float height;

void main()
{
    vec4 world = model * vec4(position, 1);
    worldPosition = world.xyz;
    worldNormal = mat3(model) * normal;
    uv = texturePlace * vec2(1, textureMove.z) + textureMove.xy;
    glossMetal = surface;
    vertexColor = color;
    height = position.y;
#if SHADOW_SOFTNESS > 0
    shadowPlace = (lightViewProjection * vec4(worldPosition + normalize(worldNormal) * 0.06, 1)).xyz * 0.5 + 0.5;
#endif
    gl_Position = viewProjection * world;
}
