using GameDefines;
using OrvikEngine;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Animation;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Game.Tutorials.Popups;

/// <summary>Somebody speaks to the player, line by line. A tap leads on, the last one closes the popup.</summary>
public sealed class ScreenCharacterPopup : ScreenBaseProject<ScreenCharacterPopup>
{
    public const string CLIP_IN = "ScreenCharacterPanel_In";
    public const string CLIP_NEXT = "ScreenCharacterPanel_Next";

    /// <summary>By <see cref="eComicCharacter"/>.</summary>
    public Sprite?[] _spriteCharacter = [];

    /// <summary>By <see cref="eComicCharacterBackground"/>.</summary>
    public ShapeStyle[] _styleBackground = [];

    public Image _imgCharacter = null!;

    /// <summary>The next speaker appears here, over the last one.</summary>
    public Image _imgCharacter2 = null!;
    public Shape _imgBackground = null!;
    public Label _txtName = null!;
    public Label _txtSpeechBubble = null!;
    public SceneObject _gameObjectTap = null!;
    public ClipPlayer _animation = null!;

    private CharacterPopupData.ComicNode[] _lines = [];
    private int _index;

    protected override Action BackAction => Close;

    /// <param name="name">The text key of the speaker's name.</param>
    public static void ShowCharacter(string name, eComicCharacterBackground background, params CharacterPopupData.ComicNode[] texts)
    {
        if (_pInstance.OrNone() is not { _pIsShowing: false } popup)
            return;
        popup._lines = texts;
        popup._txtName.Text = Localise(name);
        popup._imgBackground.Style = popup._styleBackground[(int)background];
        Facades<ScreenFacade>.Instance.ShowPopupOverlay(popup);
    }

    /// <summary>What has only just appeared can't be tapped away unread.</summary>
    public void OnBtnTap()
    {
        if (_pIsTweening || _animation.IsPlaying)
            return;
        PlayGuiSound(eGuiSounds.GUI_FORWARD);
        if (_index + 1 < _lines.Length)
            GoTo(_index + 1, CLIP_NEXT);
        else
            Close();
    }

    public void OnShowTap() => _gameObjectTap.SetActive(true);

    public void SwitchCharacter() => _imgCharacter.Sprite = _imgCharacter2.Sprite;

    public void SetNextText()
    {
        if (_index < _lines.Length)
            _txtSpeechBubble.Text = Localise(_lines[_index]._node);
    }

    protected override void OnShowScreen()
    {
        base.OnShowScreen();
        GoTo(0, CLIP_IN);
        SetNextText();
        SwitchCharacter();
    }

    private void Close()
    {
        if (!_pIsTweening)
            EndFlow();
    }

    /// <summary>The clip tells when the next text and speaker take their places.</summary>
    private void GoTo(int index, string clip)
    {
        _index = index;
        if (index < _lines.Length)
            _imgCharacter2.Sprite = _spriteCharacter[(int)_lines[index]._character];
        _gameObjectTap.SetActive(false);
        _animation.RewindAndPlay(clip);
        _animation.Sample();
    }
}
