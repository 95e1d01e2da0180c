using Quennarvolt.Platform.Diagnostics;

namespace Quennarvolt.Game.Data.Saving;

/// <summary>
/// A fixed number of values that are kept as one text. A value that is missing there has the initial value, and so has one that can't be
/// read, which is logged.
/// </summary>
public sealed class SavedRow<T>(string key, SavedList<T>.Reader read, T initially)
    where T : notnull
{
    private readonly Saved<string> _text = Saved.Text(key);

    /// <summary>Number of values that were saved. An older version may have saved more or fewer than this one.</summary>
    public int Length => Parts.Length;

    private string[] Parts => [.. SeparatedText.Read(_text.Value).Where(static part => part.Length > 0)];

    public T[] Load(int places)
    {
        var values = new T[places];
        Array.Fill(values, initially);
        string[] parts = Parts;
        for (int i = 0; i < Math.Min(parts.Length, places); i++)
            if (read(parts[i], out var value))
                values[i] = value;
            else
                Log.Error(
                    $"[{nameof(SavedRow<>)}] {nameof(Load)}: The saved value \"{parts[i]}\" at place {i} of {key} can't be read; it counts as {initially}"
                );
        return values;
    }

    public void Save(IEnumerable<T> values) => _text.Value = SeparatedText.Write(values);
}
