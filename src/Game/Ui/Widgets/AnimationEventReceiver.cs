using Quennarvolt.Platform.Animation;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Ui;

/// <summary>Turns the event "OnComplete" of a clip on its object into one for others.</summary>
public sealed class AnimationEventReceiver : Component, IClipEventListener
{
    [field: Designer]
    public event Action<AnimationEventReceiver>? _OnComplete;

    public void OnClipEvent(string name)
    {
        if (name == nameof(OnComplete))
            OnComplete();
    }

    public void OnComplete() => _OnComplete.Raise(this);

    public void RemoveAllEventCallbacks() => _OnComplete = null;
}
