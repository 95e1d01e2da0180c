using System.Globalization;
using Quennarvolt.Game.Data.Blueprints;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Localisation;
using Quennarvolt.Game.Tables;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Game.Weapons;

/// <summary>What screens say about weapons. Each level has the name of a rarity.</summary>
public abstract partial class WeaponBase
{
    public string Name => field ??= GetName(Type, Level);

    public string Description => field ??= GetDescription(Type, Level);

    public static Sprite? GetPicture(WeaponType type) => BlueprintManager.GetBlueprint($"{type}")?.GetProperty("Picture")?.Value as Sprite;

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
        if (WeaponKind.Of(type) is not { } kind)
        {
            Log.Error($"{DebugLogPrefix}.GetStatValueStrings() - unhandled weapon type: {type}");
            return;
        }
        if (Text(path + ".STAT1.FORMAT").Length == 0)
            Log.Error($"{type}, {rarity}");
        if (GetWeaponBlueprint(type, (int)rarity + 1) is not { } blueprint)
            return;
        stat1Value = Format(path + ".STAT1.FORMAT", kind.FirstFigure(blueprint));
        stat2Value = Format(path + ".STAT2.FORMAT", kind.SecondFigure(blueprint));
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

    private static string StatName(string path, bool getShortName)
    {
        string name = getShortName ? Text(path + ".NAME_SHORT") : "";
        return name.Length > 0 ? name : Text(path + ".NAME");
    }

    private static string Format(string path, float value) =>
        Text(path).Replace("{0}", value.ToString(CultureInfo.CurrentCulture), StringComparison.Ordinal);

    private static string Text(string path) => LocalisationFacade.Instance.GetString(path);
}
