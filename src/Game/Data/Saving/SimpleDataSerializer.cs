using Quennarvolt.Platform.Diagnostics;

namespace Quennarvolt.Game.Data.Saving;

/// <summary>
/// Writes named texts as one line: pairs of keys and values, records of these, and lists of objects. Nothing is escaped, so no
/// text may contain a separator.
/// </summary>
/// <param name="nullValue">Written for a missing value. Without it such pairs are left out.</param>
public sealed class SimpleDataSerializer(
    char pairSeparator = ';',
    char keyValueSeparator = '=',
    string? nullValue = null,
    char recordSeparator = '#',
    char listSeparator = '¬'
)
{
    private const string LogTag = "[SimpleDataSerializer] ";

    /// <summary>
    /// An object that can be written. Its values are read back by their places, so their order can't be changed once something
    /// was saved.
    /// </summary>
    public interface ISerializable
    {
        IReadOnlyList<SerializableProperty> SerializableProperties { get; }
    }

    public string SerializePairs(IEnumerable<KeyValuePair<string, string?>> pairs) =>
        string.Join(
            pairSeparator,
            from pair in pairs
            let value = pair.Value ?? nullValue
            where value is not null
            select $"{pair.Key}{keyValueSeparator}{value}"
        );

    /// <exception cref="FormatException">A pair has no value. The pairs before it were returned.</exception>
    public IEnumerable<KeyValuePair<string, string?>> DeserializePairs(string data)
    {
        foreach (string pair in data.Split(pairSeparator))
            yield return pair.Split(keyValueSeparator) is [var key, var value, ..]
                ? new(key, value == nullValue ? null : value)
                : throw new FormatException($"\"{pair}\" is no pair");
    }

    public string SerializeRecords(IEnumerable<IEnumerable<KeyValuePair<string, string?>>> records) =>
        string.Join(recordSeparator, records.Select(SerializePairs));

    public IEnumerable<IEnumerable<KeyValuePair<string, string?>>> DeserializeRecords(string data) =>
        data.Split(recordSeparator).Select(DeserializePairs);

    /// <summary>A missing value is written as an empty text, so that those after it keep their places.</summary>
    public string Serialize(ISerializable owner) =>
        SerializePairs(
            owner.SerializableProperties.Select(property =>
                KeyValuePair.Create(property.Key, property.Serialize() ?? nullValue ?? EmptyFor(property.Key))
            )
        );

    /// <summary>Reads an object that was written alone. A value that can't be read is logged, and stays as a new object has it.</summary>
    /// <exception cref="FormatException">A pair has no value, or the text has more values than the object.</exception>
    public T Deserialize<T>(string data)
        where T : ISerializable, new()
    {
        var owner = new T();
        Deserialize(owner, data);
        return owner;
    }

    /// <summary>A value that can't be read is logged and stays as it is.</summary>
    /// <inheritdoc cref="Deserialize{T}"/>
    public void Deserialize(ISerializable owner, string data)
    {
        var properties = owner.SerializableProperties;
        foreach (var (index, (_, value)) in DeserializePairs(data).Index())
        {
            if (index == properties.Count)
                throw new FormatException($"There are more than {index} values: {data}");
            try
            {
                properties[index].Deserialize(value);
            }
            catch (Exception exception)
            {
                Log.Error(
                    $"{LogTag} An exception was thrown in SerializableProperty._deserialize(): key = \"{properties[index].Key}\", serialized value = \"{value}\". The exception was:"
                );
                Log.Error($"{LogTag} {exception}");
            }
        }
    }

    public string SerializeList(IEnumerable<ISerializable> list) => string.Join(listSeparator, list.Select(Serialize));

    public T[] DeserializeList<T>(string? data)
        where T : ISerializable, new() => string.IsNullOrEmpty(data) ? [] : [.. data.Split(listSeparator).Select(Deserialize<T>)];

    private static string? EmptyFor(string key)
    {
        Log.Error($"{LogTag}The value is missing: {key}");
        return "";
    }

    /// <param name="Deserialize">Stores the value in its owner.</param>
    public readonly record struct SerializableProperty(string Key, Func<string?> Serialize, Action<string?> Deserialize);
}
