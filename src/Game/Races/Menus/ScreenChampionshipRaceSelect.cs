using System.Collections;
using Quennarvolt.Game.App;
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Tweens;
using Quennarvolt.Game.Races.Championship;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Tables.Championship;
using Quennarvolt.Game.Ui.Comics;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Game.Ui.Widgets;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Races.Menus;

/// <summary>Shows the races of a cup side by side. Each opens the next one, and the last is that of the boss.</summary>
public sealed class ScreenChampionshipRaceSelect : ScreenMenu<ScreenChampionshipRaceSelect>, IFeaturePart
{
    private const float SecondsToNewRace = 0.5f;
    private const float SecondsToShowRace = 1;
    private const float CompletedSeconds = 1;

    public ScrollView RaceList = null!;

    /// <summary>The buttons in the order of the races.</summary>
    public ScreenChampionshipRaceSelectButton[] Buttons = null!;
    public DrawnElement RacesWon = null!;
    public DrawnElement CupPicture = null!;
    public UnlockStage UnlockStage = null!;

    private Cup? _cup;

    /// <summary>Whether a race was chosen. While its story is told, no other one can be.</summary>
    private bool _hasChosen;

    /// <summary>The cup that the player has chosen; by default the newest one.</summary>
    public Cup Cup
    {
        get => _cup ?? GameData.Instance.GetCup(CupProgress.GetHighestUnlockedCup())!;
        set => _cup = value;
    }

    /// <summary>The race that the player has won for the first time. The page begins as it was before, until that is celebrated.</summary>
    public Race? NewlyWonRace { get; set; }

    public Feature Feature => Feature.CHAMPIONSHIP;

    protected override string Title => Cup.Name.ToUpperInvariant();

    public void OnRaceButtonClicked(Race race)
    {
        if (_hasChosen)
            return;
        _hasChosen = true;
        RaceSession.Choose(Cup, race, GameModes.GameMode.Championship);
        ScreenComicPopup.PlayComic(StoryBefore(race), onRead: () => Navigate(ScreenSelectShips.Instance));
    }

    protected override void GoBack() => Navigate(ScreenChampionshipCupSelect.Instance);

    protected override void OnShowScreen()
    {
        base.OnShowScreen();
        _hasChosen = false;
        int newest = CupProgress.GetIndexOfHighestUnlockedRace(Cup.Id);
        RaceList.CentreOn(Buttons[newest].Rect);
        if (NewlyWonRace is { } won)
            ShowBefore(won.IndexInCup);
        ScreenComicPopup.Prepare(Cup.Races[newest].IsBoss ? Cup.Races[newest].ComicBossLose : StoryBefore(Cup.Races[newest]));
    }

    protected override void Draw()
    {
        RacesWon.Redraw();
        CupPicture.Redraw();
        foreach (var button in Buttons)
            button.Show();
    }

    protected override void OnExitScreen()
    {
        base.OnExitScreen();
        NewlyWonRace = null;
    }

    /// <summary>The comic strip before a race, which is told until the race is won.</summary>
    private ComicStrip StoryBefore(Race race) => CupProgress.GetRaceWon(Cup.Id, race.IndexInCup) ? ComicStrip.NONE : race.ComicStart;

    /// <summary>Shows the cup as it was before this race was won.</summary>
    private void ShowBefore(int won)
    {
        Buttons[won].Show(isUnlocked: true, isWon: false);
        if (won + 1 < Buttons.Length)
            Buttons[won + 1].Show(isUnlocked: false, isWon: false);
        RaceList.CentreOn(Buttons[won].Rect);
    }

    internal IEnumerator Complete(int won)
    {
        Sounds.Play(SoundGroups.GuiShipSelectTokenPlace, delay: 0.25f);
        if (Cup.Races[won].IsBoss)
            Sounds.PlayFanfare(SoundGroups.GuiFanfareCupWon, hold: 3.5f);
        Buttons[won].Show(isUnlocked: true, isWon: true, isNewlyWon: true);
        yield return Wait.UnscaledSeconds(CompletedSeconds);
    }

    /// <summary>Scrolls a race to the middle, at an even pace.</summary>
    public Routine GlideTo(int race) => GlideTo(race, SecondsToShowRace, Easing.EaseType.Linear);

    internal IEnumerator Unlock(int race) =>
        UnlockStage.Play(
            Buttons[race],
            Buttons[race].Open,
            hushSeconds: 1,
            first: GlideTo(race, SecondsToNewRace, Easing.EaseType.EaseInOut)
        );

    private Routine GlideTo(int race, float seconds, Easing.EaseType ease)
    {
        var content = RaceList.Content!;
        var from = content.AnchoredPosition;
        var to = RaceList.PositionToCentre(Buttons[race].Rect);
        return Tweening.Tween(from, to, seconds, place => content.AnchoredPosition = place, new() { Ease = ease });
    }
}
