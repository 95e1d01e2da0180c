using System.Collections;
using System.Collections.Concurrent;
using System.Diagnostics.CodeAnalysis;
using System.Reflection;
using Quennarvolt.Platform.Diagnostics;

namespace Quennarvolt.Game.Data.Members;

/// <summary>
/// Fields, properties and elements of objects whose class the caller doesn't know. Non-public members count; a base class
/// comes before those derived from it, and a field before a property.
/// </summary>
public static class MemberAccess
{
    private static readonly ConcurrentDictionary<(Type Type, string Name), MemberInfo?> KnownMembers = new();

    public static bool IsArrayOrList(Type targetType) => targetType.IsAssignableTo(typeof(IList));

    public static object? GetArrayOrListElement(object? target, int index) =>
        target is IList list && index >= 0 && index < list.Count ? list[index] : null;

    public static void SetArrayOrListElement(object? target, int index, object? value)
    {
        if (target is IList list && index >= 0 && index < list.Count)
            list[index] = value;
    }

    public static Type? GetArrayOrListElementType(Type arrayListType) =>
        arrayListType.IsArray ? arrayListType.GetElementType()
        : IsArrayOrList(arrayListType) ? arrayListType.GetGenericArguments().FirstOrDefault()
        : null;

    public static Type? GetFieldOrPropertyType(Type targetType, string name, bool logErrorIfNotFound = true)
    {
        var member = FindMember(targetType, name);
        if (member is null && logErrorIfNotFound)
            Log.Error($"Property \"{name}\" not found on type {targetType.Name}!");
        return member?.GetValueType();
    }

    public static object? GetFieldOrProperty(object target, string name, bool logErrorIfNotFound = true)
    {
        var member = FindMember(target.GetType(), name);
        if (member is null && logErrorIfNotFound)
            Log.Error($"Property \"{name}\" not found on {target}!");
        return member switch
        {
            FieldInfo field => field.GetValue(target),
            PropertyInfo { CanRead: true } property => property.GetValue(target),
            _ => null,
        };
    }

    /// <summary>An array gets a new array with the value's elements; a list keeps its object and gets the elements.</summary>
    public static void SetFieldOrProperty(object target, string name, object? value, bool logErrorIfNotFound = true)
    {
        string? problem = TrySet(target, name, value);
        if (problem is not null && logErrorIfNotFound)
            Log.Error($"{problem}, Field={name}, Target={target}");
    }

    /// <summary>The declared type of a field or property.</summary>
    internal static Type GetValueType(this MemberInfo member) =>
        member is FieldInfo field ? field.FieldType : ((PropertyInfo)member).PropertyType;

    private static string? TrySet(object target, string name, object? value)
    {
        if (FindMember(target.GetType(), name) is not { } member)
            return $"Property \"{name}\" not found on {target}!";
        if (value is IList values)
        {
            var type = member.GetValueType();
            if (!IsArrayOrList(type))
                return "Member is not array/list!";
            if (!TryConvert(values, GetArrayOrListElementType(type) ?? typeof(object), out var elements))
                return $"{values.GetType()} doesn't fit {type}";
            if (!type.IsArray && GetFieldOrProperty(target, name) is IList kept)
            {
                FillList(kept, elements);
                return null;
            }
            value = type.IsArray ? elements : FillList((IList)Activator.CreateInstance(type)!, elements);
        }
        try
        {
            if (member is FieldInfo field)
                field.SetValue(target, value);
            else
                ((PropertyInfo)member).SetValue(target, value);
            return null;
        }
        catch (ArgumentException exception)
        {
            return exception.Message;
        }
    }

    [UnconditionalSuppressMessage("AOT", "IL3050", Justification = "A list keeps its elements in such an array, so the program has it")]
    private static bool TryConvert(IList values, Type elementType, out Array elements)
    {
        elements = Array.CreateInstance(elementType, values.Count);
        try
        {
            values.CopyTo(elements, 0);
            return true;
        }
        catch (Exception exception) when (exception is InvalidCastException or ArrayTypeMismatchException or ArgumentException)
        {
            return false;
        }
    }

    private static IList FillList(IList list, Array elements)
    {
        list.Clear();
        foreach (object? element in elements)
            list.Add(element);
        return list;
    }

    /// <summary>SpeedIdle may also be called "_speedIdle", as in blueprints.</summary>
    private static MemberInfo? FindMember(Type type, string name) =>
        KnownMembers.GetOrAdd(
            (type, name),
            static key =>
                FindFieldOrProperty(key.Type, key.Name)
                ?? (key.Name is ['_', var first, .. var rest] ? FindFieldOrProperty(key.Type, char.ToUpperInvariant(first) + rest) : null)
        );

    private static MemberInfo? FindFieldOrProperty(Type type, string name) =>
        FindMember<FieldInfo>(type, name) ?? FindMember<PropertyInfo>(type, name);

    private static MemberInfo? FindMember<T>(Type? type, string name)
        where T : MemberInfo =>
        type is null
            ? null
            : FindMember<T>(type.BaseType, name) ?? type.GetMember(name, OwnMembers).OfType<T>().FirstOrDefault();

    private const BindingFlags OwnMembers =
        BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
}
