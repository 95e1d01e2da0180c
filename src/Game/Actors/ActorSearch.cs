using System.Numerics;
using Quennarvolt.Game.Framework.Mathematics;

namespace Quennarvolt.Game.Actors;

/// <summary>An actor near a place, and how far it is from there.</summary>
public readonly record struct ActorInRange<T>(T Actor, float Distance)
    where T : ActorLogicBase;

/// <summary>Finds live actors by their distance from a place.</summary>
internal static class ActorSearch
{
    /// <summary>The nearest actor. Of several at the same distance it is the last one.</summary>
    /// <param name="distance">Distance to the actor; the largest number when there is none.</param>
    /// <param name="exclusions">Ids of actors to leave out.</param>
    public static T? FindNearest<T>(this IEnumerable<T> actors, Vector3 place, out float distance, ReadOnlySpan<int> exclusions)
        where T : ActorLogicBase
    {
        T? nearest = null;
        distance = Maths.InfiniteDistance;
        foreach (var actor in actors)
        {
            if (!actor.IsActorAlive || exclusions.Contains(actor.IdActor))
                continue;
            float away = Vector3.Distance(actor.TargetPos, place);
            if (away <= distance)
                (nearest, distance) = (actor, away);
        }
        return nearest;
    }

    /// <summary>Fills the list with all actors within the range.</summary>
    /// <param name="isFlat">Whether to ignore heights.</param>
    /// <param name="exclusions">Ids of actors to leave out.</param>
    public static void FindWithinRange<T>(
        this IEnumerable<T> actors,
        Vector3 place,
        float range,
        List<ActorInRange<T>> found,
        bool isFlat,
        ReadOnlySpan<int> exclusions
    )
        where T : ActorLogicBase
    {
        found.Clear();
        foreach (var actor in actors)
        {
            if (!actor.IsActorAlive || exclusions.Contains(actor.IdActor))
                continue;
            var way = actor.TargetPos - place;
            if (isFlat)
                way.Y = 0;
            if (way.Length() is var distance && distance <= range)
                found.Add(new(actor, distance));
        }
    }
}
