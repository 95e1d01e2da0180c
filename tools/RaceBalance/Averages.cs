namespace Quennarvolt.RaceBalance;

/// <summary>Shares of won races that were asked for on several tracks, and their averages.</summary>
internal sealed class Averages
{
    private readonly Dictionary<string, List<double>> _shares = [];

    public void Add(string name, double percent)
    {
        if (!_shares.TryGetValue(name, out var shares))
            _shares[name] = shares = [];
        shares.Add(percent);
    }

    public void Write()
    {
        var repeated = _shares.Where(static entry => entry.Value.Count > 1).ToList();
        if (repeated.Count == 0)
            return;
        var table = new Table("All tracks", "won");
        foreach (var (name, shares) in repeated)
            table.Write(name, $"{shares.Average():0.0} %");
    }
}
