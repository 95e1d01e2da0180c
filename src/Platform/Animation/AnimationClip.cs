using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Platform.Animation;

/// <summary>One value of one object over time. An empty path means the animated object itself.</summary>
public sealed record ClipTrack(string Path, Curve Curve, Action<SceneObject, float> Apply);

/// <summary>Tells the components of the animated object that the clip has come to a certain point.</summary>
public readonly record struct ClipEvent(float Time, string Name);

/// <summary>A component that clips on its object speak to.</summary>
public interface IClipEventListener
{
    void OnClipEvent(string name);
}

/// <summary>How an object and the objects below it move in a given time. Shared by all that play it.</summary>
public sealed class AnimationClip(string name, float length)
{
    private readonly List<ClipTrack> _tracks = [];
    private readonly List<ClipEvent> _events = [];

    public string Name { get; } = name;

    /// <summary>Length in seconds.</summary>
    public float Length { get; } = Math.Max(length, 0.001f);

    public bool IsLooping { get; init; }

    public IReadOnlyList<ClipTrack> Tracks => _tracks;

    /// <summary>Events in the order of their times.</summary>
    public IReadOnlyList<ClipEvent> Events => _events;

    /// <summary>Adds a value; <see cref="Animated"/> has the usual ones.</summary>
    public AnimationClip With(string path, Action<SceneObject, float> apply, Curve curve)
    {
        _tracks.Add(new ClipTrack(path, curve, apply));
        return this;
    }

    /// <summary>Adds a value that eases from one number to another within a part of the clip.</summary>
    public AnimationClip With(string path, Action<SceneObject, float> apply, float from, float to, float start = 0, float? end = null) =>
        With(path, apply, Curve.EaseInOut(start, from, end ?? Length, to));

    public AnimationClip Event(float time, string eventName)
    {
        int index = _events.FindIndex(other => other.Time > time);
        _events.Insert(index < 0 ? _events.Count : index, new ClipEvent(time, eventName));
        return this;
    }
}
