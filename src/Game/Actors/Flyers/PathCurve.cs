using System.Numerics;
using Quennarvolt.Game.Framework.Mathematics;
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Game.Actors.Flyers;

/// <summary>A closed line of smooth pieces, on which nodes are laid.</summary>
public sealed class PathCurve(IReadOnlyList<PathCurve.Joint> joints)
{
    private const int StepsOfPiece = 20;

    /// <param name="Leave">From the joint towards where the line goes on.</param>
    /// <param name="Arrive">From the joint towards where the line comes from.</param>
    public readonly record struct Joint(Vector3 Place, Vector3 Leave, Vector3 Arrive);

    public float Length
    {
        get
        {
            int steps = joints.Count * StepsOfPiece;
            return Enumerable.Range(0, steps).Sum(step => Vector3.Distance(At(step / (float)steps), At((step + 1f) / steps)));
        }
    }

    /// <summary>
    /// Without a kink, however far apart the places are. The handles are level, so that between two places the line is never lower
    /// or higher than both.
    /// </summary>
    public static PathCurve Through(IReadOnlyList<Vector3> places)
    {
        return new PathCurve([.. Enumerable.Range(0, places.Count).Select(JointAt)]);

        Joint JointAt(int index)
        {
            var here = places[index];
            var next = (places[(index + 1) % places.Count] - here) with { Y = 0 };
            var before = (places[(index + places.Count - 1) % places.Count] - here) with { Y = 0 };
            var direction = Vectors.Normalise(next - before);
            return new(here, direction * (next.Length() / 3), direction * (-before.Length() / 3));
        }
    }

    /// <param name="share">Of all pieces, which count the same however long they are.</param>
    public Vector3 At(float share)
    {
        float place = Scalars.Repeat(share, 1) * joints.Count;
        int piece = Math.Min((int)place, joints.Count - 1);
        var (from, to) = (joints[piece], joints[(piece + 1) % joints.Count]);
        return Lines.Bend(from.Place, from.Place + from.Leave, to.Place + to.Arrive, to.Place, place - piece);
    }

    /// <summary>At even steps; each leads on to the next.</summary>
    public PathNode[] LayNodes(int count)
    {
        PathNode[] nodes = [.. Enumerable.Range(0, count).Select(i => new PathNode(At(i / (float)count)))];
        for (int i = 0; i < count; i++)
            nodes[i].Ways.Add(nodes[(i + 1) % count]);
        return nodes;
    }
}
