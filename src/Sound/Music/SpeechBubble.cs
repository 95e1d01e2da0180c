/*
 * Builds a short piece in C major out of two named sections, a variation of the first and a
 * four-bar ending. The patterns are all written out here, without the shared ones. Bass follows
 * the chords, while Mallet and Pluck play tunes fitted to them by hand.
 */
using Quennarvolt.Sound.Kit;

namespace Quennarvolt.Sound.Music;

/// <summary>Music for comic strips: short, on tiptoe, with a wink.</summary>
internal static class SpeechBubble
{
    private static readonly Musician Kick = new(Band.SoftKick, -2) { Drum = 54, Pushes = true },
        Clap = new(Band.Clap, -5) { Drum = 1, Hall = 0.2f },
        Rim =
            new(Band.Rim, -8)
            {
                Drum = 880,
                Hall = 0.2f,
                Pan = 0.25f,
            },
        Shaker = new(Band.Shaker, -12) { Drum = 1, Pan = -0.3f },
        Bass =
            new(Band.FunkBass, 2)
            {
                Octave = 2,
                FollowsChord = true,
                Duck = 0.3f,
            },
        Keys =
            new(Band.Keys, -4)
            {
                Octave = 3,
                Chord = [3, 5, 7],
                Hall = 0.15f,
                Pan = -0.15f,
            },
        Mallet =
            new(Band.Mallet, -1)
            {
                Octave = 5,
                Hall = 0.25f,
                Echo = 0.2f,
            },
        Pluck =
            new(Band.Pluck, -6)
            {
                Octave = 4,
                Hall = 0.2f,
                Echo = 0.3f,
                Pan = 0.3f,
            };

    /// <summary>
    /// With one chord to a bar, the mallet spells out each of them: 3 5 1' over 1, 3 6 1' over 6, 2
    /// 4 6 over 2 and 5 7 2' over 5. New chords therefore need new mallet notes. In the bass, the
    /// space after the comma does not count: "..5, ." is one beat of four steps.
    /// </summary>
    private static readonly Section Tiptoe = new(8, "1 6 2 5", 0.6f, 0.7f)
    {
        [Kick] = "X... .... x... ....",
        [Rim] = "..x. ..x. ..x. ..xx",
        [Clap] = ".... x... .... x...",
        [Bass] = "1... ..5, . 1... 3... | 1... ..5, . 1... 7,...",
        [Mallet] = "3.5. ..1'. ..5. .... | 3.6. ..1'. .... .... | 2.4. ..6. ..4. .... | 5.7. ..2'. .... ....",
    };

    /// <summary>
    /// Pluck asks and Mallet answers: in the first three bars the mallet waits until step 15, after
    /// the pluck has finished, and in the fourth it enters on step 9.
    /// </summary>
    private static readonly Section Wink = new(8, "4 1 2 5 4 3 2 5", 0.75f)
    {
        [Kick] = "X... ..x. x... ....",
        [Clap] = ".... x... .... x.xo",
        [Shaker] = "xoxo xoxo xoxo xoxo",
        [Bass] = "1.1. ..5. 1... 5.3.",
        [Keys] = "..1. ..1. ..1. ..1.",
        [Pluck] = "6.5. 4... 1'... .... | 5.4. 3... 1... .... | 4.3. 2... 6... .... | 7.6. 5... .... ....",
        [Mallet] = ".... .... .... ..1'. | .... .... .... ..5. | .... .... .... ..6. | .... .... 2'... 5'...",
    };

    /// <summary>
    /// 8 + 8 + 8 + 4 makes 28 bars, exactly 60 seconds at 112 beats a minute. The ending is built
    /// in place because nothing else uses it; it drops kick, clap and bass.
    /// </summary>
    public static readonly Piece Piece = new(
        "MUSIC_COMIC",
        "Speech Bubble",
        112,
        "C",
        Piece.Major,
        [
            Tiptoe,
            Wink,
            Tiptoe.With((Pluck, "..1. .... ..3. .... | ..1. .... ..3. ...."), (Shaker, "xoxo xoxo xoxo xoxo")),
            new Section(4, "4 5 1 1", 0.5f, 0.8f)
            {
                Strength = 0.7f,
                [Keys] = "1--- ---- .... ....",
                [Mallet] = "6... 5... 4... 1... | 7... 5... 2... .... | 1'... .... .... .... | .... .... 5... 5...",
                [Rim] = "..x. ..x. ..x. ..x.",
            },
        ]
    )
    {
        TextKey = "MUSIC/COMIC",
        Swing = 0.24f,
        HallTime = 1.2f,
        EchoSteps = 3,
    };
}
