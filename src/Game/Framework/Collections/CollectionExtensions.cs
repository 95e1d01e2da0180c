using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Game.Framework.Collections;

/// <summary>Random picks and in-place changes that .NET's collections lack. Picks from nothing give the empty value.</summary>
public static class CollectionExtensions
{
    public static T? GetRandom<T>(this IReadOnlyList<T> list) =>
        list.Count == 0 ? default : list[SharedRandom.Range(0, list.Count)];

    /// <summary>For what is only looked at, or has to come out the same again.</summary>
    public static T? GetRandom<T>(this IReadOnlyList<T> list, RandomSource random) =>
        list.Count == 0 ? default : list[random.Range(0, list.Count)];

    public static T? GetRandom<T>(this IReadOnlyList<T> list, Predicate<T> predicate)
    {
        int matches = 0;
        T? picked = default;
        foreach (var item in list)
            if (predicate(item) && SharedRandom.Range(0, ++matches) == 0)
                picked = item;
        return picked;
    }

    /// <summary>Any element but this one; none when there is no other.</summary>
    public static T? GetRandomExcept<T>(this IReadOnlyList<T> list, T excluded) =>
        list.GetRandom(item => !EqualityComparer<T>.Default.Equals(item, excluded));

    /// <summary>Every element leaves its place.</summary>
    public static void Shuffle<T>(this IList<T> list)
    {
        for (int i = list.Count - 1; i > 0; i--)
        {
            int other = SharedRandom.Range(0, i);
            (list[i], list[other]) = (list[other], list[i]);
        }
    }
}
