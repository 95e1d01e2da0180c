using System.Globalization;
using Quennarvolt.Game.Data.Localisation;
using Quennarvolt.Platform.Diagnostics;

namespace Quennarvolt.Game.Data.Defines;

/// <summary>Short texts for numbers, and names that are built from enumeration values.</summary>
public static partial class GlobalDefines
{
    public const string CoinsColorString = "<#FFFA53>";
    public const string GemsColorString = "<#7CFAB0>";
    public const string ShardsColorString = "<#FF2AB8>";
    public const string BlackColorString = "<#000000>";

    public const string SingleQuoteL = "‘";
    public const string SingleQuoteR = "’";
    public const string DoubleQuoteL = "“";
    public const string DoubleQuoteR = "”";

    /// <summary>A pilot's level, which takes the place of {0}.</summary>
    public const string LevelForm = "<size=75%><color=#02DFF9>PR</color></size>{0}";

    /// <summary>The number of characters that has room for any number with its colour and unit.</summary>
    public const int LongestNumber = 400;

    /// <summary>Units of numbers, one for each factor of a thousand.</summary>
    public static readonly string[] DoubleToStringValueAppends =
        [EmptyString, "K", "M", "B", "T", "Q", .. Enumerable.Range('A', 26).Select(letter => "A" + (char)letter)];

    /// <summary>1500 becomes "1.5K"; the colour tag, if any, stands before the K.</summary>
    public static string DoubleToFormattedString(double value, string appendColor) =>
        FormatDouble(stackalloc char[LongestNumber], value, appendColor).ToString();

    /// <summary>Writes such a text without allocating, for texts that change in every frame.</summary>
    /// <param name="buffer">Has room for <see cref="LongestNumber"/> characters. The text is written here.</param>
    public static ReadOnlySpan<char> FormatDouble(Span<char> buffer, double value, string appendColor)
    {
        int thousands = 0;
        double divisor = 1;
        while (value >= divisor * 1000)
        {
            divisor *= 1000;
            if (++thousands == DoubleToStringValueAppends.Length)
                return "MAXIMUM";
        }
        double scaled = value / divisor;
        string format = scaled < 10 ? "0.###" : scaled < 100 ? "0.##" : "0.#";
        scaled.TryFormat(buffer, out int length, format, CultureInfo.CurrentCulture);
        appendColor.CopyTo(buffer[length..]);
        length += appendColor.Length;
        string unit = DoubleToStringValueAppends[thousands];
        unit.CopyTo(buffer[length..]);
        return buffer[..(length + unit.Length)];
    }

    /// <summary>Writes a pilot's level. The highest int stands for a level that isn't known yet.</summary>
    public static string LevelToFormattedString(int level) =>
        string.Format(CultureInfo.InvariantCulture, LevelForm, level == int.MaxValue ? "?" : level);

    /// <summary>The feature's name for players.</summary>
    public static string GetFeatureString(Feature feature) => LocalisedTexts.Instance.GetString($"FEATURE_{feature}");

    public static string GetTeamNameVOSoundGroupId(Team team) => $"VO_TEAM_{team}";

    public static string GetWeaponVOSoundGroupId(WeaponType weaponType)
    {
        if (weaponType < WeaponType.NUM_WEAPONS)
            return weaponType == WeaponType.ROCKET ? "VO_WEAPONS_ROCKETS" : $"VO_WEAPONS_{weaponType}";
        Log.Error($"{nameof(GetWeaponVOSoundGroupId)}() - unsupported weapon type: {weaponType}");
        return EmptyString;
    }
}
