using System.Collections;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Races;
using Quennarvolt.Game.Races.Championship;
using Quennarvolt.Game.Races.Menus;
using Quennarvolt.Game.Tables.Championship;
using Quennarvolt.Game.Tutorials.Modules;
using static Quennarvolt.Game.Data.Defines.ComicCharacter;

namespace Quennarvolt.Game.Tutorials.Features;

/// <summary>
/// The first race, against somebody who is easy to beat and without boosts. It goes on where the last lesson has led.
/// </summary>
internal sealed class ModFtue07ShipSelect() : RaceLesson(ModularFtueIds.MODFTUE_07, Feature.RACE_AREA)
{
    public override bool StandsApart => true;

    public override bool BeginsOnHub => ScreenRaceMenu.Instance is not { IsShowing: true };

    private static ScreenRaceMenu Menu => ScreenRaceMenu.Instance!;

    protected override IEnumerator Prepare()
    {
        yield return LeadTo(Feature.RACE_AREA);
        ControllerRace.RaceChanged += ChooseRival;
        try
        {
            yield return LeadOn(static () => Menu.QuickRace, Selection);
        }
        finally
        {
            ControllerRace.RaceChanged -= ChooseRival;
        }
        var selection = Selection;
        selection.OffersBoosts = false;
        try
        {
            yield return Question();
            yield return Say((YSOLT_POSE_04, "FTUE_MSG_SHIPSELECT_1"), (YSOLT_SMALL_NEUTRAL, "FTUE_MSG_SHIPSELECT_4"));
            yield return Choose(SelectionPhase.Ship);
            yield return Choose(SelectionPhase.Weapon);
        }
        finally
        {
            selection.OffersBoosts = true;
        }
    }

    /// <summary>
    /// The first round of the cup, where its first pilot with another face than the player's is a beginner with the first ship and a small missile.
    /// The player tries the best one.
    /// </summary>
    private static void ChooseRival(Race? race)
    {
        if (race is null)
            return;
        ControllerRace.RaceChanged -= ChooseRival;
        var first = ControllerRace.Cup!.Races[0].GetClone();
        ControllerRace.Race = first with
        {
            Challenges = first.Challenges[..1],
            LentMissileLevel = GlobalDefines.WeaponLevels,
            Opponent = ControllerRace.Cup.Races.First(static race => !QuickRaces.HasPlayersFace(race.Opponent)).Opponent with
            {
                Level = Math.Max(1, ControllerProgression.PlayerLevel - 1),
                ShipIdsForChallenges = [ItemId.SHIP_01],
                ShipLevelsForChallenges = [1],
                WeaponsForChallenges = [WeaponType.MISSILE],
                WeaponLevelsForChallenges = [1],
            },
        };
    }
}
