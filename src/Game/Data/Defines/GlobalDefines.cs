using System.Numerics;
using Quennarvolt.Game.Framework.Collections;
using Quennarvolt.Game.Framework.Mathematics;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Game.Data.Defines;

/// <summary>Values that the whole game shares: counts, layers, names, colours and the markers of missing values.</summary>
public static partial class GlobalDefines
{
    public const int NumMergeSlots = 15;
    public const int ChallengesPerRace = 3;
    public const int ChallengesPerBossRace = 1;
    public const int RacesPerCup = 5;

    /// <summary>The last race of a cup is against its boss.</summary>
    public const int ChallengesPerCup = (RacesPerCup - 1) * ChallengesPerRace + ChallengesPerBossRace;
    public const int TotalNumPrinters = 3;
    public const int WeaponLevels = 5;

    public const int LayerTrack = 10;
    public const int LayerPickup = 11;
    public const int LayerShip = 12;
    public const int LayerProjectile = 13;

    /// <summary>The layer of everything that ships can crash into.</summary>
    public const int LayerCollision = 14;
    public const int LayerMergeModeLapComplete = 22;
    public const uint LayerMaskShip = 1u << LayerShip;
    public const uint LayerMaskCollision = 1u << LayerCollision;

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

    /// <summary>Ends the name of each copy of a template.</summary>
    public const string EnginePrefabSuffix = SceneObject.CopySuffix;

    /// <summary>In degrees a second.</summary>
    public const float SpeedSpinLoaders = 270;

    /// <summary>The language that is used for texts which are missing in the player's own.</summary>
    public const string DefaultLanguage = "EN";

    public const float InfiniteDistance = float.MaxValue;

    /// <summary>A time that never comes, or never was.</summary>
    public const float Never = float.MinValue;

    /// <summary>Seconds in a millisecond.</summary>
    public const float SecondsMilliToWhole = 0.001f;

    /// <summary>An amount of coins that only a long career earns.</summary>
    public const double CurrencyAaValue = 1e15;

    /// <summary>Height of a line of developers' text over the game.</summary>
    public const int DebugTextHeight = 80;

    public static readonly Color CoinsColor = Color.Hex(0xFFFA53);
    public static readonly Color GemsColor = Color.Hex(0x7CFAB0);
    public static readonly Color ColorPlayer = Color.Hex(0x0075FF);
    public static readonly Color ColorOpponent = Color.Hex(0xFF008B);

    public const string AnimParamTriggerCrash = "Crash";
    public const string AnimParamIntCrashId = "CrashId";

    /// <summary>The material's property for the angle by which the hue is turned.</summary>
    public static readonly int ShaderPropIdHueAngleDegrees = ShaderProperty.Hue;

    /// <summary>Colours for developers, one for each <see cref="PathType"/>.</summary>
    public static readonly Color[] ColorsForPathType = [Color.White, Color.Hex(0x808080), Color.Hex(0x00FF00), Color.Hex(0xFFEB04), Color.Hex(0x00FFFF), Color.White];

    /// <summary>True if people race against each other over a network, and not only against computer pilots.</summary>
    public static bool ProjectHasMpSupport => false;

    public static bool IsApproximately(float a, float b, float tolerance) => MathF.Abs(a - b) < tolerance;

    /// <summary>True if the difference is within the tolerance along each axis.</summary>
    public static bool IsApproximately(Vector3 a, Vector3 b, float tolerance) =>
        IsApproximately(a.X, b.X, tolerance) && IsApproximately(a.Y, b.Y, tolerance) && IsApproximately(a.Z, b.Z, tolerance);

    /// <summary>Finds a value by its name in any letter case. An unknown name gives the value 0.</summary>
    public static T ParseEnum<T>(string value)
        where T : struct, Enum => ValuesOf<T>.ByName.Lookup(value);

    /// <summary>For developers: neighbouring track sections get colours that are easy to tell apart.</summary>
    public static Color TrackSectionIdToColor(int id) => Color.FromHue(Maths.Wrap01(id / 6.5f));

    public static Color GetColorForAllegiance(Allegiance allegiance) =>
        allegiance switch
        {
            Allegiance.Player => ColorPlayer,
            Allegiance.Enemy => ColorOpponent,
            _ => Color.White,
        };

    public static Color GetColorForAllegiance(bool isPlayer) => isPlayer ? ColorPlayer : ColorOpponent;

    private static class ValuesOf<T>
        where T : struct, Enum
    {
        public static readonly EnumValues.FromStringMap<T> ByName = new(isCaseSensitive: false);
    }
}
