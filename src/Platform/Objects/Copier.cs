using System.Collections;
using System.Collections.Concurrent;
using System.Numerics;
using System.Reflection;
using System.Runtime.CompilerServices;

namespace Quennarvolt.Platform.Objects;

/// <summary>
/// Copies a subtree with its designer data. References to objects inside the subtree point into the copy, all others
/// stay; that holds in arrays, lists, data classes marked [Designer] and event handlers, too.
/// </summary>
internal sealed class Copier
{
    private static readonly ConcurrentDictionary<Type, FieldInfo[]> DesignerFields = new();

    private readonly Dictionary<object, object> _copies = new(ReferenceEqualityComparer.Instance);
    private readonly List<(object Source, object Copy)> _filled = [];

    public static SceneObject Copy(SceneObject source, Transform? parent, Vector3? position, Quaternion? rotation)
    {
        var copier = new Copier();
        var copy = copier.MakeTree(source);
        copier.FillAll();
        copy.Name = source.Name + "(Clone)";

        if (position is not null)
            copy.Transform.LocalPosition = position.Value;
        if (rotation is not null)
            copy.Transform.LocalRotation = rotation.Value;
        if (parent is not null)
        {
            copy.Transform.SetParent(parent, keepWorldPose: position is not null || rotation is not null);
        }
        else if (World.BuildTarget is { } scene)
        {
            scene.Roots.Add(copy.Transform);
            copy.EnterScene(scene);
        }
        return copy;
    }

    private SceneObject MakeTree(SceneObject source)
    {
        var copy = SceneObject.Blank(source, (Transform)Make(source.Transform));
        _copies.Add(source, copy);
        foreach (var component in source.Components)
        {
            if (component == source.Transform || !component.IsAlive)
                continue;
            copy.AdoptCopy(Make(component));
        }
        foreach (var child in source.Transform.Children)
            if (child.Object.IsAlive)
                copy.Transform.AdoptCopy(MakeTree(child.Object).Transform);
        return copy;
    }

    private Component Make(Component source)
    {
        var copy = (Component)Activator.CreateInstance(source.GetType(), nonPublic: true)!;
        _copies.Add(source, copy);
        _filled.Add((source, copy));
        return copy;
    }

    private void FillAll()
    {
        foreach (var (source, copy) in _filled)
            Fill(source, copy);
    }

    private void Fill(object source, object copy)
    {
        foreach (var field in FieldsOf(source.GetType()))
            field.SetValue(copy, CopyValue(field.GetValue(source)));
    }

    private object? CopyValue(object? value)
    {
        if (value is null or string || value.GetType().IsPrimitive || value.GetType().IsEnum)
            return value;
        if (_copies.TryGetValue(value, out var known))
            return known;
        if (value is PlatformObject)
            return value;
        var type = value.GetType();
        return value switch
        {
            Array { Rank: 1 } array => CopyArray(array),
            IList list when type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>) => CopyList(list),
            Delegate handler => CopyHandler(handler),
            _ when type.IsDefined(typeof(DesignerAttribute), inherit: true) || IsClosure(type) => CopyData(value),
            _ => value,
        };
    }

    private Array CopyArray(Array source)
    {
        var copy = (Array)source.Clone();
        if (source.GetType().GetElementType()!.IsPrimitive)
            return copy;
        for (int i = 0; i < copy.Length; i++)
            copy.SetValue(CopyValue(source.GetValue(i)), i);
        return copy;
    }

    private IList CopyList(IList source)
    {
        var copy = (IList)Activator.CreateInstance(source.GetType())!;
        foreach (var item in source)
            copy.Add(CopyValue(item));
        return copy;
    }

    private object CopyData(object source)
    {
        var copy = RuntimeHelpers.GetUninitializedObject(source.GetType());
        if (!source.GetType().IsValueType)
            _copies.Add(source, copy);
        foreach (var field in AllFields(source.GetType()))
            field.SetValue(copy, CopyValue(field.GetValue(source)));
        return copy;
    }

    /// <summary>A handler bound to a part of the subtree, or to a lambda that captured one, is bound to the copy's part.</summary>
    private Delegate CopyHandler(Delegate source)
    {
        var handlers = source.GetInvocationList();
        for (int i = 0; i < handlers.Length; i++)
            if (handlers[i].Target is { } target && CopyValue(target) is { } copied && !ReferenceEquals(copied, target))
                handlers[i] = Delegate.CreateDelegate(source.GetType(), copied, handlers[i].Method);
        return Delegate.Combine(handlers)!;
    }

    private static bool IsClosure(Type type) =>
        type.IsDefined(typeof(CompilerGeneratedAttribute), inherit: false) && type.Name.Contains("DisplayClass");

    private static FieldInfo[] FieldsOf(Type type) =>
        DesignerFields.GetOrAdd(
            type,
            static key =>
                AllFields(key)
                    .Where(field =>
                        field.IsPublic
                            ? !field.IsInitOnly && !field.IsDefined(typeof(RuntimeStateAttribute))
                            : field.IsDefined(typeof(DesignerAttribute))
                    )
                    .ToArray()
        );

    private static IEnumerable<FieldInfo> AllFields(Type type)
    {
        const BindingFlags own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        for (Type? at = type; at is not null && at != typeof(object); at = at.BaseType)
            foreach (var field in at.GetFields(own))
                yield return field;
    }
}
