using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Platform.Rendering;

/// <summary>A picture for the interface: a texture or a part of one, 0 to 1 from the upper left.</summary>
public sealed record Sprite(string Name, Texture Texture, Rect Area)
{
    public Sprite(string name, Texture texture)
        : this(name, texture, new Rect(0, 0, 1, 1)) { }
}
