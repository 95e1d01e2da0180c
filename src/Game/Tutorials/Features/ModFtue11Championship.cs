/*
 * Takes the player through the race menu, the cups and the races to a confirmed ship and weapon.
 * The base class runs Prepare and then waits until the race is due or the selection reaches the
 * boosts. On the way the list of races glides to its last entry, the boss, and back to the highest
 * unlocked one.
 */
using System.Collections;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Races.Championship;
using Quennarvolt.Game.Races.Menus;
using Quennarvolt.Game.Tutorials.Modules;
using static Quennarvolt.Game.Data.Defines.ComicCharacter;

namespace Quennarvolt.Game.Tutorials.Features;

/// <summary>Leads from the hub into the first race of the first cup, with a look at its boss on the way.</summary>
internal sealed class ModFtue11Championship() : RaceLesson(ModularFtueIds.MODFTUE_11, Feature.CHAMPIONSHIP)
{
    private const float LookSeconds = 1.5f;

    protected override IEnumerator Prepare()
    {
        var (menu, cups, races) = (ScreenRaceMenu.Instance!, ScreenChampionshipCupSelect.Instance!, ScreenChampionshipRaceSelect.Instance!);
        yield return LeadTo(Feature.RACE_AREA, (YSOLT_LARGE_JUMPING, "FTUE_MSG_CHAMPIONSHIP_1"));
        yield return Pause(LookSeconds);
        yield return LeadOn(() => menu.BtnChampionship, cups);
        yield return Pause(LookSeconds);
        var cup = ControllerChampionship.GetHighestUnlockedCup();
        // The numeric value of the cup serves as index, so the buttons must stand in the order of
        // the enum.
        yield return LeadOn(() => cups.Buttons[(int)cup], races);
        yield return Pause(LookSeconds);
        yield return Say((YSOLT_POSE_04, "FTUE_MSG_CHAMPIONSHIP_3"));
        var boss = races.Buttons[^1];
        yield return WithoutTouches(races.GlideTo(boss.Index));
        boss.StartRoutine(boss.ShowBehindLock());
        ShowSpotlight(boss);
        yield return Pause(LookSeconds);
        yield return Say((YSOLT_ROUND_NEUTRAL, "FTUE_MSG_CHAMPIONSHIP_4"));
        CloseSpotlight();
        int next = ControllerChampionship.GetIndexOfHighestUnlockedRace(cup);
        var wayBack = races.GlideTo(next);
        yield return Pause(LookSeconds);
        yield return WithoutTouches(wayBack);
        yield return LeadToSelection(() => races.Buttons[next], (YSOLT_POSE_02, "FTUE_MSG_CHAMPIONSHIP_5"));
        yield return Choose(SelectionPhase.Ship);
        // Choose also ends when the selection is closed or its input is blocked. Only in the
        // weapon phase is there a prompt to wait for; in any other, the Choose below returns at
        // once.
        if (Selection.Loadout.Phase == SelectionPhase.Weapon)
        {
            yield return Question();
            yield return Say((YSOLT_LARGE_JUMPING, "FTUE_MSG_CHAMPIONSHIP_6"));
        }
        yield return Choose(SelectionPhase.Weapon);
    }
}
