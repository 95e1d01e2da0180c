using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Platform.Animation;

/// <summary>A clip on a certain object: where it is, whom it moves and whom it tells.</summary>
internal sealed class ClipPlayback
{
    private readonly SceneObject _owner;
    private readonly SceneObject?[] _targets;

    public ClipPlayback(AnimationClip clip, SceneObject owner)
    {
        Clip = clip;
        _owner = owner;
        _targets = new SceneObject?[clip.Tracks.Count];
        for (int i = 0; i < _targets.Length; i++)
        {
            string path = clip.Tracks[i].Path;
            _targets[i] = path.Length == 0 ? owner : owner.Transform.Find(path)?.Object;
            if (_targets[i] is null)
                Log.Warning($"Clip {clip.Name}: there is no \"{path}\" below {owner.Path}", owner);
        }
    }

    public AnimationClip Clip { get; }

    /// <summary>Seconds since the start of the clip. In a loop they grow beyond its length.</summary>
    public float Time { get; set; }

    /// <summary>The clip has ended by itself, and nobody has played or moved it since.</summary>
    public bool HasPlayedThrough { get; set; }

    /// <summary>Played share of the clip; 1 is its end.</summary>
    public float Progress => Time / Clip.Length;

    public bool IsAtEnd => !Clip.IsLooping && Time >= Clip.Length;

    public void Sample() => SampleAt(Clip.IsLooping ? Scalars.Repeat(Time, Clip.Length) : Math.Min(Time, Clip.Length));

    public void SampleAt(float time)
    {
        for (int i = 0; i < _targets.Length; i++)
            if (_targets[i] is { IsAlive: true } target)
                Clip.Tracks[i].Apply(target, Clip.Tracks[i].Curve.At(time));
    }

    public void Advance(float seconds)
    {
        float before = Time;
        Time += seconds;
        Sample();
        TellEvents(before, Time);
    }

    /// <summary>Events at the very start belong to the first step, those at the very end to the last.</summary>
    private void TellEvents(float from, float to)
    {
        if (Clip.Events.Count == 0)
            return;
        float offset = Clip.IsLooping ? MathF.Floor(from / Clip.Length) * Clip.Length : 0;
        for (; offset < to; offset += Clip.Length)
        {
            for (int i = 0; i < Clip.Events.Count; i++)
            {
                float time = Clip.Events[i].Time + offset;
                if ((time > from || (time == 0 && from == 0)) && time <= to)
                    Tell(Clip.Events[i].Name);
            }
            if (!Clip.IsLooping)
                return;
        }
    }

    private void Tell(string name)
    {
        for (int i = 0; i < _owner.Components.Count; i++)
            if (_owner.Components[i] is IClipEventListener listener)
                try
                {
                    listener.OnClipEvent(name);
                }
                catch (Exception exception)
                {
                    Log.Exception(exception, listener);
                }
    }
}
