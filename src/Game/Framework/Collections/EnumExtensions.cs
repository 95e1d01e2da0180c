using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Game.Framework.Collections;

public static class EnumExtensions
{
    /// <summary>A value of the enumeration, each equally likely.</summary>
    public static T GetRandom<T>()
        where T : struct, Enum
    {
        var values = Enum.GetValues<T>();
        return values[SharedRandom.Range(0, values.Length)];
    }
}
