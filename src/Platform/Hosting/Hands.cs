using System.Numerics;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Platform.Hosting;

/// <summary>
/// The mouse and keys of somebody who plays without a window. Every movement takes its time, in which the game goes on. Positions are window
/// pixels from the lower left.
/// </summary>
public sealed class Hands(GameHost host)
{
    /// <summary>How long a frame lasts. Some machines are slow.</summary>
    public double FrameSeconds { get; set; } = HeadlessHost.FrameSeconds;

    public Vector2 Position { get; private set; }

    public bool IsHolding { get; private set; }

    /// <summary>The keys that are down.</summary>
    public Key[] HeldKeys { get; set; } = [];

    public void Frame(double? seconds = null, float scroll = 0, string typed = "", params ReadOnlySpan<TextCommand> commands)
    {
        Pointer.Report(Position, IsHolding, scroll);
        Pointer.Advance();
        Keys.Advance(HeldKeys, typed, commands);
        host.Frame(seconds ?? FrameSeconds);
    }

    public void Wait(double seconds)
    {
        for (double end = Clock.RealTime + seconds; Clock.RealTime < end; )
            Frame();
    }

    public void MoveTo(Vector2 position)
    {
        Position = position;
        Frame();
    }

    /// <summary>Presses the mouse button, or lets go.</summary>
    public void Hold(bool isHolding)
    {
        IsHolding = isHolding;
        Frame();
    }

    /// <summary>Presses and releases at once, also what has only just come there.</summary>
    public void Tap(Vector2 position)
    {
        MoveTo(position);
        Hold(true);
        Frame();
        Hold(false);
        Frame();
    }

    /// <summary>Presses what the player has seen.</summary>
    public void TapSeen(Vector2 position)
    {
        const int mostFrames = 60;
        MoveTo(position);
        for (int frames = 0; InterfaceEvents.IsTooNew && frames < mostFrames; frames++)
            Frame();
        Tap(position);
    }

    /// <summary>Presses at one position, moves to another within the time and lets go there.</summary>
    /// <param name="doDrop">If false, the player still holds the thing at the end.</param>
    public void Drag(Vector2 from, Vector2 to, double seconds = 0.3, bool doDrop = true)
    {
        MoveTo(from);
        Hold(true);
        int frames = Math.Max(2, (int)(seconds / FrameSeconds));
        for (int i = 1; i <= frames; i++)
            MoveTo(Vector2.Lerp(from, to, i / (float)frames));
        if (!doDrop)
            return;
        Hold(false);
        Frame();
    }

    /// <summary>Lets go of the mouse button in the frame in which a key goes down.</summary>
    public void LetGoAndPress(Key key)
    {
        IsHolding = false;
        Press(key);
    }

    /// <param name="seconds">How long the key is held; a single frame if not given.</param>
    public void Press(Key key, double seconds = 0)
    {
        HeldKeys = [key];
        double end = Clock.RealTime + seconds - FrameSeconds / 2;
        do Frame();
        while (Clock.RealTime < end);
        HeldKeys = [];
        Frame();
    }
}
