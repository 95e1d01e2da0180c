using System.Reflection;
using Quennarvolt.Platform.Statics;

namespace Quennarvolt.Game.Framework.Texts;

/// <summary>
/// Information about the build: a text with lines KEY=VALUE that is part of the program. Developers' own builds lack it, so every
/// value has a default.
/// </summary>
public static partial class BuildInfo
{
    private const string ResourceName = "BuildInfo";

    private static Dictionary<string, string>? _values;

    static BuildInfo() =>
        StaticState.OnReset(static () =>
        {
            _values = null;
            Data = null;
        });

    /// <summary>A number that grows with each build.</summary>
    public static string BuildNumber => GetVar("BAMBOO_VERSION", "0");

    /// <summary>Reads the values from this text instead of the program's own.</summary>
    public static void Initialize(string data)
    {
        Data = data;
        _values = [];
        foreach (string line in data.Split(["\r\n", "\n"], StringSplitOptions.None))
        {
            string[] parts = line.Split('=');
            _values.TryAdd(parts[0], parts.ElementAtOrDefault(1) ?? "");
        }
    }

    /// <summary>An empty value counts as a missing one.</summary>
    public static string GetVar(string key, string defaultValue)
    {
        if (_values is null)
            Initialize(ReadResource());
        return _values!.GetValueOrDefault(key) is { Length: > 0 } value ? value : defaultValue;
    }

    private static string ReadResource()
    {
        using var resource = Assembly.GetEntryAssembly()?.GetManifestResourceStream(ResourceName);
        return resource is null ? "" : new StreamReader(resource).ReadToEnd();
    }
}
