using Quennarvolt.Game.Data.Members;
using Quennarvolt.Platform.Storage;

namespace Quennarvolt.Game.DevTools.Values;

/// <summary>Keeps marked members as preferences, each as a text with a key of its own.</summary>
public static class ExposePreferences
{
    public static void SaveObject(string rootKey, object obj)
    {
        foreach (var value in KeptIn(obj))
            Preferences.SetString(GetFullKey(rootKey, value), $"{value}");
    }

    /// <summary>Members that weren't saved stay as they are.</summary>
    public static void LoadObject(string rootKey, object obj)
    {
        foreach (var value in KeptIn(obj))
            if (Preferences.Has(GetFullKey(rootKey, value)))
                value.TrySet(Preferences.GetString(GetFullKey(rootKey, value)));
    }

    private static string GetFullKey(string rootKey, ExposedValue value) => $"{rootKey}_{value.Path}";

    private static IEnumerable<ExposedValue> KeptIn(object obj) => ExposedValue.FindIn(obj, IsKept).Where(IsKept);

    private static bool IsKept(ExposedValue value) => value.Mark?.IsKept != false;
}
