using Quennarvolt.Content.Races;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Saving;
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
        ControllerUser.AvatarId = "SEFNA";
        SaveDataFacade.SetString("FAV_SHIPS", Once((int)ItemId.SHIP_09));
        SaveDataFacade.SetString("FAV_TEAM", Once((int)Team.MURIQ));
        SaveDataFacade.SetString("FAV_WEAPONS", Once((int)WeaponType.MISSILE));
        SaveDataFacade.SetInt("WEAPON_FIRED", 412);
        SaveDataFacade.SetFloat("DIST_TRAVELLED", 936_000);
    }

    private static string Once(int thing) => string.Concat(Enumerable.Repeat("0,", thing)) + "1";
}
