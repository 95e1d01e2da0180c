using System.Reflection;
using Quennarvolt.Game.DevTools.Menu;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Content.DevTools.Pages;

/// <summary>All objects of the loaded scenes, with their components and what these hold.</summary>
internal static class ObjectPages
{
    private const int LongestValue = 24;

    public static DeveloperPage Make() =>
        new("cube-outline", "Objects", static () => Scenes.Loaded.Select(static scene => new DeveloperGroup(scene.Name, [.. scene.RootObjects.Select(static root => RowOf(root.Transform))])))
        {
            State = static () => $"{Scenes.Loaded.SelectMany(static scene => scene.RootObjects).Sum(static root => Count(root.Transform)):N0}",
        };

    private static int Count(Transform root) => 1 + root.Children.Sum(Count);

    private static PageRow RowOf(Transform transform)
    {
        var shown = transform.Object;
        return new(new DeveloperPage("cube-outline", shown.Name, FindGroups) { State = () => shown && shown.IsActive ? "" : "off" });

        IEnumerable<DeveloperGroup> FindGroups()
        {
            // Its scene may be gone since the page was opened.
            if (!shown)
                yield break;
            yield return new("Object", new FlagRow("Active", () => shown && shown.IsActive, shown.SetActive));
            yield return new("Components", [.. shown.Components.Select(RowOf)]);
            if (transform.ChildCount > 0)
                yield return new("Inside", [.. transform.Children.Select(RowOf)]);
        }
    }

    private static PageRow RowOf(Component component) =>
        new(new DeveloperPage("cog", component.GetType().Name, () => [new("Fields", [.. FieldsOf(component.GetType()).Select(field => RowOf(component, field))])]));

    private static FactRow RowOf(Component component, FieldInfo field)
    {
        string value = field.GetValue(component)?.ToString() ?? "none";
        // "<Level>k__BackingField" belongs to the property Level.
        string name = field.Name.Trim('<').Split('>')[0].TrimStart('_');
        return new(name, value.Length > LongestValue ? $"{value[..LongestValue]}…" : value);
    }

    /// <summary>Those of the platform's own base classes say nothing about it.</summary>
    private static IEnumerable<FieldInfo> FieldsOf(Type type)
    {
        const BindingFlags own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        for (var at = type; at != typeof(Component) && at is not null; at = at.BaseType)
            foreach (var field in at.GetFields(own))
                yield return field;
    }
}
