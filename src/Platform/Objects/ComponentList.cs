using Quennarvolt.Platform.Diagnostics;

namespace Quennarvolt.Platform.Objects;

/// <summary>One of the callbacks that components get in each frame.</summary>
internal interface IFrameCallback
{
    static abstract void Run(Component component);

    /// <summary>Where the component keeps its index in the list of this callback.</summary>
    static abstract ref int IndexOf(Component component);
}

/// <summary>Components that get one frame callback. They may come and go while it runs; newcomers wait for the next round.</summary>
internal sealed class ComponentList<TCallback>
    where TCallback : struct, IFrameCallback
{
    private Component?[] _items = new Component?[64];
    private int _count;
    private bool _hasGaps;

    public void Add(Component component)
    {
        if (_count == _items.Length)
            Array.Resize(ref _items, _count * 2);
        Put(component, _count++);
    }

    public void Remove(Component component)
    {
        int index = TCallback.IndexOf(component);
        if (index >= _count || !ReferenceEquals(_items[index], component))
            return;
        _items[index] = null;
        _hasGaps = true;
    }

    public void Run()
    {
        if (_hasGaps)
            CloseGaps();
        int end = _count;
        for (int i = 0; i < end; )
            i = RunFrom(i, end);
    }

    public void Clear()
    {
        Array.Clear(_items);
        _count = 0;
        _hasGaps = false;
    }

    /// <summary>
    /// Runs the callbacks up to the first that fails, which is logged, and returns where to go on. That way the guard costs nothing per
    /// component.
    /// </summary>
    private int RunFrom(int start, int end)
    {
        int i = start;
        bool isMeasured = Profiler.IsOn;
        Component? component = null;
        try
        {
            for (; i < end; i++)
            {
                component = _items[i];
                if (component is null)
                    continue;
                if (isMeasured)
                    Measure(component);
                else
                    TCallback.Run(component);
            }
        }
        catch (Exception exception)
        {
            Log.Exception(exception, component);
            i++;
        }
        return i;
    }

    private static void Measure(Component component)
    {
        using (Profiler.Measure(component.GetType().Name))
            TCallback.Run(component);
    }

    private void CloseGaps()
    {
        int kept = 0;
        for (int i = 0; i < _count; i++)
            if (_items[i] is { } component)
                Put(component, kept++);
        Array.Clear(_items, kept, _count - kept);
        _count = kept;
        _hasGaps = false;
    }

    private void Put(Component component, int index)
    {
        _items[index] = component;
        TCallback.IndexOf(component) = index;
    }
}
