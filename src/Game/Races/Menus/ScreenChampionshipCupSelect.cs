using System.Collections;
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Races.Championship;
using Quennarvolt.Game.Tables.Championship;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Game.Ui.Widgets;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Races.Menus;

/// <summary>Lists all cups of the championship. Each opens when the boss of the one before is beaten.</summary>
public sealed class ScreenChampionshipCupSelect : ScreenMenu<ScreenChampionshipCupSelect>
{
    /// <summary>The last cup whose opening the speaker announces. By then the player knows how it goes.</summary>
    private const CupId LastCupWithVoice = CupId.TORVENNA_1;

    public ScrollView CupList = null!;

    /// <summary>The buttons in the order of the championship.</summary>
    public ScreenChampionshipCupSelectButton[] Buttons = null!;
    public DrawnElement TotalRacesWon = null!;

    public UnlockStage UnlockStage = null!;

    protected override string Title => Localise("TITLE_CHAMPIONSHIP");

    public void OnCupButtonClicked(Cup cup)
    {
        ScreenChampionshipRaceSelect.Instance!.Cup = cup;
        Navigate(ScreenChampionshipRaceSelect.Instance);
    }

    protected override void GoBack() => Features.Open(Feature.RACE_AREA);

    protected override void OnShowScreen()
    {
        base.OnShowScreen();
        var newCup = CupProgress.NewCup;
        var focused = Buttons[(int)(newCup ?? CupProgress.GetHighestUnlockedCup())];
        CupList.CentreOn(focused.Rect);
        if (newCup is null)
            return;
        CupProgress.NewCup = null;
        Buttons[(int)newCup - 1].ShowNewlyWon();
        focused.ShowLocked();
        StartRoutine(Unlock(focused));
    }

    protected override void Draw()
    {
        TotalRacesWon.Redraw();
        foreach (var button in Buttons)
            button.Show();
    }

    private IEnumerator Unlock(ScreenChampionshipCupSelectButton button)
    {
        if (button.Cup.Id <= LastCupWithVoice)
            Sounds.Play(SoundGroups.VoNewRacesAvailable);
        yield return UnlockStage.Play(button, button.Open, hushSeconds: 0.5f, first: Wait.UnscaledSeconds(1));
    }
}
