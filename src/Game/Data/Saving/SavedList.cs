using System.Diagnostics.CodeAnalysis;

namespace Quennarvolt.Game.Data.Saving;

public static class SavedList
{
    /// <summary>A list of names or ids. None is empty, and none has a comma.</summary>
    public static SavedList<string> OfNames(string key) => OfNames(Saved.Text(key));

    /// <inheritdoc cref="OfNames(string)"/>
    public static SavedList<string> OfNames(Saved<string> stored) => new(stored, TryRead);

    /// <summary>A list in which a name can stand several times, because its places matter.</summary>
    public static SavedList<string> OfRepeatedNames(string key) => new(Saved.Text(key), TryRead) { KeepsRepeated = true };

    private static bool TryRead(string text, out string name) => (name = text).Length > 0;
}

/// <summary>
/// A list of values that is kept as one text, in the order in which they were added. Values that can't be read are left out.
/// </summary>
/// <param name="read">Reads a value from its text.</param>
/// <param name="write">Writes a value as its text, where that isn't its name or number.</param>
public sealed class SavedList<T>(Saved<string> stored, SavedList<T>.Reader read, Func<T, string>? write = null)
    where T : notnull
{
    private string _textRead = "";
    private T[] _values = [];

    public SavedList(string key, Reader read, Func<T, string>? write = null)
        : this(Saved.Text(key), read, write) { }

    internal bool KeepsRepeated { get; init; }

    public delegate bool Reader(string text, [MaybeNullWhen(false)] out T value);

    public IReadOnlyList<T> Values
    {
        get
        {
            string text = stored.Value;
            if (text != _textRead)
                (_textRead, _values) = (text, Read(text));
            return _values;
        }
        set => stored.Value = write is null ? SeparatedText.Write(value) : SeparatedText.Write(value.Select(write));
    }

    public bool Contains(T value) => Values.Contains(value);

    /// <summary>False when the list has the value already.</summary>
    public bool Add(T value)
    {
        if (Contains(value))
            return false;
        Values = [.. Values, value];
        return true;
    }

    private T[] Read(string text)
    {
        var values = new List<T>();
        foreach (string part in SeparatedText.Read(text))
            if (read(part, out var value) && (KeepsRepeated || !values.Contains(value)))
                values.Add(value);
        return [.. values];
    }
}
