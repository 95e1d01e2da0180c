using System.Globalization;
using Quennarvolt.Game.Data.Blueprints;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Localisation;
using Quennarvolt.Game.Tables;
using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Game.Weapons;

/// <summary>What screens say about weapons. Each level has the name of a rarity.</summary>
public abstract partial class WeaponBase
{
    private const string FullEffect = "100";
    private const float RadiusInMetres = 0.1f;

    public static Sprite? GetPicture(WeaponType type) => AssetLibrary.Find<Sprite>($"WEAPON {type}");

    public static string GetLocalisationPath(WeaponType type) => $"WEAPONS.{type}";

    public static string GetLocalisationPath(WeaponType type, Rarity rarity) => $"WEAPONS.{type}.{rarity}";

    public static string GetName(WeaponType type, Rarity rarity) => Text(GetLocalisationPath(type, rarity) + ".NAME");

    public static string GetName(WeaponType type, int level) => GetName(type, (Rarity)(level - 1));

    /// <summary>Type and rarity, to stand below the weapon's name, which tells neither.</summary>
    public static string GetKind(WeaponType type, Rarity rarity) => $"{type.ToStringPretty()} · {rarity.ToStringPretty()}";

    public static string GetDescription(WeaponType type, Rarity rarity) => Text(GetLocalisationPath(type, rarity) + ".DESC");

    public static string GetDescription(WeaponType type, int level) => GetDescription(type, (Rarity)(level - 1));

    /// <summary>Names and values of the two figures on a weapon's card.</summary>
    public static void GetStatsString(
        WeaponType type,
        Rarity rarity,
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
            Log.Error($"{DebugLogPrefix}.GetStatValueStrings() - unhandled weapon type: {type}");
            return;
        }
        if (GetWeaponBlueprint(type, (int)rarity + 1) is not { } blueprint)
            return;
        var (first, second) = StatsOf(type, blueprint);
        if (Text(path + ".STAT1.FORMAT").Length == 0)
            Log.Error($"{type}, {rarity}");
        stat1Value = Format(path + ".STAT1.FORMAT", first);
        stat2Value = Format(path + ".STAT2.FORMAT", second);
    }

    public static void GetStatsString(
        WeaponType type,
        int level,
        out string stat1Name,
        out string stat1Value,
        out string stat2Name,
        out string stat2Value,
        bool getShortName = false
    ) => GetStatsString(type, (Rarity)(level - 1), out stat1Name, out stat1Value, out stat2Name, out stat2Value, getShortName);

    private static (string First, string Second) StatsOf(WeaponType type, DataBlueprint blueprint)
    {
        return type switch
        {
            WeaponType.MISSILE => (Value("Damage"), Value("TimeLockOn")),
            WeaponType.QUAKE => (Value("Damage"), Value("ProjectileSpeed")),
            WeaponType.MINES => (Value("Damage"), Value("ProjectileRange", RadiusInMetres)),
            WeaponType.CANNON => (Value("Damage"), Write(MathF.Round(60 / blueprint.GetFloat("BurstRate")))),
            WeaponType.LEECH => (Value("SpeedMultiplierTarget"), Value("SpeedMultiplierOwner")),
            WeaponType.SHOCK => (Value("EffectLength"), Value("SpeedMultiplier")),
            WeaponType.CLOAK => (Value("TimeActive"), FullEffect),
            _ => (Value("Damage"), Value("BlastRadius", RadiusInMetres)),
        };

        string Value(string key, float factor = 1) => Write(blueprint.GetFloat(key) * factor);

        // Three digits: some values change by a thousandth from one level to the next.
        static string Write(float value) => value.ToString("0.###", CultureInfo.CurrentCulture);
    }

    private static string StatName(string path, bool getShortName)
    {
        string name = getShortName ? Text(path + ".NAME_SHORT") : "";
        return name.Length > 0 ? name : Text(path + ".NAME");
    }

    private static string Format(string path, string value) => Text(path).Replace("{0}", value, StringComparison.Ordinal);

    private static string Text(string path) => LocalisationFacade.Instance.GetString(path);
}
