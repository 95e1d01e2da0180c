/*
 * Hands GamepadRumble a callback that only records strengths, and so checks the order of two
 * overlapping vibrations without a motor.
 */
using System.Collections.Concurrent;
using Quennarvolt.Platform.Desktop.Input;
using Quennarvolt.Platform.Input;

namespace Quennarvolt.Window.Tests;

public sealed class GamepadRumbleTests
{
    [Fact]
    public async Task A_vibration_ends_by_itself_and_cuts_off_the_one_before_it()
    {
        var strengths = new ConcurrentQueue<float>();
        var rumble = new GamepadRumble(strengths.Enqueue);

        rumble.Play([new VibrationPulse(0, 200, 0.5f)]);
        // The first strength has to arrive before the second call, or there would be nothing to
        // cut off.
        while (strengths.IsEmpty)
            await Task.Delay(1);
        rumble.Play([new VibrationPulse(0, 1, 1), new VibrationPulse(20, 1, 0.25f)]);
        await Task.Delay(1000);

        // No 0 stands between 0.5 and 1: the vibration that was cut off does not stop the motor of
        // its successor.
        Assert.Equal([0.5f, 1, 0, 0.25f, 0], strengths);
    }
}
