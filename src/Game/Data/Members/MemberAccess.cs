using System.Collections;
using System.Collections.Concurrent;
using System.Reflection;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Statics;

namespace Quennarvolt.Game.Data.Members;

/// <summary>
/// Reads and sets fields, properties and elements of objects whose class the caller doesn't know. Members needn't be public; those
/// of a base class come first, and fields before properties.
/// </summary>
public static class MemberAccess
{
    private const BindingFlags OwnMembers =
        BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    [NeedsNoReset]
    private static readonly ConcurrentDictionary<(Type Type, string Name), (FieldInfo? Field, PropertyInfo? Property)> KnownMembers = new();

    public static bool IsArrayOrList(Type type) => type.IsAssignableTo(typeof(IList));

    public static bool IsArrayOrList(object? target) => target is IList;

    /// <summary>0 for anything else.</summary>
    public static int GetArrayOrListSize(object? target) => target is IList list ? list.Count : 0;

    public static object? GetArrayOrListElement(object? target, int index) =>
        target is IList list && index >= 0 && index < list.Count ? list[index] : null;

    /// <summary>False when there is no such element, or when it can't have that value.</summary>
    public static bool SetArrayOrListElement(object? target, int index, object? value)
    {
        if (target is not IList list || index < 0 || index >= list.Count)
            return false;
        try
        {
            list[index] = value;
            return true;
        }
        catch (Exception exception) when (exception is ArgumentException or InvalidCastException)
        {
            return false;
        }
    }

    public static Type? GetArrayOrListElementType(Type type) =>
        type.IsArray ? type.GetElementType()
        : IsArrayOrList(type) ? type.GetGenericArguments().FirstOrDefault()
        : null;

    public static FieldInfo? GetFieldInfo(Type classType, string fieldName) => FindMembers(classType, fieldName).Field;

    public static PropertyInfo? GetPropertyInfo(Type classType, string propertyName) => FindMembers(classType, propertyName).Property;

    /// <summary>True if there is a field with that name that matches, or else such a property. Without a test any does.</summary>
    public static bool HasFieldOrProperty(
        Type targetType,
        string name,
        Predicate<FieldInfo>? isMatchField,
        Predicate<PropertyInfo>? isMatchProperty
    ) =>
        (GetFieldInfo(targetType, name) is { } field && isMatchField?.Invoke(field) != false)
        || (GetPropertyInfo(targetType, name) is { } property && isMatchProperty?.Invoke(property) != false);

    /// <param name="type">The declared type that the member must have. Null: any.</param>
    public static bool HasFieldOrProperty(Type targetType, string name, Type? type = null) =>
        type is null
            ? HasFieldOrProperty(targetType, name, isMatchField: null, isMatchProperty: null)
            : HasFieldOrProperty(targetType, name, field => field.FieldType == type, property => property.PropertyType == type);

    /// <inheritdoc cref="HasFieldOrProperty(Type, string, Type?)"/>
    public static bool HasFieldOrProperty(object target, string name, Type? type = null) =>
        HasFieldOrProperty(target.GetType(), name, type);

    /// <summary>Null if there is no such member.</summary>
    public static object? GetFieldOrProperty(object target, string name, bool logErrorIfNotFound = true)
    {
        if (FindMember(target.GetType(), name) is { } member)
            return member.GetValue(target);
        if (logErrorIfNotFound)
            Log.Error($"Property \"{name}\" not found on {target}!");
        return null;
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
        if (FindMember(target.GetType(), name) is not { } member)
        {
            if (logErrorIfNotFound)
                Log.Error($"Property \"{name}\" not found on {target}!");
            return false;
        }
        try
        {
            if (value is IList items)
                SetFromList(member, target, items);
            else
                member.SetValue(target, value);
            return true;
        }
        catch (Exception exception) when (exception is ArgumentException or InvalidCastException)
        {
            if (logErrorIfNotFound)
                Log.Error($"{exception.Message}, Field={name}, Target={target}");
            return false;
        }
    }

    /// <summary>
    /// Gives any member a value. An array gets the elements of an array or list as a new array. A list isn't set: it stays the same object
    /// and gets new elements.
    /// </summary>
    /// <param name="memberType">The declared type.</param>
    /// <param name="memberCurr">What the member holds now. It only matters for an array or list as the value.</param>
    /// <param name="onError">Told why an array or list was refused. Nothing changes then.</param>
    public static void SetMember(Type memberType, object? memberCurr, Action<object?> setMember, object? value, Action<string> onError)
    {
        if (value is not IList items)
            setMember(value);
        else if (memberType.IsArray)
            setMember(CopyTo(Array.CreateInstanceFromArrayType(memberType, items.Count), items));
        else if (!IsArrayOrList(memberType))
            onError("Member is not array/list!");
        else if (memberCurr is IList list)
            Refill(list, items);
        else
            setMember(value);
    }

    /// <summary>The declared type of a field or property.</summary>
    internal static Type GetValueType(this MemberInfo member) =>
        member is FieldInfo field ? field.FieldType : ((PropertyInfo)member).PropertyType;

    /// <exception cref="ArgumentException">The member is no array or list, or can't have these elements.</exception>
    private static void SetFromList(MemberInfo member, object target, IList items) =>
        SetMember(
            member.GetValueType(),
            member.GetValue(target),
            fitting => member.SetValue(target, fitting),
            items,
            static error => throw new ArgumentException(error)
        );

    private static object? GetValue(this MemberInfo member, object target) =>
        member is FieldInfo field ? field.GetValue(target) : ((PropertyInfo)member).GetValue(target);

    private static void SetValue(this MemberInfo member, object target, object? value)
    {
        if (member is FieldInfo field)
            field.SetValue(target, value);
        else
            ((PropertyInfo)member).SetValue(target, value);
    }

    private static Array CopyTo(Array array, IList items)
    {
        for (int i = 0; i < items.Count; i++)
            array.SetValue(items[i], i);
        return array;
    }

    private static void Refill(IList list, IList items)
    {
        // An element that doesn't fit is refused here, while the list is still complete.
        var fitting = (IList)Activator.CreateInstance(list.GetType())!;
        foreach (object? item in items)
            fitting.Add(item);
        list.Clear();
        foreach (object? item in fitting)
            list.Add(item);
    }

    private static MemberInfo? FindMember(Type type, string name)
    {
        var (field, property) = FindMembers(type, name);
        return (MemberInfo?)field ?? property;
    }

    private static (FieldInfo? Field, PropertyInfo? Property) FindMembers(Type type, string name) =>
        KnownMembers.GetOrAdd(
            (type, name),
            static key => (FindMember<FieldInfo>(key.Type, key.Name), FindMember<PropertyInfo>(key.Type, key.Name))
        );

    private static T? FindMember<T>(Type? type, string name)
        where T : MemberInfo =>
        type is null
            ? null
            : FindMember<T>(type.BaseType, name)
                // For "a*" the library finds all names that begin with "a".
                ?? type.GetMember(name, OwnMembers).OfType<T>().FirstOrDefault(found => found.Name == name && !IsIndexer(found));

    private static bool IsIndexer(MemberInfo member) => member is PropertyInfo property && property.GetIndexParameters().Length > 0;
}
