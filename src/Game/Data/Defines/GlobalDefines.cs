using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Game.Data.Defines;

/// <summary>What the whole game agrees on: counts, layers, names, colours and the markers of missing values.</summary>
public static partial class GlobalDefines
{
    public const int NumMergeSlots = 15;
    public const int ChallengesPerRace = 3;
    public const int ChallengesPerBossRace = 1;
    public const int RacesPerCup = 5;
    public const int ChallengesPerCup = (RacesPerCup - 1) * ChallengesPerRace + ChallengesPerBossRace;
    public const int TotalNumPrinters = 3;
    public const int WeaponLevels = 5;
    public const double CurrencyAaValue = 1e15;

    public const int LayerPickup = 11;
    public const int LayerShip = 12;
    public const int LayerProjectile = 13;
    public const int LayerMergeModeLapComplete = 22;
    public const int LayerMaskShip = 1 << LayerShip;

    public const string NameSceneMain = "Main";
    public const string NameSceneSplashScreen = "SplashScreen";
    public const string NameScenePrinterRoom = "PrinterRoom";
    public const string NameScenePrinterBoxReward = "PrinterBoxReward";
    public const string NameSceneWeaponRnd = "WeaponsRnD";

    public const string NameScreenLoadGeneric = "ScreenLoadingGeneric";
    public const string NameScreenLoadRace = "ScreenLoadingRace";
    public const string NameScreenMainUI = "ScreenMainUI";
    public const string NameScreenRace = "ScreenRace";
    public const string NameScreenMergePanel = "ScreenMergePanel";
    public const string NameScreenChampionshipCupSelect = "ScreenChampionshipCupSelect";
    public const string NameScreenChampionshipRaceSelect = "ScreenChampionshipRaceSelect";
    public const string NameScreenRaceResults = "ScreenRaceResults";
    public const string NameScreenSelectShips = "ScreenSelectShips";
    public const string NameScreenEventStandings = "ScreenEventStandings";

    // The publisher's pages. Buttons for a page without an address stay hidden.
    public static readonly string UrlParduTermsOfService = "";
    public static readonly string UrlParduPrivacyPolicy = "";
    public static readonly string UrlParduFacebook = "";
    public static readonly string UrlParduTwitter = "";
    public static readonly string UrlParduYoutube = "";

    public const string DefaultLanguage = "EN";
    public const string EnginePrefabSuffix = "(Clone)";

    /// <summary>Degrees per second.</summary>
    public const float SpeedSpinLoaders = 270;
    public const float SecondsMilliToWhole = 0.001f;
    public const int DebugTextHeight = 80;
    public const float Quarter = 0.25f;
    public const float Third = 1 / 3f;
    public const float Half = 0.5f;
    public const float TwoThirds = 2 / 3f;
    public const float ThreeQuarters = 0.75f;

    /// <summary>A time that never comes.</summary>
    public const float Never = float.MinValue;
    public const float InfiniteDistance = float.MaxValue;

    public static readonly Color CoinsColour = Color.Hex(0xFFFA53);
    public static readonly Color GemsColour = Color.Hex(0x7CFAB0);
    public static readonly Color ColorPlayer = Color.Hex(0x0075FF);
    public static readonly Color ColorOpponent = Color.Hex(0xFF008B);

    /// <summary>By <see cref="PathType"/>.</summary>
    public static readonly Color[] ColoursForPathType =
    [
        Color.White,
        Color.Hex(0x808080),
        Color.Hex(0x00FF00),
        Color.Hex(0xFFEB04),
        Color.Hex(0x00FFFF),
        Color.White,
    ];

    /// <summary>What a pickup pad hands out.</summary>
    public static readonly WeaponType[] MergeWeapons =
    [
        WeaponType.MISSILE,
        WeaponType.ROCKET,
        WeaponType.PLASMA,
        WeaponType.MINES,
        WeaponType.BOMB,
        WeaponType.CANNON,
        WeaponType.SHOCK,
    ];

    /// <summary>What a duel is fought with.</summary>
    public static readonly WeaponType[] QteWeapons =
    [
        WeaponType.MISSILE,
        WeaponType.CANNON,
        WeaponType.MINES,
        WeaponType.BOMB,
        WeaponType.QUAKE,
    ];

    /// <summary>What a golden ship may leave behind.</summary>
    public static readonly WeaponType[] GoldenShipWeapons =
        [.. Enumerable.Range(0, (int)WeaponType.NUM_WEAPONS).Select(weapon => (WeaponType)weapon)];

    public const string AnimParamTriggerCrash = "Crash";
    public const string AnimParamIntCrashId = "CrashId";

    /// <summary>Material property: how far the hue is turned.</summary>
    public static readonly int ShaderPropIdHueAngleDegrees = ShaderProperty.Id("_HSV_H");

    /// <summary>
    /// How fast things on the track go: a duel slows them with it. Ships on rails, pads, weapons and the race intro multiply
    /// their time steps by it.
    /// </summary>
    public static float TimeScaleSpliner { get; set; } = 1;

    public static bool UseLowMemGameplay { get; set; }

    public static bool ProjectHasMpSupport => false;

    static GlobalDefines() =>
        StaticState.OnReset(() =>
        {
            TimeScaleSpliner = 1;
            UseLowMemGameplay = false;
        });

    /// <summary>For developers: neighbouring track sections get colours that are easy to tell apart.</summary>
    public static Color TrackSectionIdToColor(int id) => Color.FromHue(id / 6.5f % 1);

    public static Color GetColorForAllegiance(Allegiance allegiance) =>
        allegiance switch
        {
            Allegiance.Player => ColorPlayer,
            Allegiance.Enemy => ColorOpponent,
            _ => Color.White,
        };

    public static Color GetColorForAllegiance(bool isPlayer) => isPlayer ? ColorPlayer : ColorOpponent;
}
