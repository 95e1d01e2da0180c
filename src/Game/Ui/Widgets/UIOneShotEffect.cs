using Quennarvolt.Platform.Animation;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Ui.Widgets;

/// <summary>Switches its object off when a clip on it says "DisableSelf".</summary>
public sealed class UIOneShotEffect : Component, IClipEventListener
{
    public void OnClipEvent(string name)
    {
        if (name == nameof(DisableSelf))
            DisableSelf();
    }

    public void DisableSelf() => Object.SetActive(false);
}
