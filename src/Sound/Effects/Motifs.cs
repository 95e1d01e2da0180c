using Quennarvolt.Sound.Kit;
using Quennarvolt.Sound.Music;
using static Quennarvolt.Sound.Kit.Envelopes;
using static Quennarvolt.Sound.Kit.Pitch;

namespace Quennarvolt.Sound.Effects;

/// <summary>Notes that effects are put together from: chimes, phrases, chords and fanfares.</summary>
internal static class Motifs
{
    /// <summary>Glass notes one after another; the last one rings.</summary>
    public static SoundBuffer Chime(string notes, float gap, float ring = 0.9f, float soft = 0)
    {
        var all = notes.Split(' ');
        var chime = SoundBuffer.Make(gap * all.Length + ring * 0.8f);
        for (int i = 0; i < all.Length; i++)
        {
            float length = i == all.Length - 1 ? ring : ring * 0.45f;
            chime.Add(Glass(Note(all[i]), length), i * gap, 0.7f + 0.3f * i / all.Length);
        }
        return chime.Low(9000 - 5000 * soft).Room(0.5f, 0.12f);
    }

    public static SoundBuffer Glass(float pitch, float ring) =>
        SoundBuffer
            .Make(ring)
            .Struck(pitch, Timbre.Glass, 0.5f, ring)
            .Tone(Wave.Triangle, Lean(pitch), Hit(0.002f, ring * 0.4f) * 0.4f)
            .Struck(pitch * 3, Timbre.Lacquer, 0.16f);

    /// <summary>Plays a phrase: notes with their length in steps, "D5:1 E5:1 G5:2".</summary>
    public static SoundBuffer Phrase(Instrument play, float step, string notes, float strength = 0.9f, float bright = 0.8f)
    {
        var phrase = SoundBuffer.Make(0).Stereo();
        float at = 0;
        foreach (string note in notes.Split(' '))
        {
            var parts = note.Split(':');
            float seconds = step * int.Parse(parts[1]);
            if (parts[0] != ".")
                phrase.Add(play(Note(parts[0]), seconds * 0.95f, strength, bright), at);
            at += seconds;
        }
        return phrase;
    }

    /// <summary>Chord under a melody's last note.</summary>
    public static SoundBuffer Chord(Instrument play, string notes, float seconds, float bright = 0.8f)
    {
        var chord = SoundBuffer.Make(0).Stereo();
        foreach (string note in notes.Split(' '))
            chord.Add(play(Note(note), seconds, 0.9f, bright), gain: 0.8f);
        return chord;
    }

    /// <summary>A rising line of eight steps in two octaves, a chord on the way, the big one at the end, held for <c>hold</c> seconds.</summary>
    public static SoundBuffer Fanfare(string line, string top, string way, string home, float hold, float step = 0.115f) =>
        SoundBuffer
            .Make(step * 8 + hold)
            .Add(Band.Boom(Note("G1"), 1, 0.8f, 1), 0, 0.7f)
            .Add(Phrase(Band.Lead, step, line), 0, 0.7f)
            .Add(Phrase(Band.Lead, step, top), 0, 0.6f)
            .Add(Chord(Band.Stab, way, step * 3), step * 3, 0.8f)
            .Add(Band.Boom(Note("C2"), 1, 0.9f, 1), step * 8, 0.7f)
            .Add(Band.Crash(380, 1, 0.8f, 1), step * 8, 0.5f)
            .Add(Chord(Band.Pad, home, hold * 0.7f, 1), step * 7, 1)
            .Add(Chord(Band.Stab, home, 0.9f), step * 8, 0.9f)
            .Add(Chime("D6 E6 G6 B6 D7", 0.07f, 1.2f), step * 9, 0.45f)
            .Room(1.8f, 0.16f);
}
