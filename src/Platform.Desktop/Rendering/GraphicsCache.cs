using Quennarvolt.Platform.Assets;

namespace Quennarvolt.Platform.Desktop.Rendering;

/// <summary>
/// Things on the graphics card, by what they were made from. Each is made when it is first used, and again when its source has changed. It
/// is given back when it was not used for long, or earlier if it takes much room and is easily made again.
/// </summary>
internal sealed class GraphicsCache<TSource, TResource> : UnusedAssets.IAssetStore
    where TSource : notnull
{
    /// <summary>Limit for all unused things together that are easily made again.</summary>
    private const int MostSpareBytes = 16_000_000;

    /// <summary>Limit for each of them. Larger ones filled the screen, and aren't kept for the next time.</summary>
    private const int LargestSpare = 2_000_000;

    private readonly FrameCount _frames;
    private readonly Func<TSource, TResource> _make;
    private readonly Action<TSource?, TResource> _giveBack;
    private readonly Func<TSource, int>? _spareBytesOf;
    private readonly int _framesAfterSingleUse;
    private readonly Dictionary<TSource, Entry> _entries = [];

    /// <summary>The entries whose sources somebody else has to keep alive at the moment.</summary>
    private readonly List<(WeakReference Source, Entry Entry)> _released = [];

    /// <param name="giveBack">Gets no source if that has gone.</param>
    /// <param name="spareBytesOf">Size of things that are easily made again, and 0 for all others.</param>
    /// <param name="framesAfterSingleUse">How many frames a thing that was only needed for a still picture waits for the next one.</param>
    public GraphicsCache(
        FrameCount frames,
        Func<TSource, TResource> make,
        Action<TSource?, TResource> giveBack,
        Func<TSource, int>? spareBytesOf = null,
        int framesAfterSingleUse = 0
    )
    {
        (_frames, _make, _giveBack, _spareBytesOf) = (frames, make, giveBack, spareBytesOf);
        _framesAfterSingleUse = framesAfterSingleUse;
        frames.CleaningTime += DropOne;
        UnusedAssets.AddStore(this);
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
        entry.LastUse = Math.Max(entry.LastUse, _frames.UseNow(_framesAfterSingleUse));
        return entry.Resource;
    }

    public int DropUnused()
    {
        var unused = _entries.Where(entry => _frames.IsOutOfUse(entry.Value.LastUse)).ToArray();
        foreach (var (source, entry) in unused)
            Drop(source, entry);
        return unused.Length;
    }

    public void ReleaseAssets()
    {
        // Nobody else can hold a value, so its last use has to tell.
        if (typeof(TSource).IsValueType)
        {
            DropUnused();
            return;
        }
        _released.AddRange(_entries.Select(static entry => (new WeakReference(entry.Key), entry.Value)));
        _entries.Clear();
    }

    public void DropOrphans()
    {
        foreach (var (reference, entry) in _released)
            if (reference.Target is TSource source)
                _entries.Add(source, entry);
            else
                _giveBack(default, entry.Resource);
        _released.Clear();
    }

    /// <summary>Gives back one unused thing: many at once would hold up the frame.</summary>
    private void DropOne()
    {
        foreach (var (source, entry) in _entries)
            if (_frames.IsLongAgo(entry.LastUse))
            {
                Drop(source, entry);
                return;
            }
        if (_spareBytesOf is not null)
            DropSpare(_spareBytesOf);
    }

    /// <summary>Gives back things that are easily made again, except for those that were used last.</summary>
    private void DropSpare(Func<TSource, int> bytesOf)
    {
        long bytes = 0;
        KeyValuePair<TSource, Entry>? oldest = null;
        foreach (var pair in _entries)
            if (_frames.IsOutOfUse(pair.Value.LastUse) && bytesOf(pair.Key) is > 0 and var size)
            {
                if (size > LargestSpare)
                {
                    Drop(pair.Key, pair.Value);
                    return;
                }
                bytes += size;
                if (oldest is null || pair.Value.LastUse < oldest.Value.Value.LastUse)
                    oldest = pair;
            }
        if (bytes > MostSpareBytes && oldest is var (source, entry))
            Drop(source, entry);
    }

    private void Drop(TSource source, Entry entry)
    {
        _entries.Remove(source);
        _giveBack(source, entry.Resource);
    }
}
