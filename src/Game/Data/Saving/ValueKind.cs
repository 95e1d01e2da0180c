using System.Globalization;
using System.Numerics;
using System.Text.Json;
using System.Text.Json.Nodes;
using Quennarvolt.Game.Data.Json;
using Quennarvolt.Platform.Storage;

namespace Quennarvolt.Game.Data.Saving;

/// <summary>A kind of value, and how it is stored: the preference store itself knows only whole numbers, decimals and texts.</summary>
/// <param name="Name">
/// Stands in the lists of keys that players have beside their values. Kinds that keep the same values in different ways, such as
/// openly and scrambled, share it.
/// </param>
public abstract record ValueKind(string Name)
{
    public static readonly ValueKind<string> Text = new("STRING")
    {
        Get = Preferences.GetString,
        Set = Preferences.SetString,
        ToText = static text => text,
        FromText = static (string text, out string value) =>
        {
            value = text;
            return true;
        },
        // Others may have deleted a recorded text.
        ToJson = static (writer, text) => writer.WriteStringValue(text ?? ""),
        FromJson = static (JsonNode? json, out string text) => json.TryGetStringValue(out text),
    };

    public static readonly ValueKind<bool> Bool = new("BOOL")
    {
        Get = PlayerPrefsUtils.GetBool,
        Set = PlayerPrefsUtils.SetBool,
        ToText = static isOn => $"{isOn}",
        FromText = bool.TryParse,
        ToJson = static (writer, isOn) => writer.WriteBooleanValue(isOn),
        FromJson = static (JsonNode? json, out bool isOn) => json.TryGetBoolValue(out isOn),
    };

    public static readonly ValueKind<DateTime> Moment = new("DATE_TIME")
    {
        Get = PlayerPrefsUtils.GetDateTime,
        Set = PlayerPrefsUtils.SetDateTime,
        ToText = PlayerPrefsUtils.ToText,
        FromText = PlayerPrefsUtils.TryParse,
        ToJson = static (writer, moment) => writer.WriteStringValue(PlayerPrefsUtils.ToText(moment)),
        FromJson = static (JsonNode? json, out DateTime moment) => json.TryGetStringValue(out string text) & PlayerPrefsUtils.TryParse(text, out moment),
    };

    /// <summary>A day, which is read as its first moment.</summary>
    public static readonly ValueKind<DateTime> Date = Moment with
    {
        Set = PlayerPrefsUtils.SetDate,
        ToText = PlayerPrefsUtils.ToDateText,
        ToJson = static (writer, day) => writer.WriteStringValue(PlayerPrefsUtils.ToDateText(day)),
    };

    public static readonly ValueKind<int> Int = Number(
        "INT",
        Preferences.GetInt,
        Preferences.SetInt,
        static (JsonNode? json, out int number) => json.TryGetIntValue(out number, allowDouble: true)
    );

    public static readonly ValueKind<float> Float = Number(
        "FLOAT",
        Preferences.GetFloat,
        Preferences.SetFloat,
        static (JsonNode? json, out float number) => json.TryGetFloatValue(out number)
    );

    public static readonly ValueKind<long> Long = Number(
        "LONG",
        PlayerPrefsUtils.GetLong,
        PlayerPrefsUtils.SetLong,
        static (JsonNode? json, out long number) => json.TryGetLongValue(out number, allowDouble: true)
    );

    public static readonly ValueKind<double> Double = Number(
        "DOUBLE",
        PlayerPrefsUtils.GetDouble,
        PlayerPrefsUtils.SetDouble,
        static (JsonNode? json, out double number) => json.TryGetDoubleValue(out number)
    );

    public static readonly ValueKind<ulong> ULong = Number(
        "ULONG",
        PlayerPrefsUtils.GetULong,
        PlayerPrefsUtils.SetULong,
        static (JsonNode? json, out ulong number) => json.TryGetULongValue(out number, allowDouble: true)
    );

    public static readonly ValueKind<decimal> Decimal = Number(
        "DECIMAL",
        PlayerPrefsUtils.GetDecimal,
        PlayerPrefsUtils.SetDecimal,
        static (JsonNode? json, out decimal number) => decimal.TryParse($"{json}", CultureInfo.InvariantCulture, out number)
    );

    private static readonly ValueKind[] All = [Text, Int, Float, Bool, Long, Double, Moment, ULong, Decimal];

    public static ValueKind? Find(string? name) => Array.Find(All, kind => kind.Name == name);

    /// <summary>The kind that others read the value as. A scrambled text is a text for them.</summary>
    public ValueKind Recorded => Find(Name)!;

    public sealed override string ToString() => Name;

    /// <summary>Writes the value as people can read it.</summary>
    internal abstract string Export(ListedValues values, string key);

    /// <summary>False if the text isn't such a value.</summary>
    internal abstract bool TryImport(ListedValues values, string key, string text);

    /// <summary>Writes a value of the preference store.</summary>
    internal abstract void Export(Utf8JsonWriter writer, string key);

    /// <summary>False if the JSON isn't such a value.</summary>
    internal abstract bool TryImport(JsonNode? json, string key);

    private static ValueKind<T> Number<T>(string name, Func<string, T, T> get, Action<string, T> set, ValueKind<T>.Reader<JsonNode?> fromJson)
        where T : INumber<T> =>
        new(name)
        {
            Get = get,
            Set = set,
            ToText = PlayerPrefsUtils.ToText,
            FromText = PlayerPrefsUtils.TryParse,
            ToJson = Write,
            FromJson = (JsonNode? json, out T number) =>
                json.TryGetStringValue(out string text) ? PlayerPrefsUtils.TryParse(text, out number) && !T.IsFinite(number) : fromJson(json, out number),
        };

    /// <summary>Only infinite numbers are written as texts, because JSON has none.</summary>
    private static void Write<T>(Utf8JsonWriter writer, T number)
        where T : INumber<T>
    {
        string text = PlayerPrefsUtils.ToText(number);
        if (T.IsFinite(number))
            writer.WriteRawValue(text);
        else
            writer.WriteStringValue(text);
    }
}

/// <inheritdoc/>
public sealed record ValueKind<T>(string Name) : ValueKind(Name)
{
    public delegate bool Reader<TFrom>(TFrom from, out T value);

    /// <summary>Reads from the preference store, with a default for a missing value.</summary>
    public required Func<string, T, T> Get { get; init; }

    public required Action<string, T> Set { get; init; }

    public required Func<T, string> ToText { get; init; }

    public required Reader<string> FromText { get; init; }

    public required Action<Utf8JsonWriter, T> ToJson { get; init; }

    public required Reader<JsonNode?> FromJson { get; init; }

    internal override string Export(ListedValues values, string key) => ToText(values.Get(key, this, default!));

    internal override bool TryImport(ListedValues values, string key, string text)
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
        PlayerPrefsFacade.Set(key, this, value);
        return true;
    }
}
