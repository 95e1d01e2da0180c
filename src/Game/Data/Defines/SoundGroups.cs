/*
 * Gathers the string keys of sound groups, as constants for fixed sounds and as two methods that
 * build spoken names from enumeration values. VoTeam puts the member's name behind a prefix
 * without testing it, so Team.GASTRE gives "VO_TEAM_GASTRE" and callers must pass a real team.
 * VoWeapon tests its argument first and answers an unsupported one with a logged error and an
 * empty string. Because both methods use the names of enumeration members, renaming a member
 * changes the key. Constants are compiled into the assemblies that use them, so those need a
 * rebuild when a value changes.
 */
using Quennarvolt.Platform.Diagnostics;

namespace Quennarvolt.Game.Data.Defines;

/// <summary>The names of the sound groups.</summary>
public static class SoundGroups
{
    /// <summary>
    /// The value is in mixed case, unlike the upper-case keys below, and has to be matched as it is
    /// written.
    /// </summary>
    public const string SfxGuiBack = "GuiBack";
    public const string VoPrepareToRace = "VO_PREPARE_TO_RACE";
    public const string ShipEngineIdle = "SHIP_ENGINE_IDLE";
    public const string ShipEngineFlying = "SHIP_ENGINE_FLYING";
    public const string ShipEngineFlyingJets = "SHIP_ENGINE_FLYING_JETS";
    /// <summary>
    /// Shares the key of ShipEngineFlying, so both names ask for the same group and a change to
    /// that constant changes this one too. GuiLaserTargetAcquired has a key of its own.
    /// </summary>
    public const string LaserLockAcquired = ShipEngineFlying;
    public const string GuiLaserTargetAcquired = "GUI_LASER_TARGET_ACQUIRED";
    public const string GuiShipsMerged = "GUI_SHIPS_MERGED";
    public const string GuiShipMovedToEmptySlot = "GUI_SHIP_MOVED_TO_EMPTY_SLOT";
    public const string GuiOpenCrate = "GUI_OPEN_CRATE";
    public const string GuiCrateLand = "GUI_CRATE_LAND";
    public const string GuiPvpRewardGained = "GUI_PVP_REWARD_GAINED";
    public const string OrbitalLaserCharge = "ORBITAL_LASER_CHARGE";
    public const string OrbitalLaserImpact = "ORBITAL_LASER_IMPACT";
    public const string NpcShipExplode = "NPC_SHIP_EXPLODE";
    public const string MagLock = "MAG_LOCK";
    public const string CountdownBeep = "COUNTDOWN_BEEP";
    public const string CountdownGo = "COUNTDOWN_GO";
    /// <summary>
    /// The key says ENGINE_IGNITE_EXPLOSION, so a search for the constant's name doesn't find the
    /// text.
    /// </summary>
    public const string EngineExplosion = "ENGINE_IGNITE_EXPLOSION";
    public const string EngineIgniteLong = "ENGINE_IGNITE_LONG";
    public const string RaceIntroPowerUp = "RACE_INTRO_POWER_UP";
    public const string CrowdCheerLoop = "CROWD_CHEER_LOOP";
    public const string SmashFinishLine = "SMASH_FINISH_LINE";
    public const string ShipRevealMech = "SHIP_REVEAL_MECH";
    public const string ShipRevealUIFx = "SHIP_REVEAL_UI_FX";
    public const string ShipSpeedAway = "SHIP_SPEED_AWAY";
    public const string PrinterPrinting = "PRINTER_PRINTING";
    public const string PrintStart = "PRINT_START";
    public const string PrinterBoxOpen = "PRINTER_BOX_OPEN";
    public const string Cannon = "CANNON";
    public const string CannonHit = "CANNON_HIT";
    public const string Missile = "MISSILE";
    public const string Rocket = "ROCKET";
    public const string Plasma = "PLASMA";
    public const string Mine = "MINE";
    public const string Bomb = "BOMB";
    public const string Quake = "QUAKE";
    public const string QuakeLoop = "QUAKE_LOOP";
    public const string ShockFire = "SHOCK_FIRE";
    public const string ShockLoop = "SHOCK_LOOP";
    public const string ShipShieldBreak = "SHIP_SHIELD_BREAK";
    public const string ShipShieldHit = "SHIP_SHIELD_HIT";
    public const string LeechLoop = "LEECH_LOOP";
    /// <summary>
    /// The three collision keys begin with COLLIDE, not COLLISION as their constants do.
    /// </summary>
    public const string CollisionFloor = "COLLIDE_FLOOR";
    public const string CollisionWall = "COLLIDE_WALL";
    public const string CollisionShip = "COLLIDE_SHIP";
    public const string VsSting = "VS_STING";
    public const string PerfectStart = "PERFECT_START";
    public const string GuiWeaponMerge = "GUI_WEAPON_MERGE";
    public const string GuiStartRace = "GUI_START_RACE";
    public const string GuiPrLevelUp = "GUI_PR_LEVEL_UP";
    public const string GuiClaimReward = "GUI_CLAIM_REWARD";
    public const string GuiQuickBuy = "GUI_QUICK_BUY";
    public const string GuiItemUnlocked = "GUI_ITEM_UNLOCKED";
    /// <summary>
    /// This key and the next have no underscore after COLLECT, so they can't be derived from the
    /// constants' names by a rule.
    /// </summary>
    public const string GuiCollectXp = "GUI_COLLECTXP";
    public const string GuiCollectShard = "GUI_COLLECTSHARD";
    public const string QteAppear = "QTE_APPEAR";
    public const string QteButtonPress = "QTE_BUTTON_PRESS";
    public const string QteExplosion = "QTE_EXPLOSION";
    public const string AchievementComplete = "ACHIEVEMENT_COMPLETE";
    public const string IntroComic = "INTRO_COMIC";
    public const string GuiRewardBoard = "GUI_REWARD_BOARD";
    public const string GuiRewardCardSelect = "GUI_REWARD_CARD_SELECT";
    public const string VoShipUpgraded = "VO_SHIP_UPGRADED";
    public const string VoRaceWon = "VO_RACE_WON";
    public const string VoRaceLost = "VO_RACE_LOST";
    public const string VoChallengeFailed = "VO_CHALLENGE_FAILED";
    public const string VoChallengeSuccess = "VO_CHALLENGE_SUCCESS";
    public const string VoRivalShipApproaching = "VO_RIVAL_SHIP_APPROACHING";
    public const string VoPilotRankIncreased = "VO_PILOT_RANK_INCREASED";
    public const string VoContenderEliminated = "VO_CONTENDER_ELIMINATED";
    public const string VoNewTestTrackAvailable = "VO_NEW_TEST_TRACK_AVAILABLE";
    public const string VoWarning = "VO_WARNING";
    public const string VoWeaponSystemsOnline = "VO_WEAPON_SYSTEMS_ONLINE";
    public const string VoNewRacesAvailable = "VO_NEW_RACES_AVAILABLE";
    public const string VoEnergyCritical = "VO_ENERGY_CRITICAL";
    public const string GuiFanfareCardUnlocked = "GUI_FANFARE_CARD_UNLOCKED";
    public const string GuiFanfareCupWon = "GUI_FANFARE_CUP_WON";
    public const string GuiFanfareShipUpgraded = "GUI_FANFARE_SHIP_UPGRADED";
    public const string GuiShipUpgradedBoom = "GUI_SHIP_UPGRADED_BOOM";
    public const string GuiWarning = "GUI_WARNING";
    public const string GuiShipSelectTokenPlace = "GUI_SHIP_SELECT_TOKEN_PLACE";

    /// <summary>The speaker names the team.</summary>
    public static string VoTeam(Team team) => $"VO_TEAM_{team}";

    /// <summary>The speaker names the weapon.</summary>
    public static string VoWeapon(WeaponType weaponType)
    {
        // Relies on the order of WeaponType: MISSILE at 0 to CLOAK at 9 lie below NUM_WEAPONS at
        // 10, while NUM_WEAPONS itself and NONE at 11 fall through to the error. A weapon added
        // after NUM_WEAPONS would be refused. ROCKET is the exception to the naming, as its key is
        // plural: CANNON gives "VO_WEAPONS_CANNON", but ROCKET gives "VO_WEAPONS_ROCKETS".
        if (weaponType < WeaponType.NUM_WEAPONS)
            return weaponType == WeaponType.ROCKET ? "VO_WEAPONS_ROCKETS" : $"VO_WEAPONS_{weaponType}";
        // The logged name ends in "ID", whereas the similar message from GlobalDefines ends in
        // "Id", which tells the two sources apart in a log.
        Log.Error($"GetWeaponVOSoundGroupID() - unsupported weapon type: {weaponType}");
        // No exception is thrown, so a caller that must know whether a key was found has to test
        // for the empty string.
        return "";
    }
}
