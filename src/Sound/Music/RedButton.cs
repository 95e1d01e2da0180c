/*
 * Defines a race piece in E minor: five sections, played in an order of seven, with the last two
 * bringing back Sparks and Heat in fuller form. First, LateRoll and LateRise each span eight bars,
 * so a section that takes them needs a length that is a multiple of eight. Silence opens with a
 * bar line and Long does not, which is why Long + Silence reads as two bars, while the reverse
 * would lack a divider.
 */
using Quennarvolt.Sound.Kit;
using static Quennarvolt.Sound.Music.Patterns;

namespace Quennarvolt.Sound.Music;

/// <summary>One finger on the button: a straight kick, a bass that stays on its note, chords like sparks.</summary>
internal static class RedButton
{
    /// <summary>
    /// Bass leaves out FollowsChord, which Arp sets; that is how it stays on its note while the
    /// chords move from 1 to 6 and 7.
    /// </summary>
    private static readonly Musician Kick = new(Band.Kick, -1) { Drum = 47, Pushes = true },
        Clap = new(Band.Clap, -3) { Drum = 1, Hall = 0.2f },
        Hat = new(Band.Hat, -11) { Drum = 440, Pan = 0.2f },
        Open = new(Band.OpenHat, -10) { Drum = 430, Pan = 0.15f },
        Crash = new(Band.Crash, -7) { Drum = 380, Hall = 0.3f },
        Boom = new(Band.Boom, -4) { Drum = 41.2f, Hall = 0.2f },
        Riser = new(Band.Riser, -10) { Drum = 164.8f, Hall = 0.3f },
        Bass = new(Band.Growl, 4) { Octave = 1, Duck = 0.6f },
        Stab =
            new(Band.Stab, -1)
            {
                Octave = 4,
                Chord = [1, 3, 5, 7],
                Hall = 0.25f,
                Echo = 0.3f,
                Duck = 0.45f,
            },
        Pad =
            new(Band.Pad, -8)
            {
                Octave = 4,
                Chord = [1, 3, 5, 7],
                Hall = 0.4f,
                Duck = 0.65f,
            },
        Arp =
            new(Band.Pluck, -7)
            {
                Octave = 5,
                FollowsChord = true,
                Hall = 0.2f,
                Echo = 0.35f,
                Duck = 0.4f,
                Pan = -0.3f,
            },
        Lead =
            new(Band.Lead)
            {
                Octave = 4,
                Hall = 0.28f,
                Echo = 0.3f,
                Duck = 0.25f,
            };

    /// <summary>
    /// Kick strikes steps 1, 5, 9 and 13, just the steps that the bass leaves empty: .11. fills the
    /// middle of a beat, and .111 adds step 16. Shift one of the two and they collide.
    /// </summary>
    private static readonly Section Press = new(8, "1 1 1 1 6 6 7 7", 0.5f, 0.9f)
    {
        [Kick] = "X... X... X... X...",
        [Clap] = ".... X... .... X...",
        [Open] = "..x. ..x. ..x. ..x.",
        [Crash] = First,
        [Boom] = First,
        [Bass] = ".11. .11. .11. .111",
        [Stab] = "1... ..1. .... .... | ..1. .... 1... ....",
    };

    /// <summary>
    /// The lead has four bars for eight chords, so one tune has to fit 1 1 6 6 as well as 3 3 7 7.
    /// </summary>
    private static readonly Section Sparks = new(16, "1 1 6 6 3 3 7 7", 0.8f, 0.9f)
    {
        [Kick] = "X... X... X... X...",
        [Clap] = ".... X... .... X..o",
        [Hat] = "x.xo x.xo x.xo x.xo",
        [Open] = "..x. ..x. ..x. ..x.",
        [Crash] = First,
        [Bass] = ".11. .11. .11. .111 | .11. .11. .11. 7,.1.",
        [Stab] = "1... ..1. ...1 .... | .... 1... ..1. ..1.",
        [Lead] = "5--- ---- 7--- 5--- | 4-3- 1--- ---- .... | 5--- ---- 7--- 1'--- | 7--- 5--- ---- ....",
    };

    /// <summary>
    /// A dash carries a note on, even over a bar line: the 1 that ends bar three of the lead lasts
    /// through the first beat of bar four.
    /// </summary>
    private static readonly Section Heat = new(16, "6 7 1 1 6 7 3 3", 0.95f)
    {
        [Kick] = "X... X... X... X..x",
        [Clap] = ".... X... .... X...",
        [Hat] = "xoxo xoxo xoxo xoxo",
        [Open] = "..x. ..x. ..x. ..x.",
        [Crash] = First,
        [Bass] = ".11. .11. .11. .111",
        [Pad] = Long,
        [Arp] = "1.3. 5.3. 8.5. 3.5.",
        [Lead] = "1'--- ---- 3'--- 1'--- | 2'--- ---- 7--- ---- | 7--- 5--- 3--- 1--- | ---- .... 3-4- 5---",
    };

    /// <summary>The part in which the finger leaves the button.</summary>
    private static readonly Section Lifted = new(8, "6 6 4 4 1 1 7 7", 0.3f, 0.5f)
    {
        Strength = 0.55f,
        [Boom] = First,
        [Pad] = Long,
        [Bass] = Long + Silence,
        [Arp] = "1... 5... 8... 5...",
        [Clap] = ".... .... x... ....",
    };

    /// <summary>
    /// Clap and Riser both wait four bars, 6.4 seconds at 1.6 a bar. Then the claps go from four to
    /// eight to twelve a bar and leave the last beat empty, while the riser holds to the end. At
    /// another length than eight bars, that gap would no longer fall right before the next section.
    /// </summary>
    private static readonly Section WindUp = new(8, "1 1 6 6 4 4 7 7", 0.4f, 1)
    {
        Strength = 0.75f,
        [Kick] = "x... x... x... x...",
        [Clap] = LateRoll,
        [Arp] = "1.3. 5.3. 8.5. 3.5.",
        [Riser] = LateRise,
        [Pad] = Long,
    };

    /// <summary>
    /// The seven entries make 88 bars, or 140.8 seconds. Sparks has no Arp and Heat has no Stab of
    /// its own, so With adds a part to each on its return.
    /// </summary>
    public static readonly Piece Piece = new(
        "MUSIC_RACE_RED_BUTTON",
        "Red Button",
        150,
        "E",
        Piece.Minor,
        [Press, Sparks, Heat, Lifted, WindUp, Sparks.With((Arp, "8.5. 3.5. 8.5. 3.5.")), Heat.With((Stab, "..1. ..1. ..1. ..1."))]
    )
    {
        TextKey = "MUSIC/RACE_2",
        HallTime = 1.7f,
        EchoSteps = 3,
        Loudness = -15,
    };
}
