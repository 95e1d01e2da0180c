/*
 * Checks that Folders.Data still gives a path when the home for data cannot be created, with two
 * environment variables changed for the length of the test.
 */
using Quennarvolt.Platform.Storage;
using Quennarvolt.Platform.Tests.Objects;

namespace Quennarvolt.Platform.Tests.Storage;

public sealed class FoldersTests : PlatformTest
{
    [Fact]
    public void A_home_that_takes_no_new_folders_does_not_stop_the_game()
    {
        // Nothing can be created below a device.
        using var home = new EnvironmentChange("XDG_DATA_HOME", "/dev/null/home");
        using var folder = new EnvironmentChange("QUENNARVOLT_DATA", null);
        Folders.Data = null!;
        Assert.EndsWith("Quennarvolt", Folders.Data);
    }

    private sealed class EnvironmentChange : IDisposable
    {
        private readonly string _variable;
        private readonly string? _before;

        public EnvironmentChange(string variable, string? value)
        {
            _variable = variable;
            // Null if the variable was not set; handing null back on disposal removes it again.
            _before = Environment.GetEnvironmentVariable(variable);
            Environment.SetEnvironmentVariable(variable, value);
        }

        public void Dispose() => Environment.SetEnvironmentVariable(_variable, _before);
    }
}
