using Quennarvolt.Game.App;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Races.Championship;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Game.Ui.Widgets;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Interface;

namespace Quennarvolt.Game.Races.Menus;

/// <summary>Offers the ways into a race: a quick one, or the championship.</summary>
public sealed class ScreenRaceMenu : ScreenMenu<ScreenRaceMenu>
{
    public ScrollView ScrollView = null!;
    public Button ChampionshipButton = null!;
    public DrawnElement Championship = null!;
    public DrawnElement[] Events = null!;
    public Button QuickRaceButton = null!;
    public DrawnElement QuickRace = null!;

    protected override string Title => Localise("TITLE_RACE_MODES");

    /// <summary>Whether a quick race is the very first race of all, as lessons need it.</summary>
    public bool LeadsToFirstRace { get; set; }

    /// <summary>Chooses a single round of any open cup, up to the next race that the player could win there.</summary>
    public void OnQuickRaceButton()
    {
        var cup = LeadsToFirstRace
            ? GameData.Instance.ChampionshipData.Cups[0]
            : CupProgress.GetRandomCup(mustBeUnlocked: true, mustHaveRaces: true)!;
        var race = LeadsToFirstRace ? cup.Races[0].GetClone().EnsureNumChallenges(1) : QuickRaces.Draw(cup);
        if (race is null)
        {
            Log.Error("Couldn't chose a valid quick start race!");
            return;
        }
        RaceSession.Choose(cup, race, GameModes.GameMode.QuickRace);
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
        // As long as all events are locked, a single card says so.
        int events = Features.IsOpen(Feature.EVENTS) ? Events.Length : 1;
        for (int i = 0; i < Events.Length; i++)
        {
            Events[i].Object.SetActive(i < events);
            Events[i].Redraw();
        }
        QuickRaceButton.IsInteractable = Features.IsOpen(Feature.QUICK_RACE);
        QuickRace.Redraw();
    }
}
