/*
 * Builds one piece in G major as static data. Each musician fixes a sound and its place in the
 * mix, each section gives its bars, its chords and one pattern string per musician, and Piece
 * lists the sections in playing order. Static fields are filled from top to bottom, so the
 * musicians must stand above the sections that use them as keys, and Piece must stay last, or it
 * would pick up null.
 */
using Quennarvolt.Sound.Kit;
using static Quennarvolt.Sound.Music.Patterns;

namespace Quennarvolt.Sound.Music;

/// <summary>Results: the win has been played, now it may roll. 102.13 beats: two bars are the 4.7 s of the fanfare before it.</summary>
internal static class Podium
{
    private static readonly Musician Kick = new(Band.Kick, -2) { Drum = 50, Pushes = true },
        Clap = new(Band.Clap, -3) { Drum = 1, Hall = 0.2f },
        Hat = new(Band.Hat, -10) { Drum = 430, Pan = 0.2f },
        Open = new(Band.OpenHat, -11) { Drum = 430, Pan = 0.2f },
        Shaker = new(Band.Shaker, -12) { Drum = 1, Pan = -0.3f },
        Bass =
            new(Band.FunkBass, 4)
            {
                Octave = 1,
                FollowsChord = true,
                Duck = 0.4f,
            },
        Keys =
            new(Band.Keys)
            {
                Octave = 3,
                Chord = [1, 3, 5, 7, 9],
                Hall = 0.2f,
                Duck = 0.4f,
                Pan = -0.1f,
            },
        Stab =
            new(Band.Stab, -4)
            {
                Octave = 4,
                Chord = [1, 3, 5, 7],
                Hall = 0.25f,
                Echo = 0.3f,
                Duck = 0.4f,
                Pan = 0.15f,
            },
        Pad =
            new(Band.Pad, -8)
            {
                Octave = 4,
                Chord = [1, 3, 5, 9],
                Hall = 0.4f,
                Duck = 0.55f,
            },
        Arp =
            new(Band.Pluck, -9)
            {
                Octave = 5,
                FollowsChord = true,
                Hall = 0.25f,
                Echo = 0.4f,
                Duck = 0.3f,
                Pan = 0.3f,
            },
        Lead =
            new(Band.Lead, -2)
            {
                Octave = 4,
                Hall = 0.3f,
                Echo = 0.3f,
                Duck = 0.25f,
            },
        Mallet =
            new(Band.Mallet, -3)
            {
                Octave = 5,
                Hall = 0.3f,
                Echo = 0.3f,
                Pan = -0.2f,
            };

    /// <summary>
    /// Keys start a chord every six steps, on 1, 7, 13, 19 and 25 of 32, across the kick's steady
    /// four. The last gap is eight steps, which brings the figure back to the bar line.
    /// </summary>
    private static readonly Section Roll = new(8, "4 5 3 6", 0.55f, 0.8f)
    {
        [Kick] = "X... x... x... x...",
        [Clap] = ".... x... .... x...",
        [Hat] = "..x. ..x. ..x. ..xo",
        [Bass] = "1-.1 ..8. .1-. 5.8. | 1-.1 ..8. .1.5 6.7.",
        [Keys] = "1--. ..1- -... 1--. | ..1- -... 1--. ....",
    };

    /// <summary>
    /// Built on Roll, so a change to Roll's drums, bass, keys or chords is heard here and in the
    /// later variant of Theme too.
    /// </summary>
    private static readonly Section Theme = Roll.With(
        (Shaker, "xoxo xoxo xoxo xoxo"),
        (Pad, Long),
        (Mallet, "5.6. 1'.3'. ..2'. 1'... | 2'... ..7. 5... .... | 5.6. 1'.2'. ..3'. 2'... | 1'... ..6. 5... ....")
    );

    /// <summary>
    /// The lead has eight bars, one for each chord. Its second string opens with a bar line of its
    /// own; without that, bars four and five would run together.
    /// </summary>
    private static readonly Section High = new(8, "4 5 6 6 4 5 1 1", 0.9f)
    {
        [Kick] = "X... x... x... x...",
        [Clap] = ".... X... .... X..o",
        [Open] = "..x. ..x. ..x. ..x.",
        [Shaker] = "xoxo xoxo xoxo xoxo",
        [Bass] = "1-.1 ..8. .1-. 5.8.",
        [Stab] = "..1. ..1. .1.. 1...",
        [Pad] = Long,
        [Lead] =
            "5-6- 1'--- 3'--- ---- | 2'--- ---- 7-1'- 2'--- | 1'--- ---- 6--- ---- | .... .... 5--- 6---"
            + "| 1'--- 6-1'- 3'--- 4'--- | 3'--- 2'--- 7--- 5--- | 5--- ---- ---- ---- | ---- .... .... ....",
    };

    /// <summary>
    /// Half as long as the other sections and without Kick, the one musician here that has Pushes
    /// set.
    /// </summary>
    private static readonly Section Rest = new(4, "4 3 2 5", 0.4f, 0.8f)
    {
        Strength = 0.6f,
        [Keys] = "1--- ---- ..1- ----",
        [Pad] = Long,
        [Arp] = "1.5. 8.5. 9.5. 8.5.",
        [Bass] = Long,
        [Clap] = ".... .... .... x...",
        [Shaker] = "o.o. x.o. o.o. x.oo",
    };

    /// <summary>
    /// 8 + 8 + 8 + 4 + 8 + 8 makes 44 bars, or 103.4 seconds at 2.35 a bar. Neither Theme nor High
    /// has a part for Arp, so With adds one. Piece.Major means the type, not this field, which is
    /// still null while its own value is being built.
    /// </summary>
    public static readonly Piece Piece = new(
        "MUSIC_RACE_COMPLETE",
        "Podium",
        8 * 60 / 4.7f,
        "G",
        Piece.Major,
        [Roll, Theme, High, Rest, Theme.With((Arp, "1.5. 8.5. 9.5. 8.5.")), High.With((Arp, "8.5. 9.5. 8.5. 3.5."))]
    )
    {
        TextKey = "MUSIC/RACE_COMPLETE",
        Swing = 0.1f,
        HallTime = 1.6f,
        EchoSteps = 3,
    };
}
