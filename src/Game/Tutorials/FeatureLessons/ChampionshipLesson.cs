using System.Collections;
using System.Numerics;
using Quennarvolt.Game.App;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Races;
using Quennarvolt.Game.Races.Championship;
using Quennarvolt.Game.Races.Menus;
using Quennarvolt.Game.Ui.Guide;
using Quennarvolt.Platform.Timing;
using static Quennarvolt.Game.Data.Defines.ComicCharacter;

namespace Quennarvolt.Game.Tutorials.FeatureLessons;

/// <summary>
/// Leads from the hub into the first race of the first cup, with a look at its boss on the way. Players who have gone there alone are only
/// helped in the selection.
/// </summary>
internal sealed class ChampionshipLesson() : RaceLesson(LessonId.Championship, Feature.CHAMPIONSHIP)
{
    private const float LookSeconds = 1.5f;
    private const float SecondsToLight = 0.5f;

    /// <summary>The light on the way to the cups is narrower than its button.</summary>
    private static readonly Vector2 _growthOfWay = new(-60);

    public override bool ComesEarly => IsAtSelection;

    public override Type BeginsOn => IsAtSelection ? typeof(ScreenSelectShips) : base.BeginsOn;

    public override bool CheckTrigger() =>
        base.CheckTrigger() && (!IsAtSelection || RaceSession.Current is { Mode: GameModes.GameMode.Championship });

    protected override IEnumerator Prepare()
    {
        yield return IsAtSelection ? LeadToSelection(static () => null, ExplainRounds()) : LeadThroughCups();
        yield return Choose(SelectionPhase.Ship, isDragShown: false);
        if (Loadout.Phase == SelectionPhase.Weapon)
            yield return SayBefore(Selection.Tokens, (YSOLT_LARGE_JUMPING, "FTUE_MSG_CHAMPIONSHIP_6"));
        yield return Choose(SelectionPhase.Weapon, isDragShown: false);
    }

    private IEnumerator LeadThroughCups()
    {
        var (menu, cups, races) = (ScreenRaceMenu.Instance!, ScreenChampionshipCupSelect.Instance!, ScreenChampionshipRaceSelect.Instance!);
        yield return LeadTo(Feature.RACE_AREA, (YSOLT_LARGE_JUMPING, "FTUE_MSG_CHAMPIONSHIP_1"));
        yield return Pause(LookSeconds);
        yield return LeadOn(() => menu.ChampionshipButton, cups, _growthOfWay);
        yield return Pause(LookSeconds);
        var cup = CupProgress.GetHighestUnlockedCup();
        yield return LeadOn(() => cups.Buttons[(int)cup], races);
        yield return Pause(LookSeconds);
        yield return Say((YSOLT_POSE_04, "FTUE_MSG_CHAMPIONSHIP_3"));
        var boss = races.Buttons[^1];
        yield return WithoutTouches(races.GlideTo(boss.Index));
        boss.StartRoutine(boss.ShowBehindLock());
        ShowSpotlight(() => boss);
        yield return Pause(LookSeconds);
        yield return Say((YSOLT_ROUND_NEUTRAL, "FTUE_MSG_CHAMPIONSHIP_4"));
        CloseSpotlight();
        int next = CupProgress.GetIndexOfHighestUnlockedRace(cup);
        var wayBack = races.GlideTo(next);
        yield return Pause(LookSeconds);
        yield return WithoutTouches(wayBack);
        yield return LeadToSelection(() => races.Buttons[next], ExplainRounds());
    }

    private IEnumerator ExplainRounds()
    {
        // Nothing gets dark yet, but she stands from the beginning where she won't be in the way of the light.
        ShowSpotlight(static () => Selection.FullHighlight, margin: Tight, growth: Everywhere);
        yield return SayAt(YSOLT_POSE_02, "FTUE_MSG_CHAMPIONSHIP_5", LookAtChoice());
    }

    /// <summary>Lights the selection when the trainer has begun to speak of it.</summary>
    private static IEnumerator LookAtChoice()
    {
        yield return Wait.Seconds(SecondsToLight);
        LightChoice();
        yield return ScreenCharacterPopup.UntilNobodySpeaks();
    }
}
