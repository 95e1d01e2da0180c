/*
 * Defines a fast but soft race piece as static data: musicians with their mix, sections that give
 * them pattern texts, and the Piece that sets the order. Variation comes from reusing sections,
 * either as they are or through With, so an edit to one section can be heard in several places.
 * The fields depend on those above them, since static fields are set in the order written.
 */
using Quennarvolt.Sound.Kit;
using static Quennarvolt.Sound.Music.Patterns;

namespace Quennarvolt.Sound.Music;

/// <summary>Fast feet, calm head: soft chords as wide as the sky over a beat that runs on ice.</summary>
internal static class NorthLight
{
    /// <summary>
    /// Lead is played by Band.Breath here, not by Band.Lead, which gives the melody its soft air.
    /// The Pad chord stacks five degrees for width. Shaker has a Drum value of 1 because
    /// Band.Shaker does not read its pitch.
    /// </summary>
    private static readonly Musician Kick = new(Band.Kick, -2) { Drum = 49, Pushes = true },
        Snare =
            new(Band.Snare, -2)
            {
                Drum = 205,
                Hall = 0.22f,
                Pushes = true,
            },
        Hat = new(Band.Hat, -11) { Drum = 450, Pan = 0.2f },
        Shaker = new(Band.Shaker, -12) { Drum = 1, Pan = -0.25f },
        Crash = new(Band.Crash, -8) { Drum = 390, Hall = 0.35f },
        Boom = new(Band.Boom, -4) { Drum = 46.2f, Hall = 0.25f },
        Riser = new(Band.Riser, -11) { Drum = 123.5f, Hall = 0.35f },
        Bass =
            new(Band.WarmBass, 4)
            {
                Octave = 1,
                FollowsChord = true,
                Duck = 0.45f,
            },
        Pad =
            new(Band.Pad, -4)
            {
                Octave = 4,
                Chord = [1, 3, 5, 7, 9],
                Hall = 0.5f,
                Duck = 0.6f,
            },
        Arp =
            new(Band.Pluck, -7)
            {
                Octave = 4,
                FollowsChord = true,
                Hall = 0.3f,
                Echo = 0.4f,
                Duck = 0.4f,
                Pan = 0.3f,
            },
        Bell =
            new(Band.Bell, -3)
            {
                Octave = 5,
                Hall = 0.5f,
                Echo = 0.4f,
                Duck = 0.2f,
                Pan = -0.15f,
            },
        Lead =
            new(Band.Breath, -1)
            {
                Octave = 5,
                Hall = 0.45f,
                Echo = 0.3f,
                Duck = 0.2f,
            };

    /// <summary>
    /// Two bars that differ in one hit: the second has an extra kick on step 3. Ice and Sky share
    /// it, while Curtain writes out its own version.
    /// </summary>
    private const string Break = "X... .... ..X. .... | X.x. .... ..X. ....";

    /// <summary>
    /// Kick, Bass, Pad and Arp play the same lines here as in Sky, so the step from one section to
    /// the next comes from what is added. Keep the two in line when changing either.
    /// </summary>
    private static readonly Section Ice = new(8, "1 1 6 6 3 3 7 7", 0.5f, 0.8f)
    {
        [Kick] = Break,
        [Snare] = ".... X... .... X...",
        [Hat] = "x.x. x.x. x.x. x.x.",
        [Crash] = First,
        [Boom] = First,
        [Bass] = "1--- --1. ..1- --.. | 1--- ---- ..5,- 1-..",
        [Pad] = Held,
        [Arp] = "1.5. 8.5. 9.5. 8.5.",
    };

    /// <summary>
    /// Adds Shaker and the Bell melody to the lines of Ice, and fills the gaps in Hat and Snare.
    /// The Bell notes are very long: the 3 in the first bar starts on step 9 and is held through
    /// the first half of the second, 16 steps in all.
    /// </summary>
    private static readonly Section Sky = new(16, "1 1 6 6 3 3 7 7", 0.75f, 0.85f)
    {
        [Kick] = Break,
        [Snare] = ".... X..o .o.. X...",
        [Hat] = "x.xo x.xo x.xo x.xo",
        [Shaker] = "xoxo xoxo xoxo xoxo",
        [Crash] = First,
        [Bass] = "1--- --1. ..1- --.. | 1--- ---- ..5,- 1-..",
        [Pad] = Held,
        [Arp] = "1.5. 8.5. 9.5. 8.5.",
        [Bell] =
            "5--- ---- 3--- ---- | ---- ---- 1--- ---- | 3--- ---- 1--- ---- | ---- ---- .... ...."
            + "| 5--- ---- 3--- ---- | ---- ---- 7,--- ---- | 4--- ---- 2--- ---- | ---- ---- .... ....",
    };

    /// <summary>
    /// Lead enters here for the first time, and Bell rests to make room. The kick is Break with one
    /// more hit in each bar, on step 7 of the first and step 15 of the second. The Arp line starts
    /// from 8 instead of 1, so it lies higher than in Sky.
    /// </summary>
    private static readonly Section Curtain = new(16, "4 4 1 1 6 6 7 7", 0.9f)
    {
        [Kick] = "X... ..x. ..X. .... | X.x. .... ..X. ..x.",
        [Snare] = ".... X..o .o.. X..o",
        [Hat] = "x.xo x.xo x.xo x.xo",
        [Shaker] = "xoxo xoxo xoxo xoxo",
        [Crash] = First,
        [Bass] = "1--- --1. ..1- --5. | 1--- --1. ..3- 5-..",
        [Pad] = Held,
        [Arp] = "8.5. 9.8. 5.8. 9.5.",
        [Lead] =
            "1'--- ---- 6--- ---- | 4--- ---- ---- ---- | 5--- ---- 3--- ---- | 1--- ---- ---- .... "
            + "| 3--- ---- 1'--- ---- | 6--- ---- ---- ---- | 4--- ---- 2--- ---- | 7,--- ---- ---- ....",
    };

    /// <summary>
    /// Shaker alone keeps time, without Kick, Snare or Hat. The Bell text has eight bars, as many
    /// as the section, so its phrases do not come round again.
    /// </summary>
    private static readonly Section Stars = new(8, "6 6 4 4 1 1 7 7", 0.3f, 0.5f)
    {
        Strength = 0.55f,
        [Boom] = First,
        [Pad] = Held,
        [Bass] = Held,
        [Bell] =
            "..1. 3... 6--- ---- | .... .... .... .... | ..1. 4... 6--- ---- | .... .... .... ...."
            + "| ..1. 3... 5--- ---- | .... .... .... .... | ..2. 4... 7--- ---- | .... .... .... ....",
        [Shaker] = "o... o... o... o...",
    };

    /// <summary>
    /// Pad changes from Held to Long here, and Bass has no line. The roll and the riser come from
    /// the shared patterns and lead into the second Sky.
    /// </summary>
    private static readonly Section Rise = new(8, "1 1 6 6 4 4 7 7", 0.4f, 1)
    {
        Strength = 0.75f,
        [Kick] = "x... x... x... x...",
        [Snare] = LateRoll,
        [Arp] = "1.5. 8.5. 9.5. 8.5.",
        [Pad] = Long,
        [Riser] = LateRise,
    };

    /// <summary>
    /// The second Sky adds a Lead line of four bars over Bell, which keeps playing its own eight.
    /// Curtain stands in the list twice as the same object, so a change to it is heard both times.
    /// Sky is also used plain, so With has to leave it as it is.
    /// </summary>
    public static readonly Piece Piece = new(
        "MUSIC_RACE_NORTH_LIGHT",
        "North Light",
        172,
        "B",
        Piece.Minor,
        [
            Ice,
            Sky,
            Curtain,
            Stars,
            Rise,
            Sky.With((Lead, "5--- ---- ---- ---- | 3--- ---- ---- ---- | 1'--- ---- ---- ---- | 6--- ---- ---- ----")),
            Curtain,
        ]
    )
    {
        // With four steps to a beat, the three steps of echo last about 0.26 s at 172, while the
        // long HallTime gives the slow notes their space.
        TextKey = "MUSIC/RACE_4",
        HallTime = 2.6f,
        EchoSteps = 3,
        Loudness = -15,
    };
}
