using Quennarvolt.Game.Framework.Tweens;
using Quennarvolt.Game.Races.Championship;
using Quennarvolt.Game.Tables.Championship;
using Quennarvolt.Game.Ui.Widgets;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Races.Menus;

/// <summary>A race of the cup that the player looks at.</summary>
public sealed class ScreenChampionshipRaceSelectButton : DrawnElement
{
    public ScreenChampionshipRaceSelect Screen = null!;
    public Button Button = null!;

    /// <summary>Darkens a race that can't be flown yet.</summary>
    public SceneObject? Cover;

    /// <summary>In the cup, counted from 0.</summary>
    public int Index;

    public Race Race => Screen.Cup.Races[Index];

    public bool IsUnlocked { get; private set; }

    public bool IsWon { get; private set; }

    /// <summary>It was won just now.</summary>
    public bool IsNewlyWon { get; private set; }

    public void OnClicked() => Screen.OnRaceButtonClicked(Race);

    /// <summary>For a moment, what waits there shows its colours.</summary>
    internal void LiftCover()
    {
        if (Cover.OrNone() is { } cover)
            AnimationHelper.Fade(cover, InOrOut.Out, 0.5f, onComplete: () => AnimationHelper.Fade(cover, InOrOut.In, 1.5f, delay: 1));
    }

    internal void Show() =>
        Show(ControllerChampionship.GetRaceUnlocked(Screen.Cup.Id, Index), ControllerChampionship.GetRaceWon(Screen.Cup.Id, Index));

    internal void Show(bool isUnlocked, bool isWon, bool isNewlyWon = false)
    {
        (IsUnlocked, IsWon, IsNewlyWon) = (isUnlocked, isWon, isNewlyWon);
        Button.IsInteractable = isUnlocked;
        Redraw();
    }
}
