using System.Collections;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Races;

/// <summary>Keeps a result in sight for a moment. Who presses sooner goes on after that.</summary>
internal sealed class TimeToRead
{
    private const double Seconds = 1;

    private double _end;

    /// <summary>Called when all of the result is to be seen.</summary>
    public void Begin() => _end = Clock.UnscaledTime + Seconds;

    public IEnumerator WaitForEnd()
    {
        while (Clock.UnscaledTime < _end)
            yield return null;
    }
}
