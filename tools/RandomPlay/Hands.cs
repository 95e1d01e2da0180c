using System.Numerics;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.RandomPlay;

/// <summary>Somebody's mouse and keys. Every movement takes its time, in which the game goes on.</summary>
internal sealed class Hands(GameHost host)
{
    private Key[] _keys = [];

    /// <summary>How long a frame lasts. Some machines are slow.</summary>
    public double FrameSeconds { get; set; } = Clock.LongestFrame;

    public Vector2 Position { get; private set; }

    public bool IsHolding { get; private set; }

    public void Frame(double? seconds = null, float scroll = 0, string typed = "")
    {
        Pointer.Report(Position, IsHolding, scroll);
        Pointer.Advance();
        Keys.Advance(_keys, typed);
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

    /// <summary>Presses at once, also what has only just come there.</summary>
    public void Tap(Vector2 position)
    {
        MoveTo(position);
        Hold(true);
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

    /// <param name="doDrop">If false, the player still holds the thing at the end.</param>
    public void Drag(Vector2 from, Vector2 to, bool doDrop = true)
    {
        const int steps = 6;
        MoveTo(from);
        Hold(true);
        for (int step = 1; step <= steps; step++)
            MoveTo(Vector2.Lerp(from, to, step / (float)steps));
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

    public void Press(Key key, double seconds = 0)
    {
        _keys = [key];
        Frame();
        Wait(seconds);
        _keys = [];
        Frame();
    }
}
