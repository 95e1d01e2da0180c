using Quennarvolt.Platform.Statics;

namespace Quennarvolt.Platform.Storage;

/// <summary>Where the program's files lie.</summary>
public static class Folders
{
    /// <summary>The player's own folder is named after the game.</summary>
    internal const string Game = "Quennarvolt";

    private static string? _data;
    private static string? _cache;

    static Folders() => StaticState.OnReset(static () => _data = _cache = null);

    /// <summary>Everything that belongs to the player. The variable QUENNARVOLT_DATA names another folder.</summary>
    public static string Data
    {
        get => _data ??= DefaultData();
        internal set => _data = value;
    }

    /// <summary>What can be made anew: pictures, music, downloads. Several running copies may share it.</summary>
    public static string Cache
    {
        get => _cache ?? Path.Combine(Data, "cache");
        internal set => _cache = value;
    }

    /// <summary>The program's own files. Nothing is ever written there.</summary>
    public static string Content => AppContext.BaseDirectory;

    private static string DefaultData() =>
        Environment.GetEnvironmentVariable("QUENNARVOLT_DATA") is { Length: > 0 } folder
            ? folder
            : Path.Combine(
                Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify),
                Game
            );
}
