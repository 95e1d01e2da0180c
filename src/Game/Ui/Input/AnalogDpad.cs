/*
 * Turns two axis values into four pressed states and reports their changes, both as properties to
 * poll and as events. OnUpdate keeps the last states, reads the axes, and raises events only once
 * all four states are new, so a handler that polls sees the same update throughout.
 */
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Input;

namespace Quennarvolt.Game.Ui;

/// <summary>Four directions out of two analog axes. Its owner updates it once per frame.</summary>
public sealed class AnalogDpad(
    string horzAxis = AnalogDpad.HORZ_AXIS_DEFAULT,
    string vertAxis = AnalogDpad.VERT_AXIS_DEFAULT,
    float pressValueThreshold = AnalogDpad.PRESS_VALUE_THRESHOLD_DEFAULT
)
{
    public const string HORZ_AXIS_DEFAULT = "Horizontal";
    public const string VERT_AXIS_DEFAULT = "Vertical";
    public const float PRESS_VALUE_THRESHOLD_DEFAULT = 0.9f;

    /// <summary>
    /// These start as false, so a direction already held at the first OnUpdate counts as just
    /// pressed.
    /// </summary>
    private bool _wasPressedUp;
    private bool _wasPressedDown;
    private bool _wasPressedLeft;
    private bool _wasPressedRight;

    public event Action? _pOnJustPressedUp;
    public event Action? _pOnJustReleasedUp;
    public event Action? _pOnJustPressedDown;
    public event Action? _pOnJustReleasedDown;
    public event Action? _pOnJustPressedLeft;
    public event Action? _pOnJustReleasedLeft;
    public event Action? _pOnJustPressedRight;
    public event Action? _pOnJustReleasedRight;

    public bool _pIsPressedUp { get; private set; }
    public bool _pIsPressedDown { get; private set; }
    public bool _pIsPressedLeft { get; private set; }
    public bool _pIsPressedRight { get; private set; }

    /// <summary>
    /// Stays true until the next OnUpdate, which copies the pressed state over the old one. A
    /// second call in the same frame would therefore end it early.
    /// </summary>
    public bool _pIsJustPressedUp => _pIsPressedUp && !_wasPressedUp;
    public bool _pIsJustPressedDown => _pIsPressedDown && !_wasPressedDown;
    public bool _pIsJustPressedLeft => _pIsPressedLeft && !_wasPressedLeft;
    public bool _pIsJustPressedRight => _pIsPressedRight && !_wasPressedRight;

    public bool _pIsJustReleasedUp => !_pIsPressedUp && _wasPressedUp;
    public bool _pIsJustReleasedDown => !_pIsPressedDown && _wasPressedDown;
    public bool _pIsJustReleasedLeft => !_pIsPressedLeft && _wasPressedLeft;
    public bool _pIsJustReleasedRight => !_pIsPressedRight && _wasPressedRight;

    public void OnUpdate()
    {
        (_wasPressedUp, _wasPressedDown) = (_pIsPressedUp, _pIsPressedDown);
        (_wasPressedLeft, _wasPressedRight) = (_pIsPressedLeft, _pIsPressedRight);

        float horizontal = Axes.Value(horzAxis);
        float vertical = Axes.Value(vertAxis);
        // The threshold itself counts: at 0.9, a value of 0.9 is pressed. As long as the threshold
        // is above zero, opposite directions can't both be pressed.
        _pIsPressedUp = vertical >= pressValueThreshold;
        _pIsPressedDown = vertical <= -pressValueThreshold;
        _pIsPressedRight = horizontal >= pressValueThreshold;
        _pIsPressedLeft = horizontal <= -pressValueThreshold;

        // The order is fixed, so a jump from right to left within one update tells of the left
        // press before the right release.
        Tell(_wasPressedUp, _pIsPressedUp, _pOnJustPressedUp, _pOnJustReleasedUp);
        Tell(_wasPressedDown, _pIsPressedDown, _pOnJustPressedDown, _pOnJustReleasedDown);
        Tell(_wasPressedLeft, _pIsPressedLeft, _pOnJustPressedLeft, _pOnJustReleasedLeft);
        Tell(_wasPressedRight, _pIsPressedRight, _pOnJustPressedRight, _pOnJustReleasedRight);
    }

    private static void Tell(bool was, bool isNow, Action? pressed, Action? released)
    {
        // A held direction raises its press once, not in each update.
        if (was != isNow)
            (isNow ? pressed : released).Raise();
    }
}
