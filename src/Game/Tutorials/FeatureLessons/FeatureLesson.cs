using System.Collections;
using System.Numerics;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Timing;
using Quennarvolt.Game.Hub;
using Quennarvolt.Game.Hub.Bars;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Races.Menus;
using Quennarvolt.Game.Ui.Guide;
using Quennarvolt.Game.Ui.Lists;
using Quennarvolt.Game.Ui.Loading;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Tutorials.FeatureLessons;

/// <summary>
/// A lesson about a feature. Most lead the player from the hub to a screen, show something there and lead back. They come as soon
/// as the feature is open.
/// </summary>
public abstract class FeatureLesson(LessonId id, Feature feature) : Lesson
{
    /// <summary>How long the way back is shown to somebody who stays.</summary>
    private const double SecondsForWayBack = 6;

    /// <summary>All screens on which the lesson has been.</summary>
    private readonly HashSet<ScreenBase> _visited = [];

    private ScreenBase?[] _places = [];

    public LessonId Id { get; } = id;

    public Feature Feature { get; } = feature;

    /// <summary>
    /// The class of the screen on which the lesson begins. On the hub it waits until that has nothing more urgent to show; on others it
    /// begins as soon as its trigger holds.
    /// </summary>
    public virtual Type BeginsOn => typeof(ScreenMainUI);

    public bool BeginsOnHub => BeginsOn == typeof(ScreenMainUI);

    /// <summary>Whether it needn't come again.</summary>
    public virtual bool IsLearnt => Lessons.HasCompleted(Id);

    /// <summary>Whether the lesson waits for none of the others, and none waits for it.</summary>
    public virtual bool StandsApart => false;

    /// <summary>Whether a player who has gone to its place before its turn is taught there, because it is needed there.</summary>
    public virtual bool ComesEarly => false;

    /// <summary>Whether the lesson leads the player nowhere. Then it may begin again at once after it broke off.</summary>
    public virtual bool ComesInPassing => false;

    /// <summary>
    /// Whether the lesson begins without taking anything from the player's hands. It comes without a sign, and doesn't wait for a pause.
    /// </summary>
    public virtual bool ComesUnnoticed => false;

    /// <summary>The button of the hub that leads to where the lesson is given. Null if it stays on the hub.</summary>
    internal InterfaceRect? Way => Hub.GetFeatureButton(Features.ButtonOf(Feature)) as InterfaceRect;

    protected override ScreenBase?[] RequiredScreens => _places;

    protected override bool HasGoneBack => _visited.Any(static screen => screen && screen.IsShowing);

    protected static ScreenStack Screens => ScreenStack.Instance;

    protected static ScreenMainUI Hub => ScreenMainUI.Instance!;

    protected static bool IsAtRaceMenu => ScreenRaceMenu.Instance is { IsShowing: true, IsLeaving: false } menu && Screens.IsInFront(menu);

    /// <summary>Whether the feature is open and there is something to show. Asked in each frame in which it is the lesson's turn.</summary>
    public virtual bool CheckTrigger() => PilotProgress.IsFeatureUnlocked(Feature);

    /// <summary>
    /// Completes the lesson before its end, when the player has got what comes only once. It won't come again even if the game is
    /// closed now.
    /// </summary>
    protected void MarkAsCompleted() => Lessons.MarkAsCompleted(Id);

    /// <summary>
    /// Sets the screens of the lesson, which begins with one alone: <see cref="BeginsOn"/>. If the player leaves all of them, the lesson
    /// breaks off.
    /// </summary>
    protected internal void StayOn(params ScreenBase?[] places)
    {
        _places = [.. places, ScreenLoadingGeneric.Instance];
        _visited.UnionWith(_places.OfType<ScreenBase>());
    }

    /// <summary>
    /// Leads the player from the hub to the screen of a feature. The trainer may speak of its button first. A player who is there
    /// already stays.
    /// </summary>
    /// <param name="look">Seconds for a look at the button before the trainer speaks.</param>
    /// <param name="isHandAtOnce">Whether the hand shows the way while she speaks.</param>
    /// <param name="rest">Seconds without touches for a player who goes there while she still speaks.</param>
    /// <param name="restOnTheWay">Seconds without touches after the hub has gone.</param>
    /// <param name="isPressEnough">Whether the lesson goes on as soon as the player has pressed the tab, and not only on the screen.</param>
    /// <param name="staysDark">Whether the light stays where it is until something on the screen gets it.</param>
    /// <param name="restsBright">Whether nothing is dark during the rest.</param>
    protected IEnumerator LeadTo(
        Feature aim,
        (ComicCharacter Pose, string Text)? line = null,
        float look = 0,
        bool isHandAtOnce = false,
        float rest = 0,
        float restOnTheWay = 0,
        bool isPressEnough = false,
        bool staysDark = false,
        bool restsBright = false
    )
    {
        var screen = Features.ScreenOf(aim)!;
        StayOn(Hub, screen);
        if (!screen.IsShowing && line is { } words)
        {
            if (look > 0)
            {
                Hub.DailyGoalsDrawer.MakeRoomFor(FindWay()!);
                ShowSpotlight(FindWay);
                yield return Pause(look);
            }
            yield return SayAt(words.Pose, words.Text, PointAway(FindWay, Hub, isHandAtOnce: isHandAtOnce));
            bool rests = rest > 0 && ScreenCharacterPopup.Instance!.IsInterrupted;
            if (staysDark && !(rests && restsBright))
                ShowSpotlight(FindWay);
            if (rests)
                yield return Pause(rest);
        }
        if (isPressEnough && ScreenLayerNavigationPanel.Instance!.ActiveTab == aim)
            yield break;
        yield return LeadOn(FindWay, screen, rest: restOnTheWay);

        Component? FindWay() => Hub.GetFeatureButton(aim);
    }

    /// <summary>
    /// Leads the player from the current screen to another one. If the player comes back on the way, the way is shown again.
    /// </summary>
    /// <param name="growth">Makes the light on the way wider and higher, or smaller if negative.</param>
    /// <param name="rest">Seconds without touches after the current screen has gone.</param>
    protected IEnumerator LeadOn(Func<Component?> findWay, ScreenBase aim, Vector2 growth = default, float rest = 0)
    {
        var from = Screens.MainScreenFlow.CurrentScreen;
        StayOn(from, aim);
        while (aim is not { IsShowing: true })
            if (from is { IsShowing: true, IsLeaving: false })
                yield return PointAway(findWay, from, growth);
            else if (rest > 0 && from is not { IsShowing: true })
                yield return Rest();
            else
                yield return null;
        StayOn(aim);

        IEnumerator Rest()
        {
            yield return Pause(rest);
            yield return Wait.For(() => aim.IsShowing || from is { IsShowing: true });
        }
    }

    /// <summary>
    /// Lets the trainer say her last words on a screen. The large button home looks alive meanwhile, so who presses it has heard enough.
    /// </summary>
    protected static IEnumerator SayLast(ScreenBase from, params (ComicCharacter Pose, string Text)[] lines)
    {
        yield return FreeHands();
        ScreenCharacterPopup.ShowYsoltBeside(ScreenLayerNavigationPanel.Instance!.HomeButton, ToNodes(lines));
        yield return Wait.While(() => ScreenCharacterPopup.IsAnybodyThere && from is { IsShowing: true, IsLeaving: false });
    }

    /// <summary>
    /// Shows the way back for a while, or until the player touches something else. Nothing gets dark. After that the player is alone with the
    /// screen, and the lesson ends when that has closed.
    /// </summary>
    /// <param name="look">Seconds for a look at the way back before the hand comes.</param>
    protected IEnumerator LeadBack(ScreenBase from, float look = 0)
    {
        bool isTab = Features.Of(from) is { } whole && ScreenLayerNavigationPanel.Instance!.FindTab(whole);
        Component way = isTab ? ScreenLayerNavigationPanel.Instance!.HomeButton.Transform : ScreenLayerCommon.Instance!.BackButton;
        if (look > 0)
        {
            yield return Wait.For(() => CanBeTouched(way) || !from.IsShowing);
            ShowSpotlight(() => way, growth: Everywhere);
            yield return Pause(look);
        }
        double end = Clock.RealTime + SecondsForWayBack;
        bool isSeen = false;
        yield return PointAway(
            () => way,
            from,
            Everywhere,
            isOpen: true,
            isEnough: () => isSeen |= ScreenLayerSpotlight.IsTouchedAside || Clock.RealTime > end
        );
        yield return Wait.While(() => from is { IsShowing: true, IsLeaving: false });
    }

    /// <summary>
    /// Points at the way out of a screen until the player has taken it. A pressed tab is enough: an ad may come before the screen
    /// leaves.
    /// </summary>
    /// <param name="isEnough">Ends the step earlier.</param>
    protected static IEnumerator PointAway(
        Func<Component?> findWay,
        ScreenBase from,
        Vector2 growth = default,
        bool isHandAtOnce = false,
        bool isOpen = false,
        Func<bool>? isEnough = null
    )
    {
        var panel = ScreenLayerNavigationPanel.Instance!;
        bool isTabPressed = false;
        panel.TabPressed += OnTabPressed;
        try
        {
            yield return PointAt(
                findWay,
                () => isTabPressed || !from.IsShowing || from.IsLeaving || isEnough?.Invoke() == true,
                isHandAtOnce: isHandAtOnce,
                growth: growth,
                isOpen: isOpen
            );
        }
        finally
        {
            panel.TabPressed -= OnTabPressed;
        }

        void OnTabPressed(Feature tab) => isTabPressed = true;
    }

    protected static Wait Arrival(ScreenBase screen) => Wait.For(() => screen is { IsShowing: true, IsLeaving: false });

    protected static Wait Exit(ScreenBase screen) => Wait.While(() => screen.IsShowing);

    /// <summary>Runs steps until they are done or the player has left the screen.</summary>
    protected static IEnumerator AsLongAsOn(ScreenBase screen, IEnumerator steps)
    {
        var routine = LastingRoutines.Instance.StartRoutine(steps);
        try
        {
            yield return Wait.For(() => routine.IsOver || !screen.IsShowing);
        }
        finally
        {
            routine.Stop();
            CloseFinger();
            CloseSpotlight();
        }
        if (routine.HasFailed)
            throw new InvalidOperationException($"The lesson's steps on {screen.Name} have failed");
    }

    /// <summary>An element of a list; by default the first one.</summary>
    protected static Component? FindElement(ScrollingPooledListBase list, int place = 0)
    {
        Component? element = null;
        list.ForEachActiveElement((view, index) => element = index == place ? view.Transform : element);
        return element;
    }

    /// <summary>The button with this name; null while it can't be seen.</summary>
    protected static Button? FindButton(Component place, string name) =>
        place.Transform.FindDeep(name)?.Get<Button>() is { IsActiveAndEnabled: true } button ? button : null;
}
