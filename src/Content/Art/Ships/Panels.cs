namespace Quennarvolt.Content.Art.Ships;

/// <summary>Divides one direction of a livery into panels: for each pixel the panel's number, its tone and how a seam shades it.</summary>
internal sealed class Panels
{
    private readonly int[] _numbers;
    private readonly float[] _tones;

    /// <summary>Makes the panels for pixels that are given by their places on the ship, one after the other.</summary>
    public Panels(IEnumerable<float> places, IReadOnlyList<float> seams, int seed)
    {
        var random = new Random(seed);
        _numbers = [.. places.Select(place => seams.Count(seam => seam < place))];
        _tones = [.. Enumerable.Range(0, seams.Count + 1).Select(_ => 0.94f + 0.06f * random.NextSingle())];
    }

    /// <summary>Places of the cuts across the ship, different for each seed.</summary>
    public static IReadOnlyList<float> Cuts(int seed)
    {
        var random = new Random(seed);
        var seams = new List<float>();
        for (float place = 0.04f; place < 1; place += 0.06f + 0.1f * random.NextSingle())
            seams.Add(place);
        return seams;
    }

    public int Number(int pixel) => _numbers[pixel];

    public float Tone(int pixel) => _tones[_numbers[pixel]];

    /// <summary>
    /// Shade of a seam: a dark line with a bright edge beside it. Some seams end at the next panel of the other direction.
    /// </summary>
    public float Shade(int pixel, int otherNumber)
    {
        if (pixel < 2 || _numbers[pixel] == _numbers[pixel - 2] || (_numbers[pixel] * 5 + otherNumber * 3) % 4 == 0)
            return 1;
        return _numbers[pixel] == _numbers[pixel - 1] ? 1.12f : 0.62f;
    }
}
