namespace OrvikEngine;

public sealed class AnalogButtonCore
{
    private readonly AnalogButtonParams _params = new();
    private bool _buttonDown;
    private float _currTime;

    public float _pValue => (_buttonDown ? _params._pDownCurve : _params._pUpCurve).At(_currTime);

    public void SetParams(AnalogButtonParams newParams) => _params.CopyFrom(newParams);

    public void SetFullyUp()
    {
        _buttonDown = false;
        _currTime = 0;
    }

    public void Update(bool buttonDown, float dt)
    {
        _buttonDown = buttonDown;
        _currTime = buttonDown
            ? _params._pDownTime <= 0 ? 1 : Math.Min(1, _currTime + dt / _params._pDownTime)
            : _params._pUpTime <= 0 ? 0 : Math.Max(0, _currTime - dt / _params._pUpTime);
    }
}
