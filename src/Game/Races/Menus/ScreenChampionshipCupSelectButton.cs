using Quennarvolt.Game.Races.Championship;
using Quennarvolt.Game.Tables.Championship;
using Quennarvolt.Game.Ui.Widgets;
using Quennarvolt.Platform.Interface;

namespace Quennarvolt.Game.Races.Menus;

/// <summary>A cup in the list of cups.</summary>
public sealed class ScreenChampionshipCupSelectButton : DrawnElement
{
    public ScreenChampionshipCupSelect Screen = null!;
    public Button Button = null!;
    public Cup Cup = null!;

    public bool IsUnlocked { get; private set; }

    /// <summary>Whether the cup is just being opened before the player's eyes.</summary>
    public bool IsOpening { get; private set; }

    /// <summary>Whether the player has just beaten the boss, and sees the cup won for the first time.</summary>
    public bool IsNewlyWon { get; private set; }

    /// <summary>Whether this is the cup that the player has to win next.</summary>
    public bool IsCurrent => IsUnlocked && CupProgress.GetHighestUnlockedCup() == Cup.Id;

    public int RacesWon => CupProgress.GetRacesWon(Cup.Id);

    public void OnClicked() => Screen.OnCupButtonClicked(Cup);

    internal void Show() => Show(CupProgress.GetCupUnlocked(Cup.Id));

    /// <summary>Shows the cup as it was before it opened.</summary>
    internal void ShowLocked() => Show(isUnlocked: false);

    internal void Open() => Show(isUnlocked: true, isOpening: true);

    internal void ShowNewlyWon() => Show(isUnlocked: true, isNewlyWon: true);

    private void Show(bool isUnlocked, bool isOpening = false, bool isNewlyWon = false)
    {
        IsUnlocked = Button.IsInteractable = isUnlocked;
        (IsOpening, IsNewlyWon) = (isOpening, isNewlyWon);
        Redraw();
    }
}
