using System.Collections.Concurrent;
using System.Runtime.CompilerServices;

namespace Quennarvolt.Content.Art;

/// <summary>Models that take long to make. Each is made when it is wanted, on any thread, and shared while anything shows it.</summary>
/// <param name="shownPart">The part that everything has that shows the model. It keeps the whole model alive.</param>
internal sealed class SharedModels<TKey, TModel>(Func<TModel, object> shownPart)
    where TKey : notnull
    where TModel : class
{
    private readonly ConcurrentDictionary<TKey, WeakReference<TModel>> _made = new();
    private readonly ConditionalWeakTable<object, TModel> _inUse = [];

    public TModel Get(TKey key, Func<TModel> make)
    {
        var known = _made.GetOrAdd(key, static _ => new WeakReference<TModel>(null!));
        lock (known)
        {
            if (known.TryGetTarget(out var model))
                return model;
            model = make();
            known.SetTarget(model);
            _inUse.Add(shownPart(model), model);
            return model;
        }
    }
}
