using System.Collections;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Races;
using Quennarvolt.Game.Races.Menus;
using Quennarvolt.Game.Tables.Championship;
using Quennarvolt.Game.Tutorials.Modules;
using static Quennarvolt.Game.Data.Defines.ComicCharacter;

namespace Quennarvolt.Game.Tutorials.Features;

/// <summary>The first race, against somebody who is easy to beat. It begins on the race menu.</summary>
internal sealed class ModFtue07ShipSelect() : RaceLesson(ModularFtueIds.MODFTUE_07, Feature.RACE_AREA)
{
    public override bool BeginsOnHub => false;

    /// <summary>Players who don't race learn other things meanwhile.</summary>
    public override bool StandsApart => true;

    private static ScreenRaceMenu Menu => ScreenRaceMenu.Instance!;

    public override bool CheckTrigger() =>
        base.CheckTrigger() && ControllerModularFTUE.HasCompletedFtue(ModularFtueIds.MODFTUE_05) && Menu is { IsShowing: true, IsTweening: false };

    protected override IEnumerator Teach()
    {
        StayOn(Menu, Selection);
        ControllerRace.RaceChanged += ChooseRival;
        try
        {
            yield return PointAt(Menu.QuickRace, static () => Selection.IsShowing);
        }
        finally
        {
            ControllerRace.RaceChanged -= ChooseRival;
        }
        yield return Arrival(Selection);
        yield return Say((YSOLT_POSE_04, "FTUE_MSG_SHIPSELECT_1"), (YSOLT_SMALL_NEUTRAL, "FTUE_MSG_SHIPSELECT_4"));
        foreach (var phase in Enum.GetValues<SelectionPhase>())
            yield return Choose(phase);
    }

    /// <summary>The same pilot with the first ship and a small missile.</summary>
    private static void ChooseRival(Race? race)
    {
        if (race is null)
            return;
        ControllerRace.RaceChanged -= ChooseRival;
        ControllerRace.Race = race with
        {
            Opponent = race.Opponent with
            {
                ShipIdsForChallenges = [ItemId.SHIP_01],
                ShipLevelsForChallenges = [1],
                WeaponsForChallenges = [WeaponType.MISSILE],
                WeaponLevelsForChallenges = [1],
            },
        };
    }
}
