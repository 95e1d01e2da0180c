using System.Globalization;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Game.Framework.Texts;

/// <summary>What else the build tells of itself. Only the developers' menu uses this.</summary>
public static partial class BuildInfo
{
    private const string DefaultProject = "PELKOR";

    /// <summary>The whole text. Null before the first value was asked for.</summary>
    public static string? Data { get; private set; }

    public static string BuildDate => GetVar("BUILD_DATE", "1985-08-26 01:20:00");

    public static string Project => GetVar("PROJECT", DefaultProject);

    public static string ProjectCode => GetVar("PROJECT_CODE", DefaultProject);

    public static string BuildId => GetVar("BUILD_ID", "Internal");

    public static string Title => GetVar("TITLE", "Project Title");

    public static string Platform => GetVar("PLATFORM", "Web");

    public static string OsVersion => GetVar("OS_VERSION", "");

    public static string Version => GetVar("VERSION", "0");

    public static string BundleVersion => GetVar("BUNDLE_VERSION", "0");

    public static string DeviceCapabilities => GetVar("DEVICE_CAPS", "");

    public static int Width => GetSize("WIDTH", Screen.Width);

    public static int Height => GetSize("HEIGHT", Screen.Height);

    public static string Color => GetVar("COLOR", "#000");

    public static string BundleId => GetVar("BUNDLE_ID", "");

    public static string Certificate => GetVar("CERTIFICATE", "");

    public static string AppName => GetVar("APP_NAME", DefaultProject);

    public static string ExportFormat => GetVar("EXPORT_FORMAT", "");

    public static bool SplitApk => bool.TryParse(GetVar("SPLIT_APK", ""), out bool isSplit) && isSplit;

    public static bool WantAab => ExportFormat.Equals("aab", StringComparison.OrdinalIgnoreCase);

    public static bool WantBitcode => ExportFormat.Equals("bitcode", StringComparison.OrdinalIgnoreCase);

    /// <summary>The compiler's symbols, separated by blanks.</summary>
    public static string Defines => GetVar("DEFINES", "");

    /// <summary>True if people race against each other over a network, and not only against computer pilots.</summary>
    public static bool HasNetworkRaces => false;

    public static string[] Languages => GetVar("LANGS", "") is { Length: > 0 } languages ? languages.Split('|') : [];

    public static string[] GetLanguages(string defaultLanguage) => Languages is [_, ..] languages ? languages : [defaultLanguage];

    /// <summary>Finds the compiler's symbol that begins with that text, and returns the rest of it.</summary>
    public static string GetDefine(string partialKey, string defaultValue) =>
        Array.Find(Defines.Split(' '), symbol => symbol.StartsWith(partialKey, StringComparison.Ordinal))?[partialKey.Length..]
        ?? defaultValue;

    /// <summary>The first result is kept, even if the size of the window changes later.</summary>
    private static int GetSize(string key, int ofScreen)
    {
        int size = int.TryParse(GetVar(key, ""), CultureInfo.InvariantCulture, out int written) ? written : ofScreen;
        _values![key] = size.ToString(CultureInfo.InvariantCulture);
        return size;
    }
}
