using System.Globalization;
using Quennarvolt.Game.Ui.Localisation;
using Quennarvolt.Platform.Diagnostics;

namespace GameDefines;

/// <summary>Short texts for numbers, and names that are built from enumeration values.</summary>
public static partial class GlobalDefines
{
    public const string COINS_COLOUR_STRING = "<#FFFA53>";
    public const string GEMS_COLOUR_STRING = "<#7CFAB0>";
    public const string SHARDS_COLOUR_STRING = "<#FF2AB8>";
    public const string BLACK_COLOUR_STRING = "<#000000>";

    public const string SINGLE_QUOTE_L = "\u2018";
    public const string SINGLE_QUOTE_R = "\u2019";
    public const string DOUBLE_QUOTE_L = "\u201C";
    public const string DOUBLE_QUOTE_R = "\u201D";

    /// <summary>Characters that any number with its colour and unit needs.</summary>
    public const int LongestNumber = 400;

    /// <summary>One for each factor of a thousand.</summary>
    public static readonly string[] DOUBLE_TO_STRING_VALUE_APPENDS =
        ["", "K", "M", "B", "T", "Q", .. Enumerable.Range('A', 26).Select(letter => "A" + (char)letter)];

    /// <summary>1500 becomes "1.5K"; the colour tag, if any, stands before the K.</summary>
    public static string DoubleToFormattedString(double value, string appendColour) =>
        FormatDouble(stackalloc char[LongestNumber], value, appendColour).ToString();

    /// <summary>The same for texts that change in every frame.</summary>
    /// <param name="buffer">Of <see cref="LongestNumber"/> characters; the text is written here.</param>
    public static ReadOnlySpan<char> FormatDouble(Span<char> buffer, double value, string appendColour)
    {
        int thousands = 0;
        double divisor = 1;
        while (value >= divisor * 1000)
        {
            divisor *= 1000;
            if (++thousands == DOUBLE_TO_STRING_VALUE_APPENDS.Length)
                return "MAXIMUM";
        }
        double scaled = value / divisor;
        string format = scaled < 10 ? "0.###" : scaled < 100 ? "0.##" : "0.#";
        scaled.TryFormat(buffer, out int length, format, CultureInfo.InvariantCulture);
        appendColour.CopyTo(buffer[length..]);
        length += appendColour.Length;
        string unit = DOUBLE_TO_STRING_VALUE_APPENDS[thousands];
        unit.CopyTo(buffer[length..]);
        return buffer[..(length + unit.Length)];
    }

    /// <summary>The pilot's level; the highest int stands for one that isn't known yet.</summary>
    public static string LevelToFormattedString(int level) =>
        "<size=75%><color=#02DFF9>PR</color></size>" + (level == int.MaxValue ? "?" : level.ToString(CultureInfo.InvariantCulture));

    /// <summary>What the player calls it.</summary>
    public static string GetFeatureString(eFeature feature) => LocalisationFacade.Instance.GetString($"FEATURE_{feature}");

    public static string RemoveSpaces(string text) => text.Replace(" ", "");

    public static string GetTeamNameVOSoundGroupID(eTeam team) => $"VO_TEAM_{team}";

    public static string GetWeaponVOSoundGroupID(eWeaponType weaponType)
    {
        switch (weaponType)
        {
            case eWeaponType.ROCKET:
                return AUDIOGROUP_VO_WEAPONS_ROCKETS;
            case >= eWeaponType.MISSILE and < eWeaponType.NUM_WEAPONS:
                return $"VO_WEAPONS_{weaponType}";
            default:
                Log.Error($"{nameof(GetWeaponVOSoundGroupID)}() - unsupported weapon type: {weaponType}");
                return "";
        }
    }
}
