/*
 * Turns loosely typed JSON nodes into plain C# values and returns whether that worked. The readers
 * classify a node with GetKind, which accepts null too, and then convert only what their switches
 * permit. Int, long and ulong share TryGetWhole, bool falls back on the long reader, and float
 * narrows what the double reader yields. Numbers in texts are parsed with the invariant culture,
 * because the current one follows the game's language.
 */
using System.Globalization;
using System.Numerics;
using System.Text.Json.Nodes;

namespace Quennarvolt.Game.Data.Json;

/// <summary>
/// Reads the values of JSON nodes as the type that the caller needs. The switches say which other types may be converted. If that
/// fails, the result is 0, false or an empty text.
/// </summary>
public static class JsonValues
{
    public static bool TryGetStringValue(this JsonNode? data, out string result, bool allowNonString = false)
    {
        bool isText = data.GetKind() == JsonKind.String;
        // A null node fails even with allowNonString. Other nodes then yield their JSON, so the
        // number 5 gives "5".
        bool isGiven = isText || (allowNonString && data is not null);
        result =
            !isGiven ? ""
            : isText ? data!.GetValue<string>()
            : data!.ToJsonString();
        return isGiven;
    }

    public static bool TryGetBoolValue(this JsonNode? data, out bool result, bool allowString = false, bool allowInt = false)
    {
        result = false;
        switch (data.GetKind())
        {
            case JsonKind.Boolean:
                result = data!.GetValue<bool>();
                return true;
            // A text other than true or false goes on to the next case, where "1" counts as true
            // if both switches are on.
            case JsonKind.String when allowString && bool.TryParse(data!.GetValue<string>(), out result):
                return true;
            case JsonKind.Int or JsonKind.Long or JsonKind.String when allowInt:
                bool isNumber = data.TryGetLongValue(out long number, allowString: allowString);
                result = number != 0;
                return isNumber;
            default:
                return false;
        }
    }

    public static bool TryGetIntValue(
        this JsonNode? data,
        out int result,
        bool allowDouble = false,
        bool allowString = false,
        bool allowBool = false
    ) => TryGetWhole(data, out result, allowDouble, allowString, allowBool);

    public static bool TryGetLongValue(
        this JsonNode? data,
        out long result,
        bool allowDouble = false,
        bool allowString = false,
        bool allowBool = false
    ) => TryGetWhole(data, out result, allowDouble, allowString, allowBool);

    public static bool TryGetULongValue(
        this JsonNode? data,
        out ulong result,
        bool allowDouble = false,
        bool allowString = false,
        bool allowBool = false
    ) => TryGetWhole(data, out result, allowDouble, allowString, allowBool);

    public static bool TryGetFloatValue(this JsonNode? data, out float result, bool allowString = false)
    {
        // 1E39 is finite as a double but infinite as a float, so it fails.
        bool isGiven = data.TryGetDoubleValue(out double number, allowString) && float.IsFinite((float)number) == double.IsFinite(number);
        result = isGiven ? (float)number : 0;
        return isGiven;
    }

    public static bool TryGetDoubleValue(this JsonNode? data, out double result, bool allowString = false)
    {
        result = 0;
        switch (data.GetKind())
        {
            case JsonKind.Int or JsonKind.Long:
                // Rounds beyond 2^53: 9007199254740993 becomes 9007199254740992.
                result = WholeOf(data!);
                return true;
            case JsonKind.Double:
                result = data!.Read<double>();
                return true;
            case JsonKind.String when allowString:
                // In a culture that groups digits by full stops, "1.5" would be read as 15.
                return double.TryParse(data!.GetValue<string>(), CultureInfo.InvariantCulture, out result);
            default:
                return false;
        }
    }

    private static bool TryGetWhole<T>(JsonNode? data, out T result, bool allowDouble, bool allowString, bool allowBool)
        where T : struct, IBinaryInteger<T>, IMinMaxValue<T>
    {
        result = T.Zero;
        switch (data.GetKind())
        {
            case JsonKind.Int or JsonKind.Long:
                long whole = WholeOf(data!);
                var fitted = T.CreateTruncating(whole);
                // As an int, 3000000000 wraps to -1294967296, which differs from the source, so
                // the read fails and result stays 0.
                if (long.CreateTruncating(fitted) != whole)
                    return false;
                result = fitted;
                return true;
            // GetKind reports a ulong beyond the range of long as Double. Taking it directly keeps
            // digits that the way over double below would round off.
            case JsonKind.Double when allowDouble && data!.AsValue().TryGetValue(out result):
                // Too large for a signed number.
                return true;
            case JsonKind.Double when allowDouble:
                double number = data!.Read<double>();
                // For long, MaxValue becomes 2^63 as a double and adding 1 doesn't change it, so
                // 2^63 is refused. For int the bound is 2147483648, so 2147483647.5 passes and is
                // cut to 2147483647.
                if (number < double.CreateChecked(T.MinValue) || number >= double.CreateChecked(T.MaxValue) + 1)
                    return false;
                result = T.CreateTruncating(number);
                return true;
            case JsonKind.String when allowString:
                // Takes whole numbers only: "1.5" fails even with allowDouble.
                return T.TryParse(data!.GetValue<string>(), CultureInfo.InvariantCulture, out result);
            case JsonKind.Boolean when allowBool:
                result = data!.GetValue<bool>() ? T.One : T.Zero;
                return true;
            default:
                return false;
        }
    }

    /// <summary>
    /// Needs a node of kind Int or Long, since Read throws for a text.
    /// </summary>
    private static long WholeOf(JsonNode number) => number.GetKind() == JsonKind.Int ? number.Read<int>() : number.Read<long>();
}
