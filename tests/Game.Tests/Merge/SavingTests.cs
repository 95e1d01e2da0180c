using System.Diagnostics;
using Quennarvolt.Content;
using Quennarvolt.Content.App;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Platform.Hosting;

namespace Quennarvolt.Game.Tests.Merge;

/// <summary>How often the game saves, and what a kill costs.</summary>
public sealed class SavingTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("quennarvolt-").FullName;
    private readonly Random _random = new(3);

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    [Fact]
    public void A_hub_that_only_earns_is_saved_once_a_second()
    {
        using var host = new HeadlessHost(GameContent.Register);
        MergeGrid.Of(TrackId.VEXHOLT)[0] = new(ItemId.SHIP_03, MergeSlotState.InPlay);
        host.StartOnHub();
        MergeBoard.RequestDisableCrateGifts(true, this);
        host.Advance(10);
        int saves = 0;
        SaveData.Saving += () => saves++;
        host.Advance(10);
        Assert.InRange(saves, 9, 13);
    }

    /// <summary>The game runs about a hundred times as fast as for people, so each life has merges, purchases and new ranks.</summary>
    [Fact]
    [Trait("Category", "Slow")]
    public async Task A_kill_at_any_moment_costs_no_more_than_the_last_moment()
    {
        string[] before = [];
        for (int life = 0; life < 8; life++)
        {
            string[] belongings = await PlayAndKill(life);
            if (life > 0)
                Assert.Contains(belongings[0], before[^Math.Min(before.Length, 100)..]);
            before = belongings;
        }
        Assert.DoesNotContain("rank 1 ", before[^1]);
    }

    /// <summary>Returns what the player had at the start, and at each save until the end.</summary>
    private async Task<string[]> PlayAndKill(int life)
    {
        using var game = Process.Start(
            new ProcessStartInfo("dotnet", [typeof(Program).Assembly.Location, Program.PlayForever, _folder, $"{life}"])
            {
                RedirectStandardOutput = true,
            }
        )!;
        var lines = new List<string>();
        int saves = _random.Next(5, 120);
        while (lines.Count < saves)
            lines.Add(await game.StandardOutput.ReadLineAsync() ?? throw new InvalidOperationException("The game ended by itself"));
        var rest = game.StandardOutput.ReadToEndAsync();
        await Task.Delay(_random.Next(30));
        game.Kill();
        string text = await rest;
        // The last line may be incomplete.
        lines.AddRange(text[..(text.LastIndexOf('\n') + 1)].Split('\n', StringSplitOptions.RemoveEmptyEntries));
        return [.. lines];
    }
}
