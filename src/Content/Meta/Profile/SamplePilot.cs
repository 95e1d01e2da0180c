using Quennarvolt.Content.Races;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Meta.Profile;

namespace Quennarvolt.Content.Meta.Profile;

/// <summary>Gives a made-up player a name and a past.</summary>
internal static class SamplePilot
{
    public static void Fill()
    {
        SampleRace.WinSome();
        ControllerProgression.NumQuickRaceWins = 54;
        ControllerUser.Name = "Maren";
        ControllerUser.AvatarId = "PILOT_14";
        ControllerPlayerStats.CountChoice(ItemId.SHIP_09, WeaponType.MISSILE);
        ControllerPlayerStats.TotalWeaponsFired = 412;
        ControllerPlayerStats.MetresRaced = 936_000;
    }
}
