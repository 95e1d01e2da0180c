using System.Globalization;
using System.Numerics;
using System.Text.Json;
using System.Text.Json.Nodes;
using Quennarvolt.Game.Data.Json;
using Quennarvolt.Platform.Storage;

namespace Quennarvolt.Game.Data.Saving;

/// <summary>
/// A kind of value, and how it is stored. The preferences themselves know only whole numbers, decimals and texts: a bool is 1 or 0
/// there, and everything else a text that doesn't depend on the system's language.
/// </summary>
/// <param name="Name">
/// Stands in the records of keys that players have beside their values. Kinds that keep the same values in different ways, such as
/// openly and scrambled, share it.
/// </param>
public abstract record ValueKind(string Name)
{
    /// <summary>A missing text is written as an empty one.</summary>
    public static readonly ValueKind<string> Text = KeptAsText(
        "STRING",
        static text => text ?? "",
        static (string text, out string value) =>
        {
            value = text;
            return true;
        }
    ) with
    {
        Get = Preferences.GetString,
    };

    /// <summary>A text that is only put together when somebody reads or saves it.</summary>
    internal static readonly ValueKind<Func<string>> LateText = KeptAsText<Func<string>>(
        "STRING",
        static text => text(),
        static (string text, out Func<string> value) =>
        {
            value = () => text;
            return true;
        }
    ) with
    {
        Set = Preferences.SetString,
    };

    public static readonly ValueKind<int> Int = Number(
        "INT",
        static (JsonNode? json, out int number) => json.TryGetIntValue(out number, allowDouble: true)
    ) with
    {
        Get = Preferences.GetInt,
        Set = Preferences.SetInt,
    };

    public static readonly ValueKind<float> Float = Number(
        "FLOAT",
        static (JsonNode? json, out float number) => json.TryGetFloatValue(out number)
    ) with
    {
        Get = Preferences.GetFloat,
        Set = Preferences.SetFloat,
    };

    public static readonly ValueKind<bool> Bool = KeptAsText<bool>("BOOL", static isOn => $"{isOn}", bool.TryParse) with
    {
        Get = static (key, fallback) => Preferences.GetInt(key, fallback ? 1 : 0) != 0,
        Set = static (key, isOn) => Preferences.SetInt(key, isOn ? 1 : 0),
        ToJson = static (writer, isOn) => writer.WriteBooleanValue(isOn),
        FromJson = static (JsonNode? json, out bool isOn) => json.TryGetBoolValue(out isOn),
    };

    public static readonly ValueKind<long> Long = Number(
        "LONG",
        static (JsonNode? json, out long number) => json.TryGetLongValue(out number, allowDouble: true)
    );

    public static readonly ValueKind<double> Double = Number(
        "DOUBLE",
        static (JsonNode? json, out double number) => json.TryGetDoubleValue(out number)
    );

    /// <summary>A moment in UTC, to the second.</summary>
    public static readonly ValueKind<DateTime> Moment = KeptAsText<DateTime>(
        "DATE_TIME",
        static moment =>
            (moment.Kind == DateTimeKind.Local ? moment.ToUniversalTime() : moment).ToString("G", CultureInfo.InvariantCulture),
        TryParse
    );

    /// <summary>A day without its time, which is read as its first moment.</summary>
    public static readonly ValueKind<DateTime> Date = KeptAsText<DateTime>(
        "DATE_TIME",
        static day => day.ToString("d", CultureInfo.InvariantCulture),
        TryParse
    );

    public static readonly ValueKind<ulong> ULong = Number(
        "ULONG",
        static (JsonNode? json, out ulong number) => json.TryGetULongValue(out number, allowDouble: true)
    );

    public static readonly ValueKind<decimal> Decimal = Number(
        "DECIMAL",
        static (JsonNode? json, out decimal number) => decimal.TryParse($"{json}", CultureInfo.InvariantCulture, out number)
    );

    /// <summary>One for each name.</summary>
    public static readonly IReadOnlyList<ValueKind> All = [Text, Int, Float, Bool, Long, Double, Moment, ULong, Decimal];

    /// <summary>The kind that others read the value as. A scrambled text is a text for them.</summary>
    public ValueKind Recorded => Find(Name)!;

    public static ValueKind? Find(string? name) => All.FirstOrDefault(kind => kind.Name == name);

    public sealed override string ToString() => Name;

    /// <summary>Reads a value as people write it.</summary>
    public abstract string GetText(IStoredValues values, string key);

    /// <summary>False if the text isn't such a value.</summary>
    public abstract bool TrySetText(IStoredValues values, string key, string text);

    /// <summary>Writes a preference.</summary>
    internal abstract void Export(Utf8JsonWriter writer, string key);

    /// <summary>Sets a preference. False if the JSON isn't such a value.</summary>
    internal abstract bool TryImport(JsonNode? json, string key);

    private static ValueKind<T> KeptAsText<T>(string name, Func<T, string> toText, ValueKind<T>.Reader<string> fromText) =>
        new(name)
        {
            Get = (key, fallback) => fromText(Preferences.GetString(key), out var value) ? value : fallback,
            Set = (key, value) => Preferences.SetString(key, toText(value)),
            ToText = toText,
            FromText = fromText,
            ToJson = (writer, value) => writer.WriteStringValue(toText(value)),
            FromJson = (JsonNode? json, out T value) => json.TryGetStringValue(out string text) & fromText(text, out value),
        };

    /// <summary>Only infinite numbers are texts in JSON, which has none.</summary>
    private static ValueKind<T> Number<T>(string name, ValueKind<T>.Reader<JsonNode?> fromJson)
        where T : INumber<T>
    {
        var kind = KeptAsText<T>(name, static number => number.ToString(null, CultureInfo.InvariantCulture), TryParse);
        return kind with
        {
            ToJson = (writer, number) =>
            {
                if (T.IsFinite(number))
                    writer.WriteRawValue(kind.ToText(number));
                else
                    kind.ToJson(writer, number);
            },
            FromJson = (JsonNode? json, out T number) => kind.FromJson(json, out number) ? !T.IsFinite(number) : fromJson(json, out number),
        };
    }

    private static bool TryParse<T>(string text, out T number)
        where T : INumber<T> => T.TryParse(text, CultureInfo.InvariantCulture, out number!);

    private static bool TryParse(string text, out DateTime moment) =>
        DateTime.TryParse(
            text,
            CultureInfo.InvariantCulture,
            DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal,
            out moment
        );
}

/// <inheritdoc/>
public sealed record ValueKind<T>(string Name) : ValueKind(Name)
{
    public delegate bool Reader<TFrom>(TFrom from, out T value);

    /// <summary>Reads a preference, with a default for one that is missing or can't be read.</summary>
    public required Func<string, T, T> Get { get; init; }

    /// <summary>Writes a preference.</summary>
    public required Action<string, T> Set { get; init; }

    public required Func<T, string> ToText { get; init; }

    public required Reader<string> FromText { get; init; }

    public required Action<Utf8JsonWriter, T> ToJson { get; init; }

    public required Reader<JsonNode?> FromJson { get; init; }

    public override string GetText(IStoredValues values, string key) => ToText(values.Get(key, this, default!));

    public override bool TrySetText(IStoredValues values, string key, string text)
    {
        if (!FromText(text, out var value))
            return false;
        values.Set(key, this, value);
        return true;
    }

    internal override void Export(Utf8JsonWriter writer, string key)
    {
        writer.WritePropertyName(key);
        ToJson(writer, Get(key, default!));
    }

    internal override bool TryImport(JsonNode? json, string key)
    {
        if (!FromJson(json, out var value))
            return false;
        PreferenceValues.Recorded.Set(key, this, value);
        return true;
    }
}
