using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Platform.Interface;

/// <summary>
/// What a press would reach. Something that has only just come there takes none: the second tap on OK isn't meant for the ship that is for
/// sale below it.
/// </summary>
internal sealed class PressTarget
{
    /// <summary>How long a player needs to see what has come.</summary>
    private const double Moment = 0.5;

    /// <summary>Presses that follow each other so closely are one run, which goes on for a while before the player notices a change.</summary>
    private const double RunPause = 0.35;
    private const double LongestRun = 1;

    private string _path = "";
    private string? _pressedPath;
    private double _arrival;
    private double _lastPress;

    public PressTarget() => Reset();

    /// <summary>Null where nothing takes a press.</summary>
    public SceneObject? Object { get; private set; }

    /// <summary>A press would be lost now.</summary>
    public bool IsTooNew
    {
        get
        {
            double now = Clock.SeenTime;
            return now - _arrival < (now - _lastPress < RunPause ? LongestRun : Moment) && !IsAlwaysReady && _path != _pressedPath;
        }
    }

    private bool IsAlwaysReady => Object.OrNone()?.Get<IAlwaysReady>() is not null;

    public void Reset()
    {
        Object = null;
        _path = "";
        _pressedPath = null;
        _arrival = _lastPress = double.NegativeInfinity;
    }

    /// <summary>The player has gone to something else.</summary>
    public void GoTo(SceneObject? target) => Take(target);

    /// <summary>Something else has come by itself. What is only drawn anew keeps its path, and counts as the same.</summary>
    public void Arrive(SceneObject? target)
    {
        if (Take(target))
            _arrival = Clock.SeenTime;
    }

    /// <summary>Something else is there. When it came isn't known: at the latest change, at the last press, or when it was switched on.</summary>
    public void Find(SceneObject target, double shownSince)
    {
        if (Take(target))
            _arrival = Math.Max(_arrival, Math.Max(_lastPress, shownSince));
    }

    /// <summary>The player has looked for what is there.</summary>
    public void Choose() => _arrival = double.NegativeInfinity;

    /// <summary>False for a press that was meant for what was there before.</summary>
    public bool TryPress()
    {
        bool isMeant = !IsTooNew;
        if (isMeant)
            _pressedPath = _path;
        _lastPress = Clock.SeenTime;
        return isMeant;
    }

    private bool Take(SceneObject? target)
    {
        string before = _path;
        Object = target;
        _path = target.OrNone()?.Path ?? "";
        return _path != before;
    }
}
