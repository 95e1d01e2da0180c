using System.Numerics;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Ui.Input;

/// <summary>
/// Notices that the player is about to use something: the pointer has just moved over it. One that only rests there means nothing.
/// </summary>
/// <param name="seconds">For how long after the last movement the player may still press something.</param>
public sealed class PointerInterest(float seconds)
{
    private Vector2 _position = Pointer.Position;
    private double _end = double.NegativeInfinity;

    public bool IsThere => Clock.RealTime < _end;

    /// <summary>To be called in each frame in which the thing is shown.</summary>
    public void Update(InterfaceRect thing)
    {
        if (Pointer.Position != _position && thing.ContainsScreenPoint(Pointer.Position))
            _end = Clock.RealTime + seconds;
        _position = Pointer.Position;
    }
}
