using System.Numerics;
using Quennarvolt.Game.Framework.Objects;
using Quennarvolt.Platform.Animation;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Game.Ui.Guide;

/// <summary>A speaker with a balloon. Events of the clips tell when the next text and speaker take their places.</summary>
public sealed class UICharacterPanel : Component, IClipEventListener
{
    public const string ClipIn = "ScreenCharacterPanel_In";
    public const string ClipNext = "ScreenCharacterPanel_Next";
    public const string ClipOut = "ScreenCharacterPanel_Out";
    public const string EventShowTap = "AnimEventShowTap";
    public const string EventSwitchCharacter = "AnimEventSwitchCharacter";
    public const string EventSetNextText = "AnimEventSetNextText";
    public const string EventGone = "AnimEventGone";

    /// <summary>Holds the pictures of the speakers.</summary>
    public InterfaceRect Person = null!;
    public InterfaceRect Balloon = null!;

    /// <summary>The balloon without its text.</summary>
    public InterfaceRect BalloonShape = null!;
    public Image CharacterPicture = null!;

    /// <summary>The next speaker appears here, over the last one.</summary>
    public Image Character2Picture = null!;
    public Shape TagName = null!;
    public Label NameText = null!;
    public Label SpeechBubbleText = null!;

    /// <summary>Shows that a tap leads on.</summary>
    public SceneObject TapSign = null!;

    /// <summary>Says in words that a tap leads on.</summary>
    public SceneObject TapText = null!;
    public ClipPlayer Animation = null!;

    private string _nextText = "";
    private bool _isOnStage;
    private bool _canTapOn;
    private bool _hasTapText;
    private bool _isTapDue;

    /// <summary>The speaker stands on the right if both sides have room.</summary>
    public bool PrefersRight;

    /// <summary>The balloon stands on the left, and the speaker looks at it.</summary>
    public bool IsMirrored
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            foreach (var part in (InterfaceRect[])[Person, Balloon])
                part.LocalPosition = part.LocalPosition with { X = -part.LocalPosition.X };
            Person.LocalScale = BalloonShape.LocalScale = new Vector3(value ? -1 : 1, 1, 1);
        }
    }

    /// <summary>Whether the sign for a tap waits, because something else is asked for.</summary>
    public bool HoldsTapSign
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            ShowTap(_isTapDue);
        }
    }

    /// <param name="canTapOn">Whether a tap will lead on.</param>
    /// <param name="hasTapText">Whether the balloon says that in words, too.</param>
    public void Speak(Sprite? speaker, string name, string text, bool canTapOn, bool hasTapText)
    {
        bool wasOnStage = _isOnStage;
        _isOnStage = true;
        (_nextText, _canTapOn, _hasTapText) = (text, canTapOn, hasTapText);
        NameText.Text = name;
        Character2Picture.Sprite = speaker;
        ShowTap(false);
        Object.SetActive(true);
        if (!wasOnStage)
        {
            CharacterPicture.Sprite = speaker;
            SpeechBubbleText.Text = text;
        }
        Animation.RewindAndPlay(wasOnStage ? ClipNext : ClipIn);
        Animation.Sample();
    }

    /// <summary>Lets the speaker vanish behind the edge.</summary>
    public void Leave()
    {
        if (!_isOnStage)
            return;
        _isOnStage = false;
        ShowTap(false);
        Animation.RewindAndPlay(ClipOut);
    }

    public void OnClipEvent(string name)
    {
        switch (name)
        {
            case EventShowTap:
                ShowTap(_canTapOn);
                break;
            case EventSwitchCharacter:
                CharacterPicture.Sprite = Character2Picture.Sprite;
                break;
            case EventSetNextText:
                SpeechBubbleText.Text = _nextText;
                break;
            case EventGone:
                Object.SetActive(false);
                break;
        }
    }

    protected override void OnDisabled() => _isOnStage = false;

    private void ShowTap(bool isDue)
    {
        _isTapDue = isDue;
        TapSign.SetActive(isDue && !HoldsTapSign);
        TapText.SetActive(isDue && !HoldsTapSign && _hasTapText);
    }
}
