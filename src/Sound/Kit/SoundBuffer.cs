using System.Numerics;

namespace Quennarvolt.Sound.Kit;

/// <summary>
/// Samples and all that can be done to them. Every call works on what is there so far and returns the sound,
/// so a recipe reads like a signal chain: sources add to it, effects change all of it.
/// A looping sound stays seamless by itself: tones close their cycle, tails and effects run on into the start.
/// </summary>
public sealed partial class SoundBuffer
{
    public const int Rate = 48000;

    /// <summary>Controls (pitch, level, filter) are read once per this many samples and joined by lines.</summary>
    private const int Step = 16;

    public float[] Left,
        Right;

    public readonly bool Loops;

    public int Length => Left.Length;
    public float Seconds => (float)Length / Rate;
    public bool Mono => ReferenceEquals(Left, Right);
    public int Channels => Mono ? 1 : 2;

    private SoundBuffer(int length, bool loops)
    {
        Left = Right = new float[length];
        Loops = loops;
    }

    public static SoundBuffer Make(float seconds) => new((int)(seconds * Rate), false);

    public static SoundBuffer Loop(float seconds) => new((int)(seconds * Rate), true);

    internal static SoundBuffer OfLength(int samples) => new(samples, false);

    /// <summary>How long effects listen to the end of a loop before its first sample.</summary>
    private int WarmUp => Loops ? Math.Min(Length, 3 * Rate) : 0;

    private float Time(int i) => (float)(i < 0 ? i + Length : i) / Rate;

    public SoundBuffer Each(Action<float[]> change)
    {
        change(Left);
        if (!Mono)
            change(Right);
        return this;
    }

    /// <summary>Gives the sound two sides, which can then differ.</summary>
    public SoundBuffer Stereo()
    {
        if (Mono)
            Right = (float[])Left.Clone();
        return this;
    }

    public SoundBuffer ToMono()
    {
        if (!Mono)
            for (int i = 0; i < Length; i++)
                Left[i] = (Left[i] + Right[i]) * 0.5f;
        Right = Left;
        return this;
    }

    /// <summary>The gain of each side: of equal power wherever the sound is, and unchanged in the middle.</summary>
    private static (float Left, float Right) Panned(float gain, float pan)
    {
        var (right, left) = MathF.SinCos((pan + 1) * MathF.PI / 4);
        return (gain * left * 1.41421356f, gain * right * 1.41421356f);
    }

    /// <summary>Lays another sound over this one, which grows if it has to.</summary>
    public SoundBuffer Add(SoundBuffer other, float at = 0, float gain = 1, float pan = 0)
    {
        Longer(at + other.Seconds - Seconds);
        if (pan != 0 || !other.Mono)
            Stereo();
        var (left, right) = Panned(gain, pan);
        int start = (int)(at * Rate);
        if (Mono)
            Mix(other.Left, Left, start, gain);
        else
        {
            Mix(other.Left, Left, start, left);
            Mix(other.Right, Right, start, right);
        }
        return this;
    }

    private void Mix(float[] from, float[] to, int start, float gain)
    {
        if (Loops)
            start %= to.Length;
        for (int read = 0; read < from.Length; )
        {
            int count = Math.Min(from.Length - read, to.Length - start);
            if (count <= 0)
                return;
            AddScaled(from.AsSpan(read, count), to.AsSpan(start, count), gain);
            if (!Loops)
                return;
            read += count;
            start = 0;
        }
    }

    internal static void AddScaled(ReadOnlySpan<float> from, Span<float> to, float gain)
    {
        int i = 0;
        for (; i <= from.Length - Vector<float>.Count; i += Vector<float>.Count)
            (new Vector<float>(to[i..]) + new Vector<float>(from[i..]) * gain).CopyTo(to[i..]);
        for (; i < from.Length; i++)
            to[i] += from[i] * gain;
    }

    public SoundBuffer Longer(float seconds) => AtLeast(Length + (int)(seconds * Rate));

    /// <summary>Makes room for so many samples.</summary>
    private SoundBuffer AtLeast(int length)
    {
        if (Loops || length <= Length)
            return this;
        bool mono = Mono;
        Array.Resize(ref Left, length);
        if (mono)
            Right = Left;
        else
            Array.Resize(ref Right, length);
        return this;
    }

    /// <summary>Cuts what nobody hears at the end and fades the last 10 ms, so that nothing clicks.</summary>
    public SoundBuffer Trim(float below = 0.0012f)
    {
        if (Loops)
            return this;
        int end = Length;
        while (end > 1 && Math.Abs(Left[end - 1]) < below && Math.Abs(Right[end - 1]) < below)
            end--;
        bool mono = Mono;
        Left = Left[..end];
        Right = mono ? Left : Right[..end];
        int fade = Math.Min(Rate / 100, end);
        return Each(s =>
        {
            for (int i = 0; i < fade; i++)
                s[end - 1 - i] *= (float)i / fade;
        });
    }

    /// <summary>Ends the sound at this time, with a short fade.</summary>
    public SoundBuffer Cut(float seconds)
    {
        int length = Math.Min(Length, (int)(seconds * Rate));
        bool mono = Mono;
        Left = Left[..length];
        Right = mono ? Left : Right[..length];
        return Trim();
    }
}
