/*
 * Follows a path whose steps lie in two parallel lists: a number in Indices leads into an array or
 * list, and null there leads to the member named in Elements. Reading values and types is a plain
 * loop that ends early at null. Writing recurses through SetFrom instead, because changed structs
 * have to travel back up to their owners.
 */
namespace Quennarvolt.Game.Data.Members;

/// <summary>Follows data paths through live objects. Where a path leads nowhere, there is no value and nothing is set.</summary>
public static class DataPathExtensions
{
    public static string? GetLastElement(this IDataPathReadOnly dataPath) => dataPath.Elements.LastOrDefault();

    /// <summary>
    /// Null for an empty path as well as for one that ends in a member.
    /// </summary>
    public static int? GetLastIndex(this IDataPathReadOnly dataPath) => dataPath.Indices.LastOrDefault();

    /// <summary>The declared type at the end of the path.</summary>
    public static Type? GetType(this IDataPathReadOnly dataPath, Type rootType)
    {
        Type? type = rootType;
        for (int i = 0; i < dataPath.Elements.Count && type is not null; i++)
            type = dataPath.Indices[i] is null
                ? MemberAccess.GetFieldOrPropertyType(type, dataPath.Elements[i], logErrorIfNotFound: false)
                : MemberAccess.GetArrayOrListElementType(type);
        return type;
    }

    /// <summary>
    /// An empty path gives the root object itself.
    /// </summary>
    public static object? GetValue(this IDataPathReadOnly dataPath, object? rootObject)
    {
        object? value = rootObject;
        for (int i = 0; i < dataPath.Elements.Count && value is not null; i++)
            value = GetStep(dataPath, i, value);
        return value;
    }

    public static void SetValue(this IDataPathReadOnly dataPath, object rootObject, object? newValue)
    {
        // Without a step there is no owner to write into, and SetFrom would look for a step that
        // doesn't exist.
        if (dataPath.Elements.Count > 0)
            SetFrom(dataPath, 0, rootObject, newValue);
    }

    /// <summary>A struct on the way is a copy, so it is put back into its owner after the change.</summary>
    private static void SetFrom(IDataPathReadOnly dataPath, int step, object owner, object? newValue)
    {
        if (step == dataPath.Elements.Count - 1)
        {
            SetStep(dataPath, step, owner, newValue);
        }
        else if (GetStep(dataPath, step, owner) is { } next)
        {
            // The change comes first, then the copy goes back. For "ships[2].speed" with struct
            // ships, speed is set in the copy, which then replaces element 2; the list itself is
            // no struct and stays.
            SetFrom(dataPath, step + 1, next, newValue);
            if (next is ValueType)
                SetStep(dataPath, step, owner, next);
        }
    }

    private static object? GetStep(IDataPathReadOnly dataPath, int step, object owner) =>
        dataPath.Indices[step] is { } index
            ? MemberAccess.GetArrayOrListElement(owner, index)
            : MemberAccess.GetFieldOrProperty(owner, dataPath.Elements[step], logErrorIfNotFound: false);

    private static void SetStep(IDataPathReadOnly dataPath, int step, object owner, object? value)
    {
        if (dataPath.Indices[step] is { } index)
            MemberAccess.SetArrayOrListElement(owner, index, value);
        else
            MemberAccess.SetFieldOrProperty(owner, dataPath.Elements[step], value, logErrorIfNotFound: false);
    }
}
