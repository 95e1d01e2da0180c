using System.Numerics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Statics;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Platform.Interface;

/// <summary>Remembers for a little more than a second what a press would have reached at each point of the window.</summary>
internal static class PressHistory
{
    private const double Interval = 0.1;

    /// <summary>The latest views of the interface, in a ring.</summary>
    private static readonly View[] Views = [.. Enumerable.Range(0, 16).Select(static _ => new View())];
    private static int _latest;
    private static int _seenChanges = -1;

    static PressHistory() =>
        StaticState.OnReset(static () =>
        {
            (_latest, _seenChanges) = (0, -1);
            foreach (var view in Views)
                view.Begin = double.NegativeInfinity;
        });

    /// <summary>Where the interface took touches, from one moment on until the next view begins.</summary>
    private sealed class View
    {
        public readonly List<(Touchable Part, int Thing)> Touchables = new(128);
        public double Begin = double.NegativeInfinity;
    }

    /// <summary>
    /// Called in each frame. What is there only while the player drags something, such as a trash can, isn't remembered: nobody could press it.
    /// </summary>
    public static void Step()
    {
        if (!InterfaceEvents.IsDragging && Clock.SeenTime >= Views[_latest].Begin + Interval)
            Look();
    }

    /// <summary>
    /// The moment of <see cref="Clock.SeenTime"/> at which a press there began to reach what it reaches now. Far in the past for what has been
    /// there all the while.
    /// </summary>
    public static double FindArrival(Vector2 point)
    {
        Look();
        int thing = FindThing(Views[_latest], point);
        double arrival = Views[_latest].Begin;
        for (int i = 1; i < Views.Length; i++)
        {
            var view = Views[(_latest - i + Views.Length) % Views.Length];
            if (double.IsNegativeInfinity(view.Begin))
                break;
            if (FindThing(view, point) != thing)
                return arrival;
            arrival = view.Begin;
        }
        return double.NegativeInfinity;
    }

    /// <summary>Takes in what has changed. Views that would follow each other too closely become one.</summary>
    private static void Look()
    {
        if (_seenChanges == InterfaceSystem.Changes)
            return;
        _seenChanges = InterfaceSystem.Changes;
        double now = Clock.SeenTime;
        if (now >= Views[_latest].Begin + Interval)
        {
            _latest = (_latest + 1) % Views.Length;
            Views[_latest].Begin = now;
        }
        Views[_latest].Touchables.Clear();
        HitTest.CollectTouchables(static (part, hit) => Views[_latest].Touchables.Add((part, Identify(hit))));
    }

    private static int FindThing(View view, Vector2 point)
    {
        foreach (var (part, thing) in view.Touchables)
            if (part.Contains(point))
                return thing;
        return 0;
    }

    /// <summary>
    /// A number for what gets a press on the element; 0 for nothing. What is drawn anew keeps its path, and so its number. A list is one thing:
    /// players who scroll it look for what comes.
    /// </summary>
    private static int Identify(SceneObject? hit)
    {
        if (InterfaceEvents.FindPressed(hit) is not { } pressed)
            return 0;
        int number = 0;
        for (var at = (ScrollView.Around(pressed)?.Object ?? pressed).Transform; at is not null; at = at.Parent)
            number = HashCode.Combine(number, at.Object.Name);
        return number;
    }
}
