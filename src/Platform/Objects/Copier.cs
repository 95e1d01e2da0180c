/*
 * Clones a scene subtree in two passes. The first walks the source and makes an empty counterpart
 * for each living object and component, entering each pair in a map. The second goes through the
 * components and copies their designer fields by reflection, looking up each value in that map, so
 * a reference finds its counterpart whichever of the two was made first. What happens to a value
 * not in the map depends on its runtime type, whose kind and fields are cached in static
 * dictionaries. Only when all is filled does the copy get its parent or scene.
 */
using System.Collections;
using System.Collections.Concurrent;
using System.Diagnostics.CodeAnalysis;
using System.Numerics;
using System.Reflection;
using System.Runtime.CompilerServices;
using Quennarvolt.Platform.Statics;

namespace Quennarvolt.Platform.Objects;

/// <summary>
/// Copies a subtree with its designer data. References to objects inside the subtree point into the copy, all others
/// stay; that holds in arrays, lists, dictionaries, sets, queues, structs, data classes marked [Designer] and event
/// handlers, too. Everything else is shared, so it shouldn't change.
/// </summary>
internal sealed class Copier
{
    /// <summary>
    /// Holds the filtered fields of a type together with those of its base classes. Filling an
    /// entry asks for the base type's entry, which works because GetOrAdd calls its factory outside
    /// any lock.
    /// </summary>
    [NeedsNoReset]
    private static readonly ConcurrentDictionary<Type, FieldInfo[]> DesignerFields = new();

    [NeedsNoReset]
    private static readonly ConcurrentDictionary<Type, FieldInfo[]> DataFields = new();

    [NeedsNoReset]
    private static readonly ConcurrentDictionary<Type, CopyKind> Kinds = new();

    private static readonly Dictionary<Type, CopyKind> Collections = new()
    {
        [typeof(List<>)] = CopyKind.List,
        [typeof(Dictionary<,>)] = CopyKind.Dictionary,
        [typeof(HashSet<>)] = CopyKind.Set,
        [typeof(Queue<>)] = CopyKind.Queue,
    };

    /// <summary>
    /// Compares by reference, so two objects that are equal but distinct get a copy each, while one
    /// object referenced twice is copied once.
    /// </summary>
    private readonly Dictionary<object, object> _copies = new(ReferenceEqualityComparer.Instance);
    private readonly List<(object Source, object Copy)> _unfilled = [];

    /// <summary>What a copy does with a value of a type.</summary>
    internal enum CopyKind
    {
        /// <summary>
        /// The value itself goes into the copy.
        /// </summary>
        Shared,
        Array,
        List,
        Dictionary,
        Set,
        Queue,
        Data,
        Handler,
    }

    public static SceneObject Copy(SceneObject source, Transform? parent, Vector3? position, Quaternion? rotation, bool isActive)
    {
        var copier = new Copier();
        // The tree must be complete before the first Fill, or a reference to a part not made yet
        // would keep pointing at the source.
        var copy = copier.MakeTree(source);
        foreach (var (original, unfilled) in copier._unfilled)
            copier.Fill(original, unfilled);
        copy.Name = source.Name + SceneObject.CopySuffix;
        // The copy has no scene yet, so this only sets the flag and no callback runs.
        copy.SetActive(isActive);

        // A given position or rotation is meant in world space and is converted for the parent.
        // Without one, the local value copied from the source stays.
        if (position is not null)
            copy.Transform.LocalPosition = parent is null ? position.Value : parent.ToLocalPoint(position.Value);
        // The local rotation is what remains after undoing the parent's: with the parent at 30°
        // and 90° asked for about the same axis, it is 60°.
        if (rotation is not null)
            copy.Transform.LocalRotation = parent is null ? rotation.Value : Quaternion.Inverse(parent.Rotation) * rotation.Value;
        // Entering a live scene can start callbacks, so this comes last, when fields, name and
        // pose are set. With neither a parent nor a build target, the copy stays outside all
        // scenes.
        if (parent is not null)
            copy.Transform.SetParent(parent, keepWorldPose: false);
        else if (World.BuildTarget is { } scene)
            copy.MoveToScene(scene);
        return copy;
    }

    /// <summary>Fields of a component whose values copies get.</summary>
    internal static FieldInfo[] FieldsOfDesign(Type component) => DesignerFields.GetOrAdd(component, FindDesignerFields);

    internal static FieldInfo[] FieldsOfData(Type data) => DataFields.GetOrAdd(data, static type => [.. AllFields(type)]);

    private SceneObject MakeTree(SceneObject source)
    {
        var copy = new SceneObject(source, (Transform)Make(source.Transform));
        _copies.Add(source, copy);
        // The transform was made above with the object. A destroyed component gets no counterpart,
        // so fields that refer to it keep the old reference.
        foreach (var component in source.Components)
            if (component.IsAlive && !ReferenceEquals(component, source.Transform))
                copy.AdoptCopy(Make(component));
        foreach (var child in source.Transform.Children)
            if (child.Object.IsAlive)
                copy.Transform.AdoptCopy(MakeTree(child.Object).Transform);
        return copy;
    }

    private Component Make(Component source)
    {
        // Runs the parameterless constructor, private ones included, so fields that aren't
        // designer data start as in a new component.
        var copy = (Component)Activator.CreateInstance(source.GetType(), nonPublic: true)!;
        _copies.Add(source, copy);
        _unfilled.Add((source, copy));
        return copy;
    }

    private void Fill(object source, object copy)
    {
        foreach (var field in FieldsOfDesign(source.GetType()))
            field.SetValue(copy, CopyValue(field.GetValue(source)));
    }

    // Programs that are compiled ahead keep every member of the game's own classes, but of the framework's only what is named.
    [DynamicDependency(DynamicallyAccessedMemberTypes.All, typeof(List<>))]
    [DynamicDependency(DynamicallyAccessedMemberTypes.All, typeof(Dictionary<,>))]
    [DynamicDependency(DynamicallyAccessedMemberTypes.All, typeof(HashSet<>))]
    [DynamicDependency(DynamicallyAccessedMemberTypes.All, typeof(Queue<>))]
    [DynamicDependency(DynamicallyAccessedMemberTypes.All, typeof(ValueTuple<,>))]
    [DynamicDependency(DynamicallyAccessedMemberTypes.All, typeof(ValueTuple<,,>))]
    [DynamicDependency(DynamicallyAccessedMemberTypes.All, typeof(ValueTuple<,,,>))]
    private object? CopyValue(object? value)
    {
        if (value is null)
            return null;
        var kind = Kinds.GetOrAdd(value.GetType(), FindKind);
        // Must come before the switch: platform objects count as shared, and only this lookup
        // redirects those inside the subtree. It also ends cycles, since the copy methods enter
        // reference types here before they go into their contents.
        if (_copies.TryGetValue(value, out var known))
            return known;
        return kind switch
        {
            CopyKind.Array => CopyArray((Array)value),
            CopyKind.List => CopyList((IList)value),
            CopyKind.Dictionary => CopyDictionary((IDictionary)value),
            CopyKind.Set => CopyCollection((IEnumerable)value, nameof(HashSet<>.Add)),
            CopyKind.Queue => CopyCollection((IEnumerable)value, nameof(Queue<>.Enqueue)),
            CopyKind.Data => CopyData(value),
            CopyKind.Handler => CopyHandler((Delegate)value),
            _ => value,
        };
    }

    private Array CopyArray(Array source)
    {
        // The clone is shallow, which is enough for primitive elements. Others are replaced one by
        // one.
        var copy = (Array)source.Clone();
        _copies.Add(source, copy);
        if (!source.GetType().GetElementType()!.IsPrimitive)
            for (int i = 0; i < copy.Length; i++)
                copy.SetValue(CopyValue(source.GetValue(i)), i);
        return copy;
    }

    private IList CopyList(IList source)
    {
        var copy = (IList)Activator.CreateInstance(source.GetType())!;
        _copies.Add(source, copy);
        foreach (var item in source)
            copy.Add(CopyValue(item));
        return copy;
    }

    private IDictionary CopyDictionary(IDictionary source)
    {
        var copy = (IDictionary)NewLike(source);
        _copies.Add(source, copy);
        // Keys are copied too and added afresh, so they are hashed as the copies they now are.
        foreach (DictionaryEntry entry in source)
            copy.Add(CopyValue(entry.Key)!, CopyValue(entry.Value));
        return copy;
    }

    private IEnumerable CopyCollection(IEnumerable source, string addMethod)
    {
        var copy = (IEnumerable)NewLike(source);
        _copies.Add(source, copy);
        // Sets and queues have no untyped interface for adding, so the method is found by name.
        var add = source.GetType().GetMethod(addMethod)!;
        foreach (var item in source)
            add.Invoke(copy, [CopyValue(item)]);
        return copy;
    }

    /// <summary>An empty collection that compares its keys in the same way.</summary>
    private static object NewLike(IEnumerable source)
    {
        var type = source.GetType();
        // Dictionaries and sets have this property, and their comparer is passed on uncopied.
        // Queues don't, so they take the plain constructor.
        return type.GetProperty("Comparer")?.GetValue(source) is { } comparer
            ? Activator.CreateInstance(type, comparer)!
            : Activator.CreateInstance(type)!;
    }

    private object CopyData(object source)
    {
        // No constructor runs; the loop below sets all instance fields, private and inherited ones
        // included.
        var copy = RuntimeHelpers.GetUninitializedObject(source.GetType());
        // A struct arrives in a fresh box each time, so an entry by reference would never be found
        // again.
        if (!source.GetType().IsValueType)
            _copies.Add(source, copy);
        foreach (var field in FieldsOfData(source.GetType()))
            field.SetValue(copy, CopyValue(field.GetValue(source)));
        return copy;
    }

    /// <summary>Copies an event handler. One that works on a part of the subtree works on the copy's part.</summary>
    private Delegate CopyHandler(Delegate source)
    {
        // The list is a new array, so replacing entries leaves the source's handler as it is.
        // Static methods have no target and are kept.
        var handlers = source.GetInvocationList();
        for (int i = 0; i < handlers.Length; i++)
            if (handlers[i].Target is { } target && CopyTarget(target) is var copied && !ReferenceEquals(copied, target))
                handlers[i] = Delegate.CreateDelegate(source.GetType(), copied, handlers[i].Method);
        return Delegate.Combine(handlers)!;
    }

    /// <summary>
    /// Copies what a handler works on: a component, the captured variables of a lambda, or the object that built the template and keeps
    /// parts of it in its fields.
    /// </summary>
    private object CopyTarget(object target) =>
        target is not PlatformObject
        && !_copies.ContainsKey(target)
        && FieldsOfData(target.GetType()).Any(field => IsPart(field.GetValue(target)))
            ? CopyData(target)
            : CopyValue(target)!;

    /// <summary>
    /// Looks only at the value itself, not into collections. An unmarked class would be shared, but
    /// if one of its fields directly holds a part of the subtree, CopyTarget copies it; a second
    /// handler on the same target then finds that copy in the map.
    /// </summary>
    private bool IsPart(object? value) => value is PlatformObject && _copies.ContainsKey(value);

    internal static CopyKind FindKind(Type type)
    {
        if (type.IsPrimitive || type.IsEnum || type == typeof(string) || type.IsAssignableTo(typeof(PlatformObject)))
            return CopyKind.Shared;
        // CopyArray uses a single index, so arrays of higher rank are shared.
        if (type.IsArray)
            return type.GetArrayRank() == 1 ? CopyKind.Array : CopyKind.Shared;
        if (type.IsAssignableTo(typeof(Delegate)))
            return CopyKind.Handler;
        // Matches the exact generic type; a class derived from List<> isn't found here.
        if (type.IsGenericType && Collections.TryGetValue(type.GetGenericTypeDefinition(), out var collection))
            return collection;
        // The attribute counts on a base class as well. A compiler-made class without instance
        // fields has nothing to copy and is shared.
        return type.IsDefined(typeof(DesignerAttribute), inherit: true) || IsMadeByCompiler(type) || HoldsReferences(type)
            ? CopyKind.Data
            : CopyKind.Shared;
    }

    /// <summary>Whether the class holds variables that lambdas have captured, or the items of a list in square brackets.</summary>
    private static bool IsMadeByCompiler(Type type) =>
        type.IsDefined(typeof(CompilerGeneratedAttribute), inherit: false) && AllFields(type).Any();

    /// <summary>
    /// A struct without references is copied by assignment anyway, and strings can't change: (int,
    /// string) is shared, (int, List&lt;int&gt;) is data. The check for primitives also ends the
    /// recursion, as int itself has a field of type int.
    /// </summary>
    private static bool HoldsReferences(Type type) =>
        type.IsValueType
        && AllFields(type)
            .Any(field =>
                field.FieldType.IsValueType
                    ? !field.FieldType.IsPrimitive && HoldsReferences(field.FieldType)
                    : field.FieldType != typeof(string)
            );

    /// <summary>Looks at each class only once, whatever is derived from it.</summary>
    private static FieldInfo[] FindDesignerFields(Type type) =>
        [.. OwnFields(type).Where(IsDesignerField), .. type.BaseType is { } parent ? FieldsOfDesign(parent) : []];

    private static bool IsDesignerField(FieldInfo field)
    {
        // Comes first, so this mark wins over public access and over [Designer].
        if (field.IsDefined(typeof(RuntimeStateAttribute)))
            return false;
        // For an automatic property, the field name <Speed>k__BackingField is cut to Speed, and
        // the public setter of that property decides.
        if (!field.IsPublic)
            return field.IsDefined(typeof(DesignerAttribute)) || IsOfPublicProperty(field);
        // A public readonly field takes part only if its declared type is an array or one of the
        // known collections; others keep what the constructor gave them.
        return !field.IsInitOnly || FindKind(field.FieldType) is not (CopyKind.Shared or CopyKind.Data or CopyKind.Handler);
    }

    /// <summary>Whether the field belongs to a property that everybody may set, which counts as a public field.</summary>
    private static bool IsOfPublicProperty(FieldInfo field) =>
        field.Name.StartsWith('<')
        && field.DeclaringType!.GetProperty(
            field.Name[1..field.Name.IndexOf('>')],
            BindingFlags.Instance | BindingFlags.Public | BindingFlags.DeclaredOnly
        )
            is { SetMethod.IsPublic: true };

    internal static IEnumerable<FieldInfo> AllFields(Type type)
    {
        // Reflection doesn't return private fields of base classes when asked for the derived
        // type, so each level is asked for its own.
        for (Type? at = type; at is not null && at != typeof(object) && at != typeof(ValueType); at = at.BaseType)
            foreach (var field in OwnFields(at))
                yield return field;
    }

    private static FieldInfo[] OwnFields(Type type) =>
        type.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly);
}
