using Quennarvolt.Platform.Animation;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Ui.Guide;

/// <summary>Tells the character popup when the clips on its panel have come to the moments at which something changes.</summary>
public sealed class UICharacterPanel : Component, IClipEventListener
{
    public void AnimEventShowTap() => ScreenCharacterPopup.Instance.OrNone()?.OnShowTap();

    public void AnimEventSwitchCharacter() => ScreenCharacterPopup.Instance.OrNone()?.SwitchCharacter();

    public void AnimEventSetNextText() => ScreenCharacterPopup.Instance.OrNone()?.SetNextText();

    public void OnClipEvent(string name)
    {
        switch (name)
        {
            case nameof(AnimEventShowTap):
                AnimEventShowTap();
                break;
            case nameof(AnimEventSwitchCharacter):
                AnimEventSwitchCharacter();
                break;
            case nameof(AnimEventSetNextText):
                AnimEventSetNextText();
                break;
        }
    }
}
