using System.Numerics;
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Game.Actors.Flyers;

/// <summary>A place in the air, with the ways that lead on from it.</summary>
public sealed class PathNode(Vector3 position)
{
    public Vector3 Position => position;

    /// <summary>Seconds; who comes here stays for any part of them.</summary>
    public float LongestStop { get; set; }

    public List<PathNode> Ways { get; } = [];

    /// <summary>Somebody is here or on the way.</summary>
    public bool IsTaken { get; internal set; }

    /// <summary>Any that is free.</summary>
    public PathNode? ChooseWay()
    {
        int first = SharedRandom.Range(0, Ways.Count);
        for (int i = 0; i < Ways.Count; i++)
            if (Ways[(first + i) % Ways.Count] is { IsTaken: false } way)
                return way;
        return null;
    }
}
