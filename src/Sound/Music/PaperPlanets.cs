/*
 * Describes a light piece as static data, built on one idea: Left, Right and Middle pass short
 * phrases between them over drums, bass and chords. Musicians are declared first, sections then
 * give them pattern texts, and Piece orders the sections and varies two of them through With. As
 * static fields are set from top to bottom, a section must stay below the musicians it uses.
 */
using Quennarvolt.Sound.Kit;
using static Quennarvolt.Sound.Music.Patterns;

namespace Quennarvolt.Sound.Music;

/// <summary>A small phrase goes round from hand to hand, like something folded out of paper.</summary>
internal static class PaperPlanets
{
    /// <summary>
    /// Left and Right are set far apart by Pan and use different instruments, so the ear can follow
    /// a phrase as it crosses. None of the three phrase players follows the chord, so their digits
    /// mean the same notes over every chord. The Keys chord starts from the third and leaves the
    /// root to Bass.
    /// </summary>
    private static readonly Musician Kick = new(Band.SoftKick, -3) { Drum = 52, Pushes = true },
        Clap =
            new(Band.Clap, -9)
            {
                Drum = 1,
                Hall = 0.3f,
                Pan = 0.1f,
            },
        Shaker = new(Band.Shaker, -12) { Drum = 1, Pan = -0.3f },
        Hat = new(Band.Hat, -14) { Drum = 430, Pan = 0.25f },
        Bass =
            new(Band.WarmBass, 1)
            {
                Octave = 2,
                FollowsChord = true,
                Duck = 0.35f,
            },
        Pad =
            new(Band.Pad, -8)
            {
                Octave = 4,
                Chord = [1, 3, 5, 7],
                Hall = 0.4f,
                Duck = 0.4f,
            },
        Left =
            new(Band.Pluck, -6)
            {
                Octave = 4,
                Hall = 0.25f,
                Echo = 0.4f,
                Pan = -0.4f,
            },
        Right =
            new(Band.Mallet, -4)
            {
                Octave = 4,
                Hall = 0.3f,
                Echo = 0.35f,
                Pan = 0.35f,
            },
        Middle =
            new(Band.Bell, -8)
            {
                Octave = 5,
                Hall = 0.45f,
                Echo = 0.4f,
            },
        Keys =
            new(Band.Keys, -3)
            {
                Octave = 3,
                Chord = [3, 5, 7, 9],
                Hall = 0.2f,
                Duck = 0.2f,
                Pan = -0.1f,
            };

    /// <summary>
    /// Left starts its notes on steps 1, 3, 5 and 7, and Right answers on 11 and 13. They never
    /// start together, and that gap is what makes the phrase seem to travel.
    /// </summary>
    private static readonly Section Fold = new(8, "1 4 6 5", 0.3f, 0.6f)
    {
        Strength = 0.7f,
        [Pad] = Long,
        [Left] = "1.2. 3.5. .... .... | .... .... .... .... | 1.2. 3.5. .... .... | .... .... .... ....",
        [Right] = ".... .... ..6. 5... | .... ..4. 6... .... | .... .... ..6. 5... | .... ..2. 5... ....",
        [Shaker] = "o.o. x.o. o.o. x.o.",
    };

    /// <summary>
    /// The exchange from Fold goes on with longer answers, still without two notes starting at
    /// once. When editing one hand, check the same bar of the other. Middle is left out here and
    /// only joins in the repeat.
    /// </summary>
    private static readonly Section Fly = new(8, "1 4 6 5 1 4 2 5", 0.6f, 0.7f)
    {
        [Kick] = "X... .... x... .... | X... .... x... ..x.",
        [Clap] = ".... x... .... x...",
        [Shaker] = "o.o. x.o. o.o. x.oo",
        [Bass] = "1--. ..1- .... 5,-.. | 1--. ..1- ..3- 5-..",
        [Pad] = Long,
        [Keys] = "..1- .... ..1- .... | .... 1--- .... ..1-",
        [Left] = "1.2. 3.5. .... .... | .... .... ..6. 5.4. | 3... .... .... .... | ..5. 4.2. .... ....",
        [Right] = ".... .... ..3'. 2'. .. | 1'... .... .... .... | .... ..5. 6.1'. 3'... | .... .... ..5. 7...",
    };

    /// <summary>
    /// Left now runs a figure of one bar, so Right carries the melody alone and Middle fills in the
    /// last bar. Kick falls on each beat and Hat on the third step of each, between the kicks.
    /// </summary>
    private static readonly Section Orbit = new(8, "6 4 1 5 6 4 2 5", 0.75f, 0.85f)
    {
        [Kick] = "X... x... x... x...",
        [Clap] = ".... x... .... x..o?",
        [Hat] = "..x. ..x. ..x. ..xo",
        [Shaker] = "xoxo xoxo xoxo xoxo",
        [Bass] = "1-.1 ..8. .1-. 5.3.",
        [Pad] = Long,
        [Right] = "3'--- 2'... 1'... 6... | 1'--- ---- .... 6.1'. | 3'--- 2'... 1'... 5... | 2'--- ---- .... ....",
        [Left] = "1.3. 5.3. 1.3. 5.3.",
        [Middle] = ".... .... .... .... | .... .... ..5? . .... | .... .... .... .... | ..2. 5... .... ....",
    };

    /// <summary>
    /// Only a sparse Shaker is left of the drums. In "..7,." the comma takes no step, so the group
    /// still counts four.
    /// </summary>
    private static readonly Section Far = new(8, "4 4 3 3 2 2 5 5", 0.3f, 0.7f)
    {
        Strength = 0.6f,
        [Pad] = Long,
        [Bass] = Long,
        [Middle] = "..1. 4... 6--- ---- | .... .... .... .... | ..7,. 3... 5--- ---- | .... .... .... ....",
        [Shaker] = ".... o... .... o...",
    };

    /// <summary>
    /// The repeats differ in one line each: Fly gains Middle, and Orbit gets another figure for
    /// Left in place of its own. Both sections are also listed plain, so With must not alter them.
    /// </summary>
    public static readonly Piece Piece = new(
        "MUSIC_MERGE_PAPER_PLANETS",
        "Paper Planets",
        96,
        "C",
        Piece.Major,
        [
            Fold,
            Fly,
            Orbit,
            Far,
            Fly.With((Middle, "3'... .... 5'... .... | .... .... .... .... | 1'... .... 3'... .... | .... .... .... ....")),
            Orbit.With((Left, "..5. 3... ..5. 3...")),
        ]
    )
    {
        // With four steps to a beat, three steps at 96 put the echo about 0.47 s after the note.
        TextKey = "MUSIC/MERGE_3",
        Swing = 0.2f,
        HallTime = 2.2f,
        EchoSteps = 3,
    };
}
