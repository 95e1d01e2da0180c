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
        : type.IsAssignableTo(typeof(IList)) ? type.GetGenericArguments().FirstOrDefault()
        : null;

    public static bool Has(object target, string name) => FindMember(target.GetType(), name) is not null;

    public static object? GetFieldOrProperty(object target, string name)
    {
        switch (FindMember(target.GetType(), name))
        {
            case FieldInfo field:
                return field.GetValue(target);
            case PropertyInfo property:
                return property.GetValue(target);
            default:
                Log.Error($"Property \"{name}\" not found on {target}!");
                return null;
        }
    }

    /// <summary>
    /// A value that doesn't fit is logged, and changes nothing. An array can be set from a list, and a list from an array.
    /// </summary>
    public static bool SetFieldOrProperty(object target, string name, object? value)
    {
        try
        {
            switch (FindMember(target.GetType(), name))
            {
                case FieldInfo field:
                    field.SetValue(target, Fit(value, field.FieldType, field.GetValue(target)));
                    return true;
                case PropertyInfo property:
                    property.SetValue(target, Fit(value, property.PropertyType, value is IList ? property.GetValue(target) : null));
                    return true;
                default:
                    Log.Error($"Property \"{name}\" not found on {target}!");
                    return false;
            }
        }
        catch (Exception exception) when (exception is ArgumentException or InvalidCastException)
        {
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
        if (current is not IList list || ReferenceEquals(list, items))
            return type.IsInstanceOfType(value) ? value : throw new ArgumentException("Member is not array/list!");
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
