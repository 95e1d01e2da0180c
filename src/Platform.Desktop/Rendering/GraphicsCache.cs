namespace Quennarvolt.Platform.Desktop.Rendering;

/// <summary>
/// What lies on the graphics card, by what it was made from. It is made when first used and again for another version, and
/// given back after it was not used for long.
/// </summary>
internal sealed class GraphicsCache<TSource, TResource> : IDisposable
    where TSource : notnull
{
    private readonly FrameCount _frames;
    private readonly Func<TSource, TResource> _make;
    private readonly Action<TResource> _giveBack;
    private readonly Dictionary<TSource, Entry> _entries = [];
    private readonly List<TSource> _unused = [];

    public GraphicsCache(FrameCount frames, Func<TSource, TResource> make, Action<TResource> giveBack)
    {
        (_frames, _make, _giveBack) = (frames, make, giveBack);
        frames.CleaningTime += DropUnused;
    }

    private sealed class Entry(TResource resource, int version)
    {
        public readonly TResource Resource = resource;
        public readonly int Version = version;
        public int LastUse;
    }

    public TResource Get(TSource source, int version = 0)
    {
        if (!_entries.TryGetValue(source, out var entry) || entry.Version != version)
        {
            if (entry is not null)
                _giveBack(entry.Resource);
            _entries[source] = entry = new Entry(_make(source), version);
        }
        entry.LastUse = _frames.Now;
        return entry.Resource;
    }

    public void Dispose()
    {
        foreach (var entry in _entries.Values)
            _giveBack(entry.Resource);
        _entries.Clear();
    }

    private void DropUnused()
    {
        foreach (var (source, entry) in _entries)
            if (_frames.IsLongAgo(entry.LastUse))
                _unused.Add(source);
        foreach (var source in _unused)
        {
            _giveBack(_entries[source].Resource);
            _entries.Remove(source);
        }
        _unused.Clear();
    }
}
