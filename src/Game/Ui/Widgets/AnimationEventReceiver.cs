using Quennarvolt.Platform.Animation;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Ui.Widgets;

/// <summary>Turns the event "OnComplete" of a clip on its object into one for others.</summary>
public sealed class AnimationEventReceiver : Component, IClipEventListener
{
    [field: Designer]
    public event Action<AnimationEventReceiver>? Completed;

    public void OnClipEvent(string name)
    {
        if (name == nameof(OnComplete))
            OnComplete();
    }

    public void OnComplete() => Completed.Raise(this);
}
