using System.Runtime.InteropServices;

namespace Quennarvolt.Platform.Hosting;

/// <summary>The language that the player reads. The program carries no cultures that could tell it.</summary>
internal static partial class SystemLocale
{
    private const string CoreFoundation = "/System/Library/Frameworks/CoreFoundation.framework/CoreFoundation";
    private const uint ByName = 8;
    private const uint Utf8 = 0x08000100;

    private static readonly string[] Variables = ["LC_ALL", "LC_MESSAGES", "LANG"];

    /// <summary>The player's language in two letters; empty if nobody can tell. The environment's variables win over the system's settings.</summary>
    public static string FindLanguage() =>
        LanguageOf(Variables.Select(Environment.GetEnvironmentVariable).FirstOrDefault(static value => value is { Length: > 0 }))
        ?? LanguageOf(AskSystem())
        ?? "";

    /// <summary>The language in a name such as "de_AT.UTF-8", "de-AT" or "de"; null for "C" and others that aren't languages.</summary>
    internal static string? LanguageOf(string? locale)
    {
        string language = (locale ?? "").Split('-', '_', '.', '@')[0];
        return language.Length == 2 && language.All(char.IsAsciiLetterLower) ? language : null;
    }

    private static string? AskSystem() =>
        OperatingSystem.IsWindows() ? AskWindows()
        : OperatingSystem.IsMacOS() ? AskMac()
        : null;

    private static string? AskWindows()
    {
        char[] names = new char[1024];
        uint length = (uint)names.Length;
        return GetUserPreferredUILanguages(ByName, out _, names, ref length) ? FirstOf(names) : null;
    }

    private static string? AskMac()
    {
        nint languages = CFLocaleCopyPreferredLanguages();
        if (languages == 0)
            return null;
        byte[] name = new byte[64];
        bool isKnown = CFArrayGetCount(languages) > 0 && CFStringGetCString(CFArrayGetValueAtIndex(languages, 0), name, name.Length, Utf8);
        CFRelease(languages);
        return isKnown ? FirstOf([.. name.Select(static letter => (char)letter)]) : null;
    }

    /// <summary>The text up to the zero that ends it.</summary>
    private static string FirstOf(char[] letters) => new string(letters).Split('\0')[0];

    [LibraryImport("kernel32.dll", StringMarshalling = StringMarshalling.Utf16)]
    [return: MarshalAs(UnmanagedType.Bool)]
    private static partial bool GetUserPreferredUILanguages(uint form, out uint count, [Out] char[] names, ref uint length);

    [LibraryImport(CoreFoundation)]
    private static partial nint CFLocaleCopyPreferredLanguages();

    [LibraryImport(CoreFoundation)]
    private static partial nint CFArrayGetCount(nint array);

    [LibraryImport(CoreFoundation)]
    private static partial nint CFArrayGetValueAtIndex(nint array, nint index);

    [LibraryImport(CoreFoundation)]
    [return: MarshalAs(UnmanagedType.U1)]
    private static partial bool CFStringGetCString(nint text, [Out] byte[] letters, nint length, uint encoding);

    [LibraryImport(CoreFoundation)]
    private static partial void CFRelease(nint item);
}
