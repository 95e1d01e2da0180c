using Quennarvolt.Game.Ui.Animations;
using Quennarvolt.Game.Ui.Guide;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Tutorials.FeatureLessons;

/// <summary>Tells players on the hub that a lesson is about to begin: it gets dark slowly, and the button to which it leads pulses.</summary>
internal sealed class LessonSign
{
    private UIAnimScale? _pulse;

    /// <param name="way">The button; null if the lesson leads nowhere.</param>
    public void Show(bool isShown, InterfaceRect? way)
    {
        if (isShown == ScreenLayerDusk.IsSignGiven)
            return;
        ScreenLayerDusk.GiveSign(isShown);
        _pulse.OrNone()?.Destroy();
        _pulse = way.OrNone() is { } button ? UIAnimScale.Pulse(button.Object) : null;
    }
}
