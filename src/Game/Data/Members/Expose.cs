using System.Collections.Concurrent;
using System.Globalization;
using System.Reflection;

namespace Quennarvolt.Game.Data.Members;

/// <summary>Finds marked members. T is the attribute that marks them, or one that it derives from.</summary>
public static class Expose
{
    private static readonly ConcurrentDictionary<(Type Class, Type Attribute), MemberInfo[]> KnownMembers = new();

    /// <summary>Those of base classes first, and properties before fields.</summary>
    public static IReadOnlyList<MemberInfo> GetExposedMemberInfos<T>(Type classType)
        where T : ExposeAttribute => KnownMembers.GetOrAdd((classType, typeof(T)), static key => [.. FindMembers(key.Class, key.Attribute)]);

    public static string GetDisplayName<T>(MemberInfo member)
        where T : ExposeAttribute =>
        member.GetCustomAttribute<T>() is { DisplayNameOverride.Length: > 0 } attribute ? attribute.DisplayNameOverride : member.Name;

    /// <summary>A number, a bool, a character, an enumeration or a text.</summary>
    public static bool IsValueType(Type type) => type.IsPrimitive || type.IsEnum || type == typeof(string);

    /// <summary>For texts, ints, floats and bools.</summary>
    public static bool TryGetValueFromString(string text, Type valueType, out object? value)
    {
        value =
            valueType == typeof(string) ? text
            : valueType == typeof(int) && int.TryParse(text, CultureInfo.InvariantCulture, out int whole) ? whole
            : valueType == typeof(float) && float.TryParse(text, CultureInfo.InvariantCulture, out float number) ? number
            : valueType == typeof(bool) && bool.TryParse(text, out bool isOn) ? isOn
            : null;
        return value is not null;
    }

    private static IEnumerable<MemberInfo> FindMembers(Type? type, Type attribute)
    {
        const BindingFlags own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        return type is null
            ? []
            : FindMembers(type.BaseType, attribute)
                .Concat(type.GetProperties(own).Concat<MemberInfo>(type.GetFields(own)).Where(member => member.IsDefined(attribute)));
    }
}
