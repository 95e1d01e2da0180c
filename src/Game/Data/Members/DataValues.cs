using System.Text.Json.Nodes;
using Quennarvolt.Game.Data.Json;

namespace Quennarvolt.Game.Data.Members;

/// <summary>Converts data from files to values for members.</summary>
internal static class DataValues
{
    private static readonly Type[] PlainTypes =
    [
        typeof(string),
        typeof(bool),
        typeof(int),
        typeof(long),
        typeof(ulong),
        typeof(float),
        typeof(double),
    ];

    /// <summary>True for texts, switches and numbers that documents can have.</summary>
    public static bool CanRead(Type type) => PlainTypes.Contains(type);

    /// <summary>Null when the data isn't a value of that type. A number with decimals is cut to a whole one if necessary.</summary>
    public static object? Read(JsonNode? data, Type type)
    {
        if (data.TryGetStringValue(out string text))
            return type == typeof(string) ? text
                : type.IsEnum && Enum.TryParse(type, text, ignoreCase: true, out object? choice) && Enum.IsDefined(type, choice) ? choice
                : null;
        return type switch
        {
            _ when type == typeof(bool) => data.TryGetBoolValue(out bool isOn) ? isOn : null,
            _ when type == typeof(int) => data.TryGetIntValue(out int number, allowDouble: true) ? number : null,
            _ when type == typeof(long) => data.TryGetLongValue(out long number, allowDouble: true) ? number : null,
            _ when type == typeof(ulong) => data.TryGetULongValue(out ulong number, allowDouble: true) ? number : null,
            _ when type == typeof(float) => data.TryGetFloatValue(out float number) ? number : null,
            _ when type == typeof(double) => data.TryGetDoubleValue(out double number) ? number : null,
            _ => null,
        };
    }
}
