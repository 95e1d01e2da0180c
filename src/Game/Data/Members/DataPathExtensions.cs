namespace OrvikEngine;

/// <summary>Follows data paths through live objects. Where a path leads nowhere, there is no value and nothing is set.</summary>
public static class DataPathExtensions
{
    public static string? GetLastElement(this IDataPathReadOnly dataPath) => dataPath._pElements.LastOrDefault();

    public static int? GetLastIndex(this IDataPathReadOnly dataPath) => dataPath._pIndices.LastOrDefault();

    /// <summary>The declared type at the end of the path.</summary>
    public static Type? GetType(this IDataPathReadOnly dataPath, Type rootType)
    {
        Type? type = rootType;
        for (int i = 0; i < dataPath._pElements.Count && type is not null; i++)
            type = dataPath._pIndices[i] is null
                ? Extensions.GetFieldOrPropertyType(type, dataPath._pElements[i], logErrorIfNotFound: false)
                : Extensions.GetArrayOrListElementType(type);
        return type;
    }

    public static object? GetValue(this IDataPathReadOnly dataPath, object? rootObject)
    {
        object? value = rootObject;
        for (int i = 0; i < dataPath._pElements.Count && value is not null; i++)
            value = GetStep(dataPath, i, value);
        return value;
    }

    public static void SetValue(this IDataPathReadOnly dataPath, object rootObject, object? newValue)
    {
        if (dataPath._pElements.Count > 0)
            SetFrom(dataPath, 0, rootObject, newValue);
    }

    /// <summary>A struct on the way is a copy, so it is put back into its owner after the change.</summary>
    private static void SetFrom(IDataPathReadOnly dataPath, int step, object owner, object? newValue)
    {
        if (step == dataPath._pElements.Count - 1)
        {
            SetStep(dataPath, step, owner, newValue);
        }
        else if (GetStep(dataPath, step, owner) is { } next)
        {
            SetFrom(dataPath, step + 1, next, newValue);
            if (next is ValueType)
                SetStep(dataPath, step, owner, next);
        }
    }

    private static object? GetStep(IDataPathReadOnly dataPath, int step, object owner) =>
        dataPath._pIndices[step] is { } index
            ? Extensions.GetArrayOrListElement(owner, index)
            : Extensions.GetFieldOrProperty(owner, dataPath._pElements[step], logErrorIfNotFound: false);

    private static void SetStep(IDataPathReadOnly dataPath, int step, object owner, object? value)
    {
        if (dataPath._pIndices[step] is { } index)
            Extensions.SetArrayOrListElement(owner, index, value);
        else
            Extensions.SetFieldOrProperty(owner, dataPath._pElements[step], value, logErrorIfNotFound: false);
    }
}
