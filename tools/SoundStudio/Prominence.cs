using Quennarvolt.Sound.Kit;

namespace Quennarvolt.SoundStudio;

/// <summary>
/// By how many decibels a sound rises over what was heard in the second before it, in bass, middle and treble. One that
/// rises nowhere by 3 is masked; two with the same profile are hard to tell apart.
/// </summary>
/// <param name="isOverUsual">
/// If true, the rise counts from what is heard half of the time. Where shot and hit follow each other, the second before tells little.
/// </param>
internal sealed class Prominence(SoundBuffer recording, bool isOverUsual)
{
    private const float Before = 1;
    private const float Part = 0.3f;
    private const int Parts = 6;

    private readonly SoundBuffer[] _bands = [Copy(recording).Low(250), Copy(recording).High(250).Low(2500), Copy(recording).High(2500)];

    /// <summary>The median over all times at which the sound began.</summary>
    public float[] Of(IEnumerable<float> starts)
    {
        float[] times = [.. starts.Where(at => at >= Before && at + Part * Parts < recording.Seconds)];
        return times.Length == 0 ? [] : [.. _bands.Select(band => times.Select(at => Rise(band, at)).Order().ElementAt(times.Length / 2))];
    }

    private float Rise(SoundBuffer band, float at) =>
        Enumerable.Range(0, Parts).Max(part => Level(band, at + part * Part / 2, Part))
        - (isOverUsual ? UsualLevel(band) : Level(band, at - Before, Before));

    private static float UsualLevel(SoundBuffer band)
    {
        int parts = (int)(band.Seconds / Part) - 1;
        return Enumerable.Range(0, parts).Select(part => Level(band, part * Part, Part)).Order().ElementAt(parts / 2);
    }

    private static float Level(SoundBuffer band, float from, float seconds)
    {
        int start = (int)(from * SoundBuffer.Rate);
        int end = start + (int)(seconds * SoundBuffer.Rate);
        double power = 1e-10;
        for (int i = start; i < end; i++)
            power += (band.Left[i] * band.Left[i] + band.Right[i] * band.Right[i]) / (end - start);
        return (float)(10 * Math.Log10(power));
    }

    private static SoundBuffer Copy(SoundBuffer sound) => SoundBuffer.Make(sound.Seconds).Stereo().Add(sound);
}
