using System.Collections;
using System.Collections.Concurrent;
using System.Globalization;
using System.Reflection;

namespace Quennarvolt.Game.Data.Members;

/// <summary>A bool or number that is marked with <see cref="ExposeAttribute"/>, however deep it lies in an object.</summary>
public sealed class ExposedValue
{
    private const int MaxDepth = 16;

    private static readonly ConcurrentDictionary<Type, MemberInfo[]> KnownMembers = new();

    private readonly Func<object?> _get;
    private readonly Action<object> _set;

    private ExposedValue(string path, Type type, Func<object?> get, Action<object> set) => (Path, Type, _get, _set) = (path, type, get, set);

    /// <summary>Such as "Ships[1].Speed", by the names that people see.</summary>
    public string Path { get; }

    /// <summary>As declared.</summary>
    public Type Type { get; }

    public object Value
    {
        get => _get()!;
        set => _set(value);
    }

    /// <summary>Those of base classes first, and properties before fields. Marked objects, arrays and lists give what is marked in them.</summary>
    public static IEnumerable<ExposedValue> FindIn(object root) => FindBelow(new ExposedValue("", root.GetType(), () => root, static _ => { }), MaxDepth);

    /// <summary>A text that stands for no such value changes nothing.</summary>
    public void SetFromText(string text)
    {
        if (Type == typeof(bool) && bool.TryParse(text, out bool isOn))
            Value = isOn;
        else if (Type == typeof(int) && int.TryParse(text, CultureInfo.InvariantCulture, out int whole))
            Value = whole;
        else if (Type == typeof(float) && float.TryParse(text, CultureInfo.InvariantCulture, out float number))
            Value = number;
    }

    private static IEnumerable<ExposedValue> FindBelow(ExposedValue place, int depth)
    {
        if (place.Type == typeof(bool) || place.Type == typeof(int) || place.Type == typeof(float))
            return [place];
        if (depth == 0 || place._get() is not { } owner)
            return [];
        var parts = owner is IList list
            ? Enumerable.Range(0, list.Count).Select(place.Element)
            : KnownMembers.GetOrAdd(owner.GetType(), static type => [.. FindMarked(type)]).Select(place.Member);
        return parts.SelectMany(part => FindBelow(part, depth - 1));
    }

    private static IEnumerable<MemberInfo> FindMarked(Type? type)
    {
        const BindingFlags own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        return type is null
            ? []
            : FindMarked(type.BaseType)
                .Concat(type.GetProperties(own).Concat<MemberInfo>(type.GetFields(own)).Where(static member => member.IsDefined(typeof(ExposeAttribute))));
    }

    private ExposedValue Member(MemberInfo member)
    {
        string shownName = member.GetCustomAttribute<ExposeAttribute>() is { DisplayNameOverride.Length: > 0 } mark ? mark.DisplayNameOverride : member.Name;
        return Part(
            Path.Length == 0 ? shownName : $"{Path}.{shownName}",
            member.GetValueType(),
            owner => MemberAccess.GetFieldOrProperty(owner, member.Name),
            (owner, value) => MemberAccess.SetFieldOrProperty(owner, member.Name, value)
        );
    }

    private ExposedValue Element(int index) =>
        Part(
            $"{Path}[{index}]",
            MemberAccess.GetArrayOrListElementType(Type)!,
            list => MemberAccess.GetArrayOrListElement(list, index),
            (list, value) => MemberAccess.SetArrayOrListElement(list, index, value)
        );

    /// <summary>A struct that holds the part is a copy, so it is put back where it came from after the change.</summary>
    private ExposedValue Part(string path, Type type, Func<object, object?> read, Action<object, object> write) =>
        new(
            path,
            type,
            () => _get() is { } owner ? read(owner) : null,
            value =>
            {
                if (_get() is not { } owner)
                    return;
                write(owner, value);
                if (owner is ValueType)
                    _set(owner);
            }
        );
}
