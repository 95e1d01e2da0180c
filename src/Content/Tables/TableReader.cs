using System.Collections.Concurrent;
using System.Globalization;
using System.Reflection;
using System.Text.Json;
using System.Text.Json.Serialization;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Tables;
using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Content.Tables;

/// <summary>
/// Fills an object from one table. An entry "_initialCoins" fills the property InitialCoins; one that fills nothing is a mistake.
/// An asset is written out once, with its class as "kind" where there are several, and from then on only named. An asset in a list
/// that says {weapon} stands there once for each weapon.
/// </summary>
internal sealed class TableReader
{
    private const string AnyWeapon = "{weapon}";

    private static readonly ConcurrentDictionary<Type, Dictionary<string, MemberInfo>> KnownMembers = new();
    private readonly Dictionary<string, DataAsset> _assets = [];

    /// <exception cref="JsonException">An entry fits nothing.</exception>
    public static T Read<T>(string text)
    {
        using var table = JsonDocument.Parse(text);
        return (T)new TableReader().Read(table.RootElement, typeof(T))!;
    }

    private object? Read(JsonElement entry, Type type) =>
        entry.ValueKind == JsonValueKind.Null ? null
        : type == typeof(string) ? entry.GetString()
        : type == typeof(bool) ? entry.GetBoolean()
        : type == typeof(int) ? entry.GetInt32()
        : type == typeof(long) ? entry.GetInt64()
        : type == typeof(float) ? entry.GetSingle()
        : type == typeof(double) ? entry.GetDouble()
        : type == typeof(Color) ? Color.Hex(uint.Parse(entry.GetString()!, NumberStyles.HexNumber, CultureInfo.InvariantCulture))
        : type.IsEnum ? Enum.Parse(type, entry.ToString())
        : type.IsArray ? ReadArray(entry, type)
        : Nullable.GetUnderlyingType(type) is { } value ? Read(entry, value)
        : entry.ValueKind == JsonValueKind.String ? FindAsset(entry.GetString()!)
        : ReadObject(entry, entry.TryGetProperty("kind", out var kind) ? FindKind(type, kind.GetString()!) : type);

    private Array ReadArray(JsonElement list, Type type)
    {
        var elementType = type.GetElementType()!;
        var entries = list.EnumerateArray().ToList();
        if (elementType.IsAssignableTo(typeof(DataAsset)))
            entries = [.. entries.SelectMany(ForEachWeapon)];
        var array = Array.CreateInstanceFromArrayType(type, entries.Count);
        for (int i = 0; i < entries.Count; i++)
            array.SetValue(Read(entries[i], elementType), i);
        return array;
    }

    private static IEnumerable<JsonElement> ForEachWeapon(JsonElement entry) =>
        entry.GetRawText() is var text && text.Contains(AnyWeapon)
            ? Enum.GetValues<WeaponType>()
                .Where(static weapon => weapon.IsValid())
                .Select(weapon => JsonElement.Parse(text.Replace(AnyWeapon, $"{weapon}")))
            : [entry];

    private object ReadObject(JsonElement entry, Type type)
    {
        object result = Activator.CreateInstance(type, nonPublic: true)!;
        var members = KnownMembers.GetOrAdd(type, static type => FindMembers(type));
        foreach (var property in entry.EnumerateObject())
            if (members.TryGetValue(property.Name, out var member))
                Fill(result, member, property.Value);
            else if (property.Name != "kind")
                throw new JsonException($"{type.Name} has no {property.Name}");
        if (result is DataAsset asset)
            _assets[asset.Name] = asset;
        return result;
    }

    private void Fill(object target, MemberInfo member, JsonElement value)
    {
        try
        {
            if (member is FieldInfo field)
                field.SetValue(target, Read(value, field.FieldType));
            else if (member is PropertyInfo property)
                property.SetValue(target, Read(value, property.PropertyType));
        }
        catch (Exception exception) when (exception is InvalidOperationException or FormatException or ArgumentException)
        {
            throw new JsonException($"{value} is no {member.Name} of {target.GetType().Name}", exception);
        }
    }

    private DataAsset FindAsset(string name) => _assets.GetValueOrDefault(name) ?? throw new JsonException($"There is nothing named {name} above");

    private static Type FindKind(Type type, string kind) =>
        type.Assembly.GetType($"{type.Namespace}.{kind.Replace("_", "")}") is { } found && found.IsAssignableTo(type)
            ? found
            : throw new JsonException($"{kind} is no kind of {type.Name}");

    /// <summary>What the game itself may only read is filled, too; what is worked out from other values is no part of a table.</summary>
    private static Dictionary<string, MemberInfo> FindMembers(Type type) =>
        type.GetMembers(BindingFlags.Instance | BindingFlags.Public)
            .Where(static member => member is FieldInfo or PropertyInfo { SetMethod: not null })
            .ToDictionary(static member => member.GetCustomAttribute<JsonPropertyNameAttribute>()?.Name ?? NameOf(member.Name));

    /// <summary>ItemLevel is "_itemLevel", but XP is "_XP".</summary>
    private static string NameOf(string member) =>
        char.IsUpper(member[1]) ? $"_{member}" : $"_{char.ToLowerInvariant(member[0])}{member[1..]}";
}
