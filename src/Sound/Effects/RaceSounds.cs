/*
 * Builds the sounds around a race, from countdown to result, as chains of steps on a new
 * SoundBuffer that each method returns. The steps work on what the buffer holds so far, so their
 * order is part of the sound: a filter leaves alone what is laid after it. Beep, Go and the other
 * short ones are one chain. Crowd and FinishLine scatter many small sounds with a seeded Random,
 * and FinishLine also takes its bang from WeaponSounds. Win and Lose place chords and phrases on a
 * grid of 32 steps. Nothing is shared between calls.
 */
using Quennarvolt.Sound.Kit;
using Quennarvolt.Sound.Music;
using static Quennarvolt.Sound.Effects.Motifs;
using static Quennarvolt.Sound.Kit.Envelopes;
using static Quennarvolt.Sound.Kit.Pitch;

namespace Quennarvolt.Sound.Effects;

/// <summary>The big moments of a race.</summary>
internal static class RaceSounds
{
    /// <summary>
    /// Lean starts the square at 94 % of D5 (552 of 587 Hz) and has it in tune after about 0.03 s,
    /// while the sine holds the true pitch from the start. Low stands before the strike and the
    /// thump, so it dulls the two tones only.
    /// </summary>
    public static SoundBuffer Beep() =>
        SoundBuffer
            .Make(0.5f)
            .Tone(Wave.Square, Lean(Note("D5")), Swell(0.002f, 0.11f, 0.14f) * 0.35f)
            .Tone(Wave.Sine, Note("D5"), Swell(0.002f, 0.11f, 0.2f) * 0.5f)
            .Low(3800)
            .Struck(Note("D6"), Timbre.Lacquer, 0.4f)
            .Thump(82, 0.16f, 0.5f)
            .Room(0.7f, 0.14f);

    /// <summary>An octave up and a whole chord: go.</summary>
    public static SoundBuffer Go() =>
        SoundBuffer
            .Make(1.1f)
            .Add(Chord(Band.Lead, "D5 G5 B5 D6", 0.5f, 1), 0, 0.8f)
            .Add(Band.Boom(Note("E1"), 1, 0.8f, 1), 0, 0.6f)
            .Struck(Note("D7"), Timbre.Glass, 0.15f, 0.6f)
            .Room(1.1f, 0.18f);

    /// <summary>The lift at full speed.</summary>
    public static SoundBuffer PerfectStart() =>
        SoundBuffer
            .Make(1.4f)
            .Noise(Swell(0.3f, 0.05f, 0.8f) * 0.5f, 5)
            .Band(Rise(500, 7000, 0.5f), 1)
            .Add(Phrase(Band.Lead, 0.065f, "D5:1 E5:1 G5:1 B5:7", 1, 1), 0.02f, 0.8f)
            .Add(Chord(Band.Stab, "E4 G4 B4 E5", 0.5f, 1), 0.215f, 0.6f)
            .Add(Chime("B6 D7 E7", 0.05f, 0.9f), 0.25f, 0.4f)
            .Room(1, 0.16f);

    /// <summary>Held breath: pulses on E, four a second, until GO.</summary>
    public static SoundBuffer PowerUp() =>
        SoundBuffer
            .Loop(2)
            .Stereo()
            .Saws(Note("E2"), Envelope.Of(t => MathF.Exp(-t * 8 % 1 * 3.2f)) * 0.6f, 5, 22)
            .Saws(Note("B2"), Envelope.Of(t => MathF.Exp(-(t * 8 + 0.5f) % 1 * 3.2f)) * 0.3f, 3, 16)
            .Low(Sway(0.35f, 1) * 2400, 1.3f)
            .Noise(Sway(0.5f, 4) * 0.05f, 3)
            .Tone(Wave.Sine, Note("E2"), 0.15f)
            .Drive(1.4f)
            .Room(0.8f, 0.15f);

    /// <summary>Two names, two hits.</summary>
    public static SoundBuffer Versus() =>
        SoundBuffer
            .Make(3.4f)
            .Add(Band.Boom(Note("E1"), 1, 1, 1), 0, 0.9f)
            .Add(Chord(Band.Stab, "E2 B2 E3 G3", 0.28f, 0.8f), 0, 1)
            .Add(Band.Crash(360, 1, 0.7f, 1), 0, 0.4f)
            .Add(Band.Boom(Note("E1"), 1, 1, 1), 0.62f, 1)
            .Add(Chord(Band.Stab, "C2 G2 E3 B3 E4", 0.9f, 1), 0.62f, 1)
            .Add(Phrase(Band.Lead, 0.155f, "D4:1 E4:1 G4:1 B4:8", 0.9f, 0.9f), 0.62f, 0.55f)
            .Add(Band.Crash(400, 1, 1, 1), 0.62f, 0.6f)
            .Room(2, 0.18f);

    /// <summary>A stand full of people: many throats on three vowels, claps, whistles.</summary>
    public static SoundBuffer Crowd()
    {
        // The layers are loops of this one length, so they come round together.
        const float length = 6;
        (float F1, float F2, float F3)[] vowels = [(750, 1200, 2600), (560, 950, 2500), (620, 1750, 2600)];
        // The fixed seed makes each call give the same crowd. Draws are taken in order, one per
        // vowel and then five per shout, so one more or one less changes all the shouts after it.
        var random = new Random(8);
        var crowd = SoundBuffer.Loop(length).Stereo();
        foreach (var vowel in vowels)
        {
            var throats = SoundBuffer.Loop(length).Stereo().Noise(0.05f, random.Next(99));
            for (int i = 0; i < 42; i++)
            {
                // The exponent spreads the voices evenly over 1.7 octaves instead of evenly in
                // Hertz: 130 Hz for a draw of 0, 234 for 0.5, just under 422 at the top.
                float pitch = 130 * MathF.Pow(2, 1.7f * random.NextSingle()),
                    seconds = 0.5f + 1.3f * random.NextSingle(),
                    bend = 0.8f + 0.4f * random.NextSingle();
                // The pitch goes from 0.85 to 1.1 times its value and back; a bend below 1 puts
                // the peak before the middle, one above 1 after it. The swell ends 0.05 s before
                // the buffer does, and its hold can't be negative as long as seconds is at least
                // 0.5.
                var shout = SoundBuffer
                    .Make(seconds)
                    .Tone(
                        Wave.Saw,
                        Envelope.Of(t =>
                            pitch * (0.85f + 0.25f * MathF.Sin(MathF.PI * MathF.Pow(t / seconds, bend))) * (1 + 0.012f * MathF.Sin(35 * t))
                        ),
                        Swell(0.15f, seconds - 0.5f, 0.3f)
                    );
                throats.Add(shout, random.NextSingle() * length, 0.12f, random.NextSingle() * 1.8f - 0.9f);
            }
            // Each of the three bands gets its own copy of the throats. Filtering one copy three
            // times would leave only what passes all three bands.
            var dry = SoundBuffer.Loop(length).Add(throats);
            crowd
                .Add(SoundBuffer.Loop(length).Add(throats).Band(vowel.F1, 5), 0, 1)
                .Add(SoundBuffer.Loop(length).Add(throats).Band(vowel.F2, 7), 0, 0.7f)
                .Add(dry.Band(vowel.F3, 6), 0, 0.4f);
        }
        return crowd
            .Add(SoundBuffer.Loop(length).Stereo().Crackle(420, 1, 4).Band(1500, 1.2f), 0, 0.9f)
            .Add(SoundBuffer.Loop(length).Stereo().Noise(0.2f, 6).Band(1000, 0.5f), 0, 0.5f)
            .Room(1.6f, 0.35f, 4500)
            .High(200);
    }

    /// <summary>Through the gate: a bang, then slow glass.</summary>
    public static SoundBuffer FinishLine()
    {
        var gate = SoundBuffer
            .Make(3.4f)
            .Add(WeaponSounds.Blast(0.7f, 3), 0, 0.8f)
            .Thump(46, 2, 0.5f)
            .Saws(Rise(Note("E4"), Note("E2"), 2.4f), Hit(0.02f, 2.6f) * 0.3f, 5, 30);
        var random = new Random(2);
        var shards = SoundBuffer.Make(3).Stereo();
        for (int i = 0; i < 60; i++)
        {
            // The power crowds the shards towards the bang: a draw of 0.5 lands at 0.6 s, not at
            // 1.05. The last one starts before 2.1 s and lasts 0.5 s, so it fits into the 3 s.
            float at = 2.1f * MathF.Pow(random.NextSingle(), 1.8f);
            // Later shards are lower, down to 0.58 of their pitch at 2.1 s.
            shards.Add(
                SoundBuffer.Make(0.5f).Struck((900 + 4200 * random.NextSingle()) * (1 - 0.2f * at), Timbre.Glass, 0.3f, 0.5f),
                at,
                0.2f + 0.6f * random.NextSingle(),
                random.NextSingle() * 1.8f - 0.9f
            );
        }
        return gate.Add(shards, 0.01f, 0.8f).Drive(1.2f).Room(2.2f, 0.2f);
    }

    /// <summary>The win. Its 4.7 s are two bars of the music that follows.</summary>
    public static SoundBuffer Win()
    {
        // One step is 0.147 s. The lengths in each phrase add up to 32, and the final chord falls
        // on step 16, the second bar, together with the long last note.
        const float step = 4.7f / 32;
        return SoundBuffer
            .Make(5.6f)
            .Add(Band.Boom(Note("C2"), 1, 1, 1), 0, 0.7f)
            .Add(Band.Crash(380, 1, 1, 1), 0, 0.5f)
            .Add(Phrase(Band.Lead, step, "D5:1 E5:1 G5:2 B5:4 A5:2 G5:2 A5:2 B5:2 D6:16", 1, 0.9f), 0, 0.6f)
            .Add(Phrase(Band.Lead, step, "D4:1 E4:1 G4:2 B4:4 A4:2 G4:2 A4:2 B4:2 D5:16", 1, 0.9f), 0, 0.5f)
            .Add(Chord(Band.Stab, "C3 G3 C4 E4 G4", step * 6), step * 4, 0.8f)
            .Add(Chord(Band.Stab, "D3 A3 D4 F#4 A4", step * 4), step * 12, 0.8f)
            .Add(Chord(Band.Stab, "G2 G3 B3 D4 G4", step * 7), step * 16, 1)
            .Add(Chord(Band.Pad, "G3 B3 D4 G4 B4", step * 12, 1), step * 16, 0.9f)
            .Add(Band.Boom(Note("G1"), 1, 1, 1), step * 16, 0.8f)
            .Add(Band.Crash(400, 1, 1, 1), step * 16, 0.6f)
            .Add(Chime("D6 E6 G6 B6 D7", 0.07f, 1.4f), step * 18, 0.4f)
            .Room(1.8f, 0.16f);
    }

    /// <summary>The defeat: the lift comes down again, warm and not bitter, as the next race is one tap away.</summary>
    public static SoundBuffer Lose()
    {
        // One step is 0.1875 s. Chords change on steps 8 and 16, where the melody reaches A4 and
        // its last E4; the first two last 7 steps, which leaves one step free before the next.
        const float step = 6f / 32;
        return SoundBuffer
            .Make(6.6f)
            .Add(Phrase(Band.Keys, step, "B4:3 G4:1 E4:4 A4:3 G4:1 D4:4 E4:14", 0.8f, 0.4f), 0, 0.9f)
            .Add(Chord(Band.Pad, "E3 G3 B3 D4", step * 7, 0.4f), 0, 0.8f)
            .Add(Chord(Band.Pad, "D3 G3 A3 D4", step * 7, 0.3f), step * 8, 0.8f)
            .Add(Chord(Band.Pad, "C3 G3 B3 E4", step * 12, 0.3f), step * 16, 0.9f)
            .Add(Band.Boom(Note("E1"), 1, 0.5f, 1), 0, 0.6f)
            .Add(Band.Boom(Note("C2"), 1, 0.4f, 1), step * 16, 0.6f)
            .Room(2.2f, 0.2f);
    }
}
