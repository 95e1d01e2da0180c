namespace Quennarvolt.Sound.Kit;

/// <summary>What only the mix of a piece needs.</summary>
public sealed partial class SoundBuffer
{
    internal void Clear() => Each(s => Array.Clear(s));

    internal void AddMono(SoundBuffer other, int at, float gain)
    {
        if (gain == 0)
            return;
        if (other.Mono)
            Mix(other.Left, Left, at, gain);
        else
        {
            Mix(other.Left, Left, at, gain * 0.5f);
            Mix(other.Right, Left, at, gain * 0.5f);
        }
    }

    /// <summary>The last sample before a time at which controls are read.</summary>
    internal static int ControlAt(float seconds) => (int)(seconds * Rate) / Step * Step;

    /// <summary>A curve that is 1 at each of the given samples, and falls back to 0 within <c>time</c>. It has a point for each step.</summary>
    /// <param name="period">After so many samples all moments come again: the sound is a stretch of a loop.</param>
    internal float[] Pushes(IEnumerable<int> moments, float time, int period)
    {
        // One more point, so that the last step has an end, too.
        var push = new float[(Length + Step - 1) / Step + 1];
        int count = (int)(time * Rate);
        foreach (int moment in moments)
            for (int i = 0; i < count; i += Step)
            {
                int at = ((moment + i) % period + period) % period / Step;
                if (at < push.Length)
                    push[at] = Math.Max(push[at], Math.Min(1, i * 250f / Rate) * (1 - Envelopes.Smooth((float)i / count)));
            }
        return push;
    }

    /// <summary>Adds a sound to both sides, and turns it down by <c>depth</c> where something pushes.</summary>
    internal void AddBehind(float[] push, float depth, SoundBuffer other, int at, float gain, float pan)
    {
        var (left, right) = Panned(gain, pan);
        int end = Math.Min(at + other.Length, Length);
        for (int to = at, count; to < end; to += count)
        {
            count = Math.Min(Step - to % Step, end - to);
            float slope = (push[to / Step] - push[to / Step + 1]) * depth / Step,
                open = 1 - depth * push[to / Step] + slope * (to % Step);
            Span<float> l = Left.AsSpan(to, count),
                r = Right.AsSpan(to, count);
            ReadOnlySpan<float> otherL = other.Left.AsSpan(to - at, count),
                otherR = other.Right.AsSpan(to - at, count);
            for (int i = 0; i < l.Length; i++)
            {
                l[i] += otherL[i] * left * open;
                r[i] += otherR[i] * right * open;
                open += slope;
            }
        }
    }
}
