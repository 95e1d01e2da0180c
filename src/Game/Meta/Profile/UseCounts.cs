using Quennarvolt.Game.Data.Saving;

namespace Quennarvolt.Game.Meta.Profile;

/// <summary>How often the player has chosen each of several things. What can't be read counts as never.</summary>
internal sealed class UseCounts(string key, int things)
{
    private const char Separator = ',';

    private readonly Saved<string> _counts = Saved.Text(key);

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
        _counts.Value = string.Join(Separator, counts);
    }

    /// <summary>A list that is too long is about other things.</summary>
    private int[] Read()
    {
        int[] counts = Array.ConvertAll(_counts.Value.Split(Separator), static text => int.TryParse(text, out int count) ? count : 0);
        if (counts.Length > things)
            return new int[things];
        Array.Resize(ref counts, things);
        return counts;
    }
}
