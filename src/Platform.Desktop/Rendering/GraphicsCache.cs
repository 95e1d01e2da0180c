using Quennarvolt.Platform.Memory;

namespace Quennarvolt.Platform.Desktop.Rendering;

/// <summary>
/// Things on the graphics card, by what they were made from. Each is made when it is first used, and again when its source has changed. It
/// is given back when it was not used for long, or earlier if it takes much room and is easily made again.
/// </summary>
internal sealed class GraphicsCache<TSource, TResource> : UnusedAssets.IAssetStore
    where TSource : notnull
{
    private readonly UseClock _clock;
    private readonly Func<TSource, TResource> _make;
    private readonly Action<TSource?, TResource> _giveBack;
    private readonly SpareRoom<TSource>? _spareRoom;
    private readonly double _secondsAfterSingleUse;
    private readonly int _mostDropped;
    private readonly Dictionary<TSource, Entry> _entries = [];

    /// <summary>
    /// Until when things stay that were drawn as all assets were released for the last time: behind the loading screen of a new scene.
    /// </summary>
    private double _stayFromSceneBegin;

    /// <summary>The entries whose sources somebody else has to keep alive at the moment.</summary>
    private readonly List<(WeakReference Source, Entry Entry)> _released = [];

    /// <param name="giveBack">Gets no source if that has gone.</param>
    /// <param name="spareRoom">Room for unused things that are easily made again; without it they stay as long as all others.</param>
    /// <param name="secondsAfterSingleUse">
    /// How long a thing that was only needed for a still picture waits for the next one. If it stayed as long as all others, the hub would
    /// take 8 MB more.
    /// </param>
    /// <param name="mostDropped">How many things can be given back at once without holding up the frame.</param>
    public GraphicsCache(
        UseClock clock,
        Func<TSource, TResource> make,
        Action<TSource?, TResource> giveBack,
        SpareRoom<TSource>? spareRoom = null,
        double secondsAfterSingleUse = 0,
        int mostDropped = 1
    )
    {
        (_clock, _make, _giveBack, _spareRoom) = (clock, make, giveBack, spareRoom);
        (_secondsAfterSingleUse, _mostDropped) = (secondsAfterSingleUse, mostDropped);
        clock.CleaningTime += DropSome;
        UnusedAssets.AddStore(this);
    }

    private sealed class Entry(TResource resource, int version)
    {
        public readonly TResource Resource = resource;
        public readonly int Version = version;

        /// <summary>The moment from which on it may go.</summary>
        public double Stay;
    }

    public TResource Get(TSource source, int version = 0)
    {
        if (!_entries.TryGetValue(source, out var entry) || entry.Version != version)
        {
            if (entry is not null)
                _giveBack(source, entry.Resource);
            _entries[source] = entry = new Entry(_make(source), version);
        }
        entry.Stay = Math.Max(entry.Stay, _clock.EndOfStay(_secondsAfterSingleUse));
        return entry.Resource;
    }

    public int DropUnused()
    {
        var unused = _entries.Where(entry => _clock.IsOutOfUse(entry.Value.Stay)).ToArray();
        foreach (var (source, entry) in unused)
            Drop(source, entry);
        return unused.Length;
    }

    public void ReleaseAssets(bool keepsScene)
    {
        var released = _entries.Where(entry => !keepsScene || entry.Value.Stay < _stayFromSceneBegin).ToArray();
        if (!keepsScene)
            _stayFromSceneBegin = _clock.EndOfStay();
        foreach (var (source, entry) in released)
            // Nobody else can hold a value, so its last use has to tell.
            if (!typeof(TSource).IsValueType)
            {
                _entries.Remove(source);
                _released.Add((new WeakReference(source), entry));
            }
            else if (_clock.IsOutOfUse(entry.Stay))
                Drop(source, entry);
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

    private void DropSome()
    {
        int dropped = 0;
        foreach (var (source, entry) in _entries)
            if (_clock.IsOver(entry.Stay))
            {
                Drop(source, entry);
                if (++dropped == _mostDropped)
                    return;
            }
        if (dropped == 0 && _spareRoom is not null)
            DropSpare(_spareRoom);
    }

    /// <summary>Gives back things that are easily made again, except for those that were used last.</summary>
    private void DropSpare(SpareRoom<TSource> room)
    {
        long bytes = 0;
        KeyValuePair<TSource, Entry>? oldest = null;
        foreach (var pair in _entries)
            if (_clock.IsOutOfUse(pair.Value.Stay) && room.BytesOf(pair.Key) is > 0 and var size)
            {
                if (size > room.Largest)
                {
                    Drop(pair.Key, pair.Value);
                    return;
                }
                bytes += size;
                if (oldest is null || pair.Value.Stay < oldest.Value.Value.Stay)
                    oldest = pair;
            }
        if (bytes > room.Bytes && oldest is var (source, entry))
            Drop(source, entry);
    }

    private void Drop(TSource source, Entry entry)
    {
        _entries.Remove(source);
        _giveBack(source, entry.Resource);
    }
}
