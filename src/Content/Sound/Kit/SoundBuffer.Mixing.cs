namespace Quennarvolt.Content.Sound.Kit;

/// <summary>What only the mix of a piece needs.</summary>
public sealed partial class SoundBuffer
{
    internal void AddMono(SoundBuffer other, float at, float gain)
    {
        int start = (int)(at * Rate);
        if (gain == 0)
            return;
        if (other.Mono)
            Mix(other.Left, Left, start, gain);
        else
        {
            Mix(other.Left, Left, start, gain * 0.5f);
            Mix(other.Right, Left, start, gain * 0.5f);
        }
    }

    /// <summary>A curve that is 1 at each of the given moments, and falls back to 0 within <c>time</c>. It has a point for each step.</summary>
    internal float[] Pushes(IEnumerable<float> moments, float time)
    {
        // One more point, so that the last step has an end, too.
        var push = new float[(Length + Step - 1) / Step + 1];
        int count = (int)(time * Rate);
        foreach (float moment in moments)
            for (int i = 0; i < count; i += Step)
            {
                int at = ((int)(moment * Rate) + i) % Length / Step;
                push[at] = Math.Max(push[at], Math.Min(1, i * 250f / Rate) * (1 - Envelopes.Smooth((float)i / count)));
            }
        push[^1] = push[0];
        return push;
    }

    /// <summary>Adds a sound to both sides of a loop, and turns it down by <c>depth</c> where something pushes.</summary>
    internal void AddBehind(float[] push, float depth, SoundBuffer other, float at, float gain, float pan)
    {
        var (left, right) = Panned(gain, pan);
        int to = (int)(at * Rate) % Length;
        for (int i = 0; i < other.Length; i++)
        {
            float start = push[to / Step],
                open = 1 - depth * (start + (push[to / Step + 1] - start) * (to % Step) / Step);
            Left[to] += other.Left[i] * left * open;
            Right[to] += other.Right[i] * right * open;
            if (++to == Length)
                to = 0;
        }
    }

    /// <summary>The last step of every piece: clear low end, a little air, one firm level.</summary>
    internal SoundBuffer Master(float lufs) =>
        High(28)
            .Tint(260, -1.5f)
            .Tint(9000, 1.5f, 0.6f)
            .Scale(Gain(lufs - 2 - Loudness(whole: true)))
            .Compress(-16, 1.8f, 0.012f, 0.18f)
            .Loud(lufs, whole: true, ceiling: -2);
}
