using System.Collections;
using System.Collections.Concurrent;
using System.Reflection;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Data.Members;

/// <summary>
/// Reads and sets fields, properties and elements of objects whose class the caller doesn't know. Members needn't be public.
/// Those of a base class come first, and fields before properties.
/// </summary>
public static class MemberAccess
{
    private const BindingFlags OwnMembers =
        BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    [NeedsNoReset]
    private static readonly ConcurrentDictionary<(Type Type, string Name), MemberInfo?> KnownMembers = new();

    public static bool IsArrayOrList(Type type) => type.IsAssignableTo(typeof(IList));

    /// <summary>0 for anything else.</summary>
    public static int GetArrayOrListSize(object? target) => target is IList list ? list.Count : 0;

    public static object? GetArrayOrListElement(object? target, int index) =>
        target is IList list && index >= 0 && index < list.Count ? list[index] : null;

    /// <summary>False when there is no such element.</summary>
    public static bool SetArrayOrListElement(object? target, int index, object? value)
    {
        if (target is not IList list || index < 0 || index >= list.Count)
            return false;
        list[index] = value;
        return true;
    }

    public static Type? GetArrayOrListElementType(Type type) =>
        type.IsArray ? type.GetElementType()
        : IsArrayOrList(type) ? type.GetGenericArguments().FirstOrDefault()
        : null;

    /// <param name="type">The declared type that the member must have. Null: any.</param>
    public static bool HasFieldOrProperty(Type targetType, string name, Type? type = null) =>
        FindMember(targetType, name) is { } member && (type is null || member.GetValueType() == type);

    /// <summary>Null if there is no such member.</summary>
    public static object? GetFieldOrProperty(object target, string name, bool logErrorIfNotFound = true)
    {
        switch (FindMember(target.GetType(), name))
        {
            case FieldInfo field:
                return field.GetValue(target);
            case PropertyInfo property:
                return property.GetValue(target);
            default:
                if (logErrorIfNotFound)
                    Log.Error($"Property \"{name}\" not found on {target}!");
                return null;
        }
    }

    /// <summary>The declared type of a member. Null if there is no such member.</summary>
    public static Type? GetFieldOrPropertyType(Type targetType, string name, bool logErrorIfNotFound = true)
    {
        var type = FindMember(targetType, name)?.GetValueType();
        if (type is null && logErrorIfNotFound)
            Log.Error($"Property \"{name}\" not found on type {targetType.Name}!");
        return type;
    }

    /// <summary>A value that doesn't fit changes nothing. An array can be set from a list, and a list from an array.</summary>
    /// <param name="logErrorIfNotFound">True: the log tells of a missing member and of a value that doesn't fit.</param>
    public static bool SetFieldOrProperty(object target, string name, object? value, bool logErrorIfNotFound = true)
    {
        try
        {
            switch (FindMember(target.GetType(), name))
            {
                case FieldInfo field:
                    field.SetValue(target, Fit(value, field.FieldType, value is IList ? field.GetValue(target) : null));
                    return true;
                case PropertyInfo property:
                    property.SetValue(target, Fit(value, property.PropertyType, value is IList ? property.GetValue(target) : null));
                    return true;
                default:
                    if (logErrorIfNotFound)
                        Log.Error($"Property \"{name}\" not found on {target}!");
                    return false;
            }
        }
        catch (Exception exception) when (exception is ArgumentException or InvalidCastException)
        {
            if (logErrorIfNotFound)
                Log.Error($"{exception.Message}, Field={name}, Target={target}");
            return false;
        }
    }

    /// <summary>The declared type of a field or property.</summary>
    internal static Type GetValueType(this MemberInfo member) =>
        member is FieldInfo field ? field.FieldType : ((PropertyInfo)member).PropertyType;

    /// <summary>An array is converted to the member's type. A list stays the same object and gets new elements.</summary>
    private static object? Fit(object? value, Type type, object? current)
    {
        if (value is not IList items)
            return value;
        if (type.IsArray)
        {
            var array = Array.CreateInstanceFromArrayType(type, items.Count);
            for (int i = 0; i < items.Count; i++)
                array.SetValue(items[i], i);
            return array;
        }
        if (!IsArrayOrList(type))
            throw new ArgumentException("Member is not array/list!");
        if (current is not IList list || ReferenceEquals(list, items))
            return value;
        // An element that doesn't fit is refused here, while the list is still complete.
        var fitting = (IList)Activator.CreateInstance(list.GetType())!;
        foreach (object? item in items)
            fitting.Add(item);
        list.Clear();
        foreach (object? item in fitting)
            list.Add(item);
        return list;
    }

    private static MemberInfo? FindMember(Type type, string name) =>
        KnownMembers.GetOrAdd((type, name), static key => FindMember<FieldInfo>(key.Type, key.Name) ?? FindMember<PropertyInfo>(key.Type, key.Name));

    private static MemberInfo? FindMember<T>(Type? type, string name)
        where T : MemberInfo =>
        type is null
            ? null
            : FindMember<T>(type.BaseType, name) ?? type.GetMember(name, OwnMembers).OfType<T>().FirstOrDefault();
}
