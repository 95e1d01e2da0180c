using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Platform.Developer;

/// <summary>How a developer page writes something.</summary>
public readonly record struct PageText(float Size, Color Color, bool IsCentred = false)
{
    public static PageText Plain => new(20, Color.White);
}
