/*
 * Assembles a calm piece in G major from four sections and three variations of them. Intro hints
 * at a tune on the bell, Theme gives it to the mallet, and Answer replies with the flute over
 * other chords. The variations keep a section's chords and drums and change who carries the melody
 * or what decorates it. Musicians come first, then sections, then Piece, because static fields are
 * filled in the order in which they are written.
 */
using Quennarvolt.Sound.Kit;
using static Quennarvolt.Sound.Music.Patterns;

namespace Quennarvolt.Sound.Music;

/// <summary>Merging ships in the evening sun. Long chords, few notes, room to think.</summary>
internal static class SlowOrbit
{
    /// <summary>
    /// Mallet, Bell and Flute set neither Chord nor FollowsChord: they play single lines, written
    /// to suit the chords of their section. Look at those lines again whenever a section's chords
    /// change. Keys leave the 1 out of their chord, while Pad has it.
    /// </summary>
    private static readonly Musician Kick = new(Band.SoftKick, -4) { Drum = 49, Pushes = true },
        Rim =
            new(Band.Rim, -9)
            {
                Drum = 820,
                Hall = 0.3f,
                Echo = 0.15f,
                Pan = 0.15f,
            },
        Shaker = new(Band.Shaker, -12) { Drum = 1, Pan = -0.3f },
        Hat = new(Band.Hat, -14) { Drum = 420, Pan = 0.25f },
        Bass =
            new(Band.WarmBass, 1)
            {
                Octave = 1,
                FollowsChord = true,
                Duck = 0.35f,
            },
        Pad =
            new(Band.Pad, -6)
            {
                Octave = 4,
                Chord = [1, 3, 5, 7, 9],
                Hall = 0.45f,
                Duck = 0.45f,
            },
        Keys =
            new(Band.Keys, -1)
            {
                Octave = 3,
                Chord = [3, 5, 7, 9],
                Hall = 0.25f,
                Duck = 0.2f,
                Pan = -0.12f,
            },
        Arp =
            new(Band.Pluck, -9)
            {
                Octave = 4,
                FollowsChord = true,
                Hall = 0.3f,
                Echo = 0.5f,
                Duck = 0.3f,
                Pan = 0.3f,
            },
        Mallet =
            new(Band.Mallet, -2)
            {
                Octave = 4,
                Hall = 0.35f,
                Echo = 0.35f,
                Pan = 0.18f,
            },
        Bell =
            new(Band.Bell, -8)
            {
                Octave = 5,
                Hall = 0.5f,
                Echo = 0.5f,
                Pan = -0.25f,
            },
        Flute =
            new(Band.Breath, -5)
            {
                Octave = 4,
                Hall = 0.45f,
                Echo = 0.25f,
            };

    /// <summary>
    /// The bell plays 5 6 1' 3' on steps 7, 9, 11 and 13 of bar one, and ends on 2' instead in bar
    /// three. Theme gives the same two figures to the mallet one beat earlier, on steps 3, 5, 7 and
    /// 9, so change them together.
    /// </summary>
    private static readonly Section Intro = new(8, "4 3 6 1", 0.2f, 0.6f)
    {
        Strength = 0.7f,
        [Pad] = Long,
        [Keys] = "1--- ---- ..1- ---- | 1--- ---- .... ....",
        [Bell] = ".... ..5. 6.1'. 3'--- | .... .... .... .... | .... ..5. 6.1'. 2'--- | .... .... .... ....",
        [Shaker] = "o.o. x.o. o.o. x.oo",
    };

    /// <summary>
    /// A comma or an apostrophe belongs to the digit before it and takes no step of its own: 5,-3-
    /// in the bass fills four steps, just as ..1- does.
    /// </summary>
    private static readonly Section Theme = new(8, "4 3 6 1", 0.6f)
    {
        [Kick] = "X... .... ..x. .... | X... .... ..x. ..o.",
        [Rim] = ".... x... .... x..o?",
        [Shaker] = "o.o. x.o. o.o. x.oo",
        [Bass] = "1--- --.. ..1- 5,-.. | 1--- ---- .... 5,-3-",
        [Pad] = Long,
        [Keys] = "1--- ..1- .... 1--- | .... 1--- ..1- ----",
        [Mallet] = "..5. 6.1'. 3'--- ..2'. | 2'--- 7--- .... ..5? | ..5. 6.1'. 2'--- ..3'. | 7--- 5--- .... ....",
    };

    /// <summary>
    /// All eight chords are written out because the halves differ, 2 5 3 6 and then 2 3 4 5. The
    /// flute line has just four bars, so it must sit well over both halves.
    /// </summary>
    private static readonly Section Answer = new(8, "2 5 3 6 2 3 4 5", 0.75f)
    {
        [Kick] = "X... .... ..x. ....",
        [Rim] = ".... x... .... x...",
        [Shaker] = "x.o. x.oo x.o. x.oo",
        [Hat] = "..x. ..x. ..x. ..x.",
        [Bass] = "1--- --1. ..5,- 1-..",
        [Pad] = Long,
        [Keys] = "1--- ..1- .... 1---",
        [Arp] = "1.5. 8.5. 9.5. 8.5?",
        [Flute] = "6--- ---- 1'--- 2'--- | 3'--- ---- ---- 2'--- | 2'--- ---- 7--- ---- | 7--- ---- ---- ....",
    };

    /// <summary>A part without drums, as light as air.</summary>
    private static readonly Section Drift = new(8, "4 4 1 1 6 6 2 5", 0.3f, 0.8f)
    {
        Strength = 0.7f,
        [Pad] = Long,
        [Arp] = "1.5. 8.9. 3'.9. 8.5.",
        [Bass] = Long,
        [Bell] = "3'--- ---- ..2'. 1'--- | .... .... ..5. 6--- | 5'--- ---- ..3'. 2'--- | .... .... .... ....",
        [Shaker] = ".... o... .... o...",
    };

    /// <summary>
    /// Seven sections of eight bars make 56 bars, about 149 seconds at 2.67 a bar. In the last
    /// entry the flute's pattern is null and the mallet, which has no part in Answer, gets a tune,
    /// so the melody changes hands. Intro and Drift have no Kick, so no musician with Pushes plays
    /// in them.
    /// </summary>
    public static readonly Piece Piece = new(
        "MUSIC_MERGE_SLOW_ORBIT",
        "Slow Orbit",
        90,
        "G",
        Piece.Major,
        [
            Intro,
            Theme,
            Theme.With((Bell, ".... .... .... ..3'? | .... .... ..5'? ...."), (Hat, "..x. ..x. ..x. ..x.")),
            Answer,
            Drift,
            Theme.With(
                (Flute, "1'--- ---- ---- 7--- | 6--- ---- 5--- ---- | 5--- ---- 6--- 1'--- | 7--- ---- ---- ...."),
                (Arp, "1... 5... 8... 5...")
            ),
            Answer.With(
                (Flute, null),
                (Mallet, "..6. 1'... 2'... 3'... | 3'--- 2'... 5... 6... | ..3'. 2'... 7... 5... | 7--- .... 5... 6...")
            ),
        ]
    )
    {
        TextKey = "MUSIC/MERGE_1",
        Swing = 0.16f,
        HallTime = 2.6f,
        EchoSteps = 6,
    };
}
