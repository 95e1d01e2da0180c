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
            Preferences.SetFloat("endless", float.PositiveInfinity);
            Preferences.SetInt("gone", 3);
            Preferences.Delete("gone");
            Preferences.Save();
        }
        using var _ = Start();
        Assert.Equal(1, Preferences.GetInt("coins"));
        Assert.Equal(7, Preferences.GetFloat("coins", 7));
        Assert.Equal(1f, Preferences.GetFloat("volume"));
        Assert.Equal("Zoë \"Q\"\n", Preferences.GetString("name"));
        Assert.Equal(float.PositiveInfinity, Preferences.GetFloat("endless"));
        Assert.False(Preferences.Has("gone"));
    }

    [Fact]
    public void A_damaged_file_is_set_aside_and_the_last_good_copy_read()
    {
        using (Start())
        {
            Preferences.SetInt("coins", 1);
            Preferences.SaveAndWait();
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
    public void A_disk_that_refuses_costs_one_line_and_the_next_save_tries_again()
    {
        using var host = Start();
        Preferences.SetInt("coins", 1);
        Preferences.SaveAndWait();
        string block = Path.Combine(_folder, "preferences.json.new");
        Directory.CreateDirectory(block);

        for (int coins = 2; coins < 5; coins++)
        {
            Preferences.SetInt("coins", coins);
            Preferences.SaveAndWait();
        }
        Assert.Single(host.Errors, message => message.Contains("could not be saved"));

        Directory.Delete(block);
        Preferences.SaveAndWait();
        Assert.Contains("\"coins\": 4", File.ReadAllText(Path.Combine(_folder, "preferences.json")));
    }

    [Fact]
    public async Task A_writer_that_is_killed_at_any_moment_leaves_its_last_good_state()
    {
        var lanes = Enumerable.Range(0, 4).Select(lane => KillWriters(Path.Combine(_folder, $"{lane}", "preferences.json"), kills: 8, new Random(lane)));
        await Task.WhenAll(lanes);
    }

    private static async Task KillWriters(string path, int kills, Random random)
    {
        int last = 0;
        for (int i = 0; i < kills; i++)
        {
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
            last = int.Parse(rest.Split('\n').LastOrDefault(line => line.EndsWith('.'), saved!).TrimEnd('.'));

            var values = new PreferenceFile(path).Read();
            Assert.InRange((int)values["count"], last, last + 1);
            Assert.Equal(values["count"].ToString(), ((string)values["text"]).Split(' ')[0]);
        }
        Assert.Empty(Directory.GetFiles(Path.GetDirectoryName(path)!, "*.damaged-*"));
        Assert.True(last > kills);
    }

    private HeadlessHost Start() => new(() => { }, _folder);
}
