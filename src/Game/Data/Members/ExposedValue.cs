using System.Collections;
using System.Collections.Concurrent;
using System.Globalization;
using System.Reflection;
using System.Text.Json.Nodes;
using Quennarvolt.Game.Data.Json;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Data.Members;

/// <summary>A member that is marked with <see cref="ExposeAttribute"/>, at any depth of an object.</summary>
public sealed class ExposedValue
{
    private const int MaxDepth = 16;

    [NeedsNoReset]
    private static readonly ConcurrentDictionary<Type, (MemberInfo Member, string Name)[]> KnownMembers = new();

    private readonly object _root;
    private readonly DataPath _place;

    private ExposedValue(object root, DataPath place, string path, Type type) => (_root, _place, Path, Type) = (root, place, path, type);

    /// <summary>Such as "Ships[1].Speed", with the names from the marks.</summary>
    public string Path { get; }

    /// <summary>The declared type.</summary>
    public Type Type { get; }

    public object? Value
    {
        get => _place.Get(_root);
        set => _place.TrySet(_root, value);
    }

    private bool IsPlain => Type.IsPrimitive || Type.IsEnum || Type == typeof(string);

    /// <summary>
    /// Finds marked bools, numbers, texts and enumerations, also those within marked objects, arrays and lists. Members of base
    /// classes come first, and properties before fields.
    /// </summary>
    /// <param name="enters">False for objects, arrays and lists whose members are left out.</param>
    public static IEnumerable<ExposedValue> FindIn(object root, Predicate<ExposedValue>? enters = null) =>
        MembersOf(root).SelectMany(member => FindBelow(member, MaxDepth, enters));

    /// <summary>The marked members of the object itself. Objects and lists are returned as a whole.</summary>
    public static IEnumerable<ExposedValue> MembersOf(object root) => new ExposedValue(root, new DataPath(""), "", root.GetType()).Parts;

    public bool Accepts(JsonNode? data) => DataValues.Read(data, Type) is not null;

    /// <summary>False if the data isn't a value of the member's type. Nothing changes then.</summary>
    /// <param name="cutsDecimals">True: a number with decimals is cut to a whole one if necessary.</param>
    public bool TrySet(JsonNode? data, bool cutsDecimals = false)
    {
        if (DataValues.Read(data, Type, cutsDecimals) is not { } value)
            return false;
        Value = value;
        return true;
    }

    /// <summary>Reads a text as <see cref="ToString"/> writes it.</summary>
    public bool TrySet(string text) => TrySet(Type.IsEnum || Type == typeof(string) ? JsonValue.Create(text) : JsonLookups.LoadJson($"[{text}]")?[0]);

    public override string ToString() =>
        Value switch
        {
            bool isOn => isOn ? "true" : "false",
            IFormattable value => value.ToString(null, CultureInfo.InvariantCulture),
            var value => $"{value}",
        };

    private IEnumerable<ExposedValue> Parts =>
        Value switch
        {
            null => [],
            IList list => Enumerable.Range(0, list.Count).Select(Element),
            var owner => KnownMembers.GetOrAdd(owner.GetType(), static type => [.. FindMarked(type)]).Select(Member),
        };

    private static IEnumerable<ExposedValue> FindBelow(ExposedValue place, int depth, Predicate<ExposedValue>? enters) =>
        place.IsPlain ? [place]
        : depth > 1 && enters?.Invoke(place) != false ? place.Parts.SelectMany(part => FindBelow(part, depth - 1, enters))
        : [];

    private static IEnumerable<(MemberInfo Member, string Name)> FindMarked(Type? type)
    {
        const BindingFlags own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        return type is null
            ? []
            : FindMarked(type.BaseType)
                .Concat(
                    from member in type.GetProperties(own).Concat<MemberInfo>(type.GetFields(own))
                    let mark = member.GetCustomAttribute<ExposeAttribute>()
                    where mark is not null
                    select (member, mark.Name.Length > 0 ? mark.Name : member.Name)
                );
    }

    private ExposedValue Member((MemberInfo Info, string Name) member) =>
        new(_root, _place + new DataPath(member.Info.Name), Path.Length == 0 ? member.Name : $"{Path}.{member.Name}", member.Info.GetValueType());

    private ExposedValue Element(int index) =>
        new(_root, _place + new DataPath($"{index}"), $"{Path}[{index}]", MemberAccess.GetArrayOrListElementType(Value!.GetType())!);
}
