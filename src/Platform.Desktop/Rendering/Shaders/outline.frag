out vec4 result;

void main()
{
    result = vec4(0.039, 0.059, 0.122, 1);
}
