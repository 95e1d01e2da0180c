/*
 * Act draws a number from 0 to 99 and hands control to one kind of input, then waits; about one
 * time in eight it passes on to Disturb, which picks from rougher events such as resizing, typing,
 * stalls and absences. Targets come from Surroundings or from a random point, and input goes
 * through Hands, while the host resizes the window and puts the game away. The journal is written
 * before each input, so its last note names the deed during which something broke.
 */
using System.Numerics;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Players;

/// <summary>Somebody who does anything that a player, a window or a machine can do, in any order.</summary>
public sealed class RandomPlayer(HeadlessHost host, Hands hands, Surroundings surroundings, Journal journal, Random random)
{
    private const double LongestStall = 19;

    private static readonly (int Width, int Height)[] Sizes =
    [
        (720, 1280),
        (1920, 1080),
        (1280, 720),
        (1080, 1920),
        (640, 480),
        (400, 900),
        (2560, 1080),
        (1024, 1024),
        (320, 480),
    ];
    private static readonly Key[] PlayersKeys = [Key.Back, Key.Confirm, Key.Up, Key.Down, Key.Left, Key.Right, Key.Next, Key.Space];
    /// <summary>
    /// Awkward input: letters beyond ASCII, blank text, a number too large for 64 bits, markup
    /// around a format placeholder, escapes and quotes, and an emoji that takes two chars.
    /// </summary>
    private static readonly string[] Words = ["Zoë", "", " ", "99999999999999999999", "<b>{0}</b>", "\\n\"%s", "漢字🚀"];

    /// <summary>Does one thing, and waits for a moment.</summary>
    public void Act()
    {
        // The bounds add up, so each share is the gap to the bound before: 40 % taps, then 15 %
        // drags (40 to 54), down to 12 % for Disturb (88 to 99).
        switch (random.Next(100))
        {
            case < 40:
                Press();
                break;
            case < 55:
                Drag();
                break;
            case < 70:
                PressKeys();
                break;
            case < 78:
                journal.Note("back");
                hands.Press(Key.Back);
                break;
            case < 83:
                Scroll();
                break;
            case < 86:
                TapAnywhere();
                break;
            case < 88:
                DoTwoThingsAtOnce();
                break;
            default:
                Disturb();
                break;
        }
        // Multiplying two draws favours short waits: the mean is half a second, and the limit of 2
        // s is never reached.
        hands.Wait(random.NextDouble() * random.NextDouble() * 2);
    }

    /// <summary>Something that happens to somebody who plays well.</summary>
    public void Disturb()
    {
        switch (random.Next(9))
        {
            case 0 or 1:
                Resize();
                break;
            case 2:
                Scroll();
                break;
            case 3:
                PressKeys();
                break;
            case 4:
                journal.Note("back");
                hands.Press(Key.Back);
                break;
            case 5:
                Type();
                break;
            case 6:
                // The whole stall is passed as a single frame, not as many short ones.
                double stall = random.NextDouble() * LongestStall;
                journal.Note($"the machine stands still for {stall:0.0} s");
                hands.Frame(stall);
                break;
            case 7:
                PutAway();
                break;
            default:
                TapAnywhere();
                break;
        }
    }

    private void Press()
    {
        // FindRarest counts its choice as pressed at once, so the next call prefers others even if
        // this tap achieves nothing.
        if (surroundings.FindRarest() is not { } thing)
            return;
        journal.Note($"tap {thing.Object.Path}");
        hands.Tap(Elements.MiddleOf(thing));
    }

    /// <summary>Drags anything that can be dragged onto anything, or holds it while something else happens.</summary>
    private void Drag()
    {
        if (surroundings.FindAny<IDrag>() is not { } load)
            return;
        // One time in five no target is sought, and the load goes to a random point, as it does
        // when nothing in reach accepts a drop.
        var aim = random.Next(5) > 0 ? surroundings.FindAny<IDrop>() : null;
        bool isDropped = random.Next(5) > 0;
        journal.Note($"drag {load.Object.Path} onto {aim?.Object.Path ?? "anything"}{(isDropped ? "" : ", and hold it")}");
        hands.Drag(Elements.MiddleOf(load), aim is null ? AnyPoint() : Elements.MiddleOf(aim), doDrop: isDropped);
        if (isDropped)
            return;
        // What catches a ship may only have come with the drag.
        if (surroundings.FindAny<IDrop>() is { } other)
            hands.MoveTo(Elements.MiddleOf(other));
        // The load is still held here, so the disturbance strikes in the middle of a drag; the
        // release must come after it.
        Disturb();
        hands.Hold(false);
    }

    private void PressKeys()
    {
        // One to seven keys, repeats allowed. One time in eight they are all held for the same
        // time, below 2 s.
        Key[] keys = random.GetItems(PlayersKeys, random.Next(1, 8));
        double seconds = random.Next(8) == 0 ? random.NextDouble() * 2 : 0;
        journal.Note($"keys {string.Join(' ', keys)}");
        foreach (var key in keys)
            hands.Press(key, seconds);
    }

    private void Scroll()
    {
        var point = surroundings.FindAny<IPointerClick>() is { } thing ? Elements.MiddleOf(thing) : AnyPoint();
        // From -6 to 6, one step per frame; 0 only moves the pointer there.
        int steps = random.Next(-6, 7);
        journal.Note($"wheel {steps} at {point}");
        hands.MoveTo(point);
        for (int i = 0; i < Math.Abs(steps); i++)
            hands.Frame(scroll: Math.Sign(steps));
    }

    private void TapAnywhere()
    {
        var point = AnyPoint();
        journal.Note($"tap {point}");
        hands.Tap(point);
    }

    private void DoTwoThingsAtOnce()
    {
        if (surroundings.FindAny<IPointerClick>() is not { } thing)
            return;
        var key = random.GetItems(PlayersKeys, 1)[0];
        journal.Note($"tap {thing.Object.Path} and press {key}");
        // The pointer must already be down on the thing, so that letting go and the key can be
        // handed over in one call.
        hands.MoveTo(Elements.MiddleOf(thing));
        hands.Hold(true);
        hands.LetGoAndPress(key);
    }

    private void Type()
    {
        string text = random.GetItems(Words, 1)[0];
        journal.Note($"type \"{text}\"");
        hands.Frame(typed: text);
    }

    private void Resize()
    {
        var (width, height) = random.GetItems(Sizes, 1)[0];
        journal.Note($"window of {width} x {height}");
        host.Resize(width, height);
        hands.Frame();
    }

    /// <summary>Puts the game away for seconds or days. Sometimes the clock is set back meanwhile.</summary>
    private void PutAway()
    {
        // A negative time stands for a clock that was set back.
        var time = AnyAbsence(random);
        journal.Note($"put away for {time}");
        host.PutAway(time);
    }

    /// <summary>From half a minute to four days, short ones more often. Every fifth one ends before it began.</summary>
    public static TimeSpan AnyAbsence(Random random) =>
        TimeSpan.FromMinutes(Math.Pow(4 * 24 * 60 * 2, random.NextDouble()) / 2) * (random.Next(5) == 0 ? -1 : 1);

    /// <summary>
    /// Reads the screen size on each call, so points stay inside the window after a resize.
    /// </summary>
    private Vector2 AnyPoint() => new(random.NextSingle() * Screen.Width, random.NextSingle() * Screen.Height);
}
