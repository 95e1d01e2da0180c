/*
 * Keeps a share between 0 and 1 that Update moves up or down, and Value reads it through the curve
 * for the present direction.
 */
namespace Quennarvolt.Game.Ui.Input;

/// <summary>A value that rises while something is down, and falls from there when it is let go.</summary>
public sealed class AnalogButtonCore
{
    private readonly AnalogButtonParams _params = new();
    private bool _buttonDown;
    private float _currTime;

    public float Value => (_buttonDown ? _params.DownCurve : _params.UpCurve).At(_currTime);

    public void SetParams(AnalogButtonParams newParams) => _params.CopyFrom(newParams);

    public void SetFullyUp()
    {
        _buttonDown = false;
        _currTime = 0;
    }

    public void Update(bool buttonDown, float dt)
    {
        _buttonDown = buttonDown;
        // With a DownTime of 0.5, a dt of 0.1 adds 0.2. A time of zero or less jumps to the end,
        // even if dt is 0.
        _currTime = buttonDown
            ? _params.DownTime <= 0
                ? 1
                : Math.Min(1, _currTime + dt / _params.DownTime)
            : _params.UpTime <= 0
                ? 0
                : Math.Max(0, _currTime - dt / _params.UpTime);
    }
}
