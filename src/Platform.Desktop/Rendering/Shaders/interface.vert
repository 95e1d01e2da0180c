layout(location = 0) in vec2 position;
layout(location = 1) in vec2 texturePlace;
layout(location = 2) in vec4 fillColor;
layout(location = 3) in vec4 lineColor;
layout(location = 4) in vec4 shapeValues;
layout(location = 5) in vec4 kindValues;
uniform vec2 size;
out vec2 uv;
out vec4 fill;
out vec4 line;
out vec4 shape;
flat out vec4 kind;

void main()
{
    uv = texturePlace;
    fill = fillColor;
    line = lineColor;
    shape = shapeValues;
    kind = kindValues;
    gl_Position = vec4(position.x / size.x * 2.0 - 1.0, 1.0 - position.y / size.y * 2.0, 0, 1);
}
