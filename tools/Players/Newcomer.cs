using System.Numerics;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Hub;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Game.Merge.Money;
using Quennarvolt.Game.Races.Menus;
using Quennarvolt.Game.Tutorials.FeatureLessons;
using Quennarvolt.Game.Tutorials.FirstRun;
using Quennarvolt.Game.Ui.Comics;
using Quennarvolt.Game.Ui.Guide;
using Quennarvolt.Game.Ui.Input;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Players;

/// <summary>
/// Somebody who reads everything, does what is shown, and otherwise merges, buys, looks at what is new and races now and then. Eye and hand
/// need their time: what comes up meanwhile is noticed too late.
/// </summary>
/// <param name="isQuick">Others look at their ships for some seconds between two deeds.</param>
public sealed class Newcomer(Hands hands, PatientPlayer reader, Random random, bool isQuick)
{
    /// <summary>Newcomers read, look at what it is about, and wonder.</summary>
    private const double SecondsPerWord = 0.6;

    private const double SecondsPerPicture = 1;
    private const int MostPictures = 6;

    /// <summary>From the decision to the press.</summary>
    private const double SecondsToReach = 0.4;

    /// <summary>From the moment at which something comes up to the one at which the hands stop.</summary>
    private const double SecondsToNotice = 0.8;

    /// <summary>Nobody begins anything on the hub before having seen it.</summary>
    private const double SecondsToSeeHub = 0.3;

    private const double SecondsBetweenRaces = 200;
    private const double SecondsToLookAround = 4;
    private const int PatienceOnHub = 6;

    private readonly double _secondsBetweenDeeds = isQuick ? 0 : 4;
    private readonly HashSet<Feature> _visited = [Feature.HOME, Feature.CHAMPIONSHIP, Feature.EVENTS];
    private string _read = "";

    /// <summary>The lesson at whose end the player has looked around.</summary>
    private LessonId? _looked;
    private double _ledSince = double.MaxValue;
    private double _onHubSince = double.MaxValue;
    private double _lastRace;
    private int _idle;
    private int _deeds;

    /// <summary>Presses meant for ships that a lesson took.</summary>
    public int PressesLostToLessons { get; private set; }

    /// <summary>Drags of ships that came to nothing for another reason, such as a page that opened.</summary>
    public int DragsLostOtherwise { get; private set; }

    /// <summary>The page of a feature, if the player is at one.</summary>
    public static ScreenBase? FeaturePage =>
        ScreenStack.IfThere.OrNone()?.CurrentScreen.OrNone() is { IsShowing: true, IsLeaving: false } screen
        && screen is not ScreenMainUI
        && Features.Of(screen) is not null
        && ScreenStack.Instance.IsInFront(screen)
            ? screen
            : null;

    /// <summary>
    /// Whether a lesson has the player's hands. One that only waits, or that would end when the player leaves a page, doesn't.
    /// </summary>
    public static bool IsLed =>
        (Lessons.Current is not null || Welcome.IsPlayerNew)
        && (
            UIInputBlocker.IsInputBlocked
            || ScreenLayerSpotlight.IsOn
            || ScreenCharacterPopup.IsAnybodyThere
            || ScreenLayerTutorialHand.Instance is { IsShowing: true }
            || !(ScreenStack.IsHubUncovered || FeaturePage is not null)
        );

    private bool HasNoticed => Clock.RealTime - _ledSince > SecondsToNotice;

    /// <summary>Called when the game has started.</summary>
    public void Begin()
    {
        MergeSlot.MergeStarted += _ => _deeds++;
        MergeSlot.CrateOpened += _ => _deeds++;
        Wallet.Spent += (_, _, _) => _deeds++;
    }

    public void Act()
    {
        if (FeaturePage is { } page)
            _visited.Add(Features.Of(page)!.Value);
        bool isGettingDark = ScreenLayerDusk.IsSignGiven;
        _ledSince = !IsLed && !isGettingDark ? double.MaxValue : Math.Min(_ledSince, Clock.RealTime);
        _onHubSince = ScreenStack.IsHubUncovered ? Math.Min(_onHubSince, Clock.RealTime) : double.MaxValue;
        if (ScreenStack.IsHubUncovered && Clock.RealTime - _onHubSince < SecondsToSeeHub)
            hands.Frame();
        else if (ScreenStack.IsHubUncovered && !HasNoticed)
            PlayOnHub();
        else if (isGettingDark && !IsLed)
            hands.Wait(0.2);
        else if (Read())
            return;
        else if (
            Lessons.Current is { } lesson
            && lesson != _looked
            && ScreenLayerSpotlight.IsOn
            && !ScreenLayerSpotlight.Instance!.Surroundings.IsActive
        )
            LookBesideTheWay();
        else if (!IsLed && FeaturePage is { } place)
            LookAround(place);
        else
            reader.Act();
    }

    /// <summary>Nobody holds the player on the page any more. Before going home the player has a look at it.</summary>
    private void LookBesideTheWay()
    {
        _looked = Lessons.Current;
        hands.Wait(1);
        var middle = Screen.SafeArea.Centre;
        hands.Drag(middle, middle + new Vector2(0, 60));
        hands.Wait(SecondsToLookAround * 2);
    }

    /// <summary>Reads a new line of the trainer, or a comic.</summary>
    private bool Read()
    {
        var comic = ScreenComicPopup.Instance is { IsShowing: true } shown ? shown : null;
        string text =
            comic is not null ? string.Join(' ', comic.ComicParent.GetAllInChildren<Label>().Select(static label => label.Text))
            : ScreenCharacterPopup.Instance is { IsShowing: true, CurrentPanel: var speaker } ? speaker.SpeechBubbleText.Text
            : "";
        bool isNew = text != "" && text != _read;
        _read = text;
        if (!isNew)
            return false;
        int words = text.Split(' ', StringSplitOptions.RemoveEmptyEntries).Length;
        int pictures = comic is null
            ? 0
            : Math.Min(
                MostPictures,
                comic
                    .ComicParent.GetAllInChildren<Image>()
                    .Select(static image => image.Sprite?.Texture)
                    .OfType<ModelPicture>()
                    .Distinct()
                    .Count()
            );
        hands.Wait(SecondsToNotice + words * SecondsPerWord + pictures * SecondsPerPicture);
        return true;
    }

    private void PlayOnHub()
    {
        bool wantsRace = Features.IsOpen(Feature.RACE_AREA) && Clock.RealTime - _lastRace > SecondsBetweenRaces;
        if (HubTurn.Pair is var (one, other))
            Press(other.Rect, one.Rect);
        else if (wantsRace && Lessons.HasCompleted(LessonId.RaceMenu))
            Go(Feature.RACE_AREA);
        else if (HubTurn.Crate is { } crate)
            Press(crate.Rect);
        else if (MergeBoard.Instance!.IsThereFreeMergeSlot() && HubTurn.BuyButton is { } buy)
            Press(buy.Rect);
        else if (FindNew() is { } feature && ++_idle > (Features.CountNews(feature) > 0 ? PatienceOnHub / 3 : PatienceOnHub))
            Go(feature);
        else
            hands.Wait(1);
    }

    /// <summary>Something that has opened and that the player hasn't seen yet. What has a red dot comes first.</summary>
    private Feature? FindNew()
    {
        var found = Enum.GetValues<Feature>()
            .Where(feature =>
                !_visited.Contains(feature) && Features.IsOpen(feature) && FindWay(feature) is { } way && Elements.CanReach(way)
            )
            .OrderByDescending(static feature => Features.CountNews(feature) > 0)
            .ToArray();
        return found.Length > 0 ? found[0] : null;
    }

    private static InterfaceRect? FindWay(Feature feature) => ScreenMainUI.Instance!.GetFeatureButton(feature) as InterfaceRect;

    private void Go(Feature feature)
    {
        _idle = 0;
        _visited.Add(feature);
        if (FindWay(feature) is { } way && Elements.CanReach(way))
            Press(way);
        hands.Wait(1);
    }

    /// <summary>Presses, or drags, where the thing was when the player decided to.</summary>
    private void Press(InterfaceRect target, InterfaceRect? onto = null)
    {
        var from = Elements.MiddleOf(target);
        Vector2? to = onto is null ? null : Elements.MiddleOf(onto);
        hands.Wait(SecondsToReach + random.NextDouble() * 0.3);
        int deeds = _deeds;
        bool wasLed = IsLed;
        if (to is { } end)
            hands.Drag(from, end);
        else
            hands.Tap(from);
        hands.Wait(0.2);
        if (_deeds == deeds && wasLed)
            PressesLostToLessons++;
        else if (_deeds == deeds && onto is not null)
            DragsLostOtherwise++;
        for (double next = Clock.RealTime + _secondsBetweenDeeds; Clock.RealTime < next && !IsLed; )
            hands.Frame();
    }

    /// <summary>Looks at a page for a while, and goes home, or races.</summary>
    private void LookAround(ScreenBase page)
    {
        // Who has looked around beside the way back has seen enough.
        hands.Wait(
            Lessons.Current is not null ? 1
            : page is ScreenRaceMenu ? 2
            : SecondsToLookAround
        );
        if (IsLed)
            return;
        if (
            page is ScreenRaceMenu
            && Clock.RealTime - _lastRace > SecondsBetweenRaces
            && Elements.Find("Quick race") is { } race
            && Elements.CanReach(race)
        )
        {
            _lastRace = Clock.RealTime;
            hands.Tap(Elements.MiddleOf(race));
        }
        else
        {
            hands.Press(Key.Back);
        }
        hands.Wait(1);
    }
}
