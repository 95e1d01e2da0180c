/*
 * Defines a race piece in A minor that is driven by its drums. Rocks sets toms against a bass
 * riff, Front and Thunder add the melodies, Eye empties the stage and Gather builds up again for
 * the return of Front and Thunder. The riff and the shared patterns are constants, so their place
 * in the class does not matter, but musicians, sections and Piece must keep their order, since
 * each is built from those above it.
 */
using Quennarvolt.Sound.Kit;
using static Quennarvolt.Sound.Music.Patterns;

namespace Quennarvolt.Sound.Music;

/// <summary>Dark and dry: drums on rock, a low riff that never lets go, lightning far away.</summary>
internal static class StormMesa
{
    /// <summary>
    /// Both toms use Band.Kick with a Drum value of their own. Sections are keyed by musician and
    /// not by band, so the three keep separate patterns. Kick and Snare have Pushes set and the
    /// toms do not. Pad leaves 3 out of its chord; Stab has it.
    /// </summary>
    private static readonly Musician Kick = new(Band.Kick, -1) { Drum = 46, Pushes = true },
        LowTom =
            new(Band.Kick, -5)
            {
                Drum = 78,
                Hall = 0.25f,
                Pan = 0.3f,
            },
        HighTom =
            new(Band.Kick, -6)
            {
                Drum = 112,
                Hall = 0.25f,
                Pan = -0.3f,
            },
        Snare =
            new(Band.Snare)
            {
                Drum = 185,
                Hall = 0.18f,
                Pushes = true,
            },
        Hat = new(Band.Hat, -12) { Drum = 440, Pan = 0.18f },
        Ride = new(Band.Ride, -13) { Drum = 400, Pan = -0.2f },
        Crash = new(Band.Crash, -7) { Drum = 360, Hall = 0.35f },
        Boom = new(Band.Boom, -3) { Drum = 41.2f, Hall = 0.3f },
        Riser = new(Band.Riser, -10) { Drum = 146.8f, Hall = 0.3f },
        Bass =
            new(Band.Growl, 4)
            {
                Octave = 1,
                FollowsChord = true,
                Duck = 0.5f,
            },
        Pad =
            new(Band.Pad, -8)
            {
                Octave = 3,
                Chord = [1, 5, 7, 9],
                Hall = 0.45f,
                Duck = 0.55f,
            },
        Stab =
            new(Band.Stab, -3)
            {
                Octave = 4,
                Chord = [1, 3, 5],
                Hall = 0.3f,
                Echo = 0.3f,
                Duck = 0.4f,
            },
        Lead =
            new(Band.Lead, -1)
            {
                Octave = 4,
                Hall = 0.3f,
                Echo = 0.3f,
                Duck = 0.25f,
            },
        Bell =
            new(Band.Bell, -6)
            {
                Octave = 5,
                Hall = 0.6f,
                Echo = 0.5f,
                Pan = 0.3f,
            };

    /// <summary>
    /// Two bars that differ in their last beat, 4-3- and then 7,-.. for a turn back to the start.
    /// Rocks, Front and Gather share it, so an edit reaches all three; Bass has FollowsChord set,
    /// so one text serves all their chords.
    /// </summary>
    private const string Riff = "1-.1 ..3- .1-. 4-3- | 1-.1 ..3- .1-. 7,-..";

    /// <summary>
    /// The toms share the bar: LowTom leaves the third beat free and HighTom fills it. In the last
    /// beat of bar two, xx.. on the high tom and ..xx on the low one join into a run of four steps
    /// that crosses from one side to the other, as their Pan values have opposite signs.
    /// </summary>
    private static readonly Section Rocks = new(8, "1 1 1 1 6 6 7 7", 0.45f, 0.8f)
    {
        [Kick] = "X... .... ..X. ....",
        [LowTom] = "..x. ..x. .... x.x. | ..x. ..x. .... ..xx",
        [HighTom] = ".... .... .x.x .... | .... .... .x.x xx..",
        [Snare] = ".... X... .... X...",
        [Crash] = First,
        [Boom] = First,
        [Bass] = Riff,
        [Hat] = "x.x. x.x. x.x. x.x.",
    };

    /// <summary>
    /// The lead is fitted to the chords bar by bar: 1' and 3' over 6 in bar three, 2' and 7 over 7
    /// in bar four, 4 and 6 over 4 in bar seven. It does not set FollowsChord, so change the two
    /// together.
    /// </summary>
    private static readonly Section Front = new(16, "1 1 6 7 1 1 4 7", 0.75f, 0.85f)
    {
        [Kick] = "X... ..x. ..X. .... | X... .... x.X. ....",
        [Snare] = ".... X..o .... X...",
        [LowTom] = ".... .... .... .... | .... .... .... x.xx",
        [Hat] = "x.xo x.xo x.xo x.xo",
        [Crash] = First,
        [Bass] = Riff,
        [Pad] = Long,
        [Lead] =
            "5--- ---- 4--- 3--- | 1--- ---- ---- .... | 1'--- ---- 3'--- ---- | 2'--- ---- 7--- ---- "
            + "| 5--- ---- 7--- 5--- | 3--- ---- 1--- ---- | 4--- ---- 6--- ---- | 7--- ---- 4--- ....",
    };

    /// <summary>
    /// The one section with drums and bass that leaves the riff: its bass holds longer notes under
    /// Stab. The lead again has one bar for each of the eight chords.
    /// </summary>
    private static readonly Section Thunder = new(16, "6 6 7 7 1 1 1 1", 0.95f)
    {
        [Kick] = "X.x. .... ..X. ..x.",
        [Snare] = ".... X..o .o.. X..o",
        [HighTom] = ".... .... .... .... | .... .... .... .xx.",
        [Ride] = "x... x... x... x...",
        [Hat] = "..xo ..xo ..xo ..xo",
        [Crash] = First,
        [Bass] = "1--- --1. ..1- 5-3- | 1-.1 ..1. 3-.1 ..1-",
        [Stab] = "1... .... ...1 .... | .... ..1. .... 1...",
        [Lead] =
            "1'--- ---- ---- 6--- | 1'--- 3'--- ---- ---- | 2'--- ---- ---- 7--- | 2'--- 4'--- ---- ---- "
            + "| 3'--- ---- 1'--- ---- | 7--- 5--- ---- ---- | 5--- ---- 4-3- 1--- | ---- ---- .... ....",
    };

    /// <summary>The eye of the storm.</summary>
    private static readonly Section Eye = new(8, "6 6 4 4 1 1 7 7", 0.25f, 0.5f)
    {
        Strength = 0.5f,
        [Boom] = First,
        [Pad] = Long,
        [Bass] = Long + Silence,
        [LowTom] = "x... .... ..x. .... | x... .... .... ..xx",
        [Bell] =
            "..3. 1... 6,--- ---- | .... .... .... .... | ..4. 6... 1'--- ---- | .... .... .... ...."
            + "| ..3. 1... 5,--- ---- | .... .... .... .... | ..4. 2... 7,--- ---- | .... .... .... ....",
    };

    /// <summary>
    /// LateRoll and LateRise are silent for four bars, 6 seconds at 1.5 a bar, so toms and riff
    /// carry the first half alone. The snare then thickens and breaks off one beat before the end,
    /// while the riser fills that gap. Both patterns need the section to stay eight bars long.
    /// </summary>
    private static readonly Section Gather = new(8, "1 1 6 6 4 4 7 7", 0.4f, 1)
    {
        Strength = 0.75f,
        [LowTom] = "x.x. x.x. x.x. x.x.",
        [HighTom] = ".... ..x. .... ..x. | .... ..x. .x.x .xxx",
        [Bass] = Riff,
        [Snare] = LateRoll,
        [Riser] = LateRise,
    };

    /// <summary>
    /// The order makes 88 bars, or 132 seconds. On their return, Front gains a ride and Thunder a
    /// low tom, parts that they lack the first time.
    /// </summary>
    public static readonly Piece Piece = new(
        "MUSIC_RACE_STORM_MESA",
        "Storm Mesa",
        160,
        "A",
        Piece.Minor,
        [Rocks, Front, Thunder, Eye, Gather, Front.With((Ride, "x... x... x... x...")), Thunder.With((LowTom, "x.x. .... ..x. ...."))]
    )
    {
        TextKey = "MUSIC/RACE_3",
        HallTime = 2.2f,
        EchoSteps = 3,
        Loudness = -15,
    };
}
