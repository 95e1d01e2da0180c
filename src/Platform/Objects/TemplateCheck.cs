using System.Collections;
using System.Collections.Concurrent;
using System.Reflection;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Statics;

namespace Quennarvolt.Platform.Objects;

/// <summary>
/// Finds what the builder of a template forgot: designer data that is empty although its type says that it never is, also
/// in arrays, lists and data classes.
/// </summary>
public static class TemplateCheck
{
    [NeedsNoReset]
    private static readonly ConcurrentDictionary<Type, Requirement[]> Requirements = new();

    static TemplateCheck() => StaticState.OnReset(static () => IsOn = false);

    /// <summary>Switched on for tests and developers, so that players don't wait for it.</summary>
    public static bool IsOn { get; set; }

    /// <summary>Logs one error for each component with empty fields.</summary>
    internal static void Report(SceneObject template)
    {
        foreach (var component in template.GetAllInChildren<Component>(includeInactive: true))
        {
            var empty = new List<string>();
            FindEmpty(component, "", empty);
            if (empty.Count > 0)
                Log.Error(
                    $"{component.Object.Path}: nobody filled {string.Join(", ", empty)} of {component.GetType().Name}. "
                        + "Do it where the template is built, or declare as nullable what may stay empty"
                );
        }
    }

    private static void FindEmpty(object holder, string path, List<string> empty)
    {
        foreach (var (field, name, nullability) in Requirements.GetOrAdd(holder.GetType(), FindRequirements))
            Check(field.GetValue(holder), nullability, path + name, empty);
    }

    private static void Check(object? value, NullabilityInfo nullability, string path, List<string> empty)
    {
        if (!value.Exists())
        {
            if (nullability.ReadState == NullabilityState.NotNull)
                empty.Add(path);
        }
        else if (value is IList list && (nullability.ElementType ?? nullability.GenericTypeArguments.FirstOrDefault()) is { } ofItems)
        {
            if (CanBeEmpty(ofItems.Type))
                for (int i = 0; i < list.Count; i++)
                    Check(list[i], ofItems, $"{path}[{i}]", empty);
        }
        else if (IsData(value.GetType()))
        {
            FindEmpty(value, path + ".", empty);
        }
    }

    private static Requirement[] FindRequirements(Type type)
    {
        var context = new NullabilityInfoContext();
        return
        [
            .. (IsData(type) ? Copier.FieldsOfData(type) : Copier.FieldsOfDesign(type))
                .Where(static field => CanBeEmpty(field.FieldType))
                .Select(field => new Requirement(field, NameOf(field), context.Create(field))),
        ];
    }

    /// <summary>Whether a value of this type can be empty, or have something empty in it.</summary>
    private static bool CanBeEmpty(Type type) =>
        !type.IsValueType || (IsData(type) && Requirements.GetOrAdd(type, FindRequirements).Length > 0);

    private static bool IsData(Type type) =>
        type.IsValueType ? !type.IsPrimitive && !type.IsEnum : type.IsDefined(typeof(DesignerAttribute), inherit: true);

    /// <summary>Name of the field, or of the property that it belongs to.</summary>
    private static string NameOf(FieldInfo field) => field.Name.StartsWith('<') ? field.Name[1..field.Name.IndexOf('>')] : field.Name;

    private readonly record struct Requirement(FieldInfo Field, string Name, NullabilityInfo Nullability);
}
