using System.Reflection;
using Quennarvolt.Game.Data.Members;
using Quennarvolt.Game.DevTools.Menu;
using Quennarvolt.Game.Framework.Texts;
using Quennarvolt.Game.Tracks;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Content.DevTools.Pages;

/// <summary>A component, what it holds, and what that holds, as deep as it goes. The page keeps nothing of it alive.</summary>
internal sealed class ValueBrowser
{
    private const int LongestValue = 24;

    /// <summary>Nobody looks through more, and a picture has millions.</summary>
    private const int MostElements = 5000;

    private readonly Stack<Level> _levels = new();
    private readonly DeveloperPage _page;

    public ValueBrowser() =>
        _page = new("cog", "COMPONENT", FindGroups)
        {
            Title = () => $"{_levels.Peek().Path} ({_levels.Peek().Type.Name})",
            HasRefresh = true,
        };

    /// <summary>Opens the page with that value.</summary>
    public void View(string path, object value)
    {
        var found = new WeakReference<object>(value);
        _levels.Clear();
        _levels.Push(new(new(path, null), value.GetType(), () => found.TryGetTarget(out object? target) ? target : null));
        ScreenDeveloper.Instance!.Open(_page);
    }

    private IEnumerable<DeveloperGroup> FindGroups()
    {
        var level = _levels.Peek();
        object? value = level.Value;
        yield return new(
            "",
            [
                new TextRow($"{value ?? "null"}"),
                .. _levels.Count > 1 ? [new ActionRow("<--", () => _levels.Pop()) { ChangesPage = true }] : Array.Empty<ActionRow>(),
                .. FindParts(level, value),
            ]
        );
        if (value is IBrowsedTarget target)
            yield return new("Can do", [.. target.Actions]);
        // Only the fields of components are found in others again.
        if (_levels.Count == 2 && level.Field is { } field)
            yield return new("", new PageRow(AllWith(field)));
    }

    /// <summary>All components that have such a field, with what it holds there.</summary>
    private static DeveloperPage AllWith(FieldInfo field) =>
        new(
            "cog",
            "The same in all objects",
            () => [new(ChoiceRows.NameOf(field), new TextRow(string.Join('\n', FindAllWith(field).Take(MostElements))))]
        )
        {
            HasRefresh = true,
        };

    private static IEnumerable<string> FindAllWith(FieldInfo field) =>
        from component in World.FindAll<Component>()
        where MemberAccess.HasFieldOrProperty(component, field.Name, field.FieldType)
        select $"{component.Name}: {Shorten(MemberAccess.GetFieldOrProperty(component, field.Name))}";

    private IEnumerable<DeveloperRow> FindParts(Level level, object? value) =>
        value switch
        {
            null => [],
            _ when MemberAccess.IsArrayOrList(value) => Enumerable
                .Range(0, Math.Min(MemberAccess.GetArrayOrListSize(value), MostElements))
                .Select(index => RowOf(ElementOf(level, index))),
            _ when level.Type.IsPrimitive => [],
            _ => level
                .Type.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic)
                .Select(field => ChoiceRows.Find(field, value) ?? (DeveloperRow)RowOf(FieldOf(level, field))),
        };

    private ActionRow RowOf(Level part) =>
        new(part.Path.LastElement, () => _levels.Push(part))
        {
            ChangesPage = true,
            State =
                part.Field?.IsDefined(typeof(TrackPositionAttribute)) == true
                    ? () => $"waypoint {part.Value:0.00}"
                    : () => Shorten(part.Value),
        };

    /// <summary>Tells plain values at once.</summary>
    private static string Shorten(object? value) =>
        value switch
        {
            null => "null",
            Color color => color.ToRGBHash(),
            string or bool or IFormattable => $"{value}".Shorten(LongestValue),
            _ => "",
        };

    private static Level FieldOf(Level owner, FieldInfo field) =>
        new(
            owner.Path + new DataPath(ChoiceRows.NameOf(field), null),
            field.FieldType,
            () => owner.Value is { } value ? field.GetValue(value) : null
        )
        {
            Field = field,
        };

    private static Level ElementOf(Level owner, int index) =>
        new(
            owner.Path + new DataPath($"Element {index}", index),
            MemberAccess.GetArrayOrListElementType(owner.Type) ?? typeof(object),
            () => MemberAccess.GetArrayOrListElement(owner.Value, index)
        );

    /// <param name="Path">Its last step has the name that people read.</param>
    /// <param name="Read">Reads the value anew, so that it is never an old one.</param>
    private sealed record Level(DataPath Path, Type Type, Func<object?> Read)
    {
        /// <summary>Null for components and elements.</summary>
        public FieldInfo? Field { get; init; }

        /// <summary>Null also for what has been destroyed.</summary>
        public object? Value => Read() is var value and not PlatformObject { IsAlive: false } ? value : null;
    }
}
