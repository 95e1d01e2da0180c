using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Game.App.Device;

/// <summary>Says whether the display may sleep from the time when its object appears.</summary>
public sealed class SetScreenSleepTimeout : Component
{
    public SleepTimeout Timeout = SleepTimeout.SystemSetting;

    public enum SleepTimeout
    {
        SystemSetting = -2,
        NeverSleep = -1,
    }

    protected override void OnStart() => Screen.StaysOn = Timeout == SleepTimeout.NeverSleep;
}
