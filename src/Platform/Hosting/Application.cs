using System.Diagnostics;
using System.Reflection;
using System.Runtime.InteropServices;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Platform.Hosting;

/// <summary>The running program and the machine under it.</summary>
public static class Application
{
    private static string? _dataFolder;

    static Application() =>
        StaticState.OnReset(() =>
        {
            _dataFolder = null;
            SystemLanguage = LanguageOfSystem();
            IsQuitting = false;
            IsPaused = false;
        });

    /// <summary>Where everything of the player's is kept. The variable QUENNARVOLT_DATA names another folder.</summary>
    public static string DataFolder
    {
        get => _dataFolder ??= DefaultDataFolder();
        internal set => _dataFolder = value;
    }

    /// <summary>What can be made anew: pictures, music, downloads.</summary>
    public static string CacheFolder => Path.Combine(DataFolder, "cache");

    /// <summary>The program's own files. Nothing is ever written there.</summary>
    public static string ContentFolder => AppContext.BaseDirectory;

    public static string Version =>
        Assembly.GetEntryAssembly()?.GetCustomAttribute<AssemblyInformationalVersionAttribute>()?.InformationalVersion ?? "0";

    /// <summary>Two letters, such as "en".</summary>
    public static string SystemLanguage { get; internal set; } = LanguageOfSystem();

    public static int ProcessorCount => Environment.ProcessorCount;

    /// <summary>In megabytes.</summary>
    public static int SystemMemory => (int)(GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 20);

    /// <summary>In megabytes; 0 when nobody can tell.</summary>
    public static int GraphicsMemory { get; internal set; }

    public static string SystemName => RuntimeInformation.OSDescription;

    /// <summary>Put away: minimised, or about to end.</summary>
    public static bool IsPaused { get; private set; }

    /// <summary>The host ends the program after this frame.</summary>
    public static bool IsQuitting { get; private set; }

    public static void Quit() => IsQuitting = true;

    /// <summary>Opens a web page in the player's browser; anything but a web address is refused.</summary>
    public static void OpenPage(string address)
    {
        if (!Uri.TryCreate(address, UriKind.Absolute, out var uri) || (uri.Scheme != Uri.UriSchemeHttp && uri.Scheme != Uri.UriSchemeHttps))
        {
            Log.Warning($"Not a web address: \"{address}\"");
            return;
        }
        try
        {
            Process.Start(new ProcessStartInfo(uri.AbsoluteUri) { UseShellExecute = true })?.Dispose();
        }
        catch (Exception exception)
        {
            Log.Warning($"No browser could be opened: {exception.Message}");
        }
    }

    internal static void SetPaused(bool isPaused)
    {
        if (IsPaused == isPaused)
            return;
        IsPaused = isPaused;
        World.TellPaused(isPaused);
    }

    /// <summary>ICU-free builds only know the invariant culture, so the environment tells the language.</summary>
    private static string LanguageOfSystem()
    {
        string locale =
            Environment.GetEnvironmentVariable("LC_ALL")
            ?? Environment.GetEnvironmentVariable("LC_MESSAGES")
            ?? Environment.GetEnvironmentVariable("LANG")
            ?? "";
        return locale.Length >= 2 && char.IsAsciiLetterLower(locale[0]) && char.IsAsciiLetterLower(locale[1]) ? locale[..2] : "en";
    }

    private static string DefaultDataFolder() =>
        Environment.GetEnvironmentVariable("QUENNARVOLT_DATA") is { Length: > 0 } folder
            ? folder
            : Path.Combine(
                Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.Create),
                "Quennarvolt"
            );
}
