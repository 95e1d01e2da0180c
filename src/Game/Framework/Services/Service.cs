using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Framework.Services;

/// <summary>Holds the one instance of a service, so that everybody can find it by its type.</summary>
public static class Service<T>
    where T : class
{
    private static T? _instance;

    static Service() => StaticState.OnReset(static () => _instance = null);

    /// <summary>
    /// Null until a service has registered itself, although its type doesn't say so. Callers that may run without it use
    /// <c>OrNone()</c>.
    /// </summary>
    public static T Instance => _instance!;

    public static void Register(T? instance)
    {
        if (instance.Exists() && _instance.Exists())
            Log.Warning("Overwritten pre-existing singleton reference for " + typeof(T).FullName);
        _instance = instance;
    }

    /// <summary>Takes a service away again. If another one has taken its place meanwhile, that one stays.</summary>
    /// <returns>False if it wasn't this one that everybody found.</returns>
    public static bool Unregister(T instance)
    {
        if (!ReferenceEquals(_instance, instance))
            return false;
        _instance = null;
        return true;
    }

    /// <summary>Registers a service that stays the only one of its kind.</summary>
    /// <param name="errorOfSecond">What the log says if there is one already, unless the usual words will do.</param>
    /// <returns>False if there is one already. The new one has to go then.</returns>
    public static bool RegisterOnly(T instance, string? errorOfSecond = null)
    {
        if (_instance.Exists())
        {
            Log.Error(errorOfSecond ?? $"[{typeof(T).Name}] Singleton instance already exists", instance);
            return false;
        }
        _instance = instance;
        return true;
    }
}
