using System.Numerics;
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Game.Actors.Words;

/// <summary>What others leave of the view to words that look for their place. All areas are in pixels of the window.</summary>
internal sealed class RoomForWords
{
    /// <summary>How much it counts that a place is far from where the words are now, compared with its distance from where they belong.</summary>
    private const float Inertia = 0.9f;

    private readonly List<Rect> _taken = [];
    private Rect _view;

    public void Clear(in Rect view)
    {
        _view = view;
        _taken.Clear();
    }

    /// <param name="gap">Room to leave around the area.</param>
    public void Take(in Rect area, float gap)
    {
        if (!area.IsEmpty)
            _taken.Add(area.GrownBy(gap));
    }

    public bool IsFree(in Rect place)
    {
        // Words may touch without an overlap.
        const float tolerance = 0.5f;
        var inner = place.GrownBy(-tolerance);
        foreach (var taken in _taken)
            if (taken.Overlaps(inner))
                return false;
        return true;
    }

    /// <summary>The shortest way into the view.</summary>
    public Vector2 WayInto(in Rect place)
    {
        var half = place.Size / 2;
        return Vector2.Max(Vector2.Min(place.Centre, _view.Max - half), _view.Min + half) - place.Centre;
    }

    /// <summary>Finds the way to a free place: the usual one, or one right beside something that is in the way.</summary>
    /// <param name="now">The way that the words have gone so far.</param>
    /// <returns>Null if there is none.</returns>
    public Vector2? FindWay(in Rect usual, Vector2 now)
    {
        var inside = WayInto(usual);
        var home = usual.MovedBy(inside);
        if (IsFree(home))
            return inside;
        Vector2? best = null;
        float least = float.MaxValue;
        foreach (var taken in _taken)
        {
            Try(new(0, taken.Max.Y - home.Y), home);
            Try(new(0, taken.Y - home.Max.Y), home);
            Try(new(taken.Max.X - home.X, 0), home);
            Try(new(taken.X - home.Max.X, 0), home);
        }
        return best;

        void Try(Vector2 way, in Rect home)
        {
            float cost = way.Length() + Vector2.Distance(inside + way, now) * Inertia;
            if (cost >= least || home.MovedBy(way) is var place && (!IsInView(place) || !IsFree(place)))
                return;
            (best, least) = (inside + way, cost);
        }
    }

    private bool IsInView(in Rect place) =>
        place.X >= _view.X && place.Y >= _view.Y && place.Max.X <= _view.Max.X && place.Max.Y <= _view.Max.Y;
}

internal static class MovedAreas
{
    public static Rect MovedBy(in this Rect area, Vector2 way) => area with { X = area.X + way.X, Y = area.Y + way.Y };
}
