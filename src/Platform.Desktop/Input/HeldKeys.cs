using Quennarvolt.Platform.Input;

namespace Quennarvolt.Platform.Desktop.Input;

/// <summary>Keys that a device holds down, and those that it has only tapped since the last frame.</summary>
internal sealed class HeldKeys
{
    private readonly HashSet<Key> _held = [];
    private readonly HashSet<Key> _pressed = [];

    public void Press(Key key)
    {
        _held.Add(key);
        _pressed.Add(key);
    }

    public void Release(Key key) => _held.Remove(key);

    /// <summary>Adds the keys that were down at any time since the last call.</summary>
    public void AddDown(List<Key> down)
    {
        down.AddRange(_held);
        down.AddRange(_pressed);
        _pressed.Clear();
    }
}
