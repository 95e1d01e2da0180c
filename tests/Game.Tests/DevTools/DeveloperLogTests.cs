/*
 * Checks the ways in which log lines are kept: the log file, the ring of the log buffer, the crash
 * report, the overlay and the filtered list of the log view. The tests of the file go through
 * WriteWhile, which lets a DebugLogSerializer live just as long as the given action, and then
 * through ReadRecords, which takes the file apart at its blank lines. The others feed their object
 * directly or through the static Log.
 */
using Quennarvolt.Game.DevTools.Logs;
using Quennarvolt.Game.DevTools.Menu;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Tests.DevTools;

public sealed class DeveloperLogTests : DeveloperTest
{
    [Fact]
    public void The_log_file_has_what_any_thread_wrote_since_the_start()
    {
        // Each call of WriteWhile counts as one start. The second one moves the first file's text
        // to DebugLogBefore.txt and begins a new file.
        WriteWhile(static () => Log.Info("Of an earlier start"));
        WriteWhile(static () => Parallel.For(0, 100, static number => Log.Warning($"Line {number}.")));
        Log.Info("Too late");
        string[] records = ReadRecords();
        // Threads write in no fixed order, so both sides are sorted. A warning has its source on a
        // second line, which the split at the line break cuts off.
        Assert.Equal(
            Enumerable.Range(0, 100).Select(static number => $"Line {number}.").Order(),
            records.Select(static record => record.Split("\r\n")[0]).Where(static record => record.StartsWith("Line")).Order()
        );
        Assert.DoesNotContain("Of an earlier start", records);
        Assert.Contains("Of an earlier start", File.ReadAllText(Path.Combine(Host.DataFolder, "DebugLogBefore.txt")));
        // As this closing record is the last one, "Too late", logged after the serializer was
        // destroyed, is not in the file.
        Assert.Equal("External Message Handler destroyed [OnDestroy]", records[^1]);
    }

    [Fact]
    public void The_log_file_tells_where_warnings_and_errors_come_from_and_who_threw_an_exception()
    {
        WriteWhile(static () =>
        {
            Log.Info("Plain");
            Log.Warning("Careful");
            try
            {
                Call();
            }
            catch (InvalidOperationException exception)
            {
                Log.Exception(exception);
            }
        });
        string[] records = ReadRecords();
        Assert.Contains("Plain", records);
        Assert.Matches(
            $@"^Careful\r\n   at {nameof(DeveloperLogTests)}\.cs:\d+$",
            records.Single(static record => record.StartsWith("Careful"))
        );
        Assert.Contains($".{nameof(Throw)}()", records.Single(static record => record.StartsWith(nameof(InvalidOperationException))));
    }

    private static void Call() => Throw();

    private static void Throw() => throw new InvalidOperationException("Boom");

    private static string[] ReadRecords() =>
        File.ReadAllText(DebugLogSerializer.FilePath).Split("\r\n\r\n", StringSplitOptions.RemoveEmptyEntries);

    /// <summary>Writes a log file during the call.</summary>
    private void WriteWhile(Action log)
    {
        // The frame after Destroy lets the destruction take effect, so the file is complete when
        // it is read.
        var file = new SceneObject().Add<DebugLogSerializer>().Object;
        log();
        file.Destroy();
        Host.Frame();
    }

    [Fact]
    public void The_log_buffer_drops_its_oldest_lines_and_reads_across_its_end()
    {
        var buffer = new LogBuffer(sizeBits: 5);
        buffer.Log("0123456789");
        buffer.LogWarning("abcdefghij");
        buffer.LogError("ABCDEFGHIJ");
        Assert.Equal("WARN: abcdefghij\nERROR: ABCDEFGHIJ\n", $"{buffer}");
        // With 5 size bits 28 characters still fit, if all older lines go. 29 are refused with an
        // error and leave the buffer as it was, so the dump below still finds the 28 x's.
        buffer.Log(new string('x', 28));
        Assert.Equal(new string('x', 28) + "\n", $"{buffer}");
        buffer.Log(new string('y', 29));
        Assert.Equal("[LogBuffer] message too long", Assert.Single(Host.Errors));
        // One line is enough here, as the dump arrives as a single entry. The short length of 10
        // does not touch Entry.Message, which stays whole.
        var log = new LogData(size: 1, shortLength: 10);
        Log.Written += log.Keep;
        buffer.DumpToLog("Before: ", clears: true);
        Assert.Equal(("", $"Before: {new string('x', 28)}"), ($"{buffer}", log.LastLine?.Entry.Message));
    }

    [Fact]
    public void A_crash_leaves_a_report_with_the_last_lines()
    {
        using var report = new CrashReport();
        Log.Warning("The engine is hot");
        report.Write(new InvalidOperationException("Boom"));
        string text = File.ReadAllText(CrashReport.FilePath);
        Assert.Contains("Boom", text);
        Assert.Matches(@"WARN: @[\d.]+: The engine is hot\n$", text);
    }

    [Fact]
    public void The_log_lies_over_the_game()
    {
        DeveloperPages.Find("LOG")();
        Log.Warning("The engine is hot");
        Host.Frame();
        Assert.Equal("The engine is hot", World.FindFirst<LogOverlay>()!.Lines.Last().ShortMessage);
        // The second press of the same button must pass without errors, too.
        DeveloperPages.Find("LOG")();
        Host.Frame();
        Host.AssertNoErrors();
    }

    [Fact]
    public void What_the_log_view_keeps_can_be_chosen()
    {
        // The filter minds upper and lower case, so "Ship 3 is a ship" passes by its last word. "A
        // tree" is dropped without any news.
        var log = new LogData(size: 2, shortLength: 6) { LineFilter = static line => line.Message.Contains("ship") };
        List<string> news = [];
        log.LineAdded += line => news.Add($"+{line.ShortMessage}");
        log.LineRemoved += line => news.Add($"-{line.ShortMessage}");
        Log.Written += log.Keep;
        Log.Info("A ship");
        Log.Info("A tree");
        Log.Info("A\nsecond ship");
        Log.Info("Ship 3 is a ship");
        log.IsPaused = true;
        Log.Info("A fourth ship");
        Assert.Equal(["A\nsecond ship", "Ship 3 is a ship"], log.Lines.Select(static line => line.Entry.Message));
        // A line break becomes a space before the cut to 6 characters, so "A\nsecond ship" gives
        // "A seco". The third line that passes is one too many for a size of 2, and the removal of
        // the oldest is told before the addition.
        Assert.Equal(["+A ship", "+A seco", "-A ship", "+Ship 3"], news);
    }
}
