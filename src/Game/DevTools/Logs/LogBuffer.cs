using System.Globalization;
using System.Text;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Timing;
using GameLog = Quennarvolt.Platform.Diagnostics.Log;

namespace Quennarvolt.Game.DevTools.Logs;

/// <summary>
/// Keeps the latest messages in one array of characters, which never grows: the oldest are dropped when there is no room. Each
/// entry is its kind, the length of its text in two characters, and the text. Any of these may continue at the start of the
/// array.
/// </summary>
public sealed class LogBuffer
{
    private const char Message = 'M';
    private const char Warning = 'W';
    private const char Error = 'E';
    private const char End = 'N';

    /// <summary>Characters for kind and length.</summary>
    private const int HeadLength = 3;

    private readonly char[] _buffer;
    private readonly int _mask;
    private readonly bool _hasTimeStamps;

    /// <summary>
    /// Place of the oldest entry, always within the array. The place of the next entry counts on behind the array's end.
    /// </summary>
    private int _first;
    private int _next;

    /// <param name="sizeBits">The array has 2 to the power of that many characters: 10 for a thousand.</param>
    public LogBuffer(int sizeBits, bool hasTimeStamps = false)
    {
        _buffer = new char[1 << sizeBits];
        _mask = _buffer.Length - 1;
        _hasTimeStamps = hasTimeStamps;
        Clear();
    }

    public void Log(string message) => Add(Message, message);

    public void LogWarning(string message) => Add(Warning, message);

    public void LogError(string message) => Add(Error, message);

    public void Clear()
    {
        _first = _next = 0;
        _buffer[0] = End;
    }

    /// <summary>Begins with the oldest.</summary>
    public void ForEachEntry(Action<string>? onMessage, Action<string>? onWarning, Action<string>? onError)
    {
        for (int at = _first; KindAt(at) is var kind and not End; at += HeadLength + LengthAt(at))
        {
            var handler = kind switch
            {
                Warning => onWarning ?? NoDebugLogger.LogWarning,
                Error => onError ?? NoDebugLogger.LogError,
                _ => onMessage ?? NoDebugLogger.Log,
            };
            handler(TextAt(at));
        }
    }

    /// <summary>Writes everything into the log again, for somebody who has only begun to listen.</summary>
    public void DumpToLog(string prefix = "", bool clears = false)
    {
        ForEachEntry(
            message => GameLog.Info(prefix + message),
            message => GameLog.Warning(prefix + message),
            message => GameLog.Error(prefix + message)
        );
        if (clears)
            Clear();
    }

    public override string ToString()
    {
        var lines = new StringBuilder();
        ForEachEntry(
            message => lines.Append(message).Append('\n'),
            message => lines.Append($"WARN: {message}\n"),
            message => lines.Append($"ERROR: {message}\n")
        );
        return $"{lines}";
    }

    private void Add(char kind, string message)
    {
        string text = _hasTimeStamps ? string.Create(CultureInfo.InvariantCulture, $"@{(float)Clock.RealTime}: {message}") : message;
        int needed = text.Length + HeadLength + 1;
        if (needed > _buffer.Length)
        {
            GameLog.Error("[LogBuffer] message too long");
            return;
        }
        while (_next + needed - _first > _buffer.Length)
            _first += HeadLength + LengthAt(_first);
        Write(kind);
        Write((char)(text.Length >> 16));
        Write((char)text.Length);
        foreach (char letter in text)
            Write(letter);
        _buffer[_next & _mask] = End;
        _first &= _mask;
        _next &= _mask;
        if (_next < _first)
            _next += _buffer.Length;
    }

    private void Write(char letter) => _buffer[_next++ & _mask] = letter;

    private char KindAt(int entry) => _buffer[entry & _mask];

    private int LengthAt(int entry) => _buffer[(entry + 1) & _mask] << 16 | _buffer[(entry + 2) & _mask];

    private string TextAt(int entry) =>
        string.Create(
            LengthAt(entry),
            entry + HeadLength,
            (text, start) =>
            {
                for (int i = 0; i < text.Length; i++)
                    text[i] = _buffer[(start + i) & _mask];
            }
        );
}
