/*
 * Turns the positions of two named axes into four on/off directions, each with a held state, a
 * just-pressed and just-released state, and matching events. OnUpdate moves the current state into
 * the _wasPressed fields, reads Axes and compares with the threshold. The IsJust properties derive
 * from those two states, so they hold until the next OnUpdate; a second call in the same frame
 * would end them early.
 */
using Quennarvolt.Platform.Diagnostics;

namespace Quennarvolt.Platform.Input;

/// <summary>Makes four directions out of two analog axes. Its owner updates it once per frame.</summary>
public sealed class AnalogDpad(
    string horzAxis = Axes.Horizontal,
    string vertAxis = Axes.Vertical,
    float pressValueThreshold = AnalogDpad.PressValueThresholdDefault
)
{
    /// <summary>
    /// An axis at 0.95 counts as pressed, one at 0.85 doesn't. The threshold has to be above 0: at
    /// 0, a centred stick would press all four directions.
    /// </summary>
    public const float PressValueThresholdDefault = 0.9f;

    /// <summary>
    /// False at first, so a direction already held at the first OnUpdate counts as just pressed.
    /// </summary>
    private bool _wasPressedUp;
    private bool _wasPressedDown;
    private bool _wasPressedLeft;
    private bool _wasPressedRight;

    public event Action? JustPressedUp;
    public event Action? JustReleasedUp;
    public event Action? JustPressedDown;
    public event Action? JustReleasedDown;
    public event Action? JustPressedLeft;
    public event Action? JustReleasedLeft;
    public event Action? JustPressedRight;
    public event Action? JustReleasedRight;

    public bool IsPressedUp { get; private set; }
    public bool IsPressedDown { get; private set; }
    public bool IsPressedLeft { get; private set; }
    public bool IsPressedRight { get; private set; }

    public bool IsJustPressedUp => IsPressedUp && !_wasPressedUp;
    public bool IsJustPressedDown => IsPressedDown && !_wasPressedDown;
    public bool IsJustPressedLeft => IsPressedLeft && !_wasPressedLeft;
    public bool IsJustPressedRight => IsPressedRight && !_wasPressedRight;

    public bool IsJustReleasedUp => !IsPressedUp && _wasPressedUp;
    public bool IsJustReleasedDown => !IsPressedDown && _wasPressedDown;
    public bool IsJustReleasedLeft => !IsPressedLeft && _wasPressedLeft;
    public bool IsJustReleasedRight => !IsPressedRight && _wasPressedRight;

    public void OnUpdate()
    {
        (_wasPressedUp, _wasPressedDown) = (IsPressedUp, IsPressedDown);
        (_wasPressedLeft, _wasPressedRight) = (IsPressedLeft, IsPressedRight);

        float horizontal = Axes.Value(horzAxis);
        float vertical = Axes.Value(vertAxis);
        IsPressedUp = vertical >= pressValueThreshold;
        IsPressedDown = vertical <= -pressValueThreshold;
        IsPressedRight = horizontal >= pressValueThreshold;
        IsPressedLeft = horizontal <= -pressValueThreshold;

        // Events come only after all four directions are set, so handlers see the whole new state.
        // In a jump from right to left, JustPressedLeft comes before JustReleasedRight.
        Tell(IsJustPressedUp, JustPressedUp, IsJustReleasedUp, JustReleasedUp);
        Tell(IsJustPressedDown, JustPressedDown, IsJustReleasedDown, JustReleasedDown);
        Tell(IsJustPressedLeft, JustPressedLeft, IsJustReleasedLeft, JustReleasedLeft);
        Tell(IsJustPressedRight, JustPressedRight, IsJustReleasedRight, JustReleasedRight);
    }

    private static void Tell(bool isPressed, Action? pressed, bool isReleased, Action? released)
    {
        if (isPressed)
            pressed.Raise();
        else if (isReleased)
            released.Raise();
    }
}
