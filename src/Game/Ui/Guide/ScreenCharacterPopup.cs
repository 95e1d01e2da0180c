using System.Collections;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Tables.Championship;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Interface.Focusing;
using Quennarvolt.Platform.Mathematics;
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
    /// <summary>
    /// Nobody notices a speaker and reads the first words in less time: a tap was meant for what was there before. Then the sign for a tap
    /// comes.
    /// </summary>
    public const float SecondsToNotice = 1;

    /// <summary>
    /// Where a line asks for something that the player can do at once, the sign for a tap comes so late: it asks for something else.
    /// </summary>
    private const float SecondsToAct = 8;

    /// <summary>One for each <see cref="ComicCharacter"/>.</summary>
    public Sprite?[] CharacterPictures = null!;

    /// <summary>Backgrounds of the speaker's name, one for each <see cref="ComicCharacterBackground"/>.</summary>
    public ShapeStyle[] NameBackgrounds = null!;

    /// <summary>Takes the taps.</summary>
    public Shape GroundPicture = null!;

    public UICharacterPanel DefaultPanel = null!;

    /// <summary>Panels of certain speakers, who don't use the default one. The first panel that names a speaker is used.</summary>
    public CustomCharacterPanel[] CustomPanels = [];

    private Speech _speech = new("", default, []);

    /// <summary>Index of the current line.</summary>
    private int _index;

    /// <summary>When the speaker came.</summary>
    private double _begin;

    /// <summary>When the current line began.</summary>
    private double _lineBegin;

    /// <summary>The speaker is ducking away, and the popup closes when that is done.</summary>
    private bool _isEnding;

    /// <summary>The player's finger went down on the way on, and is still there.</summary>
    private bool _isUsingWayOn;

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

    /// <summary>What somebody says, and how the player gets on from there.</summary>
    /// <param name="Name">The text key of the speaker's name.</param>
    /// <param name="CanTapOn">Whether a tap leads on. If not, touches go through, and the last line stays until the popup is closed.</param>
    /// <param name="HasTapText">Whether words ask for the tap. If not, there is only the sign for it.</param>
    /// <param name="Explains">Whether it is about what is to be seen behind, which therefore doesn't get dark. On the hub only views stay bright.</param>
    /// <param name="AsksForTouch">Whether the last line asks the player to touch what is lit, or the way on.</param>
    /// <param name="WayOn">Something behind the speaker that takes a touch at once, whatever is still to be said.</param>
    /// <param name="IsReminder">Whether the way back takes the speaker away, although no tap does.</param>
    private sealed record Speech(
        string Name,
        ComicCharacterBackground Background,
        CharacterPopupData.ComicNode[] Lines,
        bool CanTapOn = true,
        bool HasTapText = true,
        bool Explains = false,
        bool AsksForTouch = false,
        Component? WayOn = null,
        bool IsReminder = false
    );

    /// <summary>Somebody speaks, who isn't ducking away yet.</summary>
    public bool IsSpeaking => IsShowing && !_isEnding;

    /// <summary>Somebody explains what is to be seen behind, which therefore doesn't get dark.</summary>
    public bool IsExplaining => IsShowing && _speech.Explains;

    /// <summary>The speaker goes with a tap, or is already on the way.</summary>
    public bool GoesWithTap => IsShowing && _speech.CanTapOn;

    /// <summary>The player hasn't heard the speaker out, but touched what the spotlight shows.</summary>
    public bool IsInterrupted { get; private set; }

    private bool HasMoreToSay => _index + 1 < _speech.Lines.Length;

    private Rect? AreaOfWayOn =>
        _speech.WayOn.OrNone() is { } way and not Control { CanBeUsed: false } ? way.Rect.RestingAreaOn(GroundPicture.Rect) : null;

    private bool IsNoticed => Clock.RealTime - _begin >= SecondsToNotice;

    /// <summary>A line that stays until the player has done something can't be sent away, unless it is only a reminder.</summary>
    protected override Action? BackAction => _speech.CanTapOn || _speech.IsReminder ? GoBack : null;

    /// <summary>Speaks to the player. If somebody else speaks, this begins when that one has finished.</summary>
    /// <param name="name">The text key of the speaker's name.</param>
    public static void ShowCharacter(string name, ComicCharacterBackground background, params CharacterPopupData.ComicNode[] texts) =>
        Show(new(name, background, texts));

    /// <summary>Shows the popup of that id from the table.</summary>
    /// <param name="isAgain">Whether the player has won the race that it belongs to before.</param>
    public static void ShowCharacterPopup(CharacterPopupData.CharacterPopupId id, bool isAgain = false)
    {
        if (GameData.Instance.CharacterPopupData.GetPopup(id) is { } popup)
            ShowCharacter(popup.NameNode, popup.Background, isAgain && popup.NodesAgain.Length > 0 ? popup.NodesAgain : popup.Nodes);
    }

    /// <summary>Lets the trainer explain something.</summary>
    /// <param name="tapToContinue">False: she lets touches through, and stays until the popup is closed.</param>
    public static void ShowYsolt(bool tapToContinue, params CharacterPopupData.ComicNode[] texts) =>
        ShowYsolt(tapToContinue, doShowTapText: true, texts);

    /// <param name="doShowTapText">False: where a tap leads on, there is only the sign for it, without words.</param>
    public static void ShowYsolt(bool tapToContinue, bool doShowTapText, params CharacterPopupData.ComicNode[] texts) =>
        Show(OfTrainer(texts) with { CanTapOn = tapToContinue, HasTapText = doShowTapText });

    /// <summary>Lets the trainer say a line again, which then stays. Only the way back takes it away.</summary>
    public static void Remind(CharacterPopupData.ComicNode line) => Show(OfTrainer([line]) with { CanTapOn = false, IsReminder = true });

    /// <summary>Lets the trainer ask for a touch on something, which takes it at once.</summary>
    /// <param name="wayOn">What lies behind her, whatever she still has to say. By default it is what the spotlight shows, during her last line.</param>
    public static void ShowYsoltBefore(Component? wayOn, params CharacterPopupData.ComicNode[] texts) =>
        Show(OfTrainer(texts) with { AsksForTouch = true, WayOn = wayOn });

    /// <summary>Lets the trainer speak beside something that takes a touch at once, although she doesn't ask for it.</summary>
    public static void ShowYsoltBeside(Component wayOn, params CharacterPopupData.ComicNode[] texts) =>
        Show(OfTrainer(texts) with { WayOn = wayOn });

    /// <summary>Leads on without a tap. After the last line, that one comes again.</summary>
    /// <param name="doShowTapText">See <see cref="ShowYsolt(bool, bool, CharacterPopupData.ComicNode[])"/>.</param>
    public static void SpeakOn(bool doShowTapText)
    {
        if (Instance is not { IsSpeaking: true } popup)
            return;
        popup._speech = popup._speech with { HasTapText = doShowTapText };
        popup.GoTo(Math.Min(popup._index + 1, popup._speech.Lines.Length - 1));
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
    /// <inheritdoc cref="ShowCharacterPopup" path="/param"/>
    public static IEnumerator Tell(Race race, ComicCharacterPopupTrigger moment, bool isAgain = false)
    {
        foreach (var (trigger, id) in race.CharacterPopups)
            if (trigger == moment)
            {
                ShowCharacterPopup(id, isAgain);
                yield return UntilNobodySpeaks();
            }
    }

    public void OnTapButton()
    {
        ButtonTapped.Raise();
        if (!IsSpeaking || !_speech.CanTapOn || !IsNoticed)
            return;
        if (HasMoreToSay)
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
        if (!_speech.Explains)
            ScreenLayerDusk.Fall();
        (_isEnding, IsInterrupted) = (false, false);
        GroundPicture.TakesTouches = _speech.CanTapOn;
        _begin = Clock.RealTime;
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
            // What a key presses behind the speaker comes before all that follows the speech.
            if (!CurrentPanel.Object.IsActive && !Focus.IsPressing)
                EndFlow();
            return;
        }
        StandWhereThereIsRoom();
        LetThingBehindBeTouched();
        // A line that can't be tapped away lets touches through, so no button tells of this one.
        if (!_speech.CanTapOn && InterfaceEvents.IsWindowPressed)
            ButtonTapped.Raise();
    }

    private static Speech OfTrainer(CharacterPopupData.ComicNode[] lines) =>
        new("NAME_TRAINER", ComicCharacterBackground.YSOLT_BACKGROUND_01, lines, Explains: !ScreenStack.IsHubUncovered);

    private static void Show(Speech speech)
    {
        if (Instance is not { } popup)
            return;
        popup.ShowInTurn(() =>
        {
            popup._speech = speech;
            popup.ShowPopupOverlay(popup);
        });
    }

    private void GoBack()
    {
        if (IsNoticed)
            CloseScreen();
    }

    private void LetThingBehindBeTouched()
    {
        // While there is more to say, a tap there leads to the next line, too. Only who drags something needs no more words.
        GroundPicture.Opening = AreaOfWayOn ?? (_speech.CanTapOn && HasMoreToSay ? null : ScreenLayerSpotlight.BrightArea);
        bool isAsking = _speech.AsksForTouch && !HasMoreToSay && GroundPicture.Opening is not null;
        double seconds = Clock.RealTime - _lineBegin;
        CurrentPanel.HoldsTapSign = isAsking && seconds < SecondsToAct;
        // Then the confirm key does what the speaker asks for, and doesn't only lead on.
        if (isAsking && seconds >= SecondsToNotice && Focus.Current == GroundPicture.Get<Button>())
            Focus.Current = null;
        if (!_speech.CanTapOn || GroundPicture.Opening is not { } light)
            return;
        bool isTouched = IsPressed(light) || Focus.IsFiring || Focus.IsUsing;
        _isUsingWayOn = Pointer.IsHeld && (isTouched || _isUsingWayOn);
        if (isTouched && HasMoreToSay)
        {
            OnTapButton();
        }
        else if (isTouched || (_isUsingWayOn && InterfaceEvents.IsDragging))
        {
            IsInterrupted = true;
            // What is dragged from there may be dropped where the speaker is still ducking away.
            GroundPicture.TakesTouches = false;
            CloseScreen();
        }
    }

    private bool IsPressed(Rect light) =>
        InterfaceEvents.IsWindowPressed && GroundPicture.Rect.ScreenToLocal(Pointer.Position, out var finger) && light.Contains(finger);

    private void GoTo(int index)
    {
        (_index, _wasLit, _lineBegin) = (index, false, Clock.RealTime);
        var (character, text) = _speech.Lines[index];
        var panel = Array.Find(CustomPanels, custom => custom.SupportedCharacters.Contains(character))?.Panel.OrNone() ?? DefaultPanel;
        if (CurrentPanel != panel)
            CurrentPanel.OrNone()?.Leave();
        CurrentPanel = panel;
        panel.TagName.Style = NameBackgrounds[(int)_speech.Background];
        // The confirm key leads on, also where something else is lit.
        if (_speech.CanTapOn)
            Focus.Offer(GroundPicture.Get<Button>()!);
        panel.Speak(CharacterPictures[(int)character], Localise(_speech.Name), Localise(text), _speech.CanTapOn, _speech.HasTapText);
    }

    /// <summary>Moves the speaker to where there is room. One who has made room for a spotlight stays there when that goes out.</summary>
    private void StandWhereThereIsRoom()
    {
        bool isLit = ScreenLayerSpotlight.IsOn;
        if (isLit || !_wasLit)
            SpeakerPlacement.Take(CurrentPanel, ScreenLayerSpotlight.BrightArea ?? (_speech.AsksForTouch ? AreaOfWayOn : null));
        _wasLit |= isLit;
    }
}
