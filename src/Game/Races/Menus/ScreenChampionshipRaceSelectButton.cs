using System.Collections;
using Quennarvolt.Game.Framework.Tweens;
using Quennarvolt.Game.Races.Championship;
using Quennarvolt.Game.Tables.Championship;
using Quennarvolt.Game.Ui.Widgets;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Races.Menus;

/// <summary>A race in the list of a cup's races.</summary>
public sealed class ScreenChampionshipRaceSelectButton : DrawnElement
{
    private const float UncoverSeconds = 0.5f;
    private const float SecondsToLook = 1;
    private const float CoverSeconds = 1.5f;

    public ScreenChampionshipRaceSelect Screen = null!;
    public Button Button = null!;

    /// <summary>Index of the race in its cup.</summary>
    public int Index;

    /// <summary>The cover of a race that isn't open yet.</summary>
    [RuntimeState]
    public SceneObject? Lock;

    /// <summary>The face of the boss; null for other races.</summary>
    [RuntimeState]
    public Image? BossPicture;

    public Race Race => Screen.Cup.Races[Index];

    public bool IsUnlocked { get; private set; }

    public bool IsWon { get; private set; }

    /// <summary>Whether the race was won just now.</summary>
    public bool IsNewlyWon { get; private set; }

    /// <summary>Whether the race is just being opened before the player's eyes.</summary>
    public bool IsOpening { get; private set; }

    public void OnClicked() => Screen.OnRaceButtonClicked(Race);

    /// <summary>Lifts the cover for a moment, so that the player sees the opponent.</summary>
    public IEnumerator ShowBehindLock()
    {
        if (Lock.OrNone() is not { } cover)
            yield break;
        if (BossPicture.OrNone() is { } boss)
            StartRoutine(ShowInLight(boss));
        yield return Tweening.Fade(cover, InOrOut.Out, UncoverSeconds);
        yield return Wait.UnscaledSeconds(SecondsToLook);
        // If the language was changed meanwhile, everything was drawn anew, and this is another cover.
        if (Lock.OrNone() is { } coverNow)
            yield return Tweening.Fade(coverNow, InOrOut.In, CoverSeconds);
    }

    private static IEnumerator ShowInLight(Image boss)
    {
        var dark = boss.Color;
        yield return Tweening.TweenColor(boss, Color.White, UncoverSeconds);
        yield return Tweening.TweenColor(boss, dark, CoverSeconds, how: new() { Delay = SecondsToLook });
    }

    internal void Show() => Show(CupProgress.GetRaceUnlocked(Screen.Cup.Id, Index), CupProgress.GetRaceWon(Screen.Cup.Id, Index));

    internal void Open()
    {
        IsOpening = true;
        Show();
        IsOpening = false;
    }

    internal void Show(bool isUnlocked, bool isWon, bool isNewlyWon = false)
    {
        (IsUnlocked, IsWon, IsNewlyWon) = (isUnlocked, isWon, isNewlyWon);
        Button.IsInteractable = isUnlocked;
        Redraw();
    }
}
