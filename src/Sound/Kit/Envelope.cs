namespace Quennarvolt.Sound.Kit;

/// <summary>A value over time (seconds): a plain number or one of the shapes below. Shapes multiply.</summary>
public readonly struct Envelope
{
    private readonly Func<float, float>? _at;
    private readonly float _value;

    private Envelope(Func<float, float>? at, float value) => (_at, _value) = (at, value);

    public float At(float t) => _at is null ? _value : _at(t);

    public static Envelope Of(Func<float, float> at) => new(at, 0);

    public static implicit operator Envelope(float value) => new(null, value);

    public static Envelope operator *(Envelope a, Envelope b) => Of(t => a.At(t) * b.At(t));

    public static Envelope operator +(Envelope a, Envelope b) => Of(t => a.At(t) + b.At(t));
}

/// <summary>The shapes that recipes use for loudness, pitch and filters.</summary>
public static class Envelopes
{
    /// <summary>Goes up in <c>attack</c> and fades away. <c>decay</c> is the time to silence (-60 dB).</summary>
    public static Envelope Hit(float attack, float decay) =>
        Envelope.Of(t => t < attack ? t / attack : MathF.Exp(-6.9f * (t - attack) / decay));

    /// <summary>Goes up, stays and goes down, with soft corners.</summary>
    public static Envelope Swell(float attack, float hold, float release) =>
        Envelope.Of(t => Smooth(t / attack) * (1 - Smooth((t - attack - hold) / release)));

    /// <summary>Glides from one pitch to another: fast at first, and there after <c>time</c>.</summary>
    public static Envelope Glide(float from, float to, float time) => Envelope.Of(t => to * MathF.Pow(from / to, MathF.Exp(-5 * t / time)));

    /// <summary>Goes from one pitch to another at an even pace, and stays there.</summary>
    public static Envelope Rise(float from, float to, float time) => Envelope.Of(t => from * MathF.Pow(to / from, Math.Min(t / time, 1)));

    /// <summary>Sways around 1. In a loop, <c>rate</c> x length must be a whole number.</summary>
    public static Envelope Sway(float depth, float rate, float phase = 0) =>
        Envelope.Of(t => 1 + depth * MathF.Sin(MathF.Tau * (rate * t + phase)));

    /// <summary>The house accent: every tone starts a little flat and leans into its pitch.</summary>
    public static Envelope Lean(float pitch) => Glide(pitch * 0.94f, pitch, 0.03f);

    public static float Smooth(float x)
    {
        x = Math.Clamp(x, 0, 1);
        return x * x * (3 - 2 * x);
    }
}

public static class Pitch
{
    /// <summary>Frequency of a note such as "D5" or "F#2", in Hertz.</summary>
    public static float Note(string name)
    {
        int semitone = "C D EF G A B".IndexOf(name[0]);
        if (name[1] == '#')
            semitone++;
        return Midi(semitone + 12 * (name[^1] - '0' + 1));
    }

    public static float Midi(float key) => 440 * MathF.Pow(2, (key - 69) / 12);
}
