using System.Diagnostics.CodeAnalysis;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Statics;

namespace Quennarvolt.Game.Framework.Objects;

/// <summary>Lets its object, or one of its components, be found by name from anywhere, from when it is first switched on until it is destroyed.</summary>
public sealed class SceneObjectReference : Component
{
    private const string LogTag = "[SceneObjectReference] ";

    private static readonly Dictionary<string, SceneObjectReference> References = [];

    /// <summary>Empty: the object's own name.</summary>
    public string NameOverride = "";

    /// <summary>The component that the name stands for. Null: the object itself.</summary>
    public Component? Component;

    private string _registeredName = "";

    static SceneObjectReference() => StaticState.OnReset(References.Clear);

    public string ReferenceName => NameOverride.Length > 0 ? NameOverride : (Component.OrNone() ?? this).Name;

    /// <summary>The type of what the name stands for.</summary>
    private Type Type => Component.OrNone()?.GetType() ?? typeof(SceneObject);

    public static SceneObject? FindGameObject(string name) => TryFind(name, out var reference) ? reference.Object : null;

    /// <summary>The component that the name stands for if it has that type, or else the first such component of its object.</summary>
    public static T? FindComponent<T>(string name)
        where T : class =>
        !TryFind(name, out var reference) ? null
        : reference.Component && DoesReferenceMatchType(reference, typeof(T)) ? reference.Component as T
        : reference.Get<T>();

    /// <summary>Whether what the name stands for can be used as that type.</summary>
    public static bool DoesReferenceMatchType(SceneObjectReference reference, Type type) => type.IsAssignableFrom(reference.Type);

    public static bool DoesReferenceExactlyMatchType(SceneObjectReference reference, Type type) => reference.Type == type;

    /// <summary>A reference that is about to be destroyed gives its name away, because an element that is drawn anew comes before the old one has gone.</summary>
    public static void RegisterReference(SceneObjectReference reference)
    {
        string name = reference._registeredName = reference.ReferenceName;
        if (TryFind(name, out var other) && !other.Object.IsLeaving)
            Log.Error($"{LogTag}Already registered reference named '{name}'", reference);
        else
            References[name] = reference;
    }

    /// <summary>If the name belongs to another reference by now, that one keeps it.</summary>
    public static void UnregisterReference(SceneObjectReference reference)
    {
        if (!References.TryGetValue(reference._registeredName, out var registered))
            Log.Warning($"{LogTag}Reference named '{reference._registeredName}' not registered", reference);
        else if (ReferenceEquals(registered, reference))
            References.Remove(reference._registeredName);
    }

    protected override void OnCreated() => RegisterReference(this);

    protected override void OnDestroyed() => UnregisterReference(this);

    private static bool TryFind(string name, [NotNullWhen(true)] out SceneObjectReference? reference) =>
        References.TryGetValue(name, out reference) && reference;
}
