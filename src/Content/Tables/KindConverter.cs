using System.Collections.Concurrent;
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.Json.Serialization;
using Quennarvolt.Platform.Assets;

namespace Quennarvolt.Content.Tables;

/// <summary>
/// For entries of several kinds: written out once, with their class as "kind", and from then on only named. Tables are read on
/// several threads.
/// </summary>
internal sealed class KindConverter<T> : JsonConverter<T>
    where T : DataAsset
{
    private readonly ConcurrentDictionary<string, T> _known = new();

    public override T Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options)
    {
        if (reader.TokenType == JsonTokenType.String)
            return _known.GetValueOrDefault(reader.GetString()!)
                ?? throw new JsonException($"There is no {typeof(T).Name} named {reader.GetString()}");

        var entry = JsonNode.Parse(ref reader)!.AsObject();
        entry.Remove("kind", out var kind);
        if (typeof(T).Assembly.GetType($"{typeof(T).Namespace}.{kind?.ToString().Replace("_", "")}") is not { } type)
            throw new JsonException($"{kind} is no kind of {typeof(T).Name}");
        var asset = (T)entry.Deserialize(type, options)!;
        return _known[asset.Name] = asset;
    }

    public override void Write(Utf8JsonWriter writer, T value, JsonSerializerOptions options) => throw new NotSupportedException();
}
