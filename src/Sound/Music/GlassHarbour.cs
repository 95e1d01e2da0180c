/*
 * Lays out a calm piece as static data: instruments with their mix, then sections that map those
 * musicians to pattern texts, then the Piece that orders the sections. The musician object itself
 * is the key of a line, so a section and a later With must use the same field to mean the same
 * part. Static fields are set in the order written, so this order from musicians to Piece has to
 * be kept.
 */
using Quennarvolt.Sound.Kit;
using static Quennarvolt.Sound.Music.Patterns;

namespace Quennarvolt.Sound.Music;

/// <summary>Boats in the morning: bells over a long bass; the beat only comes when the sun is up.</summary>
internal static class GlassHarbour
{
    /// <summary>
    /// LowBell is played by Band.Mallet, not Band.Bell, and Flute by Band.Breath, so a change to
    /// those instruments is heard here too. The Keys chord leaves out the third, which Pad
    /// supplies.
    /// </summary>
    private static readonly Musician Kick = new(Band.SoftKick, -4) { Drum = 49, Pushes = true },
        Rim =
            new(Band.Rim, -10)
            {
                Drum = 760,
                Hall = 0.35f,
                Echo = 0.2f,
                Pan = -0.2f,
            },
        Shaker = new(Band.Shaker, -13) { Drum = 1, Pan = 0.3f },
        Bass =
            new(Band.WarmBass, 1)
            {
                Octave = 2,
                FollowsChord = true,
                Duck = 0.3f,
            },
        Pad =
            new(Band.Pad, -7)
            {
                Octave = 4,
                Chord = [1, 3, 5, 9],
                Hall = 0.5f,
                Duck = 0.35f,
            },
        Keys =
            new(Band.Keys, -3)
            {
                Octave = 3,
                Chord = [1, 5, 7, 9],
                Hall = 0.3f,
                Pan = 0.12f,
            },
        Bell =
            new(Band.Bell, -4)
            {
                Octave = 5,
                Hall = 0.5f,
                Echo = 0.4f,
                Pan = -0.15f,
            },
        LowBell =
            new(Band.Mallet, -5)
            {
                Octave = 4,
                Hall = 0.4f,
                Echo = 0.35f,
                Pan = 0.25f,
            },
        Flute =
            new(Band.Breath, -5)
            {
                Octave = 4,
                Hall = 0.5f,
                Echo = 0.2f,
            };

    /// <summary>
    /// Long is shared by Pad and Bass, so only Bell moves, in a phrase of four bars that fits twice
    /// into the eight.
    /// </summary>
    private static readonly Section Mist = new(8, "1 6 4 5", 0.2f, 0.5f)
    {
        Strength = 0.65f,
        [Pad] = Long,
        [Bass] = Long,
        [Bell] = "5--- ..3. 2... ..1. | .... .... ..1. 2... | 3--- ..2. 1... ..6, . | .... .... .... ....",
    };

    /// <summary>
    /// Bell repeats its phrase from Mist and departs from it only at the last beat of the third
    /// bar. In the first bar LowBell enters on steps 11 and 13, between the last two notes of Bell.
    /// The low 5 on the last beat of Bass leads back to the root of the next bar.
    /// </summary>
    private static readonly Section Boats = new(8, "1 6 4 5 1 3 4 5", 0.5f, 0.6f)
    {
        Strength = 0.8f,
        [Pad] = Long,
        [Bass] = "1--- ---- --.. 5,-.. ",
        [Keys] = "1--- ---- ..1- ---- | .... 1--- ---- ....",
        [Bell] = "5--- ..3. 2... ..1. | .... .... ..1. 2... | 3--- ..2. 1... ..2. | .... ..5. .... ....",
        [LowBell] = ".... .... ..5. 3... | ..1. .... .... .... | .... ..6. ..5. .... | ..2. .... ..7, . ....",
    };

    /// <summary>
    /// The first section with drums. Flute takes the melody in four bars, while Kick, Bass and Keys
    /// repeat shorter lines of one or two bars under it.
    /// </summary>
    private static readonly Section Sun = new(8, "4 5 6 1 4 5 6 6", 0.7f, 0.85f)
    {
        [Kick] = "X... .... ..x. .... | X... .... .... ..o.",
        [Rim] = ".... x... .... x..o?",
        [Shaker] = "o.o. x.o. o.o. x.oo",
        [Pad] = Long,
        [Bass] = "1--- --.. ..1- --.. | 1--- ---- ..5, - 1-..",
        [Keys] = "1--- ..1- .... 1---",
        [Flute] = "6--- ---- 5--- 4--- | 5--- ---- ---- 2--- | 3--- ---- 5--- ---- | 3--- ---- ---- ....",
        [Bell] = ".... .... .... ..1'? | .... ..2'? .... .... | .... .... ..3'. 5'. .. | .... .... .... ....",
    };

    /// <summary>The band pauses, and only water is heard.</summary>
    private static readonly Section Still = new(8, "2 4 1 5", 0.3f, 0.6f)
    {
        Strength = 0.6f,
        [Pad] = Long,
        [Bass] = Long,
        [LowBell] = "..4. 6... 1'--- ---- | .... ..6. 4... .... | ..3. 5... 1'--- ---- | .... ..7. 5... ....",
    };

    /// <summary>
    /// The second Sun gives the melody to Bell and silences Flute with null. The last Boats gains
    /// Shaker and Rim, for which it has no lines of its own, but no Kick, so the piece ends on a
    /// light beat. Both sections are also used plain, so With must not change them.
    /// </summary>
    public static readonly Piece Piece = new(
        "MUSIC_MERGE_GLASS_HARBOUR",
        "Glass Harbour",
        84,
        "D",
        Piece.Major,
        [
            Mist,
            Boats,
            Sun,
            Still,
            Sun.With((Bell, "1'--- ---- 6--- ---- | 7--- ---- 5--- ---- | ..1'. 3'... 5'--- ---- | .... .... .... ...."), (Flute, null)),
            Boats.With((Shaker, "o.o. x.o. o.o. x.oo"), (Rim, ".... x... .... x...")),
        ]
    )
    {
        // Six steps of echo at 84, with four steps to a beat, last about 1.07 s.
        TextKey = "MUSIC/MERGE_2",
        Swing = 0.12f,
        HallTime = 3,
        EchoSteps = 6,
    };
}
