using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Ui.Widgets;

/// <summary>Two opposite keys that work like pedals: one that is held goes down by and by, and comes up again when it is let go.</summary>
internal sealed class PedalKeys(Key less, Key more)
{
    private const float SecondsDown = 0.4f;
    private const float SecondsUp = 0.25f;

    private float _way;

    /// <summary>From -1 to 1. The first bit of the way does little.</summary>
    public float Value => _way * MathF.Abs(_way);

    /// <param name="areMeant">Otherwise the keys do something else now.</param>
    public void Step(bool areMeant)
    {
        float foot = areMeant ? (Keys.IsHeld(more) ? 1 : 0) - (Keys.IsHeld(less) ? 1 : 0) : 0;
        // Nobody has a foot on both.
        if (foot * _way < 0)
            _way = 0;
        _way = Scalars.MoveTowards(_way, foot, Clock.UnscaledDelta / (foot == 0 ? SecondsUp : SecondsDown));
    }
}
