using Quennarvolt.Game.App;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Services;
using Quennarvolt.Game.Races.Championship;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Game.Ui.Widgets;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Interface;

namespace Quennarvolt.Game.Races.Menus;

/// <summary>Offers the ways into a race: a quick one, or the championship.</summary>
public sealed class ScreenRaceMenu : ScreenMenu<ScreenRaceMenu>
{
    /// <summary>Chooses the quick race of players who are new to races. False for all others, who get any race of an open cup.</summary>
    public static readonly Hook<Func<bool>> ChooseFirstRace = new("ScreenRaceMenu.ChooseFirstRace");

    public ScrollView ScrollView = null!;
    public Button ChampionshipButton = null!;
    public DrawnElement Championship = null!;
    public List<DrawnElement> Events = [];

    /// <summary>Adds the cards of events that have come since.</summary>
    public Action AddEvents = null!;

    public Button QuickRaceButton = null!;
    public DrawnElement QuickRace = null!;

    protected override string Title => Localise("TITLE_RACE_MODES");

    /// <summary>Chooses a single round of any open cup, up to the next race that the player could win there.</summary>
    public void OnQuickRaceButton()
    {
        if (ChooseFirstRace.Call() || ChooseAnyRace())
            Navigate(ScreenSelectShips.Instance);
    }

    public void OnChampionshipButton() => Features.Open(Feature.CHAMPIONSHIP);

    protected override void GoBack() => GoToTopLevelMenu();

    protected override void OnShowScreen()
    {
        base.OnShowScreen();
        ScrollView.VerticalPosition = 1;
    }

    protected override void Draw()
    {
        ChampionshipButton.IsInteractable = Features.IsOpen(Feature.CHAMPIONSHIP);
        Championship.Redraw();
        AddEvents();
        // As long as all events are locked, a single card says so.
        int events = Features.IsOpen(Feature.EVENTS) ? Events.Count : 1;
        for (int i = 0; i < Events.Count; i++)
        {
            Events[i].Object.SetActive(i < events);
            Events[i].Redraw();
        }
        QuickRaceButton.IsInteractable = Features.IsOpen(Feature.QUICK_RACE);
        QuickRace.Redraw();
    }

    private static bool ChooseAnyRace()
    {
        var cup = CupProgress.GetRandomCup(mustBeUnlocked: true, mustHaveRaces: true)!;
        if (QuickRaces.Draw(cup) is not { } race)
        {
            Log.Error("Couldn't chose a valid quick start race!");
            return false;
        }
        RaceSession.Choose(cup, race, GameModes.GameMode.QuickRace);
        return true;
    }
}
