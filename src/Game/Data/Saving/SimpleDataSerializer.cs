using Quennarvolt.Platform.Diagnostics;

namespace Quennarvolt.Game.Data.Saving;

/// <summary>
/// Small records as one line of text, such as "a=1;b=2". Nothing is escaped, so separators and the null marker must not
/// occur inside values.
/// </summary>
public sealed class SimpleDataSerializer(
    char pairSeparator = SimpleDataSerializer.DefaultPairSeparator,
    char keyValueSeparator = SimpleDataSerializer.DefaultKeyValueSeparator,
    string? nullValue = null
)
{
    public const char DefaultPairSeparator = ';';
    public const char DefaultKeyValueSeparator = '=';
    public const char DefaultListSeparator = '¬';

    private const string LogTag = "[SimpleDataSerializer] ";

    /// <summary>An object that can be written. Values are read back by position, so the order is part of the format.</summary>
    public interface ISerializable
    {
        IReadOnlyList<SerializableProperty> GetKeySerializableProperties();
    }

    /// <summary>Pairs with a missing value are left out, unless there is a null marker to write in its place.</summary>
    public string SerializePairs(IEnumerable<KeyValuePair<string, string?>> pairs) =>
        string.Join(
            pairSeparator,
            pairs
                .Select(pair => (pair.Key, Value: pair.Value ?? nullValue))
                .Where(pair => pair.Value is not null)
                .Select(pair => pair.Key + keyValueSeparator + pair.Value)
        );

    /// <exception cref="FormatException">A piece of the text is no pair; those before it have been handed out.</exception>
    public IEnumerable<KeyValuePair<string, string?>> DeserializePairs(string data)
    {
        foreach (string piece in data.Split(pairSeparator))
        {
            string[] parts = piece.Split(keyValueSeparator);
            if (parts.Length < 2)
                throw new FormatException($"\"{piece}\" is not a key and a value");
            yield return new(parts[0], parts[1] == nullValue ? null : parts[1]);
        }
    }

    public string SerializeProperties(IReadOnlyList<SerializableProperty> properties) =>
        SerializePairs(properties.Select(property => KeyValuePair.Create(property.Key, property.Serialize())));

    /// <summary>A property that refuses its value is logged and keeps what it has.</summary>
    /// <exception cref="FormatException">The text has a piece that is no pair, or more pairs than there are properties.</exception>
    public void DeserializeProperties(IReadOnlyList<SerializableProperty> properties, string data)
    {
        int index = 0;
        foreach (var (_, value) in DeserializePairs(data))
        {
            if (index == properties.Count)
                throw new FormatException($"\"{data}\" has more than {properties.Count} values");
            var property = properties[index++];
            try
            {
                property.Deserialize(value);
            }
            catch (Exception exception)
            {
                Log.Error($"{LogTag}{property.Key} can't be \"{value}\": {exception.Message}");
            }
        }
    }

    public static string SerializeList<T>(
        IEnumerable<T> list,
        char pairSeparator = DefaultPairSeparator,
        char keyValueSeparator = DefaultKeyValueSeparator,
        char listSeparator = DefaultListSeparator
    )
        where T : ISerializable
    {
        var serializer = new SimpleDataSerializer(pairSeparator, keyValueSeparator);
        return string.Join(listSeparator, list.Select(item => serializer.SerializeProperties(item.GetKeySerializableProperties())));
    }

    /// <summary>A damaged element is logged and left out.</summary>
    public static T[] DeserializeList<T>(
        string? data,
        char pairSeparator = DefaultPairSeparator,
        char keyValueSeparator = DefaultKeyValueSeparator,
        char listSeparator = DefaultListSeparator
    )
        where T : ISerializable, new()
    {
        if (string.IsNullOrEmpty(data))
            return [];
        var serializer = new SimpleDataSerializer(pairSeparator, keyValueSeparator);
        var list = new List<T>();
        foreach (string piece in data.Split(listSeparator))
        {
            var item = new T();
            try
            {
                serializer.DeserializeProperties(item.GetKeySerializableProperties(), piece);
                list.Add(item);
            }
            catch (FormatException exception)
            {
                Log.Error($"{LogTag}An element of a {typeof(T).Name} list is damaged: {exception.Message}");
            }
        }
        return [.. list];
    }

    public readonly record struct SerializableProperty(string Key, Func<string?> Serialize, Action<string?> Deserialize);
}
