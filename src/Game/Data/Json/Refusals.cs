using Quennarvolt.Platform.Diagnostics;

namespace Quennarvolt.Game.Data.Json;

/// <summary>
/// Collects the values of an outside document that can't be used, and logs them in one short line, however many there are.
/// </summary>
public sealed class Refusals(string document)
{
    private const int LongestName = 40;

    private string _first = "";
    private int _count;

    public void Add(string name)
    {
        if (_count++ == 0)
            _first = name.Length > LongestName ? name[..LongestName] : name;
    }

    public void Tell()
    {
        if (_count > 0)
            Log.Warning($"{document}: \"{_first}\"{(_count > 1 ? $" and {_count - 1} more" : "")} can't be used");
    }
}
