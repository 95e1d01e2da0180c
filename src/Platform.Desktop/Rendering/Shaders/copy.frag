in vec2 uv;
out vec4 result;
uniform sampler2D source;
// How far to the sides neighbours are mixed in, so that hard edges don't show steps.
uniform vec2 reach;

void main()
{
    // The picture is turned upside down: pictures keep their first row on top.
    vec2 point = vec2(uv.x, 1.0 - uv.y);
    vec2 across = vec2(reach.x, -reach.y);
    result = (texture(source, point + reach) + texture(source, point - reach) + texture(source, point + across) + texture(source, point - across)) / 4.0;
}
