/*
 * Checks that one copy at a time holds the data folder through DataClaim, and how a later copy
 * reaches the owner. Take returns a claim, or null while another copy has it. CallOwner leaves a
 * call that the owner picks up with TakeCall; it returns null once the call was heard, or a claim
 * if the owner ended instead. A second process, tasks and repeated calls play the other copies.
 */
using System.Diagnostics;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Storage;

namespace Quennarvolt.Platform.Tests.Storage;

public sealed class DataClaimTests : IDisposable
{
    private readonly HeadlessHost _host = new(() => { });

    public void Dispose() => _host.Dispose();

    [Fact]
    public async Task One_running_copy_has_the_data_and_a_crash_sets_them_free()
    {
        using var other = Process.Start(
            new ProcessStartInfo("dotnet", [typeof(Program).Assembly.Location, Program.ClaimData])
            {
                RedirectStandardOutput = true,
                Environment = { ["QUENNARVOLT_DATA"] = _host.DataFolder },
            }
        )!;
        // The child prints this line, and waiting for it makes sure that it holds the claim before
        // this process tries.
        Assert.Equal("claimed", await other.StandardOutput.ReadLineAsync());
        Assert.Null(DataClaim.Take());

        other.Kill();
        await other.WaitForExitAsync();
        using var claim = DataClaim.Take();
        Assert.False(claim!.TakeCall());
        Assert.Null(DataClaim.Take());
        var call = Task.Run(() => DataClaim.CallOwner(RealTime.Patience));
        RealTime.WaitFor(claim.TakeCall);
        Assert.Null(await call);
        Assert.False(claim.TakeCall());
    }

    [Fact]
    public async Task Who_starts_again_while_the_last_copy_ends_gets_the_data()
    {
        var last = DataClaim.Take()!;
        var call = Task.Run(() => DataClaim.CallOwner(RealTime.Patience));
        // A second file shows that the call has been left, so the owner ends only after that.
        RealTime.WaitFor(() => Directory.GetFiles(_host.DataFolder).Length > 1);
        last.Dispose();
        using var claim = await call;
        Assert.False(claim!.TakeCall());
    }

    [Fact]
    public void Whoever_reads_the_call_at_that_moment_neither_ends_the_game_nor_lets_a_second_one_in()
    {
        string call = Path.Combine(_host.DataFolder, "running.call");
        Directory.CreateDirectory(call); // no system deletes it as a file
        using (var claim = DataClaim.Take()!)
            Assert.Null(DataClaim.Take());
        Directory.Delete(call);

        using var game = DataClaim.Take()!;
        bool wasHeard;
        // Just one of the two TakeCall results may be true. On Windows the open stream keeps the
        // call from being taken, so the second one hears it; elsewhere the first one does and the
        // second finds nothing.
        using (new FileStream(call, FileMode.Create, FileAccess.Write, FileShare.None))
            wasHeard = game.TakeCall();
        // Only Windows keeps a file that somebody has open.
        Assert.NotEqual(wasHeard, game.TakeCall());
    }

    [Fact]
    public void A_copy_whose_folder_was_deleted_keeps_the_data()
    {
        if (OperatingSystem.IsWindows())
            return; // It keeps a folder in which a file is open.
        using var claim = DataClaim.Take()!;
        Directory.Delete(_host.DataFolder, recursive: true);
        Assert.False(claim.TakeCall());
        Assert.Null(DataClaim.Take());
    }

    [Fact]
    public void A_folder_that_takes_no_files_does_not_stop_the_game()
    {
        string file = Path.Combine(_host.DataFolder, "file");
        File.WriteAllText(file, "");
        // The path leads through a regular file, so no folder can be created there.
        Folders.Data = Path.Combine(file, "home");
        using var claim = DataClaim.Take();
        Assert.NotNull(claim);
        Assert.Empty(Preferences.Keys);
    }
}
