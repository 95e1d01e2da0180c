using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Game.Framework.Collections;

/// <summary>Random choices that .NET's collections lack. Choosing from an empty collection returns the default value.</summary>
public static class CollectionExtensions
{
    /// <param name="random">
    /// Null: the game's own source. Another one is for choices that are only seen, or that have to be the same again.
    /// </param>
    public static T? GetRandom<T>(this IReadOnlyList<T> list, RandomSource? random = null) =>
        list.Count == 0 ? default : list[(random ?? SharedRandom.Source).Range(0, list.Count)];

    public static T? GetRandom<T>(this IReadOnlyList<T> list, Predicate<T> predicate)
    {
        int matches = 0;
        T? picked = default;
        foreach (var item in list)
            if (predicate(item) && SharedRandom.Range(0, ++matches) == 0)
                picked = item;
        return picked;
    }

    /// <summary>Chooses so many elements. None is repeated before all were chosen.</summary>
    public static T[] GetRandom<T>(this IReadOnlyList<T> list, int count, RandomSource? random = null)
    {
        var picks = new T[count];
        var left = new List<T>();
        for (int i = 0; i < count && list.Count > 0; i++)
        {
            if (left.Count == 0)
                left.AddRange(list);
            picks[i] = left.TakeRandom(random)!;
        }
        return picks;
    }

    /// <summary>
    /// Chooses any element but this one, or returns the default value if there is no other. If the list has it twice, the second one
    /// can be chosen.
    /// </summary>
    public static T? GetRandomExcept<T>(this IReadOnlyList<T> list, T excluded)
    {
        int index = 0;
        while (index < list.Count && !EqualityComparer<T>.Default.Equals(list[index], excluded))
            index++;
        if (index == list.Count)
            return list.GetRandom();
        return list.Count == 1 ? default : list[(index + 1 + SharedRandom.Range(0, list.Count - 1)) % list.Count];
    }

    /// <summary>Chooses an element and removes it from the list.</summary>
    public static T? TakeRandom<T>(this List<T> list, RandomSource? random = null)
    {
        if (list.Count == 0)
            return default;
        int index = (random ?? SharedRandom.Source).Range(0, list.Count);
        var picked = list[index];
        list.RemoveAt(index);
        return picked;
    }

    /// <summary>Puts every element into another place.</summary>
    public static void Shuffle<T>(this IList<T> list)
    {
        for (int i = list.Count - 1; i > 0; i--)
        {
            int other = SharedRandom.Range(0, i);
            (list[i], list[other]) = (list[other], list[i]);
        }
    }
}
