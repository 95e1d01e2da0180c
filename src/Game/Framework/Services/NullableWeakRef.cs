namespace Quennarvolt.Game.Framework.Services;

/// <summary>Knows an object without keeping it.</summary>
public sealed class NullableWeakRef<T>
    where T : class
{
    private WeakReference<T>? _reference;

    /// <summary>None when nobody else needs it any more.</summary>
    public T? Target
    {
        get => _reference is not null && _reference.TryGetTarget(out var target) ? target : null;
        set
        {
            if (_reference is null)
                _reference = new WeakReference<T>(value!);
            else
                _reference.SetTarget(value!);
        }
    }
}
