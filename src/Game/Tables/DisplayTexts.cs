/*
 * Turns durations, places and enum values into text, with the words taken from LocalisedTexts by
 * key. For enums the key is a prefix plus the member's name, so renaming a member also changes the
 * key that is looked up. Names of rarities, teams, weapons and locations go through NameOf, which
 * has a fallback for empty texts; features are looked up directly.
 */
using System.Text;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Localisation;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Game.Tables;

/// <summary>Writes values as the player reads them.</summary>
public static class DisplayTexts
{
    /// <summary>Such as "1d 5m 9s"; with zeros, "1d 0h 5m 9s".</summary>
    public static string ToStringDHMS(
        this TimeSpan time,
        bool includeZeros = false,
        bool useLeadingZerosForSeconds = false,
        bool useLeadingZerosForMinutes = false
    )
    {
        // Units have to be added from the largest down: a text that is no longer empty tells the
        // next unit that a larger one precedes it, so its zero may be shown.
        var text = new StringBuilder();
        Add(time.Days, time.Days > 0, "TIME_SUFFIX_DAYS");
        Add(time.Hours, time.Hours > 0 || (includeZeros && text.Length > 0), "TIME_SUFFIX_HOURS");
        Add(time.Minutes, time.Minutes > 0 || (includeZeros && text.Length > 0), "TIME_SUFFIX_MINUTES", useLeadingZerosForMinutes);
        // Seconds don't check for a larger unit, so with includeZeros a time of zero still shows 0
        // seconds. Without it, a time under one second gives an empty text.
        Add(time.Seconds, time.Seconds > 0 || includeZeros, "TIME_SUFFIX_SECONDS", useLeadingZerosForSeconds);
        return text.ToString();

        void Add(int number, bool isShown, string suffixKey, bool hasTwoDigits = false)
        {
            if (!isShown)
                return;
            if (text.Length > 0)
                text.Append(' ');
            text.Append(number.ToString(hasTwoDigits ? "00" : "0")).Append(LocalisedTexts.Instance.GetString(suffixKey));
        }
    }

    /// <summary>Such as "1st", with small letters behind the number.</summary>
    public static string ToStringOrdinal(this int place)
    {
        if (place <= 0)
            return $"{place}";
        // The order of the cases matters. Only 1 itself takes the first key, while 21 ends up at
        // ORDINAL_SUFFIX_1. 112 leaves 12 when divided by 100 and so gets the common suffix before
        // its last digit, 2, is looked at.
        string suffixKey = (place, place % 100, place % 10) switch
        {
            (1, _, _) => "ORDINAL_SUFFIX_FIRST",
            (_, 11 or 12 or 13, _) => "ORDINAL_SUFFIX_OTHER",
            (_, _, 1) => "ORDINAL_SUFFIX_1",
            (_, _, 2) => "ORDINAL_SUFFIX_2",
            (_, _, 3) => "ORDINAL_SUFFIX_3",
            _ => "ORDINAL_SUFFIX_OTHER",
        };
        return $"{place}<size=45%>{LocalisedTexts.Instance.GetString(suffixKey)}</size>";
    }

    public static Color GetColor(this Rarity rarity) => GameData.Instance.GetPrinterRarityData(rarity).Color;

    public static string ToStringPretty(this Rarity rarity) => NameOf(rarity, "RARITY_" + rarity);

    /// <summary>
    /// Two teams have keys that differ from their member names; the fallback in NameOf still uses
    /// the member name.
    /// </summary>
    public static string ToStringPretty(this Team team) =>
        NameOf(
            team,
            "TEAM_NAME_"
                + team switch
                {
                    Team.HELVAR => "HELVAR45",
                    Team.RENQUIL_ADV => "RENQUIL",
                    _ => team.ToString(),
                }
        );

    public static string ToStringPretty(this WeaponType weaponType, bool plural = false)
    {
        string key = weaponType switch
        {
            WeaponType.LEECH => "LEECH_BEAM",
            WeaponType.SHOCK => "SHOCKWAVE",
            _ => weaponType.ToString(),
        };
        // These two use the same key for one and for many. Others get an S at the end, so LEECH in
        // the plural looks up WEAPON_TYPE_LEECH_BEAMS.
        bool hasPlural = weaponType is not (WeaponType.PLASMA or WeaponType.MINES);
        return NameOf(weaponType, "WEAPON_TYPE_" + key + (plural && hasPlural ? "S" : ""));
    }

    public static string ToStringPretty(this Location location) => NameOf(location, "LOCATION_" + location);

    public static string ToStringPretty(this Feature feature) => LocalisedTexts.Instance.GetString("FEATURE_" + feature);

    /// <summary>
    /// An empty text counts as missing: it is logged, and the player sees the member's name in
    /// small letters instead of a gap.
    /// </summary>
    private static string NameOf<T>(T value, string key)
        where T : struct, Enum
    {
        string text = LocalisedTexts.Instance.GetString(key);
        if (text.Length > 0)
            return text;
        Log.Error($"{typeof(T).Name}.{nameof(ToStringPretty)}(): Unsupported case: {value}");
        return value.ToString().ToLowerInvariant();
    }
}
