using System.Diagnostics.CodeAnalysis;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Framework.Objects;

/// <summary>Its object, or one of its components, is found by name from anywhere, as long as it is switched on.</summary>
public sealed class SceneObjectReference : Component
{
    private const string LogTag = "[SceneObjectReference] ";

    private static readonly Dictionary<string, SceneObjectReference> References = [];

    /// <summary>Empty for the object's own name.</summary>
    public string NameOverride = "";

    /// <summary>What the name stands for; none for the object itself.</summary>
    public Component? Component;

    private string _registeredName = "";

    private string ReferenceName => NameOverride.Length > 0 ? NameOverride : (Component.OrNone() ?? this).Name;

    static SceneObjectReference() => StaticState.OnReset(References.Clear);

    public static SceneObject? FindGameObject(string name) => TryFind(name, out var reference) ? reference.Object : null;

    /// <summary>What the name stands for, if it is of that type, or else the first such component of its object.</summary>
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

    /// <summary>A reference whose name was taken already isn't registered, so it must not remove the other one.</summary>
    protected override void OnDisabled()
    {
        if (!References.Remove(_registeredName))
            Log.Warning($"{LogTag}Reference named '{ReferenceName}' not registered", this);
        _registeredName = "";
    }

    private static bool TryFind(string name, [NotNullWhen(true)] out SceneObjectReference? reference) => References.TryGetValue(name, out reference) && reference;
}
