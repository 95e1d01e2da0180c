using System.Globalization;
using DataBlueprints;
using GameDefines;
using OrvikEngine;
using Quennarvolt.Game.Ui.Localisation;
using Quennarvolt.Platform.Diagnostics;

namespace Quennarvolt.Game.Weapons;

/// <summary>What screens say about weapons. Each level has the name of a rarity.</summary>
public abstract partial class WeaponBase
{
    private const string FullEffect = "100";
    private const float RadiusInMetres = 0.1f;

    public string _pName => GetName(_pType, _pLevel);

    public string _pDescription => GetDescription(_pType, _pLevel);

    public static string GetLocalisationPath(eWeaponType type) => $"WEAPONS.{type}";

    public static string GetLocalisationPath(eWeaponType type, eRarity rarity) => $"WEAPONS.{type}.{rarity}";

    public static string GetName(eWeaponType type, eRarity rarity) => Text(GetLocalisationPath(type, rarity) + ".NAME");

    public static string GetName(eWeaponType type, int level) => GetName(type, (eRarity)(level - 1));

    public static string GetDescription(eWeaponType type, eRarity rarity) => Text(GetLocalisationPath(type, rarity) + ".DESC");

    public static string GetDescription(eWeaponType type, int level) => GetDescription(type, (eRarity)(level - 1));

    /// <summary>The two lines of figures on a weapon's card.</summary>
    public static void GetStatsString(
        eWeaponType type,
        eRarity rarity,
        out string stat1Name,
        out string stat1Value,
        out string stat2Name,
        out string stat2Value,
        bool getShortName = false
    )
    {
        string path = GetLocalisationPath(type);
        stat1Name = StatName(path + ".STAT1", getShortName);
        stat2Name = StatName(path + ".STAT2", getShortName);
        stat1Value = stat2Value = "";
        if (!type.IsValid())
        {
            Log.Error($"{DEBUG_LOG_PREFIX}.GetStatValueStrings() - unhandled weapon type: {type}");
            return;
        }
        if (GetWeaponBlueprint(type, (int)rarity + 1) is not { } blueprint)
            return;
        var (first, second) = StatsOf(type, blueprint);
        stat1Value = Format(path + ".STAT1.FORMAT", first);
        stat2Value = Format(path + ".STAT2.FORMAT", second);
    }

    public static void GetStatsString(
        eWeaponType type,
        int level,
        out string stat1Name,
        out string stat1Value,
        out string stat2Name,
        out string stat2Value,
        bool getShortName = false
    ) => GetStatsString(type, (eRarity)(level - 1), out stat1Name, out stat1Value, out stat2Name, out stat2Value, getShortName);

    private static (string First, string Second) StatsOf(eWeaponType type, DataBlueprint blueprint)
    {
        return type switch
        {
            eWeaponType.MISSILE => (Value("Damage"), Value("TimeLockOn")),
            eWeaponType.ROCKET or eWeaponType.PLASMA or eWeaponType.BOMB => (Value("Damage"), Value("BlastRadius", RadiusInMetres)),
            eWeaponType.QUAKE => (Value("Damage"), Value("ProjectileSpeed")),
            eWeaponType.MINES => (Value("Damage"), Value("ProjectileRange", RadiusInMetres)),
            eWeaponType.CANNON => (Value("Damage"), Write(MathF.Round(60 / blueprint.GetFloat("BurstRate")))),
            eWeaponType.LEECH => (Value("SpeedMultiplierTarget"), Value("SpeedMultiplierOwner")),
            eWeaponType.SHOCK => (Value("EffectLength"), Value("SpeedMultiplier")),
            _ => (Value("TimeActive"), FullEffect),
        };

        string Value(string key, float factor = 1) => Write(blueprint.GetFloat(key) * factor);

        static string Write(float value) => value.ToString("0.##", CultureInfo.CurrentCulture);
    }

    private static string StatName(string path, bool getShortName)
    {
        string name = getShortName ? Text(path + ".NAME_SHORT") : "";
        return name.Length > 0 ? name : Text(path + ".NAME");
    }

    private static string Format(string path, string value) => Text(path).Replace("{0}", value, StringComparison.Ordinal);

    private static string Text(string path) => LocalisationFacade.Instance.GetString(path);
}
