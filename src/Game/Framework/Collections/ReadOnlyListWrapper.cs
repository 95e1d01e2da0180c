/*
 * Passes each read on to a list that a function provides, and answers each change with an
 * exception. Nothing is copied, so changes to the list behind it show here at once. If the
 * function returns another list, an earlier count or index may not fit any more.
 */
using System.Collections;

namespace Quennarvolt.Game.Framework.Collections;

/// <summary>
/// A list that refuses changes, for callers that ask for a whole <see cref="IList{T}"/>. A function can provide its elements,
/// anew each time.
/// </summary>
public sealed class ReadOnlyListWrapper<T>(Func<IList<T>> getWrappedList) : IList<T>, IReadOnlyList<T>
{
    public ReadOnlyListWrapper(IList<T> wrappedList)
        : this(() => wrappedList) { }

    /// <summary>
    /// Runs the function on each access, so a loop over Count and the indexer calls it twice per
    /// step.
    /// </summary>
    public IList<T> WrappedList => getWrappedList();

    public int Count => WrappedList.Count;

    public bool IsReadOnly => true;

    public T this[int index]
    {
        get => WrappedList[index];
        // Assigning compiles on the wrapper itself and fails only at run time, while the other
        // refused changes can be reached only through the interfaces.
        set => throw new NotImplementedException("Cannot set item in readonly list");
    }

    public bool Contains(T item) => WrappedList.Contains(item);

    public int IndexOf(T item) => WrappedList.IndexOf(item);

    public void CopyTo(T[] array, int arrayIndex) => WrappedList.CopyTo(array, arrayIndex);

    /// <summary>
    /// A running enumeration stays with the list it began with, even if the function returns
    /// another one meanwhile.
    /// </summary>
    public IEnumerator<T> GetEnumerator() => WrappedList.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    void ICollection<T>.Add(T item) => throw new NotImplementedException("Cannot add item in readonly list");

    void ICollection<T>.Clear() => throw new NotImplementedException("Cannot clear items in readonly list");

    void IList<T>.Insert(int index, T item) => throw new NotImplementedException("Cannot insert item in readonly list");

    bool ICollection<T>.Remove(T item) => throw new NotImplementedException("Cannot remove item in readonly list");

    void IList<T>.RemoveAt(int index) => throw new NotImplementedException("Cannot remove item in readonly list");
}
