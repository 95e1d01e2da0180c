namespace Quennarvolt.Game.Framework.Collections;

/// <summary>Lists the values of enumerations, and finds them by their names.</summary>
public static class EnumValues
{
    /// <summary>All values in ascending order, each once, without the ignored ones.</summary>
    public static T[] CreateValueArray<T>(params T[] ignoreValues)
        where T : struct, Enum => [.. Enum.GetValues<T>().Except(ignoreValues).Order()];

    /// <summary>Chooses one of the values, all with the same chance.</summary>
    public static T GetRandom<T>(params T[] ignoreValues)
        where T : struct, Enum => CreateValueArray(ignoreValues).GetRandom();

    /// <summary>Finds a value by its name in any letter case. An unknown name gives the value 0.</summary>
    public static T Parse<T>(string name)
        where T : struct, Enum => ValuesOf<T>.ByName.Lookup(name);

    /// <summary>Finds values by their names only, not by their numbers.</summary>
    public sealed class FromStringMap<T>(T defaultValue = default, bool isCaseSensitive = true)
        where T : struct, Enum
    {
        private readonly Dictionary<string, T> _values = Enum.GetNames<T>()
            .ToDictionary(
                static name => name,
                static name => Enum.Parse<T>(name),
                isCaseSensitive ? StringComparer.Ordinal : StringComparer.OrdinalIgnoreCase
            );

        public T Lookup(string name) => _values.GetValueOrDefault(name, defaultValue);

        /// <summary>If there is no such name, the value is the default one.</summary>
        public bool TryLookup(string name, out T value)
        {
            bool isKnown = _values.TryGetValue(name, out value);
            if (!isKnown)
                value = defaultValue;
            return isKnown;
        }
    }

    private static class ValuesOf<T>
        where T : struct, Enum
    {
        public static readonly FromStringMap<T> ByName = new(isCaseSensitive: false);
    }
}
