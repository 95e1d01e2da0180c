using System.Collections;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Platform.Objects;

/// <summary>
/// Work spread over frames, written as an iterator. It may yield null (next frame), a <see cref="Wait"/>, another
/// routine (also of another component) or an iterator to run in between. Its <c>finally</c> blocks run however it ends.
/// </summary>
public sealed class Routine : Wait
{
    private readonly Component _owner;
    private readonly Stack<IEnumerator> _steps = new();
    private Wait? _wait;
    private int _steppedInFrame;
    private bool _isOver;
    private bool _isStepping;

    internal Routine(Component owner, IEnumerator steps)
    {
        _owner = owner;
        _steps.Push(steps);
    }

    /// <summary>True after its last step, after it was stopped and when its owner was switched off.</summary>
    public override bool IsOver => _isOver;

    /// <summary>An exception has ended it.</summary>
    public bool HasFailed { get; private set; }

    internal bool WaitsForFrameEnd => _wait == EndOfFrame;

    public void Stop()
    {
        if (IsOver)
            return;
        _isOver = true;
        _wait = null;
        _owner.Forget(this);
        if (!_isStepping)
            CloseSteps();
    }

    /// <summary>Runs the next part, unless the routine already ran in this frame or still waits.</summary>
    internal void Continue(bool isFrameEnd)
    {
        if (IsOver || WaitsForFrameEnd != isFrameEnd)
            return;
        if (!isFrameEnd && _steppedInFrame == Clock.Frame)
            return;
        if (!IsStillWaiting())
            Step();
    }

    internal void Step()
    {
        _wait = null;
        _steppedInFrame = Clock.Frame;
        _isStepping = true;
        try
        {
            RunToNextWait();
        }
        catch (Exception exception)
        {
            Fail(exception);
        }
        finally
        {
            _isStepping = false;
            if (_isOver)
                CloseSteps();
        }
    }

    /// <summary>Goes through the iterators that the routine yields, until one yields something that takes time.</summary>
    private void RunToNextWait()
    {
        while (!_isOver)
        {
            var current = _steps.Peek();
            if (!current.MoveNext())
            {
                if (_steps.Count == 1)
                    Stop();
                else
                    _steps.Pop();
            }
            else if (current.Current is IEnumerator inner)
            {
                _steps.Push(inner);
            }
            else
            {
                _wait = current.Current as Wait;
                return;
            }
        }
    }

    private bool IsStillWaiting()
    {
        try
        {
            return _wait is { IsOver: false };
        }
        catch (Exception exception)
        {
            Fail(exception);
            return true;
        }
    }

    private void Fail(Exception exception)
    {
        Log.Exception(exception, _owner);
        HasFailed = true;
        Stop();
    }

    private void CloseSteps()
    {
        while (_steps.TryPop(out var steps))
            try
            {
                (steps as IDisposable)?.Dispose();
            }
            catch (Exception exception)
            {
                Log.Exception(exception, _owner);
            }
    }
}

/// <summary>All running routines, in the order in which they were started.</summary>
internal sealed class RoutineList
{
    private readonly List<Routine> _routines = [];

    public void Start(Routine routine)
    {
        routine.Step();
        if (!routine.IsOver)
            _routines.Add(routine);
    }

    public void Continue(bool isFrameEnd)
    {
        int count = _routines.Count;
        for (int i = 0; i < count; i++)
            _routines[i].Continue(isFrameEnd);
        _routines.RemoveAll(static routine => routine.IsOver);
    }

    /// <summary>Ends all that are running, the youngest first.</summary>
    public void StopAll()
    {
        foreach (var routine in _routines.ToArray().Reverse())
            routine.Stop();
    }

    public void Clear() => _routines.Clear();
}
