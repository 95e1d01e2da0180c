using System.Diagnostics.CodeAnalysis;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Framework.Objects;

/// <summary>Lets its object, or one of its components, be found by name from anywhere while it is switched on.</summary>
public sealed class SceneObjectReference : Component
{
    private const string LogTag = "[SceneObjectReference] ";

    private static readonly Dictionary<string, SceneObjectReference> References = [];

    /// <summary>Empty: the object's own name.</summary>
    public string NameOverride = "";

    /// <summary>The component that the name stands for. Null: the object itself.</summary>
    public Component? Component;

    private string _registeredName = "";

    private string ReferenceName => NameOverride.Length > 0 ? NameOverride : (Component.OrNone() ?? this).Name;

    static SceneObjectReference() => StaticState.OnReset(References.Clear);

    public static SceneObject? FindGameObject(string name) => TryFind(name, out var reference) ? reference.Object : null;

    /// <summary>The component that the name stands for if it has that type, or else the first such component of its object.</summary>
    public static T? FindComponent<T>(string name)
        where T : class => TryFind(name, out var reference) ? reference.Component.OrNone() as T ?? reference.Get<T>() : null;

    protected override void OnEnabled()
    {
        string name = ReferenceName;
        if (References.TryAdd(name, this))
            _registeredName = name;
        else
            Log.Error($"{LogTag}Already registered reference named '{name}'", this);
    }

    /// <summary>If the name was already taken, this reference isn't registered, and must not remove the other one.</summary>
    protected override void OnDisabled()
    {
        if (!References.Remove(_registeredName))
            Log.Warning($"{LogTag}Reference named '{ReferenceName}' not registered", this);
        _registeredName = "";
    }

    private static bool TryFind(string name, [NotNullWhen(true)] out SceneObjectReference? reference) => References.TryGetValue(name, out reference) && reference;
}
