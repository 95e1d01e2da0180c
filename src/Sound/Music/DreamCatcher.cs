/*
 * Describes one piece of music as static data. Musicians join a Band instrument to its place in
 * the mix, sections give musicians a line of pattern text, and Piece lists the sections in playing
 * order. Static fields are set from top to bottom, so the musicians must stay above the sections
 * and the sections above Piece; otherwise they would be read while still null.
 */
using Quennarvolt.Sound.Kit;
using static Quennarvolt.Sound.Music.Patterns;

namespace Quennarvolt.Sound.Music;

/// <summary>The printer room: slow chords over the pulse of the machine, which prints in the same tempo.</summary>
internal static class DreamCatcher
{
    /// <summary>
    /// Drums are given a Drum value, the others an Octave. Bass and Pulse follow the chord, so a
    /// single short line serves all chords; Mallet and Bell do not, so their digits count from the
    /// key.
    /// </summary>
    private static readonly Musician Kick = new(Band.SoftKick, -4) { Drum = 49, Pushes = true },
        Rim =
            new(Band.Rim, -9)
            {
                Drum = 900,
                Hall = 0.4f,
                Echo = 0.25f,
                Pan = 0.2f,
            },
        Shaker = new(Band.Shaker, -14) { Drum = 1, Pan = -0.3f },
        Bass =
            new(Band.WarmBass, 1)
            {
                Octave = 1,
                FollowsChord = true,
                Duck = 0.3f,
            },
        Pad =
            new(Band.Pad, -6)
            {
                Octave = 4,
                Chord = [1, 3, 5, 9],
                Hall = 0.5f,
                Duck = 0.3f,
            },
        Pulse =
            new(Band.Pluck, -9)
            {
                Octave = 4,
                FollowsChord = true,
                Hall = 0.3f,
                Echo = 0.45f,
                Pan = 0.3f,
            },
        Mallet =
            new(Band.Mallet, -3)
            {
                Octave = 4,
                Hall = 0.4f,
                Echo = 0.35f,
                Pan = -0.15f,
            },
        Bell =
            new(Band.Bell, -7)
            {
                Octave = 5,
                Hall = 0.5f,
                Echo = 0.45f,
                Pan = 0.2f,
            };

    /// <summary>
    /// No drums, bass or mallet have a line here, which leaves room for Work to grow.
    /// </summary>
    private static readonly Section Hum = new(8, "1 1 4 4 6 6 5 5", 0.25f, 0.6f)
    {
        Strength = 0.7f,
        [Pad] = Held,
        [Pulse] = "1... 5... 8... 5...",
        [Bell] = ".... .... ..5. .... | 3... .... .... .... | .... .... ..6. .... | 4... .... .... ....",
    };

    /// <summary>
    /// The comma belongs to the digit and takes no step, so "5,---" fills four steps just as "1---"
    /// does. The Mallet text is joined from two strings, and only the second brings the bar sign
    /// between them.
    /// </summary>
    private static readonly Section Work = new(16, "1 1 4 4 6 6 5 5", 0.6f, 0.75f)
    {
        [Kick] = "X... .... .... .... | x... .... ..x. ....",
        [Rim] = ".... .... x... .... | .... .... x... ..o?.",
        [Shaker] = "o... x... o... x...",
        [Bass] = "1--- ---- ---- --.. | 5,--- ---- 1--- ----",
        [Pad] = Held,
        [Pulse] = "1.5. 8.5. 9.5. 8.5.",
        [Mallet] =
            "..5. .... 3--- ---- | ..2. .... 1--- ---- | ..6. .... 4--- ---- | .... .... .... .... "
            + "| ..3. .... 6--- ---- | ..5. .... 3--- ---- | ..2. .... 5--- ---- | .... .... .... ....",
    };

    /// <summary>
    /// Bass and Pad take the same shared pattern, and no drum plays.
    /// </summary>
    private static readonly Section Sleep = new(8, "2 2 4 4 3 3 5 5", 0.3f, 0.6f)
    {
        Strength = 0.6f,
        [Pad] = Held,
        [Bass] = Held,
        [Bell] = "..4. 6... 1'... .... | .... .... .... .... | ..5. 7... 3'... .... | .... .... .... ....",
    };

    /// <summary>
    /// The last entry is Work with Bell in place of Mallet: null takes the mallet line out, so the
    /// two melodies do not compete. Work is also the second entry, so With must leave it unchanged.
    /// </summary>
    public static readonly Piece Piece = new(
        "MUSIC_DREAM_CATCHER",
        "Dream Catcher",
        120,
        "G",
        Piece.Major,
        [
            Hum,
            Work,
            Sleep,
            Work.With(
                (
                    Bell,
                    "3'--- ---- ---- ---- | .... .... .... .... | 1'--- ---- ---- ---- | .... .... .... .... | 3'--- ---- ---- ---- | .... .... .... .... | 2'--- ---- ---- ---- | .... .... .... ...."
                ),
                (Mallet, null)
            ),
        ]
    )
    {
        // The echo is counted in steps, so it follows the tempo: with four steps to a beat, six
        // steps at 120 last 0.75 s.
        TextKey = "MUSIC/DREAM_CATCHER",
        HallTime = 2.8f,
        EchoSteps = 6,
    };
}
