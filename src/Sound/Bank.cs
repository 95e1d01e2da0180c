/*
 * Maps string ids to recipes that synthesise the game's sounds, and lists the music pieces beside
 * them. A recipe pairs a family with a function that takes a variant number and builds a buffer,
 * so filling the table renders nothing: the work in the effect classes starts when a recipe's
 * function is called. The interface, ship, weapon, race and place sounds are written out in the
 * table. The voice lines come from an embedded resource, which the static constructor reads once
 * the table exists. After that, nothing in this class changes the table or the list.
 */
using Quennarvolt.Platform.Statics;
using Quennarvolt.Sound.Effects;
using Quennarvolt.Sound.Kit;
using Quennarvolt.Sound.Music;

namespace Quennarvolt.Sound;

/// <summary>Every sound by its group id.</summary>
public static class Bank
{
    /// <summary>
    /// Keys are compared exactly, so GUI_BACK and GuiBack are two entries, and a key written twice
    /// would keep the later recipe without an error. The number behind a function goes with the
    /// variants it can make: Coin and Xp index arrays of four notes and stand here with 4, Gem,
    /// Shard and CrateOpen have three and stand with 3. Raise such a number only together with
    /// those arrays, or the index runs past their end. ROCKET computes its variants instead: 0, 1
    /// and 2 give 1, 1.05 and 1.1 times the pitch of B3.
    /// </summary>
    [NeedsNoReset]
    public static readonly Dictionary<string, Recipe> Sounds = new()
    {
        // Interface
        ["GUI_FORWARD"] = new(Family.Tap, _ => InterfaceSounds.Tap("G5", "B5")),
        ["GUI_BACK"] = new(Family.Tap, _ => InterfaceSounds.Back()),
        ["GuiBack"] = new(Family.Tap, _ => InterfaceSounds.Back()),
        ["GUI_CONFIRM"] = new(Family.Notice, _ => Motifs.Chime("D5 G5 B5", 0.055f)),
        ["GUI_DECLINE"] = new(Family.Notice, _ => InterfaceSounds.Refuse()),
        ["GUI_WARNING"] = new(Family.Reward, _ => InterfaceSounds.Warning()),
        ["GUI_QUICK_BUY"] = new(Family.Notice, _ => InterfaceSounds.QuickBuy()),
        ["GUI_CRATE_LAND"] = new(Family.Tap, InterfaceSounds.CrateLand, 3),
        ["GUI_OPEN_CRATE"] = new(Family.Notice, InterfaceSounds.CrateOpen, 3),
        ["GUI_SHIP_MOVED_TO_EMPTY_SLOT"] = new(Family.Tap, _ => InterfaceSounds.Slide()),
        ["GUI_SHIPS_MERGED"] = new(Family.Reward, _ => InterfaceSounds.Merged()),
        ["GUI_EARNCOIN"] = new(Family.Tap, InterfaceSounds.Coin, 4),
        ["GUI_EARNGEM"] = new(Family.Notice, InterfaceSounds.Gem, 3),
        ["GUI_COLLECTSHARD"] = new(Family.Notice, InterfaceSounds.Shard, 3),
        ["GUI_COLLECTXP"] = new(Family.Tap, InterfaceSounds.Xp, 4),
        ["GUI_CLAIM_REWARD"] = new(Family.Reward, _ => Motifs.Chime("D5 E5 G5 B5 D6", 0.06f, 1.3f)),
        ["GUI_ITEM_UNLOCKED"] = new(Family.Fanfare, _ => InterfaceSounds.Unlocked()),
        ["GUI_PR_LEVEL_UP"] = new(Family.Fanfare, _ => InterfaceSounds.RankUp()),
        ["GUI_COLLECTLOOT"] = new(Family.Notice, _ => Motifs.Chime("G5 B5 E6", 0.05f)),
        ["GUI_EARNPART"] = new(Family.Notice, _ => InterfaceSounds.Place(0.7f)),
        ["GUI_WEAPON_MERGE"] = new(Family.Fanfare, _ => InterfaceSounds.Fuse()),
        ["GUI_LASER_TARGET_ACQUIRED"] = new(Family.Reward, _ => InterfaceSounds.Lock()),
        ["GUI_SHIP_SELECT_TOKEN_PLACE"] = new(Family.Reward, _ => InterfaceSounds.Place(1)),
        ["GUI_REWARD_CARD_SELECT"] = new(Family.Notice, _ => InterfaceSounds.Sweep(0.09f, "G4 D5", 0.3f)),
        ["GUI_REWARD_BOARD"] = new(Family.Reward, _ => InterfaceSounds.Sweep(0.35f, "G3 D4 B4", 0.8f)),
        ["GUI_FANFARE_CARD_UNLOCKED"] = new(
            Family.Fanfare,
            _ => Motifs.Fanfare("G4:2 B4:1 D5:3 E5:2 D5:14", "B4:2 D5:1 G5:3 A5:2 B5:14", "C3 G3 E4", "G3 D4 G4 B4", 3.4f)
        ),
        ["GUI_FANFARE_CUP_WON"] = new(
            Family.Fanfare,
            _ =>
                Motifs.Fanfare(
                    "D4:1 D4:1 D4:1 G4:3 D4:1 B4:1 G4:14",
                    "B4:1 B4:1 B4:1 D5:3 B4:1 G5:1 D6:14",
                    "C3 G3 E4",
                    "G3 D4 G4 B4",
                    3.4f
                )
        ),
        ["GUI_FANFARE_SHIP_UPGRADED"] = new(
            Family.Fanfare,
            _ => Motifs.Fanfare("E4:1 G4:1 A4:1 B4:3 D5:2 E5:14", "E5:1 G5:1 A5:1 B5:3 D6:2 E6:14", "E3 B3 G4", "C3 G3 E4 B4", 3.4f)
        ),
        ["GUI_SHIP_UPGRADED_BOOM"] = new(Family.Moment, _ => Motifs.Chime("G5 B5 D6 G6", 0.04f, 1.4f).Add(Band.Boom(49, 1, 1, 1))),
        ["ACHIEVEMENT_COMPLETE"] = new(
            Family.Fanfare,
            _ => Motifs.Fanfare("D4:1 G4:1 A4:2 B4:4 G4:6", "D5:1 G5:1 A5:2 B5:4 G5:6", "C3 G3 E4", "G3 D4 B4", 1.4f, 0.09f)
        ),
        ["GUI_PVP_REWARD_GAINED"] = new(
            Family.Fanfare,
            _ => Motifs.Fanfare("G4:1 A4:1 D5:2 B4:2 G5:8", "B4:1 D5:1 G5:2 E5:2 B5:8", "C3 G3 E4", "G3 D4 B4", 1.6f, 0.09f)
        ),
        ["INTRO_COMIC"] = new(Family.Moment, _ => InterfaceSounds.Sweep(0.45f, "E3 B3 G4 D5", 1)),
        ["QTE_APPEAR"] = new(Family.Moment, _ => InterfaceSounds.Warning().Add(InterfaceSounds.Sweep(0.3f, "E3 B3 E4", 1), 0.05f)),
        ["QTE_BUTTON_PRESS"] = new(Family.Reward, _ => InterfaceSounds.Place(1.4f)),
        ["GUI_START_RACE"] = new(Family.Reward, _ => InterfaceSounds.StartRace()),

        // Ships
        ["SHIP_ENGINE_IDLE"] = new(Family.Engine, _ => ShipSounds.Idle()),
        ["SHIP_ENGINE_FLYING"] = new(Family.Engine, _ => ShipSounds.Flying()),
        ["SHIP_ENGINE_FLYING_JETS"] = new(Family.Engine, _ => ShipSounds.Jets()),
        ["ENGINE_IGNITE_LONG"] = new(Family.Weapon, _ => ShipSounds.IgniteLong()),
        ["ENGINE_IGNITE_EXPLOSION"] = new(Family.Moment, _ => ShipSounds.Ignite()),
        ["SHIP_SHIELD_HIT"] = new(Family.Weapon, ShipSounds.ShieldHit, 3),
        ["SHIP_SHIELD_BREAK"] = new(Family.Blast, _ => ShipSounds.ShieldBreak()),
        ["COLLIDE_SHIP"] = new(Family.Impact, v => ShipSounds.Collide(190, 0.35f, v), 3),
        ["COLLIDE_WALL"] = new(Family.Impact, v => ShipSounds.Collide(130, 0.6f, v), 3),
        ["COLLIDE_FLOOR"] = new(Family.Impact, v => ShipSounds.Collide(90, 0.45f, v), 3),
        ["SHIP_SPEED_AWAY"] = new(Family.Moment, _ => ShipSounds.SpeedAway()),

        // Weapons
        ["MISSILE"] = new(Family.Weapon, _ => WeaponSounds.Launch(Pitch.Note("E3"), 1.3f, 0.5f)),
        ["ROCKET"] = new(Family.Salvo, v => WeaponSounds.Launch(Pitch.Note("B3") * (1 + 0.05f * v), 0.7f, 0.9f), 3),
        ["MISSILE_FLIGHT"] = new(Family.Loop, _ => WeaponSounds.Flight()),
        ["PLASMA"] = new(Family.Weapon, _ => WeaponSounds.Plasma()),
        ["MINE"] = new(Family.Impact, _ => WeaponSounds.Mine()),
        ["QUAKE"] = new(Family.Blast, _ => WeaponSounds.Quake()),
        ["SHOCK_FIRE"] = new(Family.Weapon, _ => WeaponSounds.Shock()),
        ["SHOCK_LOOP"] = new(Family.Beam, _ => WeaponSounds.ShockLoop()),
        ["LEECH_LOOP"] = new(Family.Beam, _ => WeaponSounds.Leech()),
        ["ROCKET_FLIGHT"] = new(Family.Swarm, _ => WeaponSounds.Flight(1.5f)),
        ["PLASMA_FLIGHT"] = new(Family.Loop, _ => WeaponSounds.Coils("B2", 4)),
        ["QUAKE_LOOP"] = new(Family.Loop, _ => WeaponSounds.QuakeLoop()),
        ["MAG_LOCK"] = new(Family.Loop, _ => WeaponSounds.Coils("E2", 3)),
        ["ORBITAL_LASER_CHARGE"] = new(Family.Moment, _ => WeaponSounds.LaserCharge()),
        ["ORBITAL_LASER_IMPACT"] = new(Family.Moment, _ => WeaponSounds.LaserImpact()),
        ["CANNON"] = new(Family.Weapon, WeaponSounds.Cannon, 3),
        ["CANNON_HIT"] = new(Family.Weapon, WeaponSounds.CannonHit, 4),
        ["MISSILE_HIT"] = new(Family.Blast, v => WeaponSounds.Blast(0.55f, v), 2),
        ["ROCKET_HIT"] = new(Family.Weapon, v => WeaponSounds.Blast(0.35f, v), 3),
        ["PLASMA_HIT"] = new(Family.Blast, v => WeaponSounds.Plasma().Add(WeaponSounds.Blast(0.4f, v), 0, 0.7f)),
        ["MINE_HIT"] = new(Family.Weapon, v => WeaponSounds.Blast(0.45f, v + 5), 2),
        ["BOMB"] = new(Family.Blast, v => WeaponSounds.Blast(1.2f, v + 7)),
        ["QTE_EXPLOSION"] = new(Family.Moment, _ => WeaponSounds.Blast(1, 9)),
        ["NPC_SHIP_EXPLODE"] = new(Family.Blast, v => WeaponSounds.Blast(1, v), 2),

        // Race
        ["COUNTDOWN_BEEP"] = new(Family.Reward, _ => RaceSounds.Beep()),
        ["COUNTDOWN_GO"] = new(Family.Moment, _ => RaceSounds.Go()),
        ["PERFECT_START"] = new(Family.Moment, _ => RaceSounds.PerfectStart()),
        ["RACE_INTRO_POWER_UP"] = new(Family.Ambience, _ => RaceSounds.PowerUp()),
        ["VS_STING"] = new(Family.Fanfare, _ => RaceSounds.Versus()),
        ["CROWD_CHEER_LOOP"] = new(Family.Ambience, _ => RaceSounds.Crowd()),
        ["SMASH_FINISH_LINE"] = new(Family.Moment, _ => RaceSounds.FinishLine()),
        ["RACE_WIN"] = new(Family.Fanfare, _ => RaceSounds.Win()),
        ["RACE_LOSE"] = new(Family.Fanfare, _ => RaceSounds.Lose()),

        // Places
        ["PRINTER_PRINTING"] = new(Family.Ambience, _ => PlaceSounds.Printing()),
        ["PRINT_START"] = new(Family.Reward, _ => PlaceSounds.PrintStart()),
        ["SHIP_REVEAL_MECH"] = new(Family.Moment, _ => PlaceSounds.RevealMachine()),
        ["SHIP_REVEAL_UI_FX"] = new(Family.Reward, _ => PlaceSounds.RevealData()),
        ["SPLASH_AMBIENCE"] = new(Family.Ambience, _ => PlaceSounds.SplashAir()),
        ["SPLASH_LOGO_1"] = new(Family.Reward, _ => InterfaceSounds.Sweep(0.5f, "G3 D4", 0.5f)),
        ["SPLASH_LOGO_2"] = new(Family.Fanfare, _ => PlaceSounds.Logo()),
        ["SPLASH_CONSENT"] = new(Family.Notice, _ => InterfaceSounds.Sweep(0.2f, "G4 D5", 0.3f)),
        ["SPLASH_LOADING"] = new(Family.Notice, _ => Motifs.Chime("D5 E5 G5", 0.09f, 1)),
        ["PRINTER_BOX_OPEN"] = new(Family.Moment, _ => PlaceSounds.BoxOpen()),
    };

    /// <summary>
    /// These members are read while Bank itself is being initialised, after the sound table and
    /// before the static constructor's body. An exception in one of them therefore makes the whole
    /// class unusable, sounds included. A piece must not look into Bank while it is being set up:
    /// on the same thread it would find this field still null and the table without its voice
    /// lines. The field is read-only, but its elements can still be replaced by whoever holds the
    /// array.
    /// </summary>
    public static readonly Piece[] Music =
    [
        SlowOrbit.Piece,
        GlassHarbour.Piece,
        PaperPlanets.Piece,
        LiftLine.Piece,
        RedButton.Piece,
        StormMesa.Piece,
        NorthLight.Piece,
        Podium.Piece,
        DreamCatcher.Piece,
        SpeechBubble.Piece,
    ];

    /// <summary>
    /// Runs once, before the first use of a static member, and after both field initialisers, so
    /// the table is there to be added to. Having this constructor also ties the loading to that
    /// first use: whoever touches Bank first waits for the resource to be read. An exception in
    /// here reaches the caller as a TypeInitializationException and comes back at each later use,
    /// because the runtime doesn't try again.
    /// </summary>
    static Bank()
    {
        // The resource must be embedded in the assembly that holds Bank, under exactly this name.
        // Otherwise the lookup gives null, the exclamation mark only quiets the compiler, and the
        // reader's constructor throws.
        using var lines = new StreamReader(typeof(Bank).Assembly.GetManifestResourceStream("voice-lines")!);
        // A line is an id, one space and a table in Base64. The loop goes on while a line splits
        // into exactly two parts: it ends after the last line, where ReadLine gives null, but also
        // at a blank line or one with a second space, and what follows isn't read. Each round has
        // its own id and table, so each function keeps the pair of its line. Decoding waits until
        // the function is called, so a malformed table fails then and not here. An id that is
        // already in the table gets the voice line instead.
        while (lines.ReadLine()?.Split(' ') is [var id, var table])
            Sounds[id] = new(Family.Voice, _ => Announce(id, Convert.FromBase64String(table)));
    }

    /// <summary>Speaks a line. Those that come out of a silence begin with a chime.</summary>
    private static SoundBuffer Announce(string id, byte[] table) =>
        id is "VO_PREPARE_TO_RACE" || id.StartsWith("VO_NEW") || id.StartsWith("VO_TRACK")
            ? Speech.ChimeAndAnnounce(table)
            : Speech.Announce(table);
}
