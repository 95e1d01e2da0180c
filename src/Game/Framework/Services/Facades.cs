using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Framework.Services;

/// <summary>Holds the one instance of a service, so that everybody can find it by its type.</summary>
public static class Facades<T>
    where T : class
{
    private static T? _instance;

    static Facades() => StaticState.OnReset(static () => _instance = null);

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
}
