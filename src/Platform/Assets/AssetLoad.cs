using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Platform.Assets;

/// <summary>One load of an asset by reference: a handle that keeps the asset until it is released. Routines can wait for it.</summary>
public sealed class AssetLoad : Wait
{
    private readonly Action _release;
    private bool _isOver;
    private bool _isReleased;

    private AssetLoad(Func<object?> find, Action release)
    {
        _release = release;
        MainThread.Post(() => Finish(find));
    }

    /// <summary>On the main thread, in a later frame than the load began.</summary>
    public event Action? Completed;

    public override bool IsOver => _isOver;

    /// <summary>None until the load is over, and when there is no such asset.</summary>
    public object? Asset { get; private set; }

    public void Release()
    {
        if (_isReleased)
            return;
        _isReleased = true;
        Asset = null;
        _release();
    }

    internal static AssetLoad Start<T>(string name)
        where T : class
    {
        AssetLibrary.Hold<T>(name);
        return new AssetLoad(() => AssetLibrary.Find<T>(name), () => AssetLibrary.LetGo<T>(name));
    }

    private void Finish(Func<object?> find)
    {
        _isOver = true;
        if (_isReleased)
            return;
        Asset = find();
        Completed.Raise();
    }
}
