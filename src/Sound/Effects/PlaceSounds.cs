/*
 * Builds the longer sounds of the printer, the ship's reveal, the splash screen and the opening
 * box, which Bank calls by id and without variants. Each method starts from buffers of its own and
 * shares no state with the others, so they can be changed one by one. Parts with their own
 * envelope or filter are made in small buffers first and then mixed into the long one at a time in
 * seconds and with a gain. Printing and SplashAir start from Loop, the others have an end.
 */
using Quennarvolt.Sound.Kit;
using Quennarvolt.Sound.Music;
using static Quennarvolt.Sound.Effects.Motifs;
using static Quennarvolt.Sound.Kit.Envelopes;
using static Quennarvolt.Sound.Kit.Pitch;

namespace Quennarvolt.Sound.Effects;

internal static class PlaceSounds
{
    /// <summary>A machine with manners: the print head hops along D E G A B, a motor hums, a laser draws.</summary>
    public static SoundBuffer Printing()
    {
        const float step = 0.125f;
        // The index below wraps at a literal 8, so this list has to keep eight entries.
        string[] hops = ["E4", "B4", "G4", "D5", "E4", "A4", "B4", "G4"];
        // 32 steps of 0.125 s make a loop of 4 s. The remainder keeps the minus sign, so the
        // exponent runs from 0 to -4 and starts again every two steps: the noise drops from 1 to
        // about 0.31 each 0.25 s. Sixteen such pulses fill the loop exactly, which keeps the beat
        // even across the seam.
        var printer = SoundBuffer
            .Loop(step * 32)
            .Noise(0.3f, 4)
            .Band(3400, 1.4f)
            .Shape(Envelope.Of(t => 0.3f + 0.7f * MathF.Exp(-t / step % 2 * 2)))
            .Saws(Note("E2"), 0.16f, 3, 8, 0)
            .Low(2400);
        for (int i = 0; i < 32; i++)
        {
            // Adding i / 8 starts each round of eight one note further on: step 0 takes E4, step 8
            // B4, step 16 G4 and step 24 D5. The four rounds thus use the same notes without
            // sounding alike.
            float pitch = Note(hops[(i + i / 8) % 8]);
            printer.Add(
                SoundBuffer
                    .Make(0.11f)
                    .Tone(Wave.Square, Glide(pitch * 0.8f, pitch, 0.03f), Swell(0.004f, 0.05f, 0.04f) * 0.3f)
                    .Low(2200)
                    .Struck(pitch * 4, Timbre.Lacquer, 0.25f),
                i * step,
                i % 4 == 0 ? 1 : 0.6f
            );
            // The laser draws once per round, at steps 5, 13, 21 and 29. The last one starts at
            // 3.625 s and lasts 0.3 s, so it ends before the loop does.
            if (i % 8 == 5)
                printer.Add(
                    SoundBuffer
                        .Make(0.3f)
                        .Tone(Wave.Saw, Rise(Note("E6"), Note("B5"), 0.24f), Swell(0.01f, 0.18f, 0.05f) * 0.12f)
                        .Low(5000),
                    i * step
                );
        }
        return printer.Room(0.6f, 0.16f);
    }

    /// <summary>The platform rises: motors, two locks, the last one heavy.</summary>
    public static SoundBuffer RevealMachine()
    {
        // One buffer serves both lifts. It lasts 1.1 s and is mixed in at 0.1 and 1.3 s, so the
        // locks at 1.2 and 2.4 s fall where it ends; a new length means moving them too.
        var motor = SoundBuffer
            .Make(1.1f)
            .Saws(Rise(Note("E3"), Note("B3"), 0.9f), Swell(0.1f, 0.7f, 0.2f) * 0.4f, 3, 10, 0)
            .Noise(Swell(0.1f, 0.7f, 0.2f) * 0.2f, 5)
            .Band(Rise(900, 1500, 0.9f), 1.2f);
        return SoundBuffer
            .Make(3.2f)
            .Struck(170, Timbre.Steel, 0.7f, 0.5f)
            .Add(motor, 0.1f, 0.9f)
            .Struck(210, Timbre.Steel, 0.6f, 0.4f, 1.2f)
            .Add(motor, 1.3f, 0.7f)
            .Struck(95, Timbre.Steel, 1, 0.9f, 2.4f)
            .Add(SoundBuffer.Make(0.5f).Thump(58, 0.5f), 2.4f, 0.8f)
            .Add(SoundBuffer.Make(0.8f).Noise(Swell(0.03f, 0.1f, 0.6f) * 0.4f, 3).High(3000), 2.45f, 0.5f)
            .Room(1.4f, 0.18f);
    }

    /// <summary>Numbers run beside the ship: ticks on the house notes, faster and higher, then the chord.</summary>
    public static SoundBuffer RevealData()
    {
        string[] notes = ["D6", "E6", "G6", "A6", "B6"];
        var data = SoundBuffer.Make(2.4f);
        // Steps of three through five notes reach all of them before one returns: D6, A6, E6, B6,
        // G6. From i = 13 on they sound an octave higher. The power squeezes the gaps from about
        // 0.11 s at the start to 0.02 s at the end, and the last tick comes at 1.49 s, just before
        // the chord at 1.55 s. Without the f in 22f the division would give 0 and all ticks would
        // fall together.
        for (int i = 0; i < 22; i++)
            data.Struck(Note(notes[i * 3 % 5]) * (i > 12 ? 2 : 1), Timbre.Lacquer, 0.5f, 1.5f, 1.5f * (1 - MathF.Pow(1 - i / 22f, 1.6f)));
        return data.Add(Chime("D5 G5 B5 D6", 0.03f, 1), 1.55f, 0.8f).Room(1, 0.2f);
    }

    /// <summary>The key turns, the machine takes a breath.</summary>
    public static SoundBuffer PrintStart() =>
        SoundBuffer
            .Make(1.4f)
            .Struck(420, Timbre.Steel, 0.5f, 0.3f)
            .Struck(300, Timbre.Steel, 0.6f, 0.4f, 0.12f)
            .Add(
                SoundBuffer
                    .Make(1.1f)
                    .Saws(Rise(Note("E2"), Note("E3"), 0.8f), Swell(0.5f, 0.2f, 0.3f) * 0.5f, 3, 12, 0)
                    .Low(Rise(400, 2400, 0.8f)),
                0.2f,
                0.8f
            )
            .Add(Chime("E5 B5", 0.1f, 0.7f), 0.85f, 0.6f)
            .Room(0.7f, 0.14f);

    /// <summary>The very first sound of the game: warm air and one far chord.</summary>
    public static SoundBuffer SplashAir() =>
        SoundBuffer
            .Loop(8)
            .Stereo()
            .Saws(Note("G3"), Sway(0.5f, 0.125f) * 0.2f, 5, 12, 0.9f)
            .Saws(Note("D4"), Sway(0.5f, 0.125f, 0.3f) * 0.18f, 5, 12, 0.9f)
            .Saws(Note("B4"), Sway(0.7f, 0.125f, 0.6f) * 0.1f, 5, 12, 0.9f)
            .Noise(0.03f, 2)
            .Low(Sway(0.4f, 0.125f, 0.5f) * 1600)
            .Room(2.5f, 0.4f);

    /// <summary>The logo lands.</summary>
    public static SoundBuffer Logo() =>
        Fanfare("D4:1 E4:1 G4:2 B4:4 D5:10", "D5:1 E5:1 G5:2 B5:4 D6:10", "C3 G3 E4", "G3 D4 G4 B4", 1.8f, 0.1f);

    /// <summary>Clamps, steam, a beam of light.</summary>
    public static SoundBuffer BoxOpen() =>
        SoundBuffer
            .Make(2.6f)
            .Add(
                SoundBuffer
                    .Make(0.8f)
                    .Struck(150, Timbre.Steel, 0.7f, 0.5f)
                    .Struck(190, Timbre.Steel, 0.6f, 0.4f, 0.14f)
                    .Struck(480, Timbre.Hull, 0.4f, 1, 0.14f),
                0,
                0.7f
            )
            .Add(SoundBuffer.Make(1).Noise(Swell(0.05f, 0.1f, 0.7f) * 0.5f, 3).High(2500), 0.2f, 0.7f)
            .Add(Chord(Band.Pad, "G3 D4 G4 B4", 0.9f, 1), 0.35f, 0.9f)
            .Add(Chime("D5 E5 G5 B5 D6 E6 G6 B6", 0.07f, 1.3f), 0.45f, 0.7f)
            .Add(Band.Boom(Note("G1"), 1, 0.7f, 1), 0.4f, 0.6f)
            .Room(1.6f, 0.2f);
}
