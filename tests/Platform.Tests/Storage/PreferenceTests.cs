/*
 * Checks that preferences survive restarts, damage, locked files, a refusing disk and killed
 * writers. Each test gets a temporary folder, and Start opens a HeadlessHost on it, so ending one
 * host and starting the next plays a restart. Most tests go through the static Preferences, which
 * work on the folder of the running host; the others use PreferenceFile, which reads and writes
 * one path without a host.
 */
using System.Diagnostics;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Storage;

namespace Quennarvolt.Platform.Tests.Storage;

public sealed class PreferenceTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("preferences-").FullName;

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    [Fact]
    public void Values_come_back_after_a_restart_each_as_its_own_kind()
    {
        using (Start())
        {
            Preferences.SetInt("coins", 1);
            Preferences.SetFloat("volume", 1);
            Preferences.SetString("name", "Zoë \"Q\"\n");
            // JSON has no number for infinity, so this value shows that the file has another way
            // to carry it.
            Preferences.SetFloat("endless", float.PositiveInfinity);
            Preferences.SetInt("gone", 3);
            Preferences.Delete("gone");
            Preferences.Save();
        }
        using var _ = Start();
        Assert.Equal(1, Preferences.GetInt("coins"));
        // The value was stored as an int, so asking for a float finds nothing and gives the
        // fallback.
        Assert.Equal(7, Preferences.GetFloat("coins", 7));
        Assert.Equal(1f, Preferences.GetFloat("volume"));
        Assert.Equal("Zoë \"Q\"\n", Preferences.GetString("name"));
        Assert.Equal(float.PositiveInfinity, Preferences.GetFloat("endless"));
        Assert.False(Preferences.Has("gone"));
    }

    [Fact]
    public void A_text_that_changes_often_is_put_together_once_for_each_save()
    {
        int count = 0;
        using (Start())
        {
            // Count is handed over as a function and runs only when its text is needed. Two calls
            // before the save cost one run, which gives "1", and the read afterwards uses that
            // text again. Setting it once more leads to a second run at the next read, and ending
            // the host saves this "2" without a third run.
            Preferences.SetString("list", Count);
            Preferences.SetString("list", Count);
            Preferences.SaveAndWait();
            Assert.Equal("1", Preferences.GetString("list"));
            Preferences.SetString("list", Count);
            Assert.Equal("2", Preferences.GetString("list"));
        }
        using var _ = Start();
        Assert.Equal("2", Preferences.GetString("list"));

        string Count() => $"{++count}";
    }

    [Fact]
    public void A_damaged_file_is_set_aside_and_the_last_good_copy_read()
    {
        using (Start())
        {
            Preferences.SetInt("coins", 1);
            Preferences.SaveAndWait();
            // This second save leaves the state with 1 as the last good copy, and that is what
            // comes back once the main file is cut off.
            Preferences.SetInt("coins", 2);
            Preferences.SaveAndWait();
        }
        string file = Path.Combine(_folder, "preferences.json");
        File.WriteAllText(file, "{\"Ints\": {\"coi");

        using var host = Start();
        Assert.Equal(1, Preferences.GetInt("coins"));
        Assert.Single(host.Errors, message => message.Contains("damaged"));
        Assert.Single(Directory.GetFiles(_folder, "*.damaged-*"));
    }

    [Fact]
    public void No_flipped_bit_is_taken_for_a_good_value()
    {
        string path = Path.Combine(_folder, "preferences.json");
        var values = new Dictionary<string, object>
        {
            ["coins"] = 57600,
            ["rate"] = 0.1f,
            ["gems"] = "1234.5",
            ["name"] = "Zoë",
        };
        new PreferenceFile(path).Write(values);
        byte[] good = File.ReadAllBytes(path);
        string copy = path + ".good";
        // Each flip must either do no harm or make Read refuse the file and turn to this copy. A
        // changed value that got through would differ from the expected ones.
        File.Copy(path, copy);

        for (int bit = 0; bit < good.Length * 8; bit++)
        {
            byte[] flipped = [.. good];
            // Bit 19, for example, lies in byte 19 / 8 = 2 and is flipped there with the mask 1 <<
            // 3 = 8.
            flipped[bit / 8] ^= (byte)(1 << (bit % 8));
            File.WriteAllBytes(path, flipped);
            Assert.Equal(values, new PreferenceFile(path).Read());
        }
    }

    [Fact]
    public void Files_of_earlier_versions_are_read_and_a_missing_text_harms_nobody()
    {
        File.WriteAllText(
            Path.Combine(_folder, "preferences.json"),
            """{"Ints": {"coins": 3}, "Floats": {"volume": 0.5, "endless": "Infinity"}, "Texts": {"gems": "20", "name": null}}"""
        );
        using var host = Start();

        // The file has null under this name, and a new value must still be able to take its place.
        Preferences.SetString("name", "Q");
        Assert.Equal(
            (3, 0.5f, "20", "Q"),
            (Preferences.GetInt("coins"), Preferences.GetFloat("volume"), Preferences.GetString("gems"), Preferences.GetString("name"))
        );
        Assert.Empty(host.Problems);
    }

    /// <summary>
    /// Files also come from other systems: programs that know languages sort the keys differently, and Windows ends lines differently.
    /// </summary>
    [Theory]
    [InlineData("CP_PL", "_visits", "\n", "6B00DDD4C3F1ADAE2104614B2F38DD9A03172D3A206533D885C0E6A9DC438194")]
    [InlineData("_visits", "CP_PL", "\n", "CB8BD08056A78B4E6CE03965B0852EF533F16BB324A47C16E58BAC3C87BBC755")]
    [InlineData("_visits", "CP_PL", "\r\n", "4D03B41C80CBC5617628964F032733568AEAB77B1E7CA1C356287D263A51E701")]
    public void A_file_is_whole_wherever_it_was_written(string first, string second, string lineEnd, string checksum)
    {
        // The order of the keys and the line ends both change the bytes, so each case brings a
        // checksum of its own. The last brace has no line end after it.
        string[] lines =
        [
            "{",
            "  \"Ints\": {",
            $"    \"{first}\": 7,",
            $"    \"{second}\": 7",
            "  },",
            "  \"Floats\": {},",
            "  \"Texts\": {},",
            $"  \"Checksum\": \"{checksum}\"",
            "}",
        ];
        File.WriteAllText(Path.Combine(_folder, "preferences.json"), string.Join(lineEnd, lines));
        using var host = Start();

        Assert.Equal((7, 7), (Preferences.GetInt("CP_PL"), Preferences.GetInt("_visits")));
        Assert.Empty(host.Problems);
    }

    [Fact]
    public void Each_of_the_last_starts_left_a_copy_to_fall_back_to()
    {
        for (int coins = 1; coins <= 6; coins++)
        {
            using var host = Start();
            Preferences.SetInt("coins", coins);
            Preferences.SaveAndWait();
            // Comes after the save and is written when the host ends, so each round saves twice.
            // That is why the .good copy already holds the coins of its own round.
            Preferences.SetInt("later", coins);
        }
        List<int> found = [];
        // Each start reads the best copy left, and then the next name in the list is broken, so
        // the following start must fall back one step further. The file, .good and .start1 all
        // give 6, and the older start copies give 5 and 4.
        foreach (string file in (string[])["", ".good", ".start1", ".start2", ".start3"])
        {
            using var host = Start();
            found.Add(Preferences.GetInt("coins"));
            // The host must end before the file is broken, so that nothing it writes at its end
            // can mend it. The using disposes it a second time, which must do no harm.
            host.Dispose();
            File.WriteAllText(Path.Combine(_folder, "preferences.json" + file), "{");
        }
        Assert.Equal([6, 6, 6, 5, 4], found);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public async Task A_file_that_another_program_holds_is_waited_for_and_never_taken_for_none(bool isGivenBack)
    {
        string path = Path.Combine(_folder, "preferences.json");
        var values = new Dictionary<string, object> { ["coins"] = 5 };
        new PreferenceFile(path).Write(values);
        byte[] good = File.ReadAllBytes(path);

        // FileShare.None keeps the reader out until this handle is disposed.
        var held = new FileStream(path, FileMode.Open, FileAccess.ReadWrite, FileShare.None);
        // If the file is given back, the patience must outlast the delay of 300 ms. If not, it
        // runs out after 0.3 s, and the exception has to reach the caller instead of an empty set
        // of values, which a later save would write over the good file.
        var reading = Task.Run(() =>
            new PreferenceFile(path) { Patience = isGivenBack ? RealTime.Patience : TimeSpan.FromSeconds(0.3) }.Read()
        );
        if (isGivenBack)
        {
            await Task.Delay(300);
            await held.DisposeAsync();
            Assert.Equal(values, await reading);
        }
        else
        {
            await Assert.ThrowsAsync<IOException>(() => reading);
            await held.DisposeAsync();
        }
        Assert.Equal(good, File.ReadAllBytes(path));
        // No other file may appear: one that is only locked must not be set aside as damaged.
        Assert.Equal([path], Directory.GetFiles(_folder));
    }

    [Fact]
    public void A_disk_that_refuses_costs_one_line_and_the_next_save_tries_again()
    {
        using var host = Start();
        Preferences.SetInt("coins", 1);
        Preferences.SaveAndWait();
        // Saving needs this name for its new file, so a folder there makes each save fail until it
        // is deleted.
        string block = Path.Combine(_folder, "preferences.json.new");
        Directory.CreateDirectory(block);

        for (int coins = 2; coins < 5; coins++)
        {
            Preferences.SetInt("coins", coins);
            Preferences.SaveAndWait();
        }
        Assert.Single(host.Errors, message => message.Contains("could not be saved"));

        Directory.Delete(block);
        // Nothing was set since the last failure, so this writes only if the failed state still
        // counts as unsaved. The newest value, 4, has to arrive.
        Preferences.SaveAndWait();
        Assert.Contains("\"coins\": 4", File.ReadAllText(Path.Combine(_folder, "preferences.json")));
    }

    [Fact]
    public async Task A_writer_that_is_killed_at_any_moment_leaves_its_last_good_state()
    {
        // Four lanes run side by side, each in its own folder. The lane number seeds the delays,
        // so these repeat from run to run, though the exact moment of a kill does not.
        var lanes = Enumerable
            .Range(0, 4)
            .Select(lane => KillWriters(Path.Combine(_folder, $"{lane}", "preferences.json"), kills: 8, new Random(lane)));
        await Task.WhenAll(lanes);
    }

    /// <summary>
    /// Starts a writer process again and again, kills it shortly after its first line and compares
    /// the file with what it printed. The writer prints each count that it has saved, with a full
    /// stop at the end. Each writer must get beyond the one before, which works only if it could
    /// read the state left behind.
    /// </summary>
    private static async Task KillWriters(string path, int kills, Random random)
    {
        int last = 0;
        for (int i = 0; i < kills; i++)
        {
            int before = last;
            using var writer = Process.Start(
                new ProcessStartInfo("dotnet", [typeof(Program).Assembly.Location, Program.WritePreferences, path])
                {
                    RedirectStandardOutput = true,
                }
            )!;
            string? saved = await writer.StandardOutput.ReadLineAsync();
            await Task.Delay(random.Next(15));
            writer.Kill();
            string rest = await writer.StandardOutput.ReadToEndAsync();
            // The kill can cut the last line short, so only lines with their full stop count:
            // "12.", "13." and "1" give 13. If no whole line followed the first one, that one is
            // taken.
            last = int.Parse(rest.Split('\n').LastOrDefault(line => line.EndsWith('.'), saved!).TrimEnd('.'));
            Assert.True(last > before, $"After {before}, the next writer only came to {last}");

            var values = new PreferenceFile(path).Read();
            // The file may be one ahead, as the kill can fall between saving a count and printing
            // it.
            Assert.InRange((int)values["count"], last, last + 1);
            // The text begins with the count it was saved with, so a mixture of two states would
            // show here.
            Assert.Equal(values["count"].ToString(), ((string)values["text"]).Split(' ')[0]);
        }
        Assert.Empty(Directory.GetFiles(Path.GetDirectoryName(path)!, "*.damaged-*"));
    }

    private HeadlessHost Start() => new(() => { }, _folder);
}
