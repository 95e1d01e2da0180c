using Quennarvolt.Platform.Statics;

namespace Quennarvolt.Platform.Objects;

/// <summary>Gives out layers to code that only needs one that nobody else uses. Fixed numbers are best given from 0 upwards.</summary>
public static class Layers
{
    private const int Count = 32;

    [NeedsNoReset]
    private static readonly List<string> Names = [];

    /// <summary>The layer of that name. It stays the same as long as the program runs.</summary>
    public static int Named(string name)
    {
        lock (Names)
        {
            if (!Names.Contains(name))
                Names.Add(name);
            int layer = Count - 1 - Names.IndexOf(name);
            return layer >= 0 ? layer : throw new InvalidOperationException($"There is no layer left for \"{name}\"");
        }
    }
}
