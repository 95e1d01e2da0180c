global using Xunit;
using System.Runtime.CompilerServices;
using Quennarvolt.Platform.Interface;

[assembly: CollectionBehavior(DisableTestParallelization = true)]
[assembly: TestFramework("Quennarvolt.Tests.SharedRun", "Quennarvolt.Game.Tests")]

namespace Quennarvolt.Game.Tests;

internal static class Setup
{
    /// <summary>Painting the interface takes a third of each frame. What it could fail on shows for longer than this.</summary>
    [ModuleInitializer]
    internal static void PaintFewFrames() => InterfaceSystem.FramesPerPicture = 10;
}
