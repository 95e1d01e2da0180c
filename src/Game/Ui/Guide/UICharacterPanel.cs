using Quennarvolt.Game.Framework.Objects;
using Quennarvolt.Platform.Animation;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Game.Ui.Guide;

/// <summary>Somebody with a balloon. The clips tell when the next text and speaker take their places.</summary>
public sealed class UICharacterPanel : Component, IClipEventListener
{
    public const string ClipIn = "ScreenCharacterPanel_In";
    public const string ClipNext = "ScreenCharacterPanel_Next";
    public const string EventShowTap = "AnimEventShowTap";
    public const string EventSwitchCharacter = "AnimEventSwitchCharacter";
    public const string EventSetNextText = "AnimEventSetNextText";

    /// <summary>Where the pictures of the speakers are.</summary>
    public InterfaceRect Person = null!;
    public InterfaceRect Balloon = null!;
    public Image ImgCharacter = null!;

    /// <summary>The next speaker appears here, over the last one.</summary>
    public Image ImgCharacter2 = null!;
    public Shape TagName = null!;
    public Label TxtName = null!;
    public Label TxtSpeechBubble = null!;
    public SceneObject GameObjectTap = null!;
    public ClipPlayer Animation = null!;

    private string _nextText = "";
    private bool _canTapOn;

    public void Speak(Sprite? speaker, string name, string text, bool canTapOn)
    {
        bool isOnStage = Object.IsActive;
        (_nextText, _canTapOn) = (text, canTapOn);
        TxtName.Text = name;
        ImgCharacter2.Sprite = speaker;
        GameObjectTap.SetActive(false);
        Object.SetActive(true);
        if (!isOnStage)
        {
            ImgCharacter.Sprite = speaker;
            TxtSpeechBubble.Text = text;
        }
        Animation.RewindAndPlay(isOnStage ? ClipNext : ClipIn);
        Animation.Sample();
    }

    public void OnClipEvent(string name)
    {
        switch (name)
        {
            case EventShowTap:
                GameObjectTap.SetActive(_canTapOn);
                break;
            case EventSwitchCharacter:
                ImgCharacter.Sprite = ImgCharacter2.Sprite;
                break;
            case EventSetNextText:
                TxtSpeechBubble.Text = _nextText;
                break;
        }
    }
}
