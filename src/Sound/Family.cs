namespace Quennarvolt.Sound;

/// <summary>
/// What sounds of one kind have in common, so that nobody sets levels by ear.
/// <c>Loudness</c>: of the loudest 0.4 s, in LUFS. <c>Priority</c>: who keeps playing when all voices are busy.
/// <c>Mono</c>: heard from a point in the world or from the middle, so one channel is enough.
/// <c>FliesPast</c>: comes from something that moves, so it gets lower as it goes away.
/// Of a <c>Salvo</c> and a <c>Swarm</c>, several are heard at once.
/// </summary>
public sealed record Family(float Loudness, int Priority, bool Mono = false, bool FliesPast = false)
{
    public static readonly Family Tap = new(-27, 1),
        Notice = new(-22, 3),
        Reward = new(-19, 4),
        Fanfare = new(-15, 8),
        Voice = new(-15, 9, true),
        Moment = new(-15, 7),
        Ambience = new(-22, 5),
        Impact = new(-18, 2, true),
        Weapon = new(-17, 4, true),
        Salvo = new(-21, 4, true),
        Blast = new(-13.5f, 6, true),
        Loop = new(-20, 5, true, FliesPast: true),
        Engine = new(-27, 5, true, FliesPast: true),
        Beam = new(-24, 5, true),
        Swarm = new(-28, 5, true, FliesPast: true);
}
