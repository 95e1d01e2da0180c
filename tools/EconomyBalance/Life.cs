using System.Globalization;
using Quennarvolt.Content;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Merge.Economy;
using Quennarvolt.Game.Merge.Money;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Meta.Career;
using Quennarvolt.Game.Tables;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.EconomyBalance;

/// <summary>Somebody's days with the game, from its first start on.</summary>
public sealed class Life : IDisposable
{
    private readonly Habits _habits;
    private readonly HeadlessHost _host;
    private readonly RegularPlayer _player;
    private readonly PlayersNews _news;
    private readonly Dictionary<string, Moment> _firsts = [];
    private double _minutesBefore;

    public Life(Habits habits, int seed = 1)
    {
        _habits = habits;
        _host = new HeadlessHost(Register, seed: seed);
        _player = new RegularPlayer(_host, habits.ShareOfRaces) { LooksIntoGarage = habits.LooksIntoGarage };
        _news = new PlayersNews();
    }

    /// <summary>Raised at the moment when somebody has a ship for the first time.</summary>
    public event Action<Ship>? ShipFound;

    /// <summary>The moment at which something came for the first time, such as "rank 5", "ship 12" or "track Quormant".</summary>
    public IReadOnlyDictionary<string, Moment> Firsts => _firsts;

    /// <summary>The won races of the championship, as they came.</summary>
    public IReadOnlyList<CupRace> CupRaces => _player.CupRaces;

    /// <summary>All ships that were bought with coins.</summary>
    public IReadOnlyList<Purchase> Purchases => _player.Purchases;

    private static bool HasLastShip => KnownShips.IsUnlocked(ItemId.SHIP_60);

    /// <summary>Plays day by day, until there is no ship left to find.</summary>
    public IEnumerable<Visit> Live()
    {
        for (int day = 1; day <= _habits.MostDays; day++)
        for (int i = 0; i < _habits.Visits.Length; i++)
        {
            if (HasLastShip && !_habits.StaysForever)
                yield break;
            var (hour, minutes) = _habits.Visits[i];
            yield return Play(day, number: i + 1, minutes);
            double next = i + 1 < _habits.Visits.Length ? _habits.Visits[i + 1].Hour : _habits.Visits[0].Hour + 24;
            _host.Restart(TimeSpan.FromHours(next - hour) - TimeSpan.FromSeconds(Clock.RealTime));
        }
    }

    /// <inheritdoc cref="HeadlessHost.AssertNoErrors"/>
    public void AssertNoErrors() => _host.AssertNoErrors();

    public void Dispose() => _host.Dispose();

    internal static void Register()
    {
        GameContent.Register();
        RegularPlayer.RegisterScenes();
    }

    private Visit Play(int day, int number, double minutes)
    {
        KnownShips.ShipUnlocked += ship =>
        {
            Note($"ship {ship.Number}");
            ShipFound?.Invoke(ship);
        };
        PilotProgress.PlayerLevelChanged += rank => Note($"rank {rank}");
        _player.Play(minutes * 60);
        string[] news = [.. _news.Read(), .. _player.ReadPrizes()];
        foreach (string what in news)
            Note(what);
        _minutesBefore += Clock.RealTime / 60;
        return new Visit(day, number, _minutesBefore, news, Wealth());

        void Note(string what) => _firsts.TryAdd(what, new Moment(day, _minutesBefore + Clock.RealTime / 60));
    }

    private static string Wealth()
    {
        string coins = NumberTexts.Short(Wallet.Coins);
        string income = NumberTexts.Short(Earnings.GetSumOfEarningsPerSecondForAllGrids());
        return $"rank {PilotProgress.PlayerLevel}, {coins} coins, {income} a second, {Wallet.Gems} gems, {Wallet.Shards} shards"
            + (PilotCareer.Road is { } road ? $", notch {road.NotchIndex + 1} of season {PilotCareer.CareerSeasonIdx + 1}" : "");
    }
}

/// <param name="Day">Number of the day, from 1 on.</param>
/// <param name="Minutes">Minutes that were played until then.</param>
public readonly record struct Moment(int Day, double Minutes);

/// <summary>A race of the championship as somebody enters it: as soon as the ships are good enough.</summary>
/// <param name="Index">Number of the race in its cup.</param>
/// <param name="Rounds">Ships and weapons of the player in each round. Level 0 means no weapon.</param>
public sealed record CupRace(CupId Cup, int Index, (ItemId Ship, int ShipLevel, int WeaponLevel)[] Rounds);

/// <param name="Number">Number of the visit on its day, from 1 on.</param>
/// <param name="Minutes">Minutes that were played until the end of the visit.</param>
public sealed record Visit(int Day, int Number, double Minutes, string[] News, string Wealth)
{
    public override string ToString() =>
        string.Create(
            CultureInfo.InvariantCulture,
            $"Day {Day}, visit {Number}: {Minutes:0} minutes played, {Wealth}\n    {(News.Length > 0 ? string.Join(", ", News) : "Nothing new")}"
        );
}
