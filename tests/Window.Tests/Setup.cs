global using Xunit;

[assembly: CollectionBehavior(DisableTestParallelization = true)]
[assembly: TestFramework("Quennarvolt.Tests.SharedRun", "Quennarvolt.Window.Tests")]
