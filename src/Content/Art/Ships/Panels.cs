namespace Quennarvolt.Content.Art.Ships;

/// <summary>Divides one direction of a livery into panels: for each pixel the panel's number, its tone and whether it is a seam.</summary>
internal sealed class Panels
{
    private readonly int[] _numbers;
    private readonly bool[] _seams;
    private readonly float[] _tones;

    private Panels(float[] places, IReadOnlyList<float> seams, Random random)
    {
        _numbers = new int[places.Length];
        _seams = new bool[places.Length];
        for (int i = 0; i < places.Length; i++)
        {
            _numbers[i] = seams.Count(seam => seam < places[i]);
            _seams[i] = i > 0 && _numbers[i] != _numbers[i - 1];
        }
        _tones = [.. Enumerable.Range(0, seams.Count + 1).Select(_ => 0.95f + 0.05f * random.NextSingle())];
    }

    public static Panels Across(Func<int, float> placeOf) =>
        new(Places(LiveryMap.Width, placeOf), [0.052f, 0.108f, 0.178f, 0.272f, 0.366f], new Random(5));

    /// <summary>Different for each seed.</summary>
    public static Panels Along(Func<int, float> placeOf, int seed)
    {
        var random = new Random(seed);
        var seams = new List<float>();
        for (float place = 0.04f; place < 1; place += 0.06f + 0.1f * random.NextSingle())
            seams.Add(place);
        return new Panels(Places(LiveryMap.Height, placeOf), seams, random);
    }

    public int Number(int pixel) => _numbers[pixel];

    public float Tone(int pixel) => _tones[_numbers[pixel]];

    /// <summary>Some seams end at the next panel of the other direction.</summary>
    public bool IsSeam(int pixel, int otherNumber) => _seams[pixel] && (_numbers[pixel] * 5 + otherNumber * 3) % 4 != 0;

    private static float[] Places(int count, Func<int, float> placeOf) => [.. Enumerable.Range(0, count).Select(placeOf)];
}
