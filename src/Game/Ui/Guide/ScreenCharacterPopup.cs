using System.Collections;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Tables.Championship;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Ui.Guide;

/// <summary>
/// Somebody speaks to the player, line by line. A tap leads to the next line, and the last one closes the popup. A touch on what
/// the spotlight shows, or on the way on behind the speaker, also ends the speech, and counts there.
/// </summary>
public sealed class ScreenCharacterPopup : ScreenBase<ScreenCharacterPopup>
{
    /// <summary>One for each <see cref="ComicCharacter"/>.</summary>
    public Sprite?[] SpriteCharacter = null!;

    /// <summary>Backgrounds of the speaker's name, one for each <see cref="ComicCharacterBackground"/>.</summary>
    public ShapeStyle[] StyleBackground = null!;

    /// <summary>Takes the taps.</summary>
    public Shape ImgGround = null!;

    public UICharacterPanel DefaultPanel = null!;

    /// <summary>Panels of certain speakers, who don't use the default one. The first panel that names a speaker is used.</summary>
    public CustomCharacterPanel[] CustomPanels = [];

    private CharacterPopupData.ComicNode[] _lines = [];
    private string _name = "";
    private ComicCharacterBackground _background;
    private Button? _wayOn;
    private int _index;
    private bool _allowTapToContinue;
    private bool _doShowTapText;
    private bool _explains;

    /// <summary>The speaker is ducking away, and the popup closes when that is done.</summary>
    private bool _isEnding;

    /// <summary>There was a spotlight during this line.</summary>
    private bool _wasLit;

    /// <summary>The player has tapped while somebody speaks, whether or not that leads on.</summary>
    public static event Action? ButtonTapped;

    /// <summary>Somebody speaks, or is still ducking away.</summary>
    public static bool IsAnybodyThere => Instance is { IsShowing: true };

    /// <summary>The panel of the current speaker.</summary>
    public UICharacterPanel CurrentPanel { get; private set; } = null!;

    [Designer]
    public sealed record CustomCharacterPanel(UICharacterPanel Panel, params ComicCharacter[] SupportedCharacters);

    /// <summary>Somebody speaks, who isn't ducking away yet.</summary>
    public bool IsSpeaking => IsShowing && !_isEnding;

    /// <summary>Somebody explains what is to be seen behind, which therefore doesn't get dark.</summary>
    public bool IsExplaining => IsShowing && _explains;

    /// <summary>The speaker goes with a tap, or is already on the way.</summary>
    public bool GoesWithTap => IsShowing && _allowTapToContinue;

    /// <summary>The player hasn't heard the speaker out, but touched what the spotlight shows.</summary>
    public bool IsInterrupted { get; private set; }

    /// <summary>A line that stays until the player has done something can't be tapped away.</summary>
    protected override Action? BackAction => _allowTapToContinue ? CloseScreen : null;

    /// <summary>Speaks to the player. If somebody else speaks, this begins when that one has finished.</summary>
    /// <param name="name">The text key of the speaker's name.</param>
    public static void ShowCharacter(string name, ComicCharacterBackground background, params CharacterPopupData.ComicNode[] texts) =>
        Show(name, background, tapToContinue: true, texts, explains: false);

    /// <summary>Shows the popup of that id from the table.</summary>
    public static void ShowCharacterPopup(CharacterPopupData.CharacterPopupId id)
    {
        if (GameData.Instance.CharacterPopupData.GetPopup(id) is { } popup)
            ShowCharacter(popup.NameNode, popup.Background, popup.Nodes);
    }

    /// <summary>Lets the trainer explain something.</summary>
    /// <param name="tapToContinue">False: she lets touches through, and stays until the popup is closed.</param>
    public static void ShowYsolt(bool tapToContinue, params CharacterPopupData.ComicNode[] texts) =>
        ShowYsolt(tapToContinue, doShowTapText: true, texts);

    /// <param name="doShowTapText">False: where a tap leads on, there is only the sign for it, without words.</param>
    public static void ShowYsolt(bool tapToContinue, bool doShowTapText, params CharacterPopupData.ComicNode[] texts) =>
        Show("NAME_TRAINER", ComicCharacterBackground.YSOLT_BACKGROUND_01, tapToContinue, texts, explains: true, doShowTapText);

    /// <summary>Lets the trainer explain something before the player presses a button, which takes the press at once.</summary>
    public static void ShowYsoltBefore(Button wayOn, params CharacterPopupData.ComicNode[] texts) =>
        Show("NAME_TRAINER", ComicCharacterBackground.YSOLT_BACKGROUND_01, tapToContinue: true, texts, explains: true, wayOn: wayOn);

    /// <summary>Leads on without a tap. After the last line, that one comes again.</summary>
    /// <param name="doShowTapText">See <see cref="ShowYsolt(bool, bool, CharacterPopupData.ComicNode[])"/>.</param>
    public static void SpeakOn(bool doShowTapText)
    {
        if (Instance is not { IsSpeaking: true } popup)
            return;
        popup._doShowTapText = doShowTapText;
        popup.GoTo(Math.Min(popup._index + 1, popup._lines.Length - 1));
    }

    public static void CloseScreen()
    {
        if (Instance is not { IsSpeaking: true } popup)
            return;
        PlayGuiSound(GuiSounds.GUI_FORWARD);
        popup.CurrentPanel.Leave();
        popup._isEnding = true;
    }

    /// <summary>Waits until the last speaker has gone.</summary>
    public static Wait UntilNobodySpeaks() => Wait.While(static () => IsAnybodyThere);

    /// <summary>Shows what somebody has to say at that moment of a race, if anything, and ends when the player has heard it.</summary>
    public static IEnumerator Tell(Race race, ComicCharacterPopupTrigger moment)
    {
        foreach (var (trigger, id) in race.CharacterPopups)
            if (trigger == moment)
            {
                ShowCharacterPopup(id);
                yield return UntilNobodySpeaks();
            }
    }

    public void OnBtnTap()
    {
        ButtonTapped.Raise();
        if (!IsSpeaking || !_allowTapToContinue)
            return;
        if (_index + 1 < _lines.Length)
        {
            PlayGuiSound(GuiSounds.GUI_FORWARD);
            GoTo(_index + 1);
        }
        else
        {
            CloseScreen();
        }
    }

    protected override void OnShowScreen()
    {
        base.OnShowScreen();
        DefaultPanel.Object.SetActive(false);
        foreach (var custom in CustomPanels)
            custom.Panel.Object.SetActive(false);
        if (!_explains)
            ScreenLayerDusk.Fall();
        (_isEnding, IsInterrupted) = (false, false);
        ImgGround.TakesTouches = _allowTapToContinue;
        GoTo(0);
        StandWhereThereIsRoom();
        LetThingBehindBeTouched();
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (_isEnding)
        {
            Log.Info("Exiting Character Screen");
            if (!CurrentPanel.Object.IsActive)
                EndFlow();
            return;
        }
        StandWhereThereIsRoom();
        LetThingBehindBeTouched();
        // A line that can't be tapped away lets touches through, so no button tells of this one.
        if (!_allowTapToContinue && InterfaceEvents.IsWindowPressed)
            ButtonTapped.Raise();
    }

    private static void Show(
        string name,
        ComicCharacterBackground background,
        bool tapToContinue,
        CharacterPopupData.ComicNode[] texts,
        bool explains,
        bool doShowTapText = true,
        Button? wayOn = null
    )
    {
        if (Instance.OrNone() is not { } popup)
            return;
        popup.ShowInTurn(() =>
        {
            (popup._name, popup._background) = (Localise(name), background);
            (popup._lines, popup._allowTapToContinue, popup._doShowTapText, popup._explains) = (texts, tapToContinue, doShowTapText, explains);
            popup._wayOn = wayOn;
            popup.ShowPopupOverlay(popup);
        });
    }

    private void LetThingBehindBeTouched()
    {
        // While there is more to say, a tap there leads to the next line, too.
        ImgGround.Opening =
            _allowTapToContinue && _index + 1 < _lines.Length ? null
            : _wayOn.OrNone() is { CanBeUsed: true } way ? way.Rect.AreaOn(ImgGround.Rect)
            : ScreenLayerSpotlight.BrightPlace;
        if (!_allowTapToContinue || !InterfaceEvents.IsWindowPressed || ImgGround.Opening is not { } light || !ImgGround.Rect.ScreenToLocal(Pointer.Position, out var finger) || !light.Contains(finger))
            return;
        IsInterrupted = true;
        CloseScreen();
    }

    private void GoTo(int index)
    {
        (_index, _wasLit) = (index, false);
        var (character, text) = _lines[index];
        var panel = Array.Find(CustomPanels, custom => custom.SupportedCharacters.Contains(character))?.Panel.OrNone() ?? DefaultPanel;
        if (CurrentPanel != panel)
            CurrentPanel.OrNone()?.Leave();
        CurrentPanel = panel;
        panel.TagName.Style = StyleBackground[(int)_background];
        // The confirm key leads on, also where something else is lit.
        if (_allowTapToContinue)
            Focus.Offer(ImgGround.Get<Button>()!);
        panel.Speak(SpriteCharacter[(int)character], _name, Localise(text), _allowTapToContinue, _doShowTapText);
    }

    /// <summary>Moves the speaker to where there is room. One who has made room for a spotlight stays there when that goes out.</summary>
    private void StandWhereThereIsRoom()
    {
        bool isLit = ScreenLayerSpotlight.IsOn;
        if (isLit || !_wasLit)
            SpeakersPlace.Take(CurrentPanel);
        _wasLit |= isLit;
    }
}
