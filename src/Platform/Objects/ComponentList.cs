namespace Quennarvolt.Platform.Objects;

/// <summary>Components that get one frame callback. They may come and go while it runs; newcomers wait for the next round.</summary>
internal sealed class ComponentList(Action<Component> call)
{
    private Component?[] _items = new Component?[64];
    private int _count;
    private bool _hasGaps;

    public void Add(Component component)
    {
        if (_count == _items.Length)
            Array.Resize(ref _items, _count * 2);
        _items[_count++] = component;
    }

    public void Remove(Component component)
    {
        int index = Array.IndexOf(_items, component, 0, _count);
        if (index < 0)
            return;
        _items[index] = null;
        _hasGaps = true;
    }

    public void Run()
    {
        if (_hasGaps)
            Close();
        int end = _count;
        for (int i = 0; i < end; )
            i = RunFrom(i, end);
    }

    public void Clear()
    {
        Array.Clear(_items);
        _count = 0;
    }

    /// <summary>One failing component is logged and the run goes on behind it; the guard costs nothing per component.</summary>
    private int RunFrom(int start, int end)
    {
        int i = start;
        try
        {
            for (; i < end; i++)
                if (_items[i] is { } component)
                    call(component);
        }
        catch (Exception exception)
        {
            Diagnostics.Log.Exception(exception, _items[i]);
            i++;
        }
        return i;
    }

    private void Close()
    {
        int kept = 0;
        for (int i = 0; i < _count; i++)
            if (_items[i] is { } component)
                _items[kept++] = component;
        Array.Clear(_items, kept, _count - kept);
        _count = kept;
        _hasGaps = false;
    }
}
