using System.Collections;
using System.Collections.Concurrent;
using System.Reflection;
using Quennarvolt.Platform.Diagnostics;

namespace Quennarvolt.Game.Data.Members;

/// <summary>
/// Fields, properties and elements of objects whose class the caller doesn't know. Non-public members count; a base class
/// comes before those derived from it, and a field before a property.
/// </summary>
public static class MemberAccess
{
    private const BindingFlags OwnMembers =
        BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    private static readonly ConcurrentDictionary<(Type Type, string Name), MemberInfo?> KnownMembers = new();

    public static object? GetArrayOrListElement(object? target, int index) =>
        target is IList list && index >= 0 && index < list.Count ? list[index] : null;

    public static void SetArrayOrListElement(object? target, int index, object? value)
    {
        if (target is IList list && index >= 0 && index < list.Count)
            list[index] = value;
    }

    public static Type? GetArrayOrListElementType(Type type) =>
        type.IsArray ? type.GetElementType()
        : type.IsAssignableTo(typeof(IList)) ? type.GetGenericArguments().FirstOrDefault()
        : null;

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

    /// <summary>A value that doesn't fit is told, and changes nothing.</summary>
    public static void SetFieldOrProperty(object target, string name, object? value)
    {
        try
        {
            switch (FindMember(target.GetType(), name))
            {
                case FieldInfo field:
                    field.SetValue(target, value);
                    break;
                case PropertyInfo property:
                    property.SetValue(target, value);
                    break;
                default:
                    Log.Error($"Property \"{name}\" not found on {target}!");
                    break;
            }
        }
        catch (ArgumentException exception)
        {
            Log.Error($"{exception.Message}, Field={name}, Target={target}");
        }
    }

    /// <summary>The declared type of a field or property.</summary>
    internal static Type GetValueType(this MemberInfo member) =>
        member is FieldInfo field ? field.FieldType : ((PropertyInfo)member).PropertyType;

    private static MemberInfo? FindMember(Type type, string name) =>
        KnownMembers.GetOrAdd((type, name), static key => FindMember<FieldInfo>(key.Type, key.Name) ?? FindMember<PropertyInfo>(key.Type, key.Name));

    private static MemberInfo? FindMember<T>(Type? type, string name)
        where T : MemberInfo =>
        type is null
            ? null
            : FindMember<T>(type.BaseType, name) ?? type.GetMember(name, OwnMembers).OfType<T>().FirstOrDefault();
}
