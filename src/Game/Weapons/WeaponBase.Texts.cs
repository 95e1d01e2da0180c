/*
 * Turns a weapon's type and level into the texts and figures for screens. The overloads with a
 * level convert it to a rarity and pass on to those with a rarity, which build a path and look it
 * up in LocalisedTexts. GetFigures also takes numbers from the weapon's blueprint and puts them
 * into localised formats.
 */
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
    /// <summary>
    /// Looked up at the first read and then kept for as long as the weapon exists.
    /// </summary>
    public string Name => field ??= GetName(Type, Level);

    public string Description => field ??= GetDescription(Type, Level);

    /// <summary>
    /// The blueprint here is named after the type alone, such as BOMB, while tuning has one for
    /// each level, such as BOMB_01.
    /// </summary>
    public static Sprite? GetPicture(WeaponType type) => BlueprintLibrary.GetBlueprint($"{type}")?.GetProperty("Picture")?.Value as Sprite;

    public static string GetLocalisationPath(WeaponType type) => $"WEAPONS.{type}";

    public static string GetLocalisationPath(WeaponType type, Rarity rarity) => $"WEAPONS.{type}.{rarity}";

    public static string GetName(WeaponType type, Rarity rarity) => Text(GetLocalisationPath(type, rarity) + ".NAME");

    /// <summary>
    /// Levels count from 1 and rarities from 0: level 1 gives the rarity with the value 0.
    /// </summary>
    public static string GetName(WeaponType type, int level) => GetName(type, (Rarity)(level - 1));

    /// <summary>Type and rarity, to stand below the weapon's name, which tells neither.</summary>
    public static string GetKind(WeaponType type, Rarity rarity) => $"{type.ToStringPretty()} · {rarity.ToStringPretty()}";

    public static string GetDescription(WeaponType type, Rarity rarity) => Text(GetLocalisationPath(type, rarity) + ".DESC");

    public static string GetDescription(WeaponType type, int level) => GetDescription(type, (Rarity)(level - 1));

    /// <summary>The two figures on a weapon's card.</summary>
    public static ((string Name, string Value) First, (string Name, string Value) Second) GetFigures(
        WeaponType type,
        int level,
        bool getShortName = false
    )
    {
        string path = GetLocalisationPath(type);
        var (first, second) = (StatName(path + ".STAT1", getShortName), StatName(path + ".STAT2", getShortName));
        if (WeaponKind.Of(type) is not { } kind)
        {
            Log.Error($"{nameof(WeaponBase)}.GetStatValueStrings() - unhandled weapon type: {type}");
            return ((first, ""), (second, ""));
        }
        if (Text(path + ".STAT1.FORMAT").Length == 0)
            Log.Error($"{type}, {(Rarity)(level - 1)}: the figures on the weapon's card need a text at {path}.STAT1.FORMAT");
        // Without tuning the card still shows both names, with empty values.
        if (GetWeaponBlueprint(type, level) is not { } blueprint)
            return ((first, ""), (second, ""));
        return (
            (first, Format(path + ".STAT1.FORMAT", kind.FirstFigure(blueprint))),
            (second, Format(path + ".STAT2.FORMAT", kind.SecondFigure(blueprint)))
        );
    }

    private static string StatName(string path, bool getShortName)
    {
        // An empty short name falls back to the full one.
        string name = getShortName ? Text(path + ".NAME_SHORT") : "";
        return name.Length > 0 ? name : Text(path + ".NAME");
    }

    /// <summary>
    /// Null gives an empty text. With the format "{0} m", 2.5 becomes "2.5 m", or "2,5 m" where the
    /// culture has a decimal comma.
    /// </summary>
    private static string Format(string path, float? value) =>
        value is { } known ? Text(path).Replace("{0}", known.ToString(CultureInfo.CurrentCulture), StringComparison.Ordinal) : "";

    private static string Text(string path) => LocalisedTexts.Instance.GetString(path);
}
