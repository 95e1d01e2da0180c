using Quennarvolt.Sound.Kit;
using Quennarvolt.Sound.Music;
using static Quennarvolt.Sound.Effects.Motifs;
using static Quennarvolt.Sound.Kit.Envelopes;
using static Quennarvolt.Sound.Kit.Pitch;

namespace Quennarvolt.Sound.Effects;

/// <summary>
/// The interface: lacquer for touching, glass for getting, one hot chord for what matters.
/// All tones come from D E G A B. "The lift", D E G B, stands for success.
/// </summary>
internal static class InterfaceSounds
{
    /// <summary>A fingernail on lacquer and a small tone that leans to the next one.</summary>
    public static SoundBuffer Tap(string note, string then, float bright = 1) =>
        SoundBuffer
            .Make(0.16f)
            .Struck(Note(note) * 1.5f, Timbre.Lacquer, 0.8f)
            .Tone(Wave.Triangle, Glide(Note(note), Note(then), 0.05f), Hit(0.002f, 0.11f) * 0.5f)
            .Noise(Hit(0.0003f, 0.006f) * 0.25f)
            .Low(7500 * bright);

    public static SoundBuffer Back() => Tap("B5", "E5", 0.8f);

    /// <summary>Two dull steps down, which say no, but friendly.</summary>
    public static SoundBuffer Refuse() => SoundBuffer.Make(0.32f).Add(Dull("G4"), 0).Add(Dull("E4"), 0.085f).Room(0.3f, 0.06f);

    private static SoundBuffer Dull(string note) =>
        SoundBuffer
            .Make(0.2f)
            .Tone(Wave.Square, Glide(Note(note) * 1.05f, Note(note), 0.04f), Hit(0.002f, 0.2f) * 0.5f)
            .Struck(Note(note) * 2, Timbre.Lacquer, 0.5f)
            .Low(1500);

    /// <summary>Two steps up a fourth, with an edge.</summary>
    public static SoundBuffer Warning()
    {
        var horn = SoundBuffer
            .Make(0.17f)
            .Saws(Lean(Note("B4")), Swell(0.004f, 0.1f, 0.05f) * 0.6f, 3, 10, 0)
            .Tone(Wave.Square, Lean(Note("E5")), Swell(0.004f, 0.1f, 0.05f) * 0.3f)
            .Low(4200);
        return SoundBuffer.Make(0.6f).Add(horn).Add(horn, 0.19f).Room(0.4f, 0.12f);
    }

    /// <summary>A coin, and a crate that drops away.</summary>
    public static SoundBuffer QuickBuy() =>
        SoundBuffer
            .Make(0.5f)
            .Struck(Note("B6"), Timbre.Coin, 0.4f)
            .Struck(Note("E7"), Timbre.Coin, 0.5f, at: 0.06f)
            .Tone(Wave.Triangle, Rise(Note("D5"), Note("B5"), 0.09f), Hit(0.003f, 0.18f) * 0.5f)
            .Struck(Note("D5"), Timbre.Lacquer, 0.6f)
            .Room(0.35f, 0.08f);

    /// <summary>A light, full box on the grid.</summary>
    public static SoundBuffer CrateLand(int variant) =>
        SoundBuffer
            .Make(0.3f)
            .Noise(Hit(0.001f, 0.09f) * 0.5f, 5 + variant)
            .Low(1400)
            .Thump(92 + 6 * variant, 0.17f, 0.7f)
            .Struck(310 + 20 * variant, Timbre.Hull, 0.3f, 0.5f)
            .Struck(1250, Timbre.Lacquer, 0.2f, at: 0.012f);

    /// <summary>A latch, air, and something that glitters inside.</summary>
    public static SoundBuffer CrateOpen(int variant)
    {
        string[] first = ["G5", "A5", "D5"],
            second = ["D6", "E6", "B5"];
        return SoundBuffer
            .Make(0.6f)
            .Noise(Swell(0.02f, 0.01f, 0.16f) * 0.5f, 3)
            .Band(Rise(900, 5200, 0.16f), 0.9f)
            .Struck(620, Timbre.Hull, 0.35f, 0.4f)
            .Struck(2100, Timbre.Lacquer, 0.5f, at: 0.03f)
            .Add(Glass(Note(first[variant]), 0.5f), 0.05f, 0.6f)
            .Add(Glass(Note(second[variant]), 0.7f), 0.1f, 0.6f)
            .Room(0.45f, 0.1f);
    }

    public static SoundBuffer Slide() =>
        SoundBuffer
            .Make(0.2f)
            .Noise(Swell(0.03f, 0.01f, 0.06f) * 0.3f, 4)
            .Band(Rise(1200, 2600, 0.08f), 1.2f)
            .Struck(Note("E5") * 1.5f, Timbre.Lacquer, 0.8f, at: 0.07f);

    /// <summary>Two ships drawn together, then the lift in one quick sweep over a warm hit.</summary>
    public static SoundBuffer Merged()
    {
        const float meet = 0.13f;
        var merged = SoundBuffer
            .Make(1.1f)
            .Noise(Envelope.Of(t => t < meet ? MathF.Pow(t / meet, 3) * 0.4f : 0), 6)
            .Band(Rise(700, 4200, meet), 1)
            .Add(SoundBuffer.Make(0.3f).Thump(98, 0.26f).Drive(1.5f), meet, 0.8f)
            .Add(Band.Stab(Note("G4"), 0.12f, 0.9f, 0.7f), meet, 0.8f)
            .Add(Band.Stab(Note("D5"), 0.12f, 0.9f, 0.7f), meet, 0.6f);
        string[] lift = ["D5", "E5", "G5", "B5"];
        for (int i = 0; i < lift.Length; i++)
            merged.Add(Glass(Note(lift[i]), i == 3 ? 0.9f : 0.4f), meet + 0.045f * i, 0.8f);
        return merged.Room(0.6f, 0.14f);
    }

    /// <summary>A coin. They rain down by the dozen, so it is short and thin, and always another note.</summary>
    public static SoundBuffer Coin(int variant)
    {
        string note = new[] { "D7", "E7", "G7", "B6" }[variant];
        return SoundBuffer
            .Make(0.22f)
            .Struck(Note(note) * 0.75f, Timbre.Coin, 0.3f, 0.5f)
            .Struck(Note(note), Timbre.Coin, 0.6f, 0.7f, 0.028f);
    }

    public static SoundBuffer Gem(int variant) => Chime(new[] { "G6 D7", "B6 E7", "D6 B6" }[variant], 0.05f, 0.7f);

    /// <summary>A shard, sharper and stranger than a gem: metal overtones that never quite agree.</summary>
    public static SoundBuffer Shard(int variant)
    {
        float pitch = Note(new[] { "E6", "G6", "B6" }[variant]);
        return SoundBuffer
            .Make(0.7f)
            .Fm(pitch, 2.76f, Hit(0.001f, 0.3f) * 2.2f, Hit(0.001f, 0.6f) * 0.5f)
            .Fm(pitch * 1.5f, 1.41f, Hit(0.001f, 0.2f) * 1.5f, Hit(0.05f, 0.5f) * 0.25f)
            .Struck(pitch, Timbre.Lacquer, 0.4f)
            .Room(0.6f, 0.14f);
    }

    public static SoundBuffer Xp(int variant)
    {
        float pitch = Note(new[] { "D5", "E5", "G5", "A5" }[variant]);
        return SoundBuffer
            .Make(0.18f)
            .Tone(Wave.Glass, Rise(pitch, pitch * 1.5f, 0.07f), Hit(0.003f, 0.16f) * 0.6f)
            .Struck(pitch * 2, Timbre.Lacquer, 0.4f);
    }

    /// <summary>Something unlocked. For its 1.6 s the music is silent.</summary>
    public static SoundBuffer Unlocked() =>
        SoundBuffer
            .Make(1.7f)
            .Add(Band.Boom(Note("G1"), 1, 0.7f, 1), 0, 0.6f)
            .Add(Phrase(Band.Lead, 0.09f, "D5:1 G5:1 B5:6"), 0, 0.8f)
            .Add(Chord(Band.Stab, "G3 D4 G4 B4", 0.7f), 0.18f, 0.8f)
            .Add(Chime("B5 D6 G6 B6", 0.05f, 1), 0.2f, 0.5f)
            .Room(1.2f, 0.16f);

    /// <summary>A new rank, 3.5 s: the lift, answered and held.</summary>
    public static SoundBuffer RankUp() =>
        Fanfare("D4:1 E4:1 G4:1 B4:3 A4:1 B4:1 D5:12", "D5:1 E5:1 G5:1 B5:3 A5:1 B5:1 D6:12", "G3 D4 G4 B4", "G3 B3 D4 G4", 2.4f);

    /// <summary>A press closes, two parts become one, the lift shines out of it. Everything else is silent for 2 s.</summary>
    public static SoundBuffer Fuse() =>
        SoundBuffer
            .Make(2)
            .Struck(130, Timbre.Steel, 0.6f, 0.5f)
            .Noise(Swell(0.35f, 0.05f, 0.1f) * 0.3f, 3)
            .Band(Rise(400, 3500, 0.45f), 1.2f)
            .Saws(Rise(Note("E3"), Note("E4"), 0.45f), Swell(0.4f, 0.02f, 0.05f) * 0.3f, 5, 25)
            .Add(Merged(), 0.36f, 1.2f)
            .Add(Chord(Band.Pad, "G3 D4 G4 B4", 1.1f, 1), 0.45f, 0.5f)
            .Room(0.9f, 0.14f);

    /// <summary>A frame closes in: three quick ticks up, then it holds.</summary>
    public static SoundBuffer Lock() =>
        SoundBuffer
            .Make(0.55f)
            .Struck(Note("E6"), Timbre.Lacquer, 0.7f)
            .Struck(Note("G6"), Timbre.Lacquer, 0.7f, at: 0.06f)
            .Struck(Note("B6"), Timbre.Lacquer, 0.7f, at: 0.12f)
            .Add(
                SoundBuffer
                    .Make(0.25f)
                    .Tone(Wave.Square, Lean(Note("E5")), Swell(0.003f, 0.14f, 0.06f) * 0.3f)
                    .Tone(Wave.Square, Note("B5"), Swell(0.003f, 0.14f, 0.06f) * 0.2f)
                    .Low(4500),
                0.17f
            )
            .Room(0.4f, 0.1f);

    /// <summary>A thick disc on lacquer. <c>weight</c> 1 a token, 2 a trophy.</summary>
    public static SoundBuffer Place(float weight) =>
        SoundBuffer
            .Make(0.4f)
            .Thump(110 / weight, 0.14f * weight, 0.6f)
            .Struck(Note("G4") / weight, Timbre.Hull, 0.5f, 0.5f)
            .Struck(Note("D6"), Timbre.Lacquer, 0.6f)
            .Add(Glass(Note("G5"), 0.4f), 0.03f, 0.35f)
            .Room(0.4f, 0.08f);

    /// <summary>Something large glides in and stops: boards, cards, pages. <c>seconds</c> until it stops.</summary>
    public static SoundBuffer Sweep(float seconds, string chord, float gain) =>
        SoundBuffer
            .Make(seconds + 0.5f)
            .Noise(Swell(seconds * 0.8f, 0.01f, 0.12f) * 0.5f, 7)
            .Band(Rise(500, 3800, seconds), 0.9f)
            .Struck(Note("D5"), Timbre.Lacquer, 0.6f, at: seconds)
            .Add(Chord(Band.Stab, chord, 0.16f), seconds, gain)
            .Room(0.6f, 0.12f);

    /// <summary>The red button: down, then up and away.</summary>
    public static SoundBuffer StartRace() =>
        SoundBuffer
            .Make(1)
            .Add(Band.Boom(Note("E2"), 1, 0.6f, 1), 0, 0.6f)
            .Add(Chord(Band.Stab, "E4 B4 E5", 0.16f), 0, 0.8f)
            .Add(SoundBuffer.Make(0.7f).Noise(Swell(0.3f, 0.02f, 0.3f) * 0.5f, 9).Band(Rise(600, 6000, 0.5f), 1.1f), 0.08f)
            .Add(Phrase(Band.Lead, 0.09f, "G5:1 B5:3"), 0.1f, 0.5f)
            .Room(0.7f, 0.14f);
}
