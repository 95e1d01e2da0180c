/*
 * Mixes sounds of the bank and stretches of music into short scenes that are looked up by name. A
 * scene lays its sounds on a time line in seconds, most with a gain of their own, and ends with
 * Limit(-1), because overlapping sounds add up. Race, Merge and Win are laid out by hand and Row
 * strings sounds together, while Engine computes its samples one by one.
 */
using Quennarvolt.Sound;
using Quennarvolt.Sound.Kit;
using Quennarvolt.Sound.Music;

namespace Quennarvolt.SoundStudio;

/// <summary>Moments of the game with the mixer's levels, to judge how sounds stand against each other.</summary>
internal static class Demo
{
    /// <summary>The mixer as it ships: music under everything, effects a little back, voice and interface at full level.</summary>
    private const float Music = 0.42f,
        Effects = 0.8f;

    /// <summary>
    /// Holds functions, not buffers, so going through the names renders nothing.
    /// </summary>
    public static readonly Dictionary<string, Func<SoundBuffer>> Scenes = new()
    {
        ["DEMO_RACE"] = Race,
        ["DEMO_MERGE"] = Merge,
        ["DEMO_WIN"] = Win,
        ["DEMO_ENGINE"] = Engine,
        ["DEMO_WEAPONS"] = () =>
            Row(0.25f, "MISSILE", "ROCKET", "PLASMA", "CANNON", "CANNON_HIT", "SHOCK_FIRE", "SHIP_SHIELD_BREAK", "NPC_SHIP_EXPLODE"),
        ["DEMO_VOICE"] = () =>
            Row(
                0,
                "VO_PREPARE_TO_RACE",
                "VO_WEAPONS_MISSILE",
                "VO_WEAPONS_PLASMA",
                "VO_RIVAL_SHIP_APPROACHING",
                "VO_RACE_WON",
                "VO_NEW_RACES_AVAILABLE",
                "VO_PILOT_RANK_INCREASED",
                "VO_TITLE"
            ),
    };

    private static SoundBuffer Get(string id, int variant = 0) => Bank.Sounds[id].Make(variant);

    /// <summary>
    /// Renders the whole piece and copies a stretch of it. The piece has to last at least from +
    /// seconds, or Array.Copy throws: Merge takes 14 seconds from 22, which needs 36.
    /// </summary>
    private static SoundBuffer PartOf(Piece piece, float from, float seconds)
    {
        var all = piece.Render();
        var part = SoundBuffer.Make(seconds).Stereo();
        int start = (int)(from * SoundBuffer.Rate);
        Array.Copy(all.Left, start, part.Left, 0, part.Length);
        Array.Copy(all.Right, start, part.Right, 0, part.Length);
        return part;
    }

    /// <summary>A race: countdown, GO, full speed, and a missile that is called, fired and home.</summary>
    private static SoundBuffer Race()
    {
        const float go = 4.9f,
            end = 14;
        var engine = SoundBuffer.Make(end - go);
        // The loops start at 0, 4 and 8 seconds, and the second jets 2 seconds after each. The
        // last of those starts at 10, past the engine's 9.1 seconds; the closing Cut(end) keeps
        // the scene at 14.
        for (float at = 0; at < end - go; at += 4)
            engine
                .Add(Get("SHIP_ENGINE_FLYING"), at, 0.5f)
                .Add(Get("SHIP_ENGINE_FLYING_JETS"), at, 0.2f)
                .Add(Get("SHIP_ENGINE_FLYING_JETS"), at + 2, 0.1f);
        // Laid down three times, the last one cut to 4.9 - 4 = 0.9 seconds so that it stops just
        // at GO.
        var power = Get("RACE_INTRO_POWER_UP");
        return SoundBuffer
            .Make(end)
            .Stereo()
            .Add(power, 0, 0.5f)
            .Add(power, 2, 0.5f)
            .Add(power.Cut(go - 4), 4, 0.5f)
            .Add(Get("VO_PREPARE_TO_RACE"))
            .Add(Get("COUNTDOWN_BEEP"), go - 3)
            .Add(Get("COUNTDOWN_BEEP"), go - 2)
            .Add(Get("COUNTDOWN_BEEP"), go - 1)
            .Add(Get("COUNTDOWN_GO"), go)
            .Add(Get("ENGINE_IGNITE_EXPLOSION"), go, Effects)
            .Add(Get("PERFECT_START"), go + 0.1f, Effects)
            .Add(PartOf(LiftLine.Piece, 0, end - go), go, Music)
            .Add(engine, go, Effects)
            .Add(Get("VO_WEAPONS_MISSILE"), go + 3.4f)
            .Add(Get("MISSILE"), go + 4.4f, Effects)
            .Add(Get("MISSILE_HIT"), go + 5.9f, Effects, 0.2f)
            .Add(Get("SHIP_SHIELD_BREAK"), go + 6, Effects, 0.2f)
            .Cut(end)
            .Limit(-1);
    }

    private static SoundBuffer Merge()
    {
        var scene = SoundBuffer.Make(14).Stereo().Add(PartOf(SlowOrbit.Piece, 22, 14), 0, Music);
        (string Id, float At)[] taps =
        [
            ("GUI_CRATE_LAND", 0.6f),
            ("GUI_OPEN_CRATE", 1.6f),
            ("GUI_FORWARD", 2.5f),
            ("GUI_QUICK_BUY", 3.1f),
            ("GUI_CRATE_LAND", 3.7f),
            ("GUI_OPEN_CRATE", 4.5f),
            ("GUI_SHIPS_MERGED", 5.6f),
            ("GUI_COLLECTXP", 6.4f),
            ("GUI_COLLECTXP", 6.48f),
            ("GUI_COLLECTXP", 6.56f),
            ("GUI_SHIP_MOVED_TO_EMPTY_SLOT", 7.4f),
            ("GUI_DECLINE", 8.2f),
            ("GUI_CONFIRM", 9.2f),
            ("GUI_EARNGEM", 12.4f),
            ("GUI_BACK", 13.2f),
        ];
        // The remainder keeps the variant in range and changes it from tap to tap: with three
        // variants, the GUI_COLLECTXP at 7, 8 and 9 get 1, 2 and 0.
        for (int i = 0; i < taps.Length; i++)
            scene.Add(Get(taps[i].Id, i % Bank.Sounds[taps[i].Id].Variants), taps[i].At);
        for (int i = 0; i < 14; i++)
            scene.Add(Get("GUI_EARNCOIN", i * 3 % 4), 10.4f + 0.07f * i);
        return scene.Limit(-1);
    }

    /// <summary>
    /// Starts each sound where the row ends so far, less the overlap. The row begins empty and
    /// grows with each Add, so its length is read anew every time; Max keeps the first start from
    /// falling below 0.
    /// </summary>
    private static SoundBuffer Row(float overlap, params string[] ids)
    {
        var row = SoundBuffer.Make(0).Stereo();
        foreach (string id in ids)
            row.Add(Get(id), Math.Max(0, row.Seconds - overlap));
        return row.Limit(-1);
    }

    /// <summary>
    /// A ship from standing to full speed and back: tells what the three loops do together when pitch and volume follow the speed.
    /// </summary>
    private static SoundBuffer Engine()
    {
        const float seconds = 6;
        // Speeds up from 0.8 to 3 seconds and slows down from 4.2 to 5.7. The second factor ends
        // at 1 - 0.7 = 0.3 once Smooth reaches 1, so the ship doesn't come to a full stop.
        float Speed(float t) => Envelopes.Smooth((t - 0.8f) / 2.2f) * (1 - 0.7f * Envelopes.Smooth((t - 4.2f) / 1.5f));
        var ship = SoundBuffer.Make(seconds);
        // Idle fades out while the two flying loops fade in, between speeds 0.1 and 0.2. At 0.15
        // each is at half of its own gain: 0.15, 0.25 and 0.1.
        Play("SHIP_ENGINE_IDLE", v => 0.3f * Math.Clamp((0.2f - v) / 0.1f, 0, 1), v => 1 + v);
        Play("SHIP_ENGINE_FLYING", v => 0.5f * Math.Clamp((v - 0.1f) / 0.1f, 0, 1), v => 0.75f + 0.6f * v);
        Play("SHIP_ENGINE_FLYING_JETS", v => 0.2f * Math.Clamp((v - 0.1f) / 0.1f, 0, 1), v => 0.8f + 0.4f * v);
        return ship.Scale(2.5f).Limit(-1);

        void Play(string id, Func<float, float> volume, Func<float, float> pitch)
        {
            var loop = Get(id).Left;
            double at = 0;
            for (int i = 0; i < ship.Length; i++)
            {
                float v = Speed((float)i / SoundBuffer.Rate);
                // Adds up the pitch sample by sample instead of deriving the place from the time,
                // so that a change of speed doesn't make the loop jump. The remainder wraps it
                // round.
                at = (at + pitch(v)) % loop.Length;
                int j = (int)at;
                // Blends two neighbouring samples, as the place is rarely whole: 2.25 takes three
                // quarters of sample 2 and one of sample 3. After the last sample comes the first,
                // which closes the loop.
                ship.Left[i] += volume(v) * (loop[j] + (loop[(j + 1) % loop.Length] - loop[j]) * (float)(at - j));
            }
        }
    }

    /// <summary>
    /// The music enters at 4.7 seconds, and its 5.3 seconds end with the scene's 10.
    /// </summary>
    private static SoundBuffer Win() =>
        SoundBuffer
            .Make(10)
            .Stereo()
            .Add(Get("RACE_WIN"))
            .Add(PartOf(Podium.Piece, 0, 5.3f).Shape(Envelopes.Swell(1, 9, 1)), 4.7f, 0.6f)
            .Limit(-1);
}
