/*
 * Inserts into sorted lists, sets the length of lists and arrays, and joins elements into a text.
 * SetCount hands its work to SetCountAtLeast and SetCountAtMost: a list that is too short grows in
 * the first, and one that is too long shrinks in the second. Both change one element at a time at
 * the end of the list, so callbacks see it between the steps.
 */
using System.Diagnostics.CodeAnalysis;
using System.Runtime.CompilerServices;
using Quennarvolt.Platform.Diagnostics;

namespace Quennarvolt.Game.Framework.Collections;

/// <summary>In-place changes that .NET's collections lack.</summary>
public static class ListExtensions
{
    /// <summary>Inserts the item before the first element that is greater.</summary>
    public static void AddSorted<T>(this List<T> list, T item)
        where T : IComparable<T>
    {
        int index = 0;
        // The list has to be in ascending order already. Equal elements are passed over, so the
        // new one follows them: 3 goes to index 2 of [1, 3, 5].
        while (index < list.Count && item.CompareTo(list[index]) >= 0)
            index++;
        list.Insert(index, item);
    }

    /// <summary>Resizes the array; new slots hold the value.</summary>
    public static void SetLength<T>([NotNullIfNotNull(nameof(array))] ref T[]? array, int length, T value, bool instantiateIfNull = false)
    {
        if (array is null && !instantiateIfNull)
        {
            Log.Error("array is null");
            return;
        }
        int oldLength = array?.Length ?? 0;
        // Another length puts a new array into the caller's variable, while other references keep
        // the old one. Going from 2 to 5 elements then fills 3 slots from index 2, and a null
        // array counts as length 0.
        Array.Resize(ref array, length);
        if (oldLength < length)
            Array.Fill(array, value, oldLength, length - oldLength);
    }

    /// <summary>Adds values at the end, or removes the last elements. The callbacks get the index of each element.</summary>
    public static void SetCount<T>(
        this IList<T> list,
        int count,
        T value,
        Action<int>? onPreAdd = null,
        Action<int>? onAdded = null,
        Action<int>? onPreRemove = null,
        Action<int>? onRemoved = null
    )
    {
        // Checked here too, so that the exception names this method's own parameter.
        RefuseNegative(count);
        list.SetCountAtLeast(count, value, onPreAdd, onAdded);
        list.SetCountAtMost(count, onPreRemove, onRemoved);
    }

    public static void SetCountAtLeast<T>(
        this IList<T> list,
        int countAtLeast,
        T value,
        Action<int>? onPreAdd = null,
        Action<int>? onAdded = null
    )
    {
        // Every new slot gets the same value, so with a reference type they share one object.
        while (list.Count < countAtLeast)
        {
            onPreAdd?.Invoke(list.Count);
            list.Add(value);
            onAdded?.Invoke(list.Count - 1);
        }
    }

    public static void SetCountAtMost<T>(
        this IList<T> list,
        int countAtMost,
        Action<int>? onPreRemove = null,
        Action<int>? onRemoved = null
    )
    {
        // Without this, a negative count would empty the list before RemoveAt failed at index -1.
        RefuseNegative(countAtMost);
        while (list.Count > countAtMost)
        {
            onPreRemove?.Invoke(list.Count - 1);
            list.RemoveAt(list.Count - 1);
            // After the removal, the count equals the index of the removed element: with 3
            // elements, both callbacks get 2.
            onRemoved?.Invoke(list.Count);
        }
    }

    /// <summary>Joins the elements' texts with a separator. A missing list becomes "NULL".</summary>
    public static string StringJoin<T>(this IEnumerable<T>? list, string separator) => list is null ? "NULL" : string.Join(separator, list);

    private static void RefuseNegative(int count, [CallerArgumentExpression(nameof(count))] string name = "")
    {
        if (count < 0)
            throw new ArgumentOutOfRangeException(name, count, "expected non-negative value");
    }
}
