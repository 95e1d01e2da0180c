using System.Collections;
using System.Collections.Concurrent;
using System.Globalization;
using System.Reflection;
using System.Text.Json.Nodes;
using Quennarvolt.Platform.Statics;

namespace Quennarvolt.Game.Data.Members;

/// <summary>A member that is marked with <see cref="ExposeAttribute"/>, at any depth of an object.</summary>
public sealed class ExposedValue
{
    private const int MaxDepth = 16;

    [NeedsNoReset]
    private static readonly ConcurrentDictionary<Type, (MemberInfo Member, ExposeAttribute Mark)[]> KnownMembers = new();

    private readonly object _root;

    private ExposedValue(object root, DataPath place, string path, Type type, ExposeAttribute? mark = null) =>
        (_root, DataPath, Path, Type, Mark) = (root, place, path, type, mark);

    /// <summary>Such as "Ships[1].Speed", with the names from the marks.</summary>
    public string Path { get; }

    /// <summary>The way to the value, by the members' own names.</summary>
    public DataPath DataPath { get; }

    /// <summary>The declared type.</summary>
    public Type Type { get; }

    /// <summary>None for elements of arrays and lists.</summary>
    public ExposeAttribute? Mark { get; }

    public object? Value
    {
        get => DataPath.Get(_root);
        set => DataPath.TrySet(_root, value);
    }

    /// <summary>The marked members of an object, or the elements of an array or list.</summary>
    public IEnumerable<ExposedValue> Parts =>
        Value switch
        {
            null => [],
            IList list => Enumerable.Range(0, list.Count).Select(index => Part(list, new(index), $"{Path}[{index}]")),
            var owner => MarkedMembersOf(owner.GetType())
                .Select(found => Part(owner, new(found.Member.Name, null), PathOf(found), found.Mark)),
        };

    private bool IsPlain => Type.IsPrimitive || Type.IsEnum || Type == typeof(string);

    /// <summary>
    /// Finds marked bools, numbers, texts and enumerations, also those within marked objects, arrays and lists. Members of base
    /// classes come first, and properties before fields.
    /// </summary>
    /// <param name="enters">False for objects, arrays and lists whose members are left out.</param>
    public static IEnumerable<ExposedValue> FindIn(object root, Predicate<ExposedValue>? enters = null) =>
        MembersOf(root).SelectMany(member => FindBelow(member, MaxDepth, enters));

    /// <param name="mark">A kind of <see cref="ExposeAttribute"/>. Members with another one are left out.</param>
    /// <inheritdoc cref="FindIn(object, Predicate{ExposedValue})"/>
    public static IEnumerable<ExposedValue> FindIn(object root, Type mark)
    {
        return FindIn(root, HasMark).Where(HasMark);

        bool HasMark(ExposedValue value) => value.Mark is null || mark.IsInstanceOfType(value.Mark);
    }

    /// <summary>The marked members of the object itself. Objects and lists are returned as a whole.</summary>
    public static IEnumerable<ExposedValue> MembersOf(object root) => new ExposedValue(root, new DataPath(""), "", root.GetType()).Parts;

    /// <summary>False if the data isn't a value of the member's type. Nothing changes then.</summary>
    public bool TrySet(JsonNode? data)
    {
        if (DataValues.Read(data, Type) is not { } value)
            return false;
        Value = value;
        return true;
    }

    /// <summary>
    /// Reads a text as <see cref="ToString"/> writes it. False if it is no such value, and for all types but texts, switches and numbers of
    /// 32 bits.
    /// </summary>
    public bool TrySet(string text)
    {
        object? read =
            Type == typeof(string) ? text
            : Type == typeof(bool) && bool.TryParse(text, out bool isOn) ? isOn
            : Type == typeof(int) && int.TryParse(text, CultureInfo.InvariantCulture, out int whole) ? whole
            : Type == typeof(float) && float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out float number) ? number
            : null;
        if (read is null)
            return false;
        Value = read;
        return true;
    }

    public override string ToString() => Convert.ToString(Value, CultureInfo.InvariantCulture) ?? "";

    private static IEnumerable<ExposedValue> FindBelow(ExposedValue place, int depth, Predicate<ExposedValue>? enters) =>
        place.IsPlain ? [place]
        : depth > 1 && enters?.Invoke(place) != false ? place.Parts.SelectMany(part => FindBelow(part, depth - 1, enters))
        : [];

    private static (MemberInfo Member, ExposeAttribute Mark)[] MarkedMembersOf(Type type) =>
        KnownMembers.GetOrAdd(type, static type => [.. FindMarked(type)]);

    private static IEnumerable<(MemberInfo Member, ExposeAttribute Mark)> FindMarked(Type? type)
    {
        const BindingFlags own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        return type is null
            ? []
            : FindMarked(type.BaseType)
                .Concat(
                    from member in type.GetProperties(own).Concat<MemberInfo>(type.GetFields(own))
                    let mark = member.GetCustomAttribute<ExposeAttribute>(inherit: false)
                    where mark is not null
                    select (member, mark)
                );
    }

    private string PathOf((MemberInfo Member, ExposeAttribute Mark) found)
    {
        string name = found.Mark.Name.Length > 0 ? found.Mark.Name : found.Member.Name;
        return Path.Length == 0 ? name : $"{Path}.{name}";
    }

    private ExposedValue Part(object owner, DataPath step, string path, ExposeAttribute? mark = null) =>
        new(_root, DataPath + step, path, step.GetType(owner.GetType())!, mark);
}
