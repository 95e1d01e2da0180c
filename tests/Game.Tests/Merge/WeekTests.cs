using System.Globalization;
using Quennarvolt.Content;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Merge.Economy;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Timing;
using Quennarvolt.Tests;
using Xunit.Abstractions;

namespace Quennarvolt.Game.Tests.Merge;

/// <summary>
/// Seven days with six sittings of ten minutes. Read the diary after each change of the tables, in <c>artifacts/week.txt</c> or with
/// <c>dotnet test tests/Game.Tests --filter WeekTests --logger "console;verbosity=detailed"</c>
/// </summary>
public sealed class WeekTests(ITestOutputHelper output) : IDisposable
{
    private const int Sittings = 42;
    private const int SittingsADay = 6;
    private const double SecondsOfSitting = 600;

    /// <summary>The game may be so much slower or faster than its plan.</summary>
    private const double Tolerance = 1 / 3.0;

    /// <summary>Minutes of play until a rank or a ship, as <c>tools/economy/simulate.py devoted</c> has them.</summary>
    private static readonly (string What, double Minutes)[] Plan =
    [
        ("rank 5", 2.3),
        ("rank 8", 5.1),
        ("rank 11", 9.5),
        ("rank 14", 20.4),
        ("rank 16", 29.9),
        ("rank 18", 42.3),
        ("rank 20", 67.5),
        ("rank 22", 92),
        ("rank 24", 127),
        ("rank 26", 161),
        ("rank 28", 201),
        ("rank 30", 242),
        ("ship 5", 1.7),
        ("ship 12", 11.1),
        ("ship 24", 119),
    ];

    private readonly HeadlessHost _host = new(Register);
    private readonly Dictionary<string, double> _minutesUntil = [];
    private readonly List<string> _diary = [];
    private double _minutesBefore;

    public void Dispose() => _host.Dispose();

    [Fact]
    [Trait("Category", "Slow")]
    public void Seven_days_keep_to_the_plan_and_every_sitting_brings_something_new()
    {
        var player = new RegularPlayer(_host);
        var news = new PlayersNews();
        var quiet = new List<int>();
        for (int sitting = 1; sitting <= Sittings; sitting++)
        {
            Listen();
            player.Play(SecondsOfSitting);
            _minutesBefore += Clock.RealTime / 60;
            string[] found = news.Read();
            if (found.Length == 0)
                quiet.Add(sitting);
            WriteDiary(sitting, found);
            _host.Restart(TimeSpan.FromHours(sitting % SittingsADay == 0 ? 11.5 : 2.5) - TimeSpan.FromSeconds(SecondsOfSitting));
        }
        File.WriteAllLines(Path.Combine(Checkout.Artifacts, "week.txt"), _diary);
        _diary.ForEach(output.WriteLine);
        Assert.Empty(_host.Errors);
        Assert.True(quiet.Count == 0, $"Nothing new in the sittings {string.Join(", ", quiet)}");
        Assert.All(Plan, plan => Assert.InRange(_minutesUntil[plan.What], plan.Minutes * (1 - Tolerance), plan.Minutes * (1 + Tolerance)));
    }

    private static void Register()
    {
        GameContent.Register();
        RegularPlayer.RegisterScenes();
    }

    private void Listen()
    {
        ControllerProgression.ShipUnlocked += (_, level) => Note($"ship {level}");
        ControllerProgression.PlayerLevelChanged += rank => Note($"rank {rank}");

        void Note(string what) => _minutesUntil.TryAdd(what, _minutesBefore + Clock.RealTime / 60);
    }

    private void WriteDiary(int sitting, string[] news)
    {
        string coins = GlobalDefines.DoubleToFormattedString(ControllerCurrency.Coins, "");
        string income = GlobalDefines.DoubleToFormattedString(Earnings.GetSumOfEarningsPerSecondForAllGrids(), "");
        _diary.Add(
            $"Day {(sitting - 1) / SittingsADay + 1}, sitting {(sitting - 1) % SittingsADay + 1}: {_minutesBefore:0} minutes played, rank {ControllerProgression.PlayerLevel}, "
                + $"{coins} coins, {income} a second, {ControllerCurrency.Gems} gems, {ControllerCurrency.Shards} shards"
        );
        _diary.Add("    " + (news.Length > 0 ? string.Join(", ", news.Select(Time)) : "Nothing new"));

        string Time(string what) =>
            _minutesUntil.TryGetValue(what, out double minutes) ? string.Create(CultureInfo.InvariantCulture, $"{what} ({minutes:0.0} min)") : what;
    }
}
