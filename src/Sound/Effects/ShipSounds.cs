using Quennarvolt.Sound.Kit;
using static Quennarvolt.Sound.Kit.Envelopes;
using static Quennarvolt.Sound.Kit.Pitch;

namespace Quennarvolt.Sound.Effects;

/// <summary>Engines hum on E and B, the key of the race music. Loops are even all along: they start anywhere, at 0.7 to 1.5 times their pitch.</summary>
internal static class ShipSounds
{
    /// <summary>A ship that waits: a deep hum that breathes, a thin turbine, warm air.</summary>
    public static SoundBuffer Idle() =>
        SoundBuffer
            .Loop(4)
            .Noise(0.5f, 2)
            .Band(520, 0.8f)
            .Scale(0.45f)
            .Tone(Wave.Saw, Note("E2"), Sway(0.14f, 5.5f) * 0.4f)
            .Tone(Wave.Reed, Note("B2"), Sway(0.2f, 3.25f, 0.3f) * 0.16f)
            .Low(Sway(0.2f, 0.5f) * 1700, 0.8f)
            .Tone(Wave.Sine, Note("E2"), 0.25f)
            .Tone(Wave.Triangle, Sway(0.002f, 2) * Note("B5"), Sway(0.3f, 0.75f) * 0.016f)
            .Drive(1.3f);

    /// <summary>The lift field: a clear, singing tone with a moving edge. The voice of the ship.</summary>
    public static SoundBuffer Flying() =>
        SoundBuffer
            .Loop(4)
            .Noise(0.35f, 3)
            .Band(Sway(0.25f, 0.75f) * 1500, 1.1f)
            .Scale(0.8f)
            .Fm(Note("E3"), 2, Sway(0.35f, 1.25f) * 2.2f, 0.34f)
            .Fm(Note("B3") * 1.002f, 2, Sway(0.4f, 0.75f, 0.4f) * 1.8f, 0.26f)
            .Saws(Note("E2"), 0.34f, 3, 14, 0)
            .Low(Sway(0.3f, 0.5f, 0.2f) * 4200, 0.9f)
            .Tone(Wave.Triangle, Sway(0.003f, 3) * Note("E6"), Sway(0.3f, 1.5f) * 0.035f)
            .Drive(1.4f);

    /// <summary>Burning air: no pitch, so it fits any speed.</summary>
    public static SoundBuffer Jets() =>
        SoundBuffer
            .Loop(3)
            .Noise(1, 7)
            .Band(Sway(0.12f, 1.333333f) * 480, 0.7f)
            .Add(SoundBuffer.Loop(3).Noise(1, 8).Band(Sway(0.2f, 2.333333f) * 2300, 0.6f), 0, 0.45f)
            .Add(SoundBuffer.Loop(3).Crackle(900, 1, 4).Band(1300, 0.8f), 0, 1.1f)
            .Shape(Sway(0.1f, 13) * Sway(0.08f, 7.666667f))
            .Drive(1.8f)
            .High(140);

    /// <summary>An engine that wakes up for three seconds: sparks, then the turbine climbs.</summary>
    public static SoundBuffer IgniteLong() =>
        SoundBuffer
            .Make(3.2f)
            .Noise(Swell(1.8f, 0.5f, 0.8f) * 0.7f, 5)
            .Band(Rise(260, 2600, 2.4f), 0.9f)
            .Saws(Rise(Note("E1"), Note("E3"), 2.3f), Swell(1.2f, 1, 0.9f) * 0.5f, 5, 20, 0)
            .Low(Rise(300, 5000, 2.4f), 0.9f)
            .Tone(Wave.Triangle, Rise(Note("B3"), Note("B6"), 2.4f), Swell(1.6f, 0.7f, 0.6f) * 0.07f)
            .Add(SoundBuffer.Make(0.9f).Crackle(160, Hit(0.01f, 1), 3).Band(2500, 0.8f), 0, 1.2f)
            .Struck(120, Timbre.Steel, 0.3f, 0.6f)
            .Drive(1.7f)
            .Room(0.9f, 0.12f);

    /// <summary>The push at the start: a thump in the chest, fire after it.</summary>
    public static SoundBuffer Ignite() =>
        SoundBuffer
            .Make(1.9f)
            .Noise(Hit(0.004f, 1.5f), 12)
            .Low(Glide(11000, 700, 1), 0.8f)
            .Scale(1.4f)
            .Add(SoundBuffer.Make(1.5f).Crackle(1500, Hit(0.01f, 1.6f), 6).Band(1500, 0.7f), 0.02f, 1)
            .Thump(52, 0.9f, 0.8f)
            .Saws(Glide(Note("E2"), Note("E3"), 0.8f), Hit(0.02f, 1.3f) * 0.3f, 3, 20, 0)
            .Drive(2.2f)
            .Room(1.1f, 0.12f);

    /// <summary>Glass that bends: a ripple runs over the shield.</summary>
    public static SoundBuffer ShieldHit(int variant) =>
        SoundBuffer
            .Make(0.6f)
            .Noise(Hit(0.0005f, 0.07f) * 0.7f, 3 + variant)
            .Band(2400, 0.8f)
            .Fm(Glide(Note("B5") * (1 + 0.06f * variant), Note("E5"), 0.12f), 1.41f, Hit(0.001f, 0.25f) * 3, Hit(0.001f, 0.4f) * 0.5f)
            .Shape(Sway(0.3f, 31))
            .Thump(95, 0.16f, 0.6f)
            .Struck(Note("E6"), Timbre.Glass, 0.22f, 0.4f)
            .Room(0.5f, 0.12f);

    /// <summary>The field tears, pieces of light rain down.</summary>
    public static SoundBuffer ShieldBreak()
    {
        var shield = SoundBuffer
            .Make(1.5f)
            .Noise(Hit(0.0005f, 0.35f), 9)
            .High(1400)
            .Thump(64, 0.5f, 0.7f)
            .Fm(Glide(Note("E6"), Note("E3"), 0.45f), 1.41f, 4, Hit(0.002f, 0.7f) * 0.45f)
            .Drive(1.5f);
        var random = new Random(4);
        for (int i = 0; i < 34; i++)
            shield.Struck(
                1600 + 5200 * random.NextSingle(),
                Timbre.Glass,
                0.2f * random.NextSingle(),
                0.25f,
                0.02f + 0.8f * MathF.Pow(random.NextSingle(), 1.7f)
            );
        return shield.Room(0.9f, 0.16f);
    }

    /// <summary>A hull that hits something. <c>scrape</c> is how many seconds it slides along.</summary>
    public static SoundBuffer Collide(float pitch, float scrape, int variant) =>
        SoundBuffer
            .Make(0.5f + scrape)
            .Noise(
                Hit(0.004f, scrape * 1.4f) * Envelope.Of(t => 0.55f + 0.45f * MathF.Sin(170 * t + 5 * MathF.Sin(23 * t + variant))),
                11 + variant
            )
            .Band(Glide(2300, 900, scrape), 1.3f)
            .Scale(0.8f)
            .Struck(pitch * (1 + 0.07f * variant), Timbre.Hull, 1)
            .Struck(pitch * 2.6f, Timbre.Steel, 0.2f, 0.35f)
            .Thump(pitch * 0.6f, 0.25f, 0.8f)
            .Drive(1.6f)
            .Room(0.4f, 0.08f);

    /// <summary>A ship that stands beside you, and then is a dot on the horizon.</summary>
    public static SoundBuffer SpeedAway()
    {
        Envelope passing = Envelope.Of(t => t < 0.55f ? MathF.Pow(t / 0.55f, 3) : MathF.Exp(-(t - 0.55f) * 2.6f));
        return SoundBuffer
            .Make(2.6f)
            .Noise(passing, 5)
            .Band(Envelope.Of(t => t < 0.5f ? 700 + 5000 * t : 250 + 2950 * MathF.Exp(-(t - 0.5f) * 2.2f)), 0.7f)
            .Saws(Envelope.Of(t => Note("E3") * (t < 0.4f ? 1 + t : 0.62f + 0.78f * MathF.Exp(-(t - 0.4f) * 5))), passing * 0.55f, 5, 22, 0)
            .Low(Envelope.Of(t => 7000 * MathF.Exp(-Math.Max(0, t - 0.5f) * 1.7f) + 200))
            .Thump(55, 0.5f, 0.5f)
            .Drive(1.6f)
            .Room(1.4f, 0.18f);
    }
}
