namespace Quennarvolt.Game.Framework.Collections;

public static class EnumUtils
{
    /// <summary>The values in ascending order, each once, without the ignored ones.</summary>
    public static EnumType[] CreateValueArray<EnumType>(params EnumType[] ignoreValues)
        where EnumType : struct, Enum => [.. Enum.GetValues<EnumType>().Distinct().Except(ignoreValues)];
}
