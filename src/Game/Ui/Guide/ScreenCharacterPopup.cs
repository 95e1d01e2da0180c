using System.Collections;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Tables.Championship;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Ui.Guide;

/// <summary>Somebody speaks to the player, line by line. A tap leads on, the last one closes the popup.</summary>
public sealed class ScreenCharacterPopup : ScreenBaseProject<ScreenCharacterPopup>
{
    /// <summary>By <see cref="ComicCharacter"/>.</summary>
    public Sprite?[] SpriteCharacter = null!;

    /// <summary>Of the speaker's name, by <see cref="ComicCharacterBackground"/>.</summary>
    public ShapeStyle[] StyleBackground = null!;

    /// <summary>Takes the taps, and darkens what is behind unless a spotlight does.</summary>
    public Shape ImgGround = null!;

    public UICharacterPanel DefaultPanel = null!;

    /// <summary>For great moments.</summary>
    public UICharacterPanel LargePanel = null!;

    private CharacterPopupData.ComicNode[] _lines = [];
    private string _name = "";
    private ComicCharacterBackground _background;
    private int _index;
    private bool _allowTapToContinue;

    /// <summary>Who speaks now.</summary>
    public UICharacterPanel CurrentPanel { get; private set; } = null!;

    /// <summary>A line that stays until something is done can't be sent away.</summary>
    protected override Action? BackAction => _allowTapToContinue ? Close : null;

    /// <summary>Whoever wants to speak while another does waits until that one has finished.</summary>
    /// <param name="name">The text key of the speaker's name.</param>
    public static void ShowCharacter(string name, ComicCharacterBackground background, params CharacterPopupData.ComicNode[] texts) =>
        Show(name, background, tapToContinue: true, texts);

    /// <summary>What the table knows under this name.</summary>
    public static void ShowCharacterPopup(CharacterPopupData.CharacterPopupId id)
    {
        if (GameData.Instance.CharacterPopupData.GetPopup(id) is { } popup)
            ShowCharacter(popup.NameNode, popup.Background, popup.Nodes);
    }

    /// <summary>The trainer speaks.</summary>
    /// <param name="tapToContinue">Otherwise she doesn't stand in the way of touches, and stays until the popup is closed.</param>
    public static void ShowYsolt(bool tapToContinue, params CharacterPopupData.ComicNode[] texts) =>
        Show("NAME_TRAINER", ComicCharacterBackground.YSOLT_BACKGROUND_01, tapToContinue, texts);

    public static void CloseScreen()
    {
        if (Instance is { IsShowing: true, IsLeaving: false } popup)
            popup.EndFlow();
    }

    /// <summary>What somebody has to say at that moment of a race, if anything. Over when the player has heard it.</summary>
    public static IEnumerator Tell(Race race, ComicCharacterPopupTrigger moment)
    {
        foreach (var (trigger, id) in race.CharacterPopups)
            if (trigger == moment)
            {
                ShowCharacterPopup(id);
                yield return Wait.While(static () => Instance is { IsShowing: true });
            }
    }

    /// <summary>What has only just appeared can't be tapped away unread.</summary>
    public void OnBtnTap()
    {
        if (!_allowTapToContinue || IsTweening || CurrentPanel.Animation.IsPlaying)
            return;
        PlayGuiSound(GuiSounds.GUI_FORWARD);
        if (_index + 1 < _lines.Length)
            GoTo(_index + 1);
        else
            Close();
    }

    protected override void OnShowScreen()
    {
        base.OnShowScreen();
        ImgGround.TakesTouches = _allowTapToContinue;
        DefaultPanel.Object.SetActive(false);
        LargePanel.Object.SetActive(false);
        GoTo(0);
        StandWhereThereIsRoom();
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (!IsLeaving)
            StandWhereThereIsRoom();
    }

    private static void Show(string name, ComicCharacterBackground background, bool tapToContinue, CharacterPopupData.ComicNode[] texts)
    {
        if (Instance.OrNone() is { } popup)
            popup.ShowInTurn(() =>
            {
                (popup._name, popup._background) = (Localise(name), background);
                (popup._lines, popup._allowTapToContinue) = (texts, tapToContinue);
                popup.ShowPopupOverlay(popup);
            });
    }

    private void Close()
    {
        if (!IsTweening)
            EndFlow();
    }

    private void GoTo(int index)
    {
        _index = index;
        var (character, text) = _lines[index];
        var panel = character == ComicCharacter.YSOLT_LARGE_JUMPING ? LargePanel : DefaultPanel;
        if (CurrentPanel != panel)
            CurrentPanel.OrNone()?.Object.SetActive(false);
        CurrentPanel = panel;
        panel.TagName.Style = StyleBackground[(int)_background];
        panel.Speak(SpriteCharacter[(int)character], _name, Localise(text), _allowTapToContinue);
    }

    private void StandWhereThereIsRoom()
    {
        ImgGround.Color = Color.White.WithAlpha(ScreenLayerSpotlight.BrightPlace is null ? 1 : 0);
        SpeakersPlace.Take(CurrentPanel);
    }
}
