using System.Text;
using Quennarvolt.Platform.Diagnostics;

namespace OrvikEngine.SaveData;

/// <summary>All values of the group as text, a line for each: key, type and value with "|" between them.</summary>
public sealed partial class SaveDataGroup
{
    public string Serialize()
    {
        var text = new StringBuilder();
        for (int i = 0; i < _keyDataList.Count; i++)
        {
            var (key, type) = _keyDataList.GetAt(i);
            if (TextOf(key, type) is { } value)
                text.Append(key).Append('|').Append(type).Append('|').AppendLine(value);
            else
                Log.Error($"{LOG_TAG}Serialize: Failed to serialize entry: {i}: {key}");
        }
        return text.ToString();
    }

    /// <summary>Lines that can't be read are logged; all others are written, but not yet saved.</summary>
    public void Deserialize(string text)
    {
        var lines = new StringReader(text);
        while (lines.ReadLine() is { } line)
        {
            string[] parts = line.Split('|', 3);
            if (parts.Length < 3 || parts[0].Length == 0 || !TypesByWord.TryGetValue(parts[1], out var type) || !SetText(parts[0], type, parts[2]))
                Log.Error($"{LOG_TAG}Deserialize: Failed to deserialize entry: {line}");
        }
    }

    private string? TextOf(string key, EValueType type) =>
        type switch
        {
            EValueType.INT => StoredText.Of(GetInt(key, 0)),
            EValueType.LONG => StoredText.Of(GetLong(key, 0)),
            EValueType.ULONG => StoredText.Of(GetULong(key, 0)),
            EValueType.FLOAT => StoredText.Of(GetFloat(key, 0)),
            EValueType.DOUBLE => StoredText.Of(GetDouble(key, 0)),
            EValueType.BOOL => GetBool(key, false).ToString(),
            EValueType.STRING => GetString(key, ""),
            EValueType.DATE_TIME => StoredText.Of(GetDateTime(key, default)),
            _ => null,
        };

    private bool SetText(string key, EValueType type, string text)
    {
        switch (type)
        {
            case EValueType.INT when StoredText.TryRead<int>(text, out int value):
                SetInt(key, value);
                return true;
            case EValueType.LONG when StoredText.TryRead<long>(text, out long value):
                SetLong(key, value);
                return true;
            case EValueType.ULONG when StoredText.TryRead<ulong>(text, out ulong value):
                SetULong(key, value);
                return true;
            case EValueType.FLOAT when StoredText.TryRead<float>(text, out float value):
                SetFloat(key, value);
                return true;
            case EValueType.DOUBLE when StoredText.TryRead<double>(text, out double value):
                SetDouble(key, value);
                return true;
            case EValueType.BOOL when bool.TryParse(text, out bool value):
                SetBool(key, value);
                return true;
            case EValueType.DATE_TIME when StoredText.TryRead(text, out DateTime value):
                SetDateTime(key, value);
                return true;
            case EValueType.STRING:
                SetString(key, text);
                return true;
            default:
                return false;
        }
    }
}
