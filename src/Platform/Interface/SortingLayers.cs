using Quennarvolt.Platform.Statics;

namespace Quennarvolt.Platform.Interface;

/// <summary>Names for the broad order in which canvases are drawn. Later layers lie in front.</summary>
public static class SortingLayers
{
    private static string[] _names = ["Default"];

    static SortingLayers() => StaticState.OnReset(static () => _names = ["Default"]);

    /// <summary>Names the layers from the back to the front.</summary>
    public static void Define(params string[] names) => _names = names;

    /// <summary>Number of a layer; 0 for a name that is not there.</summary>
    public static int Id(string name) => Math.Max(0, Array.IndexOf(_names, name));
}
