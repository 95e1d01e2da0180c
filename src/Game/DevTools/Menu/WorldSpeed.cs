using Quennarvolt.Game.App.Device;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Interface.Focusing;
using Quennarvolt.Platform.Statics;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.DevTools.Menu;

/// <summary>Changes how fast the world runs, for developers. Interface and economy keep their speed.</summary>
public static class WorldSpeed
{
    private const float ChangeInSecond = 0.6f;

    private static readonly object Owner = new();

    static WorldSpeed() => StaticState.OnReset(static () => Chosen = 1);

    public static float Chosen
    {
        get;
        set
        {
            field = MathF.Max(0, value);
            Clock.RequestTimeScale(Owner, field);
        }
    } = 1;

    /// <summary>A slows the world down, S speeds it up, and D makes it normal again.</summary>
    public static void ReadKeys()
    {
        if (Focus.IsTyping)
            return;
        if (Keys.IsHeld(GameKeys.Slower))
            Chosen -= ChangeInSecond * Clock.UnscaledDelta;
        if (Keys.IsHeld(GameKeys.Faster))
            Chosen += ChangeInSecond * Clock.UnscaledDelta;
        if (Keys.IsPressed(GameKeys.NormalSpeed))
            Chosen = 1;
    }
}
