namespace Quennarvolt.Game.Framework.Collections;

/// <summary>The values of enumerations, by their names and as lists.</summary>
public static class EnumUtils
{
    /// <summary>In ascending order, each once, without the ignored ones.</summary>
    public static T[] CreateValueArray<T>(params T[] ignoreValues)
        where T : struct, Enum => [.. Enum.GetValues<T>().Distinct().Except(ignoreValues)];

    /// <summary>Each equally likely.</summary>
    public static T GetRandom<T>(params T[] ignoreValues)
        where T : struct, Enum => CreateValueArray(ignoreValues).GetRandom();

    /// <summary>Finds values by nothing but their names.</summary>
    public sealed class FromStringMap<T>(T defaultValue = default, bool isCaseSensitive = true)
        where T : struct, Enum
    {
        private readonly Dictionary<string, T> _values = Enum.GetNames<T>()
            .Zip(Enum.GetNames<T>().Select(Enum.Parse<T>))
            .ToDictionary(static pair => pair.First, static pair => pair.Second, isCaseSensitive ? StringComparer.Ordinal : StringComparer.OrdinalIgnoreCase);

        public T Lookup(string name) => _values.GetValueOrDefault(name, defaultValue);

        /// <summary>The value is the default one when there is no such name.</summary>
        public bool TryLookup(string name, out T value)
        {
            bool isKnown = _values.TryGetValue(name, out value);
            if (!isKnown)
                value = defaultValue;
            return isKnown;
        }
    }
}
