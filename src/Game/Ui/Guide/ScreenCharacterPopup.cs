using System.Collections;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Objects;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Tables.Championship;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Animation;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Ui.Guide;

/// <summary>Somebody speaks to the player, line by line. A tap leads on, the last one closes the popup.</summary>
public sealed class ScreenCharacterPopup : ScreenBaseProject<ScreenCharacterPopup>
{
    public const string ClipIn = "ScreenCharacterPanel_In";
    public const string ClipNext = "ScreenCharacterPanel_Next";

    /// <summary>By <see cref="ComicCharacter"/>.</summary>
    public Sprite?[] SpriteCharacter = null!;

    /// <summary>By <see cref="ComicCharacterBackground"/>.</summary>
    public ShapeStyle[] StyleBackground = null!;

    public Image ImgCharacter = null!;

    /// <summary>The next speaker appears here, over the last one.</summary>
    public Image ImgCharacter2 = null!;
    public Shape ImgBackground = null!;
    public Label TxtName = null!;
    public Label TxtSpeechBubble = null!;
    public SceneObject GameObjectTap = null!;
    public ClipPlayer Animation = null!;

    private CharacterPopupData.ComicNode[] _lines = [];
    private int _index;

    protected override Action BackAction => Close;

    /// <summary>Whoever wants to speak while another does waits until that one has finished.</summary>
    /// <param name="name">The text key of the speaker's name.</param>
    public static void ShowCharacter(string name, ComicCharacterBackground background, params CharacterPopupData.ComicNode[] texts)
    {
        if (Instance.OrNone() is { } popup)
            popup.ShowInTurn(() => popup.Speak(name, background, texts));
    }

    /// <summary>The trainer speaks.</summary>
    public static void ShowYsolt(params CharacterPopupData.ComicNode[] texts) =>
        ShowCharacter("NAME_TRAINER", ComicCharacterBackground.YSOLT_BACKGROUND_01, texts);

    /// <summary>Whatever was said or waits to be said.</summary>
    public static void CloseScreen()
    {
        if (Instance is { IsShowing: true } popup)
            popup.Close();
    }

    /// <summary>What somebody has to say at that moment of a race, if anything. Over when the player has heard it.</summary>
    public static IEnumerator Tell(Race race, ComicCharacterPopupTrigger moment)
    {
        foreach (var (trigger, id) in race.CharacterPopups)
            if (trigger == moment && GameData.Instance.CharacterPopupData.GetPopup(id) is { } popup)
            {
                ShowCharacter(popup.NameNode, popup.Background, popup.Nodes);
                yield return Wait.While(static () => Instance is { IsShowing: true });
            }
    }

    /// <summary>What has only just appeared can't be tapped away unread.</summary>
    public void OnBtnTap()
    {
        if (IsTweening || Animation.IsPlaying)
            return;
        PlayGuiSound(GuiSounds.GUI_FORWARD);
        if (_index + 1 < _lines.Length)
            GoTo(_index + 1, ClipNext);
        else
            Close();
    }

    public void OnShowTap() => GameObjectTap.SetActive(true);

    public void SwitchCharacter() => ImgCharacter.Sprite = ImgCharacter2.Sprite;

    public void SetNextText()
    {
        if (_index < _lines.Length)
            TxtSpeechBubble.Text = Localise(_lines[_index].Node);
    }

    protected override void OnShowScreen()
    {
        base.OnShowScreen();
        GoTo(0, ClipIn);
        SetNextText();
        SwitchCharacter();
    }

    private void Speak(string name, ComicCharacterBackground background, CharacterPopupData.ComicNode[] texts)
    {
        _lines = texts;
        TxtName.Text = Localise(name);
        ImgBackground.Style = StyleBackground[(int)background];
        ShowPopupOverlay(this);
    }

    private void Close()
    {
        if (!IsTweening)
            EndFlow();
    }

    /// <summary>The clip tells when the next text and speaker take their places.</summary>
    private void GoTo(int index, string clip)
    {
        _index = index;
        if (index < _lines.Length)
            ImgCharacter2.Sprite = SpriteCharacter[(int)_lines[index].Character];
        GameObjectTap.SetActive(false);
        Animation.RewindAndPlay(clip);
        Animation.Sample();
    }
}
