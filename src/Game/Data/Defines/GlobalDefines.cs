using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;

namespace GameDefines;

/// <summary>What the whole game agrees on: counts, layers, names, colours and the markers of missing values.</summary>
public static partial class GlobalDefines
{
    public const int NUM_MERGE_SLOTS = 15;
    public const int CHALLENGES_PER_RACE = 3;
    public const int CHALLENGES_PER_BOSS_RACE = 1;
    public const int RACES_PER_CUP = 5;
    public const int CHALLENGES_PER_CUP = (RACES_PER_CUP - 1) * CHALLENGES_PER_RACE + CHALLENGES_PER_BOSS_RACE;
    public const int TOTAL_NUM_PRINTERS = 3;
    public const int WEAPON_LEVELS = 5;
    public const double CURRENCY_AA_VALUE = 1e15;

    public const int LAYER_TRACK = 10;
    public const int LAYER_PICKUP = 11;
    public const int LAYER_SHIP = 12;
    public const int LAYER_PROJECTILE = 13;
    public const int LAYER_COLLISION = 14;
    public const int LAYER_MERGE_MODE_LAP_COMPLETE = 22;
    public const int LAYERMASK_SHIP = 1 << LAYER_SHIP;

    public const string NAME_SCENE_MAIN = "Main";
    public const string NAME_SCENE_SPLASH_SCREEN = "SplashScreen";
    public const string NAME_SCENE_PRINTER_ROOM = "PrinterRoom";
    public const string NAME_SCENE_PRINTER_BOX_REWARD = "PrinterBoxReward";
    public const string NAME_SCENE_WEAPON_RND = "WeaponsRnD";

    public const string NAME_SCREEN_LOAD_GENERIC = "ScreenLoadingGeneric";
    public const string NAME_SCREEN_LOAD_RACE = "ScreenLoadingRace";
    public const string NAME_SCREEN_MAIN_UI = "ScreenMainUI";
    public const string NAME_SCREEN_RACE = "ScreenRace";
    public const string NAME_SCREEN_MERGE_PANEL = "ScreenMergePanel";
    public const string NAME_SCREEN_CHAMPIONSHIP_CUP_SELECT = "ScreenChampionshipCupSelect";
    public const string NAME_SCREEN_CHAMPIONSHIP_RACE_SELECT = "ScreenChampionshipRaceSelect";
    public const string NAME_SCREEN_RACE_RESULTS = "ScreenRaceResults";
    public const string NAME_SCREEN_SELECT_SHIPS = "ScreenSelectShips";
    public const string NAME_SCREEN_EVENT_STANDINGS = "ScreenEventStandings";

    // The publisher's pages. Buttons for a page without an address stay hidden.
    public static readonly string URL_PARDU_TERMS_OF_SERVICE = "";
    public static readonly string URL_PARDU_PRIVACY_POLICY = "";
    public static readonly string URL_PARDU_FACEBOOK = "";
    public static readonly string URL_PARDU_TWITTER = "";
    public static readonly string URL_PARDU_YOUTUBE = "";

    public const string DEFAULT_LANGUAGE = "EN";
    public const string ENGINE_PREFAB_SUFFIX = "(Clone)";

    /// <summary>Degrees per second.</summary>
    public const float SPEED_SPIN_LOADERS = 270;
    public const float SECONDS_MILI_TO_WHOLE = 0.001f;
    public const int DEBUG_TEXT_HIEGHT = 80;
    public const float QUARTER = 0.25f;
    public const float THIRD = 1 / 3f;
    public const float HALF = 0.5f;
    public const float TWO_THIRDS = 2 / 3f;
    public const float THREE_QUARTERS = 0.75f;

    /// <summary>A time that never comes.</summary>
    public const float NEVER = float.MinValue;
    public const float INFINITE_DISTANCE = float.MaxValue;

    public static readonly Color COINS_COLOUR = Color.Hex(0xFFFA53);
    public static readonly Color GEMS_COLOUR = Color.Hex(0x7CFAB0);
    public static readonly Color COLOR_PLAYER = Color.Hex(0x0075FF);
    public static readonly Color COLOR_OPPONENT = Color.Hex(0xFF008B);

    /// <summary>By <see cref="ePathType"/>.</summary>
    public static readonly Color[] COLOURS_FOR_PATH_TYPE =
    [
        Color.White,
        Color.Hex(0x808080),
        Color.Hex(0x00FF00),
        Color.Hex(0xFFEB04),
        Color.Hex(0x00FFFF),
        Color.White,
    ];

    /// <summary>What a pickup pad hands out.</summary>
    public static readonly eWeaponType[] MERGE_WEAPONS =
    [
        eWeaponType.MISSILE,
        eWeaponType.ROCKET,
        eWeaponType.PLASMA,
        eWeaponType.MINES,
        eWeaponType.BOMB,
        eWeaponType.CANNON,
        eWeaponType.SHOCK,
    ];

    /// <summary>What a duel is fought with.</summary>
    public static readonly eWeaponType[] QTE_WEAPONS =
    [
        eWeaponType.MISSILE,
        eWeaponType.CANNON,
        eWeaponType.MINES,
        eWeaponType.BOMB,
        eWeaponType.QUAKE,
    ];

    /// <summary>What a golden ship may leave behind.</summary>
    public static readonly eWeaponType[] GOLDEN_SHIP_WEAPONS =
        [.. Enumerable.Range(0, (int)eWeaponType.NUM_WEAPONS).Select(weapon => (eWeaponType)weapon)];

    public const string ANIMPARAM_TRIGGER_CRASH = "Crash";
    public const string ANIMPARAM_INT_CRASHID = "CrashId";

    /// <summary>Material property: how far the hue is turned.</summary>
    public static readonly int SHADER_PROP_ID__HUE_ANGLE_DEGREES = ShaderProperty.Id("_HSV_H");

    /// <summary>
    /// How fast things on the track go: a duel slows them with it. Ships on rails, pads, weapons and the race intro multiply
    /// their time steps by it.
    /// </summary>
    public static float _timeScaleSpliner { get; set; } = 1;

    public static bool _pUseLowMemGameplay { get; set; }

    public static bool _pProjectHasMpSupport => false;

    static GlobalDefines() =>
        StaticState.OnReset(() =>
        {
            _timeScaleSpliner = 1;
            _pUseLowMemGameplay = false;
        });

    /// <summary>For developers: neighbouring track sections get colours that are easy to tell apart.</summary>
    public static Color TrackSectionIDToColor(int id) => Color.FromHue(id / 6.5f % 1);

    public static Color GetColorForAllegiance(eAllegiance allegiance) =>
        allegiance switch
        {
            eAllegiance.PLAYER => COLOR_PLAYER,
            eAllegiance.ENEMY => COLOR_OPPONENT,
            _ => Color.White,
        };

    public static Color GetColorForAllegiance(bool isPlayer) => isPlayer ? COLOR_PLAYER : COLOR_OPPONENT;
}
