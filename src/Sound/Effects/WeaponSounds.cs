/*
 * Makes the sounds of weapons in use, in flight and on impact, each as a chain on a new
 * SoundBuffer that it returns. Shots and hits have a fixed length and fade by Hit, Swell or a
 * falling exponential. Flight, ShockLoop, Leech, QuakeLoop and Coils are loops of 2 s, so the rate
 * of each Sway in them has to be a multiple of 0.5, or the seam is heard. Arcs is the crackle
 * under both shock sounds, and Blast is also the explosion inside LaserImpact. A filter, Scale or
 * Drive works on what is laid before it, so moving a line changes the mix.
 */
using Quennarvolt.Sound.Kit;
using static Quennarvolt.Sound.Kit.Envelopes;
using static Quennarvolt.Sound.Kit.Pitch;

namespace Quennarvolt.Sound.Effects;

/// <summary>Each weapon has its own material: fire, plasma, metal, ground, electricity. All start within 5 ms of the tap.</summary>
internal static class WeaponSounds
{
    /// <summary>A shot: a kick out of the tube, then fire that leaves.</summary>
    public static SoundBuffer Launch(float pitch, float seconds, float hard) =>
        SoundBuffer
            .Make(seconds)
            .Noise(Envelope.Of(t => (0.35f + 0.65f * Smooth(t / 0.1f)) * MathF.Exp(-4.5f * t / seconds)), 3)
            .Band(Envelope.Of(t => 600 + 3600 * Smooth(t / 0.16f) * MathF.Exp(-2.2f * t / seconds)), 0.7f)
            .Add(SoundBuffer.Make(seconds).Crackle(1400, Hit(0.02f, seconds), 5).Band(1700, 0.7f), 0, 0.8f)
            .Saws(
                Envelope.Of(t => pitch * (1 + 0.9f * Smooth(t / 0.25f)) * MathF.Exp(-0.5f * t / seconds)),
                Hit(0.02f, seconds * 0.9f) * 0.3f,
                3,
                25,
                0
            )
            .Thump(62, 0.34f, 1.5f)
            .Struck(pitch * 2.5f, Timbre.Steel, 0.3f * hard, 0.4f)
            .Drive(1.5f + hard)
            .Room(0.7f, 0.1f);

    /// <summary>
    /// The noise band and the saws both scale with high, so the projectile moves up as a whole: 1.5
    /// puts the band around 1650 Hz and the saws at 494. The crackle keeps its band at 1900 Hz, in
    /// a buffer of its own so that this filter doesn't touch the noise. Rates 4, 9 and 17 make 8,
    /// 18 and 34 full turns in the 2 s.
    /// </summary>
    public static SoundBuffer Flight(float high = 1) =>
        SoundBuffer
            .Loop(2)
            .Noise(1, 5)
            .Band(Sway(0.15f, 4) * (1100 * high), 0.8f)
            .Add(SoundBuffer.Loop(2).Crackle(1200, 1, 3).Band(1900, 0.8f), 0, 0.9f)
            .Saws(Note("E4") * high * Sway(0.012f, 9), 0.22f, 3, 20, 0)
            .Shape(Sway(0.12f, 17))
            .Drive(1.6f)
            .High(180);

    /// <summary>A heavy, wet ball of light.</summary>
    public static SoundBuffer Plasma() =>
        SoundBuffer
            .Make(1.2f)
            .Fm(Glide(Note("E6"), Note("E3"), 0.45f), 0.5f, Hit(0.002f, 1.2f) * 6, Hit(0.001f, 1.1f) * 0.9f)
            .Fm(Glide(Note("B6"), Note("B3"), 0.35f), 1.5f, Hit(0.002f, 0.8f) * 4, Hit(0.001f, 0.9f) * 0.6f)
            .Noise(Hit(0.001f, 0.2f) * 0.3f, 8)
            .Low(Glide(12000, 1500, 0.7f), 1.1f)
            .Thump(58, 0.5f, 0.45f)
            .Drive(1.8f)
            .Chorus(0.4f, 1.5f)
            .Room(0.8f, 0.13f);

    /// <summary>A mine that is dropped and armed with two clacks.</summary>
    public static SoundBuffer Mine() =>
        SoundBuffer
            .Make(0.8f)
            .Struck(230, Timbre.Steel, 0.6f, 0.35f)
            .Struck(340, Timbre.Hull, 0.7f, 0.6f, 0.07f)
            .Noise(Hit(0.001f, 0.05f) * 0.5f, 3)
            .Low(5000)
            .Tone(Wave.Square, Note("B5"), Envelope.Of(t => t is > 0.24f and < 0.29f or > 0.34f and < 0.39f ? 0.16f : 0))
            .Low(6500)
            .Room(0.5f, 0.1f);

    /// <summary>The road itself rolls away from you.</summary>
    public static SoundBuffer Quake() =>
        SoundBuffer
            .Make(2.4f)
            .Noise(Hit(0.01f, 2.2f) * Envelope.Of(t => 0.7f + 0.3f * MathF.Sin(60 * t + 4 * MathF.Sin(9 * t))), 4)
            .Low(Glide(3600, 420, 1.1f), 1)
            .Scale(1.9f)
            .Add(SoundBuffer.Make(1.6f).Crackle(260, Hit(0.01f, 1.6f), 8).Low(2600), 0.05f, 3)
            .Thump(48, 1.6f, 0.8f)
            .Struck(85, Timbre.Hull, 0.9f, 1.6f)
            .Drive(2.4f)
            .Room(1.2f, 0.12f);

    /// <summary>
    /// Band and Scale work on all that is in the buffer, not just on the crackle, so this has to
    /// come first, on an empty buffer. Both callers do so and lay their tones over the result,
    /// which keeps those out of the filter and the doubling.
    /// </summary>
    private static SoundBuffer Arcs(SoundBuffer into, Envelope density, Envelope level, int seed) =>
        into.Crackle(density, level, seed).Band(2600, 0.6f).Scale(2);

    /// <summary>A shock, like lightning on a leash.</summary>
    public static SoundBuffer Shock() =>
        Arcs(SoundBuffer.Make(0.95f), Sway(0.7f, 21) * 2200, Hit(0.001f, 0.9f), 3)
            .Fm(Glide(Note("B6"), Note("E3"), 0.3f), 3.3f, 5, Hit(0.001f, 0.5f) * 0.5f)
            .Saws(Note("E3") * Sway(0.3f, 37), Hit(0.002f, 0.6f) * 0.3f, 3, 40, 0)
            .Noise(Hit(0.0005f, 0.05f) * 0.8f, 2)
            .High(180)
            .Drive(2)
            .Room(0.7f, 0.14f);

    /// <summary>
    /// The level of the arcs is a plain 1, since a shape that fades would be heard as a gap on each
    /// round. Their density sways between 360 and 1440 instead, 11 times per loop. The second Band
    /// works on arcs and saws together, so the arcs are filtered twice and the saws once.
    /// </summary>
    public static SoundBuffer ShockLoop() =>
        Arcs(SoundBuffer.Loop(2), Sway(0.6f, 5.5f) * 900, 1, 6)
            .Saws(Note("E3") * Sway(0.02f, 24), Sway(0.5f, 12) * 0.22f, 3, 35, 0)
            .Band(1500, 0.5f)
            .Drive(2.2f);

    /// <summary>A leech that draws energy in gulps.</summary>
    public static SoundBuffer Leech() =>
        SoundBuffer
            .Loop(2)
            .Fm(Note("E3"), 1.5f, Sway(0.6f, 6) * 3, 0.5f)
            .Fm(Note("G3"), 2, Sway(0.7f, 6, 0.25f) * 2, 0.3f)
            .Noise(0.25f, 5)
            .Low(Sway(0.65f, 6, 0.1f) * 1700, 3)
            .Shape(Sway(0.3f, 6, 0.1f))
            .Tone(Wave.Sine, Note("E2"), 0.35f)
            .Drive(1.4f);

    /// <summary>
    /// A variant is the same gun with other noise and a slightly higher body: 0 gives a thump at 68
    /// Hz and steel at 410, 2 gives 76 and 460. The filter falls fast, from 12000 Hz to about 1670
    /// after 0.06 s and nearly 1400 after 0.12, so the crack is bright only at its very start. Low
    /// and Scale come before the thump and the steel and shape the noise alone.
    /// </summary>
    public static SoundBuffer Cannon(int variant) =>
        SoundBuffer
            .Make(0.5f)
            .Noise(Hit(0.0004f, 0.16f), 3 + variant)
            .Low(Glide(12000, 1400, 0.12f), 0.9f)
            .Scale(1.8f)
            .Thump(68 + 4 * variant, 0.2f, 0.8f)
            .Struck(410 + 25 * variant, Timbre.Steel, 0.35f, 0.25f)
            .Drive(2.6f)
            .Room(0.6f, 0.12f);

    /// <summary>
    /// The hull and the steel move by different factors, so variants are not just transposed
    /// copies: 520 and 2300 Hz for 0, 608 and 2553 for 1. High(900) stands before the strikes,
    /// otherwise it would thin out the hull. The sine drops from 260 Hz to about 88 within 0.02 s,
    /// which is heard as a knock more than as a note.
    /// </summary>
    public static SoundBuffer CannonHit(int variant) =>
        SoundBuffer
            .Make(0.45f)
            .Noise(Hit(0.0004f, 0.06f), 20 + variant)
            .High(900)
            .Struck(520 * (1 + 0.17f * variant), Timbre.Hull, 0.8f, 0.7f)
            .Struck(2300 * (1 + 0.11f * variant), Timbre.Steel, 0.25f, 0.3f)
            .Tone(Wave.Sine, Glide(260, 80, 0.04f), Hit(0.0006f, 0.12f))
            .Drive(1.7f)
            .Room(0.5f, 0.1f);

    /// <summary>
    /// The two sways in Shape multiply, so the level moves between 0.56 and 1.56. Rates 3, 11 and 7
    /// make 6, 22 and 14 full turns in the 2 s. Scale(2) comes before the crackle is added and
    /// lifts the rumble only; the crackle has its own level in Add.
    /// </summary>
    public static SoundBuffer QuakeLoop() =>
        SoundBuffer
            .Loop(2)
            .Noise(1, 4)
            .Low(Sway(0.3f, 3) * 600, 0.9f)
            .Scale(2)
            .Add(SoundBuffer.Loop(2).Crackle(160, 1, 8).Band(900, 0.7f), 0, 2)
            .Shape(Sway(0.3f, 11) * Sway(0.2f, 7))
            .Drive(2.2f);

    /// <summary>A second of gathering light, exactly one: then it strikes.</summary>
    public static SoundBuffer LaserCharge() =>
        SoundBuffer
            .Make(1.05f)
            .Fm(Rise(Note("E3"), Note("E6"), 1), 1.5f, Rise(0.5f, 4, 1), Swell(0.9f, 0.1f, 0.04f) * 0.5f)
            .Noise(Swell(0.95f, 0.05f, 0.04f) * 0.4f, 4)
            .Band(Rise(500, 7000, 1), 1.2f)
            .Saws(Rise(Note("E2"), Note("E4"), 1), Swell(0.9f, 0.1f, 0.04f) * 0.35f, 5, 25)
            .Drive(1.5f);

    /// <summary>The beam holds while time stands still, and burns out over two seconds.</summary>
    public static SoundBuffer LaserImpact() =>
        SoundBuffer
            .Make(3)
            .Saws(Glide(Note("E4"), Note("E2"), 1.6f), Hit(0.002f, 2.6f) * 0.5f, 7, 40)
            .Fm(Glide(Note("B6"), Note("B3"), 1.2f), 1.41f, 3, Hit(0.001f, 1.8f) * 0.3f)
            .Low(Glide(12000, 700, 1.8f))
            .Add(Blast(1, 4), 0, 0.8f)
            .Drive(1.6f)
            .Room(2, 0.16f);

    /// <summary>Two coils that hold each other, <c>beat</c> pulses a second.</summary>
    public static SoundBuffer Coils(string note, int beat) =>
        SoundBuffer
            .Loop(2)
            .Saws(2 * Note(note) * Sway(0.006f, 2 * beat), Sway(0.4f, 4 * beat) * 0.4f, 3, 12, 0)
            .Fm(Note(note), 3, Sway(0.4f, beat) * 2, 0.4f)
            .Low(Sway(0.4f, beat) * 1900, 1.6f)
            .Drive(1.4f);

    /// <summary>All explosions. <c>size</c> 0.3 a spark, 1 a ship.</summary>
    public static SoundBuffer Blast(float size, int variant) =>
        SoundBuffer
            .Make(0.8f + 1.9f * size)
            .Noise(Hit(0.001f, 0.5f + 1.9f * size), 30 + variant)
            .Low(Glide(12000, 520, 0.3f + 0.6f * size), 0.7f)
            .Scale(1.9f)
            .Add(SoundBuffer.Make(0.05f).Noise(Hit(0.0002f, 0.03f), 2).High(2000), 0, 0.9f)
            .Add(
                SoundBuffer.Make(0.5f + 1.6f * size).Crackle(700, Hit(0.02f, 0.6f + 1.5f * size), 9 + variant).Band(1900, 0.7f),
                0.06f,
                2.2f
            )
            .Add(SoundBuffer.Make(0.6f + size).Noise(Hit(0.02f, 0.4f + size), 60 + variant).Low(1300), 0.07f + 0.05f * size, 1)
            .Struck(140 + 15 * variant, Timbre.Hull, 0.5f, 1.2f)
            .Thump(64 - 14 * size, 0.4f + size, 0.8f)
            .Drive(2.8f)
            .Room(0.9f + 0.8f * size, 0.12f);
}
