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
out vec3 shadowPosition;
#endif

#ifdef IS_LIQUID
// How much a liquid's surface rises along x and z.
uniform vec2 wobble;

// Turns the liquid around its middle, so that it goes on to fill what it is in.
vec3 lean(vec3 way)
{
    vec3 up = normalize(vec3(-wobble.x, 1, -wobble.y));
    vec3 axis = vec3(up.z, 0, -up.x);
    return way * up.y + cross(axis, way) + axis * dot(axis, way) / (1.0 + up.y);
}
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
    worldNormal = mat3(model) * normal;
#ifdef IS_LIQUID
    world.xyz = model[3].xyz + lean(world.xyz - model[3].xyz);
    worldNormal = lean(worldNormal);
#endif
    worldPosition = world.xyz;
    uv = texturePlace * vec2(1, textureMove.z) + textureMove.xy;
    glossMetal = surface;
    vertexColor = color;
    height = position.y;
#if SHADOW_SOFTNESS > 0
    shadowPosition = (lightViewProjection * vec4(worldPosition + normalize(worldNormal) * 0.06, 1)).xyz * 0.5 + 0.5;
#endif
    gl_Position = viewProjection * world;
}
