using System.Reflection.Metadata;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Statics;

[assembly: MetadataUpdateHandler(typeof(CodeChange))]

namespace Quennarvolt.Platform.Hosting;

/// <summary>Counts how often <c>dotnet watch</c> has put changed code into the running program.</summary>
public static class CodeChange
{
    [NeedsNoReset]
    private static volatile int _count;

    public static int Count => _count;

    internal static void UpdateApplication(Type[]? _) => _count++;
}
