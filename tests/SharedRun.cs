using System.Reflection;
using Xunit.Abstractions;
using Xunit.Sdk;

namespace Quennarvolt.Tests;

/// <summary>
/// The game's state is static, so a process can only run one test at a time. Several processes share the tests: each takes
/// the next one that nobody has taken yet, the slow ones first. They meet in the folder that TEST_CLAIMS names; without it a
/// process runs all tests.
/// </summary>
public sealed class SharedRun(IMessageSink messages) : XunitTestFramework(messages)
{
    /// <summary>So long that a test on a slow machine ends before.</summary>
    private static readonly TimeSpan Patience = TimeSpan.FromMinutes(15);

    private static readonly string? Claims = Environment.GetEnvironmentVariable("TEST_CLAIMS");

    protected override ITestFrameworkExecutor CreateExecutor(AssemblyName assembly) =>
        Claims is { Length: > 0 }
            ? new Executor(assembly, SourceInformationProvider, DiagnosticMessageSink)
            : base.CreateExecutor(assembly);

    private sealed class Executor(AssemblyName assembly, ISourceInformationProvider sources, IMessageSink messages)
        : XunitTestFrameworkExecutor(assembly, sources, messages)
    {
        protected override async void RunTestCases(
            IEnumerable<IXunitTestCase> tests,
            IMessageSink results,
            ITestFrameworkExecutionOptions options
        )
        {
            using var runner = new Runner(TestAssembly, tests, DiagnosticMessageSink, results, options);
            await runner.RunAsync();
        }
    }

    private sealed class Runner(
        ITestAssembly assembly,
        IEnumerable<IXunitTestCase> tests,
        IMessageSink messages,
        IMessageSink results,
        ITestFrameworkExecutionOptions options
    ) : XunitTestAssemblyRunner(assembly, tests, messages, results, options)
    {
        protected override async Task<RunSummary> RunTestCollectionsAsync(IMessageBus bus, CancellationTokenSource cancellation)
        {
            var summary = new RunSummary();
            foreach (var test in TestCases.OrderByDescending(IsSlow))
                if (!cancellation.IsCancellationRequested && Claim(test))
                {
                    using var watch = EndIfHung(test);
                    summary.Aggregate(await RunTestCollectionAsync(bus, test.TestMethod.TestClass.TestCollection, [test], cancellation));
                }
            return summary;
        }

        /// <summary>A test that waits for ever ends the process, which names it.</summary>
        private static Timer EndIfHung(IXunitTestCase test) =>
            new(
                _ => Environment.FailFast($"{test.DisplayName} has not ended in {Patience.TotalMinutes} minutes"),
                null,
                Patience,
                Timeout.InfiniteTimeSpan
            );

        private static bool IsSlow(IXunitTestCase test) =>
            test.Traits.TryGetValue("Category", out var categories) && categories.Contains("Slow");

        private static bool Claim(IXunitTestCase test)
        {
            string claim = Path.Combine(Claims!, test.UniqueID);
            try
            {
                File.Open(claim, FileMode.CreateNew).Dispose();
                return true;
            }
            catch (IOException) when (File.Exists(claim))
            {
                return false;
            }
        }
    }
}
