using System.Collections;
using Quennarvolt.Game.Framework.Tweens;
using Quennarvolt.Game.Races.Championship;
using Quennarvolt.Game.Tables.Championship;
using Quennarvolt.Game.Ui.Widgets;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Races.Menus;

/// <summary>A race of the cup that the player looks at.</summary>
public sealed class ScreenChampionshipRaceSelectButton : DrawnElement
{
    private const float UncoverSeconds = 0.5f;
    private const float SecondsToLook = 1;
    private const float CoverSeconds = 1.5f;

    public ScreenChampionshipRaceSelect Screen = null!;
    public Button Button = null!;

    /// <summary>In the cup, counted from 0.</summary>
    public int Index;

    /// <summary>Lies over a race that is still to come.</summary>
    [RuntimeState]
    public SceneObject? Lock;

    public Race Race => Screen.Cup.Races[Index];

    public bool IsUnlocked { get; private set; }

    public bool IsWon { get; private set; }

    /// <summary>It was won just now.</summary>
    public bool IsNewlyWon { get; private set; }

    public void OnClicked() => Screen.OnRaceButtonClicked(Race);

    /// <summary>Who waits there is seen for a while.</summary>
    public IEnumerator ShowBehindLock()
    {
        if (Lock.OrNone() is not { } cover)
            yield break;
        yield return AnimationHelper.Fade(cover, InOrOut.Out, UncoverSeconds);
        yield return Wait.RealSeconds(SecondsToLook);
        // Another language draws everything anew, also the lock.
        if (Lock.OrNone() is { } coverNow)
            yield return AnimationHelper.Fade(coverNow, InOrOut.In, CoverSeconds);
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
