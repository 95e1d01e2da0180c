using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Quennarvolt.Platform.Desktop;

/// <summary>
/// Without a display or graphics driver the window library logs an error, goes on and crashes. Nothing can be thrown
/// through it, so the program ends right at that error, with a sentence.
/// </summary>
internal static unsafe class WindowFailure
{
    /// <summary>The library's errors for: no OpenGL, too old an OpenGL, no fitting pixel format, no display.</summary>
    private static readonly string[] Fatal = ["Error: 65542", "Error: 65543", "Error: 65545", "Error: 65550"];

    public static void Watch() => Raylib.SetTraceLogCallback(&EndIfFatal);

    public static void Unwatch() => Raylib.SetTraceLogCallback(null);

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void EndIfFatal(int level, sbyte* text, sbyte* arguments)
    {
        string message = Logging.GetLogMessage((nint)text, (nint)arguments);
        if (!Fatal.Any(message.Contains))
            return;
        string reason = message[(message.LastIndexOf("Description: ", StringComparison.Ordinal) + "Description: ".Length)..];
        Console.Error.WriteLine($"The game needs a display and OpenGL 3.3 to open its window. {reason}");
        Environment.Exit(1);
    }
}
