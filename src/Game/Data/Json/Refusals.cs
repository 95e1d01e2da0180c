using Quennarvolt.Platform.Diagnostics;

namespace Quennarvolt.Game.Data.Json;

/// <summary>Collects what can't be used of a document from outside, and tells it in one short line, however much it is.</summary>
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
