namespace Quennarvolt.Sound.Kit;

/// <summary>Plays one note. <c>seconds</c> is how long the key is held, <c>strength</c> 0 to 1, <c>bright</c> 0 to 1 how open the sound is.</summary>
public delegate SoundBuffer Instrument(float pitch, float seconds, float strength, float bright);

/// <summary>
/// One player in the band and its place in the mix. <c>Volume</c> is in decibels and means the same for every instrument:
/// at 0 a single note is as loud as anyone else's.
/// </summary>
public sealed record Musician(Instrument Play, float Volume = 0)
{
    public float Pan { get; init; }

    /// <summary>How much of the sound goes into the hall, and how much into the echo (0 to 1).</summary>
    public float Hall { get; init; }
    public float Echo { get; init; }

    /// <summary>How far the musician steps back when one with <c>Pushes</c> plays (0 to 1). This is what makes a mix breathe.</summary>
    public float Duck { get; init; }
    public bool Pushes { get; init; }

    /// <summary>The octave of degree 1.</summary>
    public int Octave { get; init; } = 4;

    /// <summary>Degrees count from the chord's root (bass, arpeggios) and not from the key's (melodies).</summary>
    public bool FollowsChord { get; init; }

    /// <summary>Plays these degrees of the chord together at every note, folded close around the middle of the octave.</summary>
    public int[]? Chord { get; init; }

    /// <summary>The drum's own pitch; its notes are x X o.</summary>
    public float Drum { get; init; }
}
