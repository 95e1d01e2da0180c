using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Hub;
using Quennarvolt.Game.Merge.Armoury;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Game.Meta.Achievements;
using Quennarvolt.Game.Races;
using Quennarvolt.Game.Races.Menus;
using Quennarvolt.Game.Races.Results;
using Quennarvolt.Game.Tutorials.FeatureLessons;
using Quennarvolt.Game.Ui.Comics;
using Quennarvolt.Game.Ui.Guide;
using Quennarvolt.Game.Ui.Popups;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Players;

/// <summary>
/// A player who taps what the hand taps, drags what it drags, and otherwise only presses buttons that lead on. Before the first cup
/// the player chooses ships and weapons without a hand.
/// </summary>
public sealed class ObedientPlayer(HeadlessHost host)
{
    private static readonly string[] WaysOn =
    [
        "Rewards/Buttons/OK",
        "Launch/Button",
        "Collect",
        "Fused/Take",
        "Popup/Free",
        "Composition/Free",
        "Round result/Continue",
        "Continue",
        "No",
        "Confirm",
        "Close",
        "Leave",
    ];

    /// <summary>How often the player finds nothing to do before looking elsewhere, on the hub and on other screens.</summary>
    private const int Patience = 12;
    private const int PatienceElsewhere = 4;

    /// <summary>The player uses the weapon in races, although no hand shows it.</summary>
    public bool Fires { get; init; } = true;

    /// <summary>How fast the player reads the trainer's lines and comics. 0: the player taps them away.</summary>
    public double LettersPerSecond { get; init; }

    private string _read = "";

    private int _idleSteps;
    private int _cards;

    /// <summary>The player has raced since the last visit to the hub. Between two races the player looks at the ships there.</summary>
    private bool _hasRaced;
    private readonly RacingPlayer _racer = new(host);

    public void Act()
    {
        if (FindsWayOn())
            _idleSteps = 0;
        else if (++_idleSteps % (ScreenStack.IsHubUncovered ? Patience : PatienceElsewhere) == 0)
            LookElsewhere();
        host.Advance(RaceSession.IsRaceInProgress ? 0.02 : 0.5);
    }

    /// <summary>Reads a new text, after a moment to notice it.</summary>
    private void Read()
    {
        const double secondsToNotice = 0.7;
        InterfaceRect? page = ScreenComicPopup.Instance is { IsShowing: true } comic
            ? comic.ComicParent
            : (ScreenCharacterPopup.Instance is { IsShowing: true, CurrentPanel.Balloon: var balloon } ? balloon : null);
        string text = page is null ? "" : string.Concat(page.GetAllInChildren<Label>().Select(static label => label.Text));
        if (LettersPerSecond > 0 && text != "" && text != _read)
            host.Advance(secondsToNotice + text.Length / LettersPerSecond);
        _read = text;
    }

    /// <summary>Does what is shown, or what leads on. False if there is nothing to do.</summary>
    private bool FindsWayOn()
    {
        Read();
        if (PointingHand.IsThere)
            FollowHand();
        else if (
            ScreenCharacterPopup.Instance is { IsShowing: true }
            || ScreenComicPopup.Instance is { IsShowing: true, TapButton.Object.IsActive: true }
        )
            host.TapAt(Screen.SafeArea.Centre);
        else if (
            Lessons.Current == LessonId.Championship
            && ScreenSelectShips.Instance is { IsShowing: true, PromptedRound: not null, Loadout.NextRound: not null } selection
            && ScreenStack.Instance.IsInFront(selection)
        )
            new PlayerBetweenRaces(host).ChooseForNextRound();
        else if (ScreenLayerSpotlight.Instance is { IsShowing: true })
            host.Frame();
        else if (
            RaceSession.IsRaceInProgress
            && ScreenMessagePopup.Instance is not { IsShowing: true }
            && (!Fires || _racer.Act() is false)
        )
            host.Frame();
        else if (
            ScreenSelectShips.Instance is { IsShowing: true, PromptedRound: not null, Loadout.NextRound: not null }
            && Lessons.Current is null or LessonId.RaceMenu
        )
            new PlayerBetweenRaces(host).Equip();
        // The banner of an achievement still drops in, past the player's counters.
        else if (ScreenAchievementEarned.Instance is { IsShowing: true, Content.Rect.AnchoredPosition.Y: not 0 })
            host.Frame();
        else if (Array.Find(WaysOn, static name => Elements.Find(name) is { } way && Elements.CanReach(way)) is { } name)
            Press(name);
        else if (ScreenRewardBoard.Instance is { IsShowing: true, IsIntroSequenceRunning: false, IsInputBlocked: false })
            Press($"Card {++_cards}");
        else
            return false;
        return true;
    }

    /// <summary>The element that was pressed last.</summary>
    public string Pressed { get; private set; } = "";

    private void Press(string name)
    {
        Pressed = name;
        host.Tap(name);
    }

    /// <summary>
    /// A player who has got a weapon since the first race wants to race with it. One who found the second track alone looks at the map there.
    /// Others look at the pilot's page.
    /// </summary>
    public void LookElsewhere()
    {
        bool wantsRace =
            Features.IsOpen(Feature.RACE_AREA)
            && Lessons.HasCompleted(LessonId.FirstRace)
            && !Lessons.HasCompleted(LessonId.FirstWeapon)
            && OwnedWeapon.All().Any();
        if (wantsRace && !_hasRaced && ScreenRaceMenu.Instance!.IsShowing)
        {
            _hasRaced = true;
            Press("Quick race");
        }
        else if (wantsRace && ScreenStack.IsHubUncovered)
        {
            _hasRaced = false;
            Press("Tab RACE_AREA");
        }
        else if (
            ScreenStack.IsHubUncovered
            && MergeBoard.Instance is { CurrentlyLoadedGrid: TrackId.QUORMANT }
            && !Lessons.HasCompleted(LessonId.NewTrack)
        )
            Features.Open(Feature.TRACK_SELECT);
        else if (Lessons.Current is null && ScreenStack.IsHubUncovered && Features.IsOpen(Feature.PROFILE))
            Press("Tab PROFILE");
        else if (ScreenMainUI.Instance is not { IsShowing: true, DailyGoalsDrawer.IsExpanded: false })
            host.Press(Key.Back);
    }

    /// <summary>Does what the hand shows, once it has shown all of it.</summary>
    private void FollowHand()
    {
        if (PointingHand.Watch(host.Hands) is not var (from, to))
            return;
        CheckThatNobodyStandsBeforeIt();
        var hand = ScreenLayerTutorialHand.Instance!;
        host.AdvanceUntil(() => !hand.IsShowing || !hand.FingerPressed.IsActive, 5);
        if (!hand.IsShowing)
            return;
        if (from != to)
            host.DragFromTo(from, to);
        else
            host.TapAt(to);
    }

    /// <summary>Checks that the trainer doesn't cover the bright place, because she speaks of what is there.</summary>
    private static void CheckThatNobodyStandsBeforeIt()
    {
        if (
            ScreenCharacterPopup.Instance is not { IsShowing: true, CurrentPanel: var speaker }
            || ScreenLayerSpotlight.Instance is not { IsShowing: true, Hole: var light }
        )
            return;
        var bright = light.GetScreenArea();
        if (speaker.Balloon.GetScreenArea().Overlaps(bright))
            throw new InvalidOperationException($"\"{speaker.SpeechBubbleText.Text}\" lies over what it is about");
    }
}
