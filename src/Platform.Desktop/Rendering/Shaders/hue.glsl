// Turns a colour around the grey axis.
vec3 turnHue(vec3 color, float radians)
{
    const vec3 grey = vec3(0.57735);
    float c = cos(radians);
    return max(color * c + cross(grey, color) * sin(radians) + grey * dot(grey, color) * (1.0 - c), 0.0);
}
