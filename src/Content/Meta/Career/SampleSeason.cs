using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Merge.Armoury;
using Quennarvolt.Game.Meta.Career;
using Quennarvolt.Game.Tables;

namespace Quennarvolt.Content.Meta.Career;

/// <summary>A made-up player's season, for the samples of screens.</summary>
internal static class SampleSeason
{
    private const int RoomForWeapons = 50;

    /// <summary>Packs the whole road of a player with the pass, with some more weapons than there is room for.</summary>
    public static void LeaveMoreThanFits()
    {
        PilotCareer.UnlockVip();
        Leave(points: 2000);
        int most = GameData.Instance.MaxAllowedWeaponsInInventory;
        OwnedWeapons.AddOwnedWeapons(WeaponType.MISSILE, 1, most - RoomForWeapons - OwnedWeapons.GetNumOwnedWeapons());
    }

    /// <summary>Packs what the player has reached with so many points.</summary>
    public static void Leave(int points)
    {
        PilotCareer.Road!.AddPoints(points);
        SeasonParcel.Pack(PilotCareer.CareerSeasonIdx, PilotCareer.Road.HandOver());
    }
}
