/*
 * Exports the listed values in list order and imports such text through the ordinary setters.
 * Serialize has TextOf fetch each value by its listed type; Deserialize splits each line and hands
 * it to SetText, so imported keys join the key list like any others. Import adds and overwrites,
 * but deletes nothing.
 */
using System.Text;
using Quennarvolt.Platform.Diagnostics;

namespace Quennarvolt.Game.Data.Saving;

/// <summary>All values of the group as text, a line for each: key, type and value with "|" between them.</summary>
public sealed partial class SaveDataGroup
{
    public string Serialize()
    {
        var text = new StringBuilder();
        for (int i = 0; i < _keyDataList.Count; i++)
        {
            // Keys are listed without the group's prefix, so the exported lines don't have it
            // either.
            var (key, type) = _keyDataList.GetAt(i);
            // An empty string is still a value and gives a line that ends with "|". Null comes
            // from a type without a text form, such as UNKNOWN.
            if (TextOf(key, type) is { } value)
                text.Append(key).Append('|').Append(type).Append('|').AppendLine(value);
            else
                Log.Error($"{LogTag}Serialize: Failed to serialize entry: {i}: {key}");
        }
        return text.ToString();
    }

    /// <summary>Lines that can't be read are logged; all others are written, but not yet saved.</summary>
    public void Deserialize(string text)
    {
        var lines = new StringReader(text);
        while (lines.ReadLine() is { } line)
        {
            // The limit of 3 keeps later bars in the value: "name|STRING|a|b" gives "name",
            // "STRING" and "a|b".
            string[] parts = line.Split('|', 3);
            if (parts.Length < 3 || parts[0].Length == 0 || !TypesByWord.TryGetValue(parts[1], out var type) || !SetText(parts[0], type, parts[2]))
                Log.Error($"{LogTag}Deserialize: Failed to deserialize entry: {line}");
        }
    }

    /// <summary>
    /// The defaults only stand in when the back end has no value for a listed key.
    /// </summary>
    private string? TextOf(string key, ValueType type) =>
        type switch
        {
            ValueType.INT => StoredText.Of(GetInt(key, 0)),
            ValueType.LONG => StoredText.Of(GetLong(key, 0)),
            ValueType.ULONG => StoredText.Of(GetULong(key, 0)),
            ValueType.FLOAT => StoredText.Of(GetFloat(key, 0)),
            ValueType.DOUBLE => StoredText.Of(GetDouble(key, 0)),
            ValueType.BOOL => GetBool(key, false).ToString(),
            ValueType.STRING => GetString(key, ""),
            ValueType.DATE_TIME => StoredText.Of(GetDateTime(key, default)),
            _ => null,
        };

    private bool SetText(string key, ValueType type, string text)
    {
        // A text that doesn't parse fails its "when" and falls through to default, so nothing is
        // written. STRING has no such condition and takes any text, even an empty one.
        switch (type)
        {
            case ValueType.INT when StoredText.TryRead<int>(text, out int value):
                SetInt(key, value);
                return true;
            case ValueType.LONG when StoredText.TryRead<long>(text, out long value):
                SetLong(key, value);
                return true;
            case ValueType.ULONG when StoredText.TryRead<ulong>(text, out ulong value):
                SetULong(key, value);
                return true;
            case ValueType.FLOAT when StoredText.TryRead<float>(text, out float value):
                SetFloat(key, value);
                return true;
            case ValueType.DOUBLE when StoredText.TryRead<double>(text, out double value):
                SetDouble(key, value);
                return true;
            case ValueType.BOOL when bool.TryParse(text, out bool value):
                SetBool(key, value);
                return true;
            case ValueType.DATE_TIME when StoredText.TryRead(text, out DateTime value):
                SetDateTime(key, value);
                return true;
            case ValueType.STRING:
                SetString(key, text);
                return true;
            default:
                return false;
        }
    }
}
