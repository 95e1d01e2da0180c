using Quennarvolt.Platform.Diagnostics;

namespace Quennarvolt.Platform.Animation;

/// <summary>
/// Plays one clip at a time on its object. A missing clip costs a log line and counts as stopped.
/// Where a name may be left out, the first clip is meant.
/// </summary>
public sealed class ClipPlayer : Animator
{
    public List<AnimationClip> Clips = [];

    public bool PlaysWhenEnabled;

    private readonly Dictionary<string, ClipPlayback> _playbacks = [];
    private ClipPlayback? _current;

    public bool IsPlaying => _current is not null;

    public bool IsPlayingClip(string name) => _current?.Clip.Name == name;

    public float LengthOf(string? name = null) => Find(name)?.Clip.Length ?? 0;

    public bool Has(string name) => FindClip(name) is not null;

    /// <summary>Goes on from where the clip was stopped; one that had ended starts anew.</summary>
    public void Play(string? name = null)
    {
        _current = Find(name);
        if (_current is not { HasPlayedThrough: true })
            return;
        _current.HasPlayedThrough = false;
        _current.Time = 0;
    }

    public void Stop() => _current = null;

    public void Rewind(string? name = null) => SetProgress(0, name);

    /// <summary>Puts a clip to a share of its length, 0 to 1, from where it plays on.</summary>
    public void SetProgress(float progress, string? name = null)
    {
        if (Find(name) is not { } playback)
            return;
        playback.Time = progress * playback.Clip.Length;
        playback.HasPlayedThrough = false;
    }

    /// <summary>Applies the playing clip's pose now, without waiting for the next frame.</summary>
    /// <param name="atEnd">Applies the pose in which the clip will end. It plays on from where it is.</param>
    public void Sample(bool atEnd = false)
    {
        if (atEnd)
            _current?.SampleAt(_current.Clip.Length);
        else
            _current?.Sample();
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        if (PlaysWhenEnabled)
        {
            Rewind();
            Play();
        }
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        _current = null;
    }

    internal override void Advance(float seconds)
    {
        if (_current is not { } playing)
            return;
        playing.Advance(seconds);
        if (!playing.IsAtEnd)
            return;
        playing.HasPlayedThrough = true;
        if (ReferenceEquals(_current, playing))
            _current = null;
    }

    private ClipPlayback? Find(string? name)
    {
        if (FindClip(name) is not { } clip)
        {
            Log.Warning($"There is no clip \"{name}\"", this);
            return null;
        }
        if (!_playbacks.TryGetValue(clip.Name, out var playback))
            _playbacks[clip.Name] = playback = new ClipPlayback(clip, Object);
        return playback;
    }

    private AnimationClip? FindClip(string? name)
    {
        foreach (var clip in Clips)
            if (name is null || clip.Name == name)
                return clip;
        return null;
    }
}
