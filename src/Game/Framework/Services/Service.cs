using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Statics;

namespace Quennarvolt.Game.Framework.Services;

/// <summary>
/// Holds the one instance of a service, so that everybody can find it by its type. "A new service" in docs/recipes.md tells which base class
/// does that for a service of its own.
/// </summary>
public static class Service<T>
    where T : class
{
    static Service() => StaticState.OnReset(static () => Instance = null);

    /// <summary>Null until a service has registered itself.</summary>
    public static T? Instance { get; private set; }

    /// <summary>For callers that only run while there is a service. A destroyed one still counts, so that they may run while the game quits.</summary>
    /// <exception cref="InvalidOperationException">There is none.</exception>
    public static T Required =>
        Instance
        ?? throw new InvalidOperationException(
            $"There is no {typeof(T).Name} yet, or no longer. Code that may run then has to ask whether there is one."
        );

    public static void Register(T? instance)
    {
        if (instance.Exists() && Instance.Exists())
            Log.Warning("Overwritten pre-existing singleton reference for " + typeof(T).FullName);
        Instance = instance;
    }

    /// <summary>Takes a service away again. If another one has taken its place meanwhile, that one stays.</summary>
    /// <returns>False if it wasn't this one that everybody found.</returns>
    public static bool Unregister(T instance)
    {
        if (!ReferenceEquals(Instance, instance))
            return false;
        Instance = null;
        return true;
    }

    /// <summary>Registers a service that stays the only one of its kind.</summary>
    /// <param name="errorOfSecond">What the log says if there is one already, unless the usual words will do.</param>
    /// <returns>False if there is one already. The new one has to go then.</returns>
    public static bool RegisterOnly(T instance, string? errorOfSecond = null)
    {
        if (Instance.Exists())
        {
            Log.Error(errorOfSecond ?? $"[{typeof(T).Name}] Singleton instance already exists", instance);
            return false;
        }
        Instance = instance;
        return true;
    }
}
