using Quennarvolt.Game.Data.Saving;

namespace Quennarvolt.Game.Meta.Profile;

/// <summary>Counts how often the player has chosen each of several things. A count that can't be read is 0.</summary>
internal sealed class UseCounts(string key, int things)
{
    private readonly SavedRow<int> _counts = new(key, int.TryParse, 0);

    /// <summary>What was chosen most often: the first of several with the same count, or null before the first choice.</summary>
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

    /// <summary>A list that is too long was saved for other things.</summary>
    private int[] Read() => _counts.Length > things ? new int[things] : _counts.Load(things);
}
