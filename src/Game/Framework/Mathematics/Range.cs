using Quennarvolt.Platform.Mathematics;

namespace OrvikEngine;

/// <summary>A minimum and a maximum; both belong to it.</summary>
public struct Range(float min, float max)
{
    public float _min = min;
    public float _max = max;

    public readonly float _pRange => _max - _min;

    public readonly float _pCentre => (_min + _max) / 2;

    public readonly bool Contains(float value) => value >= _min && value <= _max;

    public readonly float GetRandom() => SharedRandom.Range(_min, _max);

    public readonly float Lerp(float factor) => Scalars.Lerp(_min, _max, factor);

    public readonly float InverseLerp(float value) => Scalars.InverseLerp(_min, _max, value);
}
