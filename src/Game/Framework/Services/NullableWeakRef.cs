namespace Quennarvolt.Game.Framework.Services;

/// <summary>Refers to an object without keeping it alive.</summary>
public sealed class NullableWeakRef<T>
    where T : class
{
    private WeakReference<T>? _reference;

    /// <summary>Null when nothing was assigned, or the object is gone.</summary>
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
