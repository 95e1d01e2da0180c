/*
 * Fills objects from JSON by reflection. Read picks the way by the wanted type and calls itself
 * again through ReadList, ReadOfKind and ReadObject for whatever is nested. Each table gets its
 * own TableReader, so the named assets belong to one table, while what was found out about types
 * is shared by all threads. Whatever is wrong with a value reaches the caller as a JsonException.
 */
using System.Collections.Concurrent;
using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using System.Reflection;
using System.Text.Json;
using System.Text.Json.Serialization;
using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Statics;

namespace Quennarvolt.Content.Tables;

/// <summary>
/// Makes the objects that a table describes. An entry "_initialCoins" fills the property InitialCoins; one that fills nothing
/// is a mistake. The library's own reader needs code that is made at run time.
/// </summary>
internal sealed class TableReader
{
    private const string Kind = "kind";

    /// <summary>
    /// The inner dictionaries are only read once they are in here, which lets several threads share
    /// them.
    /// </summary>
    [NeedsNoReset]
    private static readonly ConcurrentDictionary<Type, Dictionary<string, FieldInfo>> KnownFields = new();

    [NeedsNoReset]
    private static readonly ConcurrentDictionary<Type, Dictionary<string, Type>> KnownKinds = new();

    /// <summary>
    /// Filled in the order of the text, so an asset has to be written out before the first place
    /// that only names it.
    /// </summary>
    private readonly Dictionary<string, DataAsset> _named = [];

    /// <exception cref="JsonException">The text is no such table.</exception>
    public static T Read<T>(string json)
    {
        // Broken JSON throws a JsonException by itself and passes the filter. The filter turns the
        // rest into one, such as a string where a number is due or an unknown enum name.
        try
        {
            using var table = JsonDocument.Parse(json);
            return (T)new TableReader().Read(table.RootElement, typeof(T));
        }
        catch (Exception exception) when (IsMistake(exception))
        {
            throw new JsonException(exception.Message, exception);
        }
    }

    /// <summary>Whether a value of the wrong kind led to this exception.</summary>
    private static bool IsMistake(Exception exception) =>
        exception is InvalidOperationException or FormatException or OverflowException or ArgumentException;

    private object Read(JsonElement value, Type type)
    {
        if (type.IsArray)
            return ReadList(value, type);
        // Has to come before the type codes: an enum has the code of its underlying number and
        // would be read as one.
        if (type.IsEnum)
            return Enum.Parse(type, value.GetString()!);
        if (type.IsAbstract)
            return ReadOfKind(value, type);
        if (type == typeof(Color))
            return Color.Hex(uint.Parse(value.GetString()!, NumberStyles.HexNumber, CultureInfo.InvariantCulture));
        // Nullable types have no code of their own and reach the last case, where int? is read as
        // int.
        return Type.GetTypeCode(type) switch
        {
            TypeCode.String => value.GetString()!,
            TypeCode.Boolean => value.GetBoolean(),
            TypeCode.Int32 => value.GetInt32(),
            TypeCode.Int64 => value.GetInt64(),
            TypeCode.Single => value.GetSingle(),
            TypeCode.Double => value.GetDouble(),
            TypeCode.Decimal => value.GetDecimal(),
            _ => Nullable.GetUnderlyingType(type) is { } content ? Read(value, content) : ReadObject(value, type),
        };
    }

    private Array ReadList(JsonElement values, Type type)
    {
        var itemType = type.GetElementType()!;
        object[] items = [.. values.EnumerateArray().Select(value => Read(value, itemType))];
        // A field of type int[] takes no object[], so the items are copied into an array of the
        // exact type, which also unboxes them.
        var list = Array.CreateInstanceFromArrayType(type, items.Length);
        items.CopyTo(list, 0);
        return list;
    }

    /// <summary>Reads an asset that tells its class as "kind". It is written out once, and from then on only named.</summary>
    private DataAsset ReadOfKind(JsonElement value, Type type)
    {
        if (value.ValueKind == JsonValueKind.String)
            return _named.GetValueOrDefault(value.GetString()!) ?? throw new JsonException($"There is no {type.Name} named {value}");
        // Underscores are dropped and the rest must equal the class name, case included:
        // "Loot_Box" finds LootBox. An entry without a kind is looked up as an empty name, which
        // no class has.
        string? kind = value.TryGetProperty(Kind, out var name) ? name.GetString() : null;
        if (!KnownKinds.GetOrAdd(type, FindKinds).TryGetValue(kind?.Replace("_", "") ?? "", out var exactType))
            throw new JsonException($"{kind} is no kind of {type.Name}");
        var asset = (DataAsset)ReadObject(value, exactType);
        // Stored only after its entries are read, so an asset can't name itself from within. A
        // later asset with the same name takes the place of the earlier one.
        return _named[asset.Name] = asset;
    }

    /// <summary>
    /// Looks only in the assembly of the base type and goes by the short class name, so two
    /// matching classes with the same name in different namespaces make ToDictionary throw.
    /// </summary>
    [UnconditionalSuppressMessage("Trimming", "IL2026", Justification = "The program keeps all classes of the game")]
    private static Dictionary<string, Type> FindKinds(Type type) =>
        type.Assembly.GetTypes().Where(type.IsAssignableFrom).ToDictionary(static kind => kind.Name);

    private object ReadObject(JsonElement entries, Type type)
    {
        // Kept as object so that a struct stays in one box while its fields are set. Fields
        // without an entry keep the values they were created with.
        object made = Activator.CreateInstance(type)!;
        var fields = KnownFields.GetOrAdd(type, FindFields);
        foreach (var entry in entries.EnumerateObject())
            if (fields.TryGetValue(entry.Name, out var field))
                field.SetValue(made, ReadEntry(entry, field.FieldType));
            else if (entry.Name != Kind)
                throw new JsonException($"{type.Name} has no {entry.Name}");
        return made;
    }

    private object ReadEntry(JsonProperty entry, Type type)
    {
        // Adds the entry to the message. The new JsonException is no longer a mistake to
        // IsMistake, so the entries around it don't wrap it again and the message names the
        // innermost one.
        try
        {
            return Read(entry.Value, type);
        }
        catch (Exception exception) when (IsMistake(exception))
        {
            throw new JsonException($"{entry}: {exception.Message}", exception);
        }
    }

    /// <summary>
    /// The fields by the names of their entries: public ones, and those behind properties that can be set, if only by the game.
    /// </summary>
    private static Dictionary<string, FieldInfo> FindFields(Type type)
    {
        const BindingFlags own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        var fields = new Dictionary<string, FieldInfo>();
        // Climbs through the base classes because reflection doesn't return their private fields,
        // and so their backing fields, from the derived type. When two classes share an entry
        // name, the base class comes last and wins.
        for (var part = type; part is not null; part = part.BaseType)
        {
            foreach (var field in part.GetFields(own).Where(static field => field.IsPublic))
                fields[EntryOf(field)] = field;
            // Private setters count too. The name pattern is what the C# compiler gives the field
            // behind an automatic property, so computed properties are passed over.
            foreach (var property in part.GetProperties(own))
                if (property.SetMethod is not null && part.GetField($"<{property.Name}>k__BackingField", own) is { } field)
                    fields[EntryOf(property)] = field;
        }
        return fields;
    }

    /// <summary>Name of a member's entry: "_initialCoins" for InitialCoins, but "_XP" for XP.</summary>
    private static string EntryOf(MemberInfo member) =>
        member.GetCustomAttribute<JsonPropertyNameAttribute>() is { } other ? other.Name
        : char.IsUpper(member.Name[1]) ? $"_{member.Name}"
        : $"_{char.ToLowerInvariant(member.Name[0])}{member.Name[1..]}";
}
