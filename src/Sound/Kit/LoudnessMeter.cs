using System.Runtime.Intrinsics;

namespace Quennarvolt.Sound.Kit;

/// <summary>Tells how loud people hear a sound, by the broadcast rule (K weighting, LUFS). A long sound can come in parts.</summary>
internal sealed class LoudnessMeter
{
    private const int Block = SoundBuffer.Rate / 10;
    private const int BlocksTogether = 4;

    /// <summary>What each block adds up to.</summary>
    private readonly List<double> _power = [];

    private int _left;

    // The filter's last two samples of each stage, for both sides.
    private Vector128<double> _x1,
        _x2,
        _y1,
        _y2,
        _z1,
        _z2;

    /// <summary>Loudness of the loudest 0.4 s.</summary>
    public float Loudest => ToLufs(Windows().Max());

    /// <summary>Loudness of all that isn't a pause.</summary>
    public float Whole
    {
        get
        {
            double quiet = FromLufs(-70),
                mean = Windows().Where(w => w > quiet).DefaultIfEmpty(1e-9).Average();
            return ToLufs(Windows().Where(w => w > quiet && w > mean / 10).DefaultIfEmpty(1e-9).Average());
        }
    }

    public void Add(SoundBuffer sound)
    {
        for (int start = 0, end; start < sound.Length; start = end)
        {
            if (_left == 0)
            {
                _power.Add(0);
                _left = Block;
            }
            end = Math.Min(start + _left, sound.Length);
            _left -= end - start;
            _power[^1] += Power(sound.Left.AsSpan(start..end), sound.Right.AsSpan(start..end));
        }
    }

    private double Power(ReadOnlySpan<float> left, ReadOnlySpan<float> right)
    {
        Vector128<double> x1 = _x1,
            x2 = _x2,
            y1 = _y1,
            y2 = _y2,
            z1 = _z1,
            z2 = _z2,
            power = default;
        for (int i = 0; i < left.Length; i++)
        {
            Vector128<double> x = Vector128.Create(left[i], (double)right[i]),
                y = 1.53512485958697 * x - 2.69169618940638 * x1 + 1.19839281085285 * x2 + 1.69065929318241 * y1 - 0.73248077421585 * y2,
                z = y - 2 * y1 + y2 + 1.99004745483398 * z1 - 0.99007225036621 * z2;
            (x2, x1, y2, y1, z2, z1) = (x1, x, y1, y, z1, z);
            power += z * z;
        }
        (_x1, _x2, _y1, _y2, _z1, _z2) = (x1, x2, y1, y2, z1, z2);
        return Vector128.Sum(power);
    }

    /// <summary>Mean power of each 0.4 s, one every 0.1 s.</summary>
    private IEnumerable<double> Windows()
    {
        for (int i = 0; i == 0 || i + BlocksTogether <= _power.Count; i++)
            yield return _power.Skip(i).Take(BlocksTogether).Sum() / (BlocksTogether * Block);
    }

    private static float ToLufs(double power) => (float)(-0.691 + 10 * Math.Log10(power + 1e-12));

    private static double FromLufs(float lufs) => Math.Pow(10, (lufs + 0.691) / 10);
}
