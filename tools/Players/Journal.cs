using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Players;

/// <summary>The last steps of a player, for whoever looks for the cause of a fault.</summary>
public sealed class Journal
{
    private const int Length = 40;

    private readonly Queue<string> _steps = [];

    public int Count { get; private set; }

    public void Note(string what)
    {
        Count++;
        if (_steps.Count == Length)
            _steps.Dequeue();
        _steps.Enqueue(
            FormattableString.Invariant($"{Clock.RealTime, 8:0.0}  {ScreenStack.IfThere.OrNone()?.CurrentLocation, -40} {what}")
        );
    }

    public override string ToString() => string.Join('\n', _steps);
}
