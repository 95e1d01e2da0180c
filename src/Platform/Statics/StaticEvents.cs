using System.Diagnostics.CodeAnalysis;
using System.Reflection;

namespace Quennarvolt.Platform.Statics;

/// <summary>All static events of the game's classes. Whoever listens to one belongs to the run of the game that is over.</summary>
internal static class StaticEvents
{
    private const BindingFlags Own = BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    /// <summary>How the names of all assemblies of the game begin.</summary>
    private static readonly string Family = typeof(StaticEvents).FullName!.Split('.')[0] + ".";

    /// <summary>
    /// Fields that hold the listeners of all static events, by assembly. More assemblies can come while the program runs.
    /// </summary>
    [NeedsNoReset]
    private static readonly Dictionary<Assembly, FieldInfo[]> Listeners = [];

    public static void Empty()
    {
        foreach (var assembly in AppDomain.CurrentDomain.GetAssemblies())
        {
            if (assembly.GetName().Name?.StartsWith(Family, StringComparison.Ordinal) != true)
                continue;
            if (!Listeners.TryGetValue(assembly, out var listeners))
                Listeners[assembly] = listeners = [.. Find(assembly)];
            foreach (var listener in listeners)
                listener.SetValue(null, null);
        }
    }

    /// <summary>An event with accessors of its own keeps its listeners elsewhere, and has no such field.</summary>
    [UnconditionalSuppressMessage("Trimming", "IL2026", Justification = "The program keeps all classes of the game")]
    [UnconditionalSuppressMessage("Trimming", "IL2075", Justification = "The program keeps all classes of the game")]
    private static IEnumerable<FieldInfo> Find(Assembly assembly) =>
        from type in assembly.GetTypes()
        where !type.ContainsGenericParameters
        from happening in type.GetEvents(Own)
        select type.GetField(happening.Name, Own) into listeners
        where listeners is not null
        select listeners;
}
