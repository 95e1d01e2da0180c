using System.Diagnostics;
using System.Reflection;
using System.Runtime.InteropServices;
using Microsoft.Win32;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Statics;
using Quennarvolt.Platform.Storage;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Platform.Hosting;

/// <summary>The running program and the machine under it.</summary>
public static class Application
{
    /// <summary>What players call the game.</summary>
    public const string Name = Folders.Game;

    static Application() =>
        StaticState.OnReset(() =>
        {
            SystemLanguage = SystemLocale.FindLanguage();
            IsQuitting = IsRestarting = false;
            IsPaused = false;
            HasFocus = true;
            ShowPage = OpenBrowser;
        });

    /// <summary>
    /// Raised once when the game starts, on its main thread: everything is registered, and the window is there. Whatever runs from the start
    /// begins now.
    /// </summary>
    public static event Action? Starting;

    /// <summary>
    /// Raised after all components were told, with true when the application was put away. Whatever they stored can be written to the disk
    /// now.
    /// </summary>
    public static event Action<bool>? PauseChanged;

    /// <summary>
    /// Raised when the player turns to another program, and with true when the player comes back. The application goes on meanwhile, unless
    /// it is put away, too.
    /// </summary>
    public static event Action<bool>? FocusChanged;

    /// <summary>Raised after all components were told that the program ends. All objects still exist.</summary>
    public static event Action? Quitting;

    public static string Version =>
        Assembly.GetEntryAssembly()?.GetCustomAttribute<AssemblyInformationalVersionAttribute>()?.InformationalVersion ?? "0";

    /// <summary>Two letters, such as "en".</summary>
    public static string SystemLanguage { get; internal set; } = SystemLocale.FindLanguage();

    public static int ProcessorCount => Environment.ProcessorCount;

    /// <summary>Memory of the machine, in megabytes.</summary>
    public static int SystemMemory => (int)(GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 20);

    /// <summary>The processor's name as its maker gives it, or only its family.</summary>
    public static string ProcessorType =>
        Environment.GetEnvironmentVariable("PROCESSOR_IDENTIFIER")
        ?? (
            File.Exists("/proc/cpuinfo")
                ? File.ReadLines("/proc/cpuinfo")
                    .FirstOrDefault(static line => line.StartsWith("model name", StringComparison.Ordinal))
                    ?.Split(": ")[^1]
                : null
        )
        ?? $"{RuntimeInformation.ProcessArchitecture}";

    /// <summary>What its maker calls the machine; empty when that is unknown.</summary>
    public static string DeviceModel =>
        OperatingSystem.IsWindows()
            ? Registry.GetValue(@"HKEY_LOCAL_MACHINE\HARDWARE\DESCRIPTION\System\BIOS", "SystemProductName", "") as string ?? ""
        : File.Exists("/sys/class/dmi/id/product_name") ? File.ReadAllText("/sys/class/dmi/id/product_name").Trim()
        : "";

    /// <summary>Memory of the graphics card in megabytes; 0 when it is unknown.</summary>
    [NeedsNoReset]
    public static int GraphicsMemory { get; internal set; }

    /// <summary>The graphics card's name as its driver gives it; empty when it is unknown.</summary>
    [NeedsNoReset]
    public static string GraphicsCard { get; internal set; } = "";

    /// <summary>Null without a window.</summary>
    [NeedsNoReset]
    public static GraphicsDetails? Graphics { get; internal set; }

    /// <summary>Without a graphics card the processor draws, slowly.</summary>
    [NeedsNoReset]
    public static bool HasGraphicsCard { get; internal set; } = true;

    /// <summary>The application is put away: minimised, or about to end.</summary>
    public static bool IsPaused { get; private set; }

    /// <summary>False while the player works in another program.</summary>
    public static bool HasFocus { get; private set; } = true;

    /// <summary>The host ends the program after this frame.</summary>
    public static bool IsQuitting { get; private set; }

    /// <summary>The program starts again after it has ended.</summary>
    public static bool IsRestarting { get; private set; }

    /// <summary>Shows a page in the player's browser. A host without one replaces it.</summary>
    internal static Action<string> ShowPage { get; set; } = OpenBrowser;

    public static void Quit() => IsQuitting = true;

    public static void Restart()
    {
        IsRestarting = true;
        Quit();
    }

    /// <summary>For developers who can't wait: lets time go by as if the player had put the application away for so long.</summary>
    public static void PutAway(TimeSpan away)
    {
        SetPaused(true);
        DeviceClock.Skip(away);
        SetPaused(false);
    }

    /// <summary>Opens a web page in the player's browser; anything but a web address is refused.</summary>
    public static void OpenPage(string address)
    {
        if (!Uri.TryCreate(address, UriKind.Absolute, out var uri) || (uri.Scheme != Uri.UriSchemeHttp && uri.Scheme != Uri.UriSchemeHttps))
        {
            Log.Warning($"Not a web address: \"{address}\"");
            return;
        }
        ShowPage(uri.AbsoluteUri);
    }

    /// <summary>An exception gets through: a game that lacks half of its services mustn't go on.</summary>
    internal static void TellStarting() => Starting?.Invoke();

    internal static void SetPaused(bool isPaused)
    {
        if (IsPaused == isPaused)
            return;
        IsPaused = isPaused;
        World.TellPaused(isPaused);
        PauseChanged.Raise(isPaused);
        if (!isPaused)
            Notices.TakeAway();
    }

    internal static void SetFocus(bool hasFocus)
    {
        HasFocus = hasFocus;
        World.TellFocusChanged(hasFocus);
        FocusChanged.Raise(hasFocus);
        if (hasFocus)
            Notices.TakeAway();
    }

    internal static void TellQuitting()
    {
        IsQuitting = true;
        World.TellQuitting();
        Quitting.Raise();
    }

    private static void OpenBrowser(string address)
    {
        try
        {
            Process.Start(new ProcessStartInfo(address) { UseShellExecute = true })?.Dispose();
        }
        catch (Exception exception)
        {
            Log.Warning($"No browser could be opened: {exception.Message}");
        }
    }
}
