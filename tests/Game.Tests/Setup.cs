global using Xunit;
using System.Runtime.CompilerServices;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Interface;

[assembly: CollectionBehavior(DisableTestParallelization = true)]
[assembly: TestFramework("Quennarvolt.Tests.SharedRun", "Quennarvolt.Game.Tests")]

namespace Quennarvolt.Game.Tests;

internal static class Setup
{
    /// <summary>
    /// Painting the interface takes a third of each frame. Faults in it last for longer than the frames that aren't painted.
    /// </summary>
    [ModuleInitializer]
    internal static void PaintFewFrames() => InterfaceSystem.FramesPerPicture = 10;

    /// <summary>The tests' system speaks the game's default language, which has no code of its own.</summary>
    [ModuleInitializer]
    internal static void ExpectWarningOfEachStart() =>
        HeadlessHost.IsUsual = static entry =>
            entry.Message.StartsWith("[LocalisationFacade] GetLanguageCode: Unexpected system language: en.", StringComparison.Ordinal);
}
