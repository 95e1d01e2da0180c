using Quennarvolt.Game.Data.Saving;

namespace Quennarvolt.Game.Meta.Profile;

/// <summary>How often the player has chosen each of several things. What can't be read counts as never.</summary>
internal sealed class UseCounts(string key, int things)
{
    private readonly SavedRow<int> _counts = new(key, int.TryParse, 0);

    /// <summary>The first of several that were chosen equally often; none before the first choice.</summary>
    public int? Favourite
    {
        get
        {
            int[] counts = Read();
            int most = counts.Max();
            return most > 0 ? Array.IndexOf(counts, most) : null;
        }
    }

    public void Count(int thing)
    {
        int[] counts = Read();
        counts[thing]++;
        _counts.Save(counts);
    }

    /// <summary>A list that is too long is about other things.</summary>
    private int[] Read() => _counts.Length > things ? new int[things] : _counts.Load(things);
}
