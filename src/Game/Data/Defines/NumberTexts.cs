using System.Globalization;

namespace Quennarvolt.Game.Data.Defines;

/// <summary>Short texts for amounts and ranks.</summary>
public static class NumberTexts
{
    public const string CoinTag = "<#FFFA53>";
    public const string GemTag = "<#7CFAB0>";
    public const string ShardTag = "<#FF2AB8>";

    /// <summary>A pilot's rank, which takes the place of {0}.</summary>
    public const string RankForm = "<size=75%><color=#02DFF9>PR</color></size>{0}";

    /// <summary>The number of characters that has room for any number with its colour and unit.</summary>
    public const int MaxLength = 400;

    /// <summary>One for each factor of a thousand.</summary>
    private static readonly string[] Units =
    [
        "",
        "K",
        "M",
        "B",
        "T",
        "Q",
        .. Enumerable.Range('A', 26).Select(letter => "A" + (char)letter),
    ];

    /// <summary>1500 becomes "1.5K"; the colour tag, if any, stands before the K.</summary>
    public static string Short(double value, string colorTag = "") => Write(stackalloc char[MaxLength], value, colorTag).ToString();

    /// <summary>Writes such a text without allocating, for texts that change in every frame.</summary>
    /// <param name="buffer">Has room for <see cref="MaxLength"/> characters. The text is written here.</param>
    public static ReadOnlySpan<char> Write(Span<char> buffer, double value, string colorTag)
    {
        int thousands = 0;
        double divisor = 1;
        while (value >= divisor * 1000)
        {
            divisor *= 1000;
            if (++thousands == Units.Length)
                return "MAXIMUM";
        }
        double scaled = value / divisor;
        string format =
            scaled < 10 ? "0.###"
            : scaled < 100 ? "0.##"
            : "0.#";
        scaled.TryFormat(buffer, out int length, format, CultureInfo.CurrentCulture);
        colorTag.CopyTo(buffer[length..]);
        length += colorTag.Length;
        string unit = Units[thousands];
        unit.CopyTo(buffer[length..]);
        return buffer[..(length + unit.Length)];
    }

    /// <summary>Writes a pilot's rank. The highest int stands for one that isn't known yet.</summary>
    public static string Rank(int rank) => string.Format(CultureInfo.InvariantCulture, RankForm, rank == int.MaxValue ? "?" : rank);
}
