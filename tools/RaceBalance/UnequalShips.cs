using Quennarvolt.Game.Data.Defines;

namespace Quennarvolt.RaceBalance;

/// <summary>Tells for each weapon how often it wins in better and worse ships, over all tracks.</summary>
internal sealed class UnequalShips
{
    /// <summary>By how many models the person's ship is better than the rival's.</summary>
    public static readonly int[] Differences = [-3, -2, -1, 0, 1, 2, 3];

    private readonly Dictionary<(WeaponType Weapon, int Better), List<Result>> _races = [];

    public void Add(WeaponType weapon, int better, IEnumerable<Result> results)
    {
        if (!_races.TryGetValue((weapon, better), out var races))
            _races[(weapon, better)] = races = [];
        races.AddRange(results);
    }

    public void Write()
    {
        if (_races.Count == 0)
            return;
        var table = new Table("better by", Array.ConvertAll(Differences, static better => $"{better}"));
        foreach (var weapon in _races.Keys.Select(static race => race.Weapon).Distinct())
            table.Write($"{weapon}", Differences.Select(better => $"{_races[(weapon, better)].PercentWon():0} %"));
        table.Write(
            "all",
            Differences.Select(better =>
                $"{_races.Where(races => races.Key.Better == better).SelectMany(static races => races.Value).PercentWon():0} %"
            )
        );
    }
}
