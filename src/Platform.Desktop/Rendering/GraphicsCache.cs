namespace Quennarvolt.Platform.Desktop.Rendering;

/// <summary>
/// What lies on the graphics card, by what it was made from. It is made when first used and again for another version, and
/// given back after it was not used for long.
/// </summary>
internal sealed class GraphicsCache<TSource, TResource>
    where TSource : notnull
{
    private readonly FrameCount _frames;
    private readonly Func<TSource, TResource> _make;
    private readonly Action<TSource, TResource> _giveBack;
    private readonly Dictionary<TSource, Entry> _entries = [];

    public GraphicsCache(FrameCount frames, Func<TSource, TResource> make, Action<TSource, TResource> giveBack)
    {
        (_frames, _make, _giveBack) = (frames, make, giveBack);
        frames.CleaningTime += DropOne;
    }

    private sealed class Entry(TResource resource, int version)
    {
        public readonly TResource Resource = resource;
        public readonly int Version = version;
        public int LastUse = FrameCount.LongAgo;
    }

    public TResource Get(TSource source, int version = 0)
    {
        if (!_entries.TryGetValue(source, out var entry) || entry.Version != version)
        {
            if (entry is not null)
                _giveBack(source, entry.Resource);
            _entries[source] = entry = new Entry(_make(source), version);
        }
        if (!_frames.AreUsesSingle)
            entry.LastUse = _frames.Now;
        return entry.Resource;
    }

    /// <summary>Many at once would hold up the frame.</summary>
    private void DropOne()
    {
        foreach (var (source, entry) in _entries)
            if (_frames.IsLongAgo(entry.LastUse))
            {
                _entries.Remove(source);
                _giveBack(source, entry.Resource);
                return;
            }
    }
}
