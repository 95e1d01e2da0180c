using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Game.Framework.Texts;

public static class ColorTexts
{
    /// <summary>Writes a colour as the tags of texts need it, such as "#FF8000".</summary>
    public static string ToRGBHash(this Color color) => $"#{(int)(color.R * 255):X2}{(int)(color.G * 255):X2}{(int)(color.B * 255):X2}";
}
