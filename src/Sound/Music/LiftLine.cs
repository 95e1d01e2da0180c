/*
 * Sets out a fast race piece as static data. The musicians come first, then a shared kick pattern
 * and the sections that give musicians their lines, and last the Piece, which plays some sections
 * a second time with lines added or replaced through With. Sections look up lines by musician
 * object, and static fields are filled from top to bottom, so a section moved above the musicians
 * would use null keys.
 */
using Quennarvolt.Sound.Kit;
using static Quennarvolt.Sound.Music.Patterns;

namespace Quennarvolt.Sound.Music;

/// <summary>Full speed from the first beat: GO starts it.</summary>
internal static class LiftLine
{
    /// <summary>
    /// Lead and High use the same instrument but are two musicians, because a section holds one
    /// line per musician and both play at once in the second Theme. Kick and Snare are the ones
    /// that set Pushes. The Duck values run from 0.25 for Lead to 0.6 for Pad, and Bell has none
    /// set.
    /// </summary>
    private static readonly Musician Kick = new(Band.Kick, -1) { Drum = 47, Pushes = true },
        Snare =
            new(Band.Snare)
            {
                Drum = 196,
                Hall = 0.14f,
                Pushes = true,
            },
        Hat = new(Band.Hat, -11) { Drum = 440, Pan = 0.18f },
        Open = new(Band.OpenHat, -13) { Drum = 430, Pan = 0.18f },
        Ride = new(Band.Ride, -13) { Drum = 410, Pan = -0.22f },
        Crash = new(Band.Crash, -7) { Drum = 380, Hall = 0.3f },
        Boom = new(Band.Boom, -4) { Drum = 41.2f, Hall = 0.2f },
        Riser = new(Band.Riser, -10) { Drum = 164.8f, Hall = 0.3f },
        Bass =
            new(Band.Growl, 4)
            {
                Octave = 1,
                FollowsChord = true,
                Duck = 0.55f,
            },
        Pad =
            new(Band.Pad, -8)
            {
                Octave = 4,
                Chord = [1, 3, 5, 7],
                Hall = 0.4f,
                Duck = 0.6f,
            },
        Stab =
            new(Band.Stab, -2)
            {
                Octave = 4,
                Chord = [1, 3, 5, 9],
                Hall = 0.25f,
                Echo = 0.25f,
                Duck = 0.5f,
            },
        Arp =
            new(Band.Pluck, -7)
            {
                Octave = 4,
                FollowsChord = true,
                Hall = 0.2f,
                Echo = 0.35f,
                Duck = 0.45f,
                Pan = -0.3f,
            },
        Lead =
            new(Band.Lead)
            {
                Octave = 4,
                Hall = 0.28f,
                Echo = 0.3f,
                Duck = 0.25f,
            },
        High =
            new(Band.Lead, -7)
            {
                Octave = 5,
                Hall = 0.35f,
                Echo = 0.3f,
                Duck = 0.3f,
                Pan = 0.2f,
            },
        Bell =
            new(Band.Bell, -5)
            {
                Octave = 5,
                Hall = 0.5f,
                Echo = 0.45f,
                Pan = 0.25f,
            };

    /// <summary>
    /// Kicks on steps 1 and 11, around the snare on 5 and 13. Go and Theme both use it, so a change
    /// here is heard in both and in the varied Theme as well.
    /// </summary>
    private const string TwoKicks = "X... .... ..X. ....";

    /// <summary>
    /// The Riser line is filled up with Silence to the full eight bars, so that it sounds once, in
    /// the last two, and leads into Theme. A text of only two bars would not say where in the
    /// section it belongs. The note is held over both bars because Band.Riser stretches its swell
    /// over the length it is given: halfway through, its level is a quarter of the peak.
    /// </summary>
    private static readonly Section Go = new(8, "1 1 1 1 6 6 7 7", 0.45f, 0.9f)
    {
        [Kick] = TwoKicks,
        [Snare] = ".... X... .... X...",
        [Hat] = "x.x. x.x. x.x. x.x.",
        [Crash] = First,
        [Boom] = First,
        [Bass] = "1-1. ..1. 1-.1 ..3- | 1-1. ..1. 1-.1 7,-1-",
        [Arp] = "1.5. 8.5. 1.5. 9.8.",
        [Riser] = Silence + Silence + Silence + Silence + Silence + Silence + "| x--- ---- ---- ---- | ---- ---- ---- ----",
    };

    /// <summary>
    /// Dashes carry a note across the bar sign: the 5 in the first bar of Lead starts on step 9 and
    /// runs four steps into the second, 12 in all. Changing the end of a bar can therefore change
    /// the start of the next. Lead has eight bars, half the section, and its opening figure comes
    /// back on Bell in Fall.
    /// </summary>
    private static readonly Section Theme = new(16, "1 1 6 6 3 3 7 7", 0.8f)
    {
        [Kick] = TwoKicks,
        [Snare] = ".... X..o .o.. X...",
        [Hat] = "x.xo x.xo x.xo x.xo",
        [Crash] = First,
        [Bass] = "1--- ..1. 1-.1 ..1- | 1--- ..5, . 1-.1 8-1-",
        [Pad] = Held,
        [Arp] = "1.5. 8.5. 9.5. 8.5.",
        [Lead] =
            "7,-1- 3--- 5--- ---- | ---- 4--- 3--- 1--- | 3--- ---- 2--- 1--- | ---- .... 7,-1- 3---"
            + "| 5--- ---- 7--- 5--- | ---- 4--- 5--- ---- | 4--- ---- 2--- ---- | ---- .... 2-3- 2---",
    };

    /// <summary>
    /// Hat leaves the first two steps of each beat free, and Ride plays on the first of them. Stab
    /// takes over from Pad and Arp, which have no line here. Bass follows the chord, so its 5, 8
    /// and 3 are counted from the current chord, while those of Lead are counted from the key.
    /// </summary>
    private static readonly Section Answer = new(16, "4 4 1 1 6 6 7 7", 0.95f)
    {
        [Kick] = "X... .... ..X. ..x. | X.x. .... ..X. ....",
        [Snare] = ".... X..o .o.. X...",
        [Ride] = "x... x... x... x...",
        [Hat] = "..xo ..xo ..xo ..xo",
        [Crash] = First,
        [Bass] = "1--- --1. 1-.5 ..8- | 1-.1 ..1. 5-.3 ..1-",
        [Stab] = "1... ..1. ...1 .... | .... 1... ..1. ....",
        [Lead] =
            "1'--- ---- 7--- 5--- | 4--- ---- 5--- ---- | 3--- ---- 4-5- ---- | ---- .... 7,-1- 3---"
            + "| 5--- ---- 1'--- ---- | 7--- 5--- ---- 3'--- | 2'--- ---- 1'--- ---- | 7--- ---- 7-1'- 2'---",
    };

    /// <summary>The road falls away: half as fast, wide, then everything winds up again.</summary>
    private static readonly Section Fall = new(8, "6 6 4 4 1 1 7 7", 0.3f, 0.5f)
    {
        Strength = 0.5f,
        [Boom] = First,
        [Pad] = Held,
        [Bass] = Held,
        [Bell] = "7,-1- 3--- 5--- ---- | .... .... .... .... | 7,-1- 2--- 4--- ---- | .... .... .... ....",
        [Hat] = "x... x... x... x...",
        [Snare] = ".... .... x... ....",
    };

    /// <summary>
    /// Bass and Crash are silent, so that their return in the next Theme is felt. LateRoll and
    /// LateRise are shared patterns; NorthLight builds up with the same two, so changing them
    /// touches both pieces.
    /// </summary>
    private static readonly Section WindUp = new(8, "6 6 7 7 6 6 7 7", 0.3f, 1)
    {
        Strength = 0.7f,
        [Kick] = "x... x... x... x...",
        [Snare] = LateRoll,
        [Arp] = "1.5. 8.5. 9.5. 8.5.",
        [Stab] = "1... ..1. ...1 ..1.",
        [Pad] = Held,
        [Riser] = LateRise,
    };

    /// <summary>
    /// The second Theme keeps its own lines and adds High, Ride and Open, which it did not have.
    /// The second Answer adds Arp and replaces the Snare line with one of two bars. Piece.Minor is
    /// read from the type, although this field has the same name.
    /// </summary>
    public static readonly Piece Piece = new(
        "MUSIC_RACE_LIFT_LINE",
        "Lift Line",
        174,
        "E",
        Piece.Minor,
        [
            Go,
            Theme,
            Answer,
            Fall,
            WindUp,
            Theme.With(
                (
                    High,
                    "1--- ---- 5--- ---- | ---- ---- ---- ---- | 3--- ---- 5--- ---- | ---- ---- ---- ----| 5--- ---- 7--- ---- | ---- ---- ---- ---- | 2--- ---- 4--- ---- | ---- ---- ---- ----"
                ),
                (Ride, "x... x... x... x..."),
                (Open, "..x. ..x. ..x. ..x.")
            ),
            Answer.With((Arp, "1.5. 8.5. 9.5. 8.9."), (Snare, ".... X... ...o .o.. | .... X..o .o.. X...")),
        ]
    )
    {
        // Three steps of echo at 174, with four steps to a beat, last about 0.26 s, short enough
        // to stay clear at this speed.
        TextKey = "MUSIC/RACE_1",
        HallTime = 1.8f,
        EchoSteps = 3,
        Loudness = -15,
    };
}
