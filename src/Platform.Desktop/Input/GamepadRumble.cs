using Quennarvolt.Platform.Input;

namespace Quennarvolt.Platform.Desktop.Input;

/// <summary>Plays vibrations on motors that don't know how long to run: somebody has to switch them off again.</summary>
/// <param name="turn">Turns the motors with a strength from 0 to 1, until the next call.</param>
internal sealed class GamepadRumble(Action<float> turn)
{
    /// <summary>Shortest pulse in milliseconds. A motor that is switched off sooner has hardly moved.</summary>
    private const int ShortestPulse = 60;

    private readonly Lock _turning = new();
    private int _newest;

    /// <summary>Plays pulses in place of those that still run.</summary>
    public void Play(VibrationPulse[] pulses)
    {
        int number = ++_newest;
        Task.Run(async () =>
        {
            foreach (var pulse in pulses)
            {
                await Task.Delay(pulse.Pause);
                Turn(number, pulse.Strength);
                await Task.Delay(Math.Max(pulse.Duration, ShortestPulse));
                Turn(number, 0);
            }
        });
    }

    private void Turn(int number, float strength)
    {
        lock (_turning)
            if (number == _newest)
                turn(strength);
    }
}
