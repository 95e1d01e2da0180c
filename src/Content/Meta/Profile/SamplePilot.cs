/*
 * Writes fixed values straight into the static progress, profile and record classes, replacing
 * what they held. SampleRace.WinSome runs first, so the assignments after it have the last word on
 * what they set.
 */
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
        PilotProgress.NumQuickRaceWins = 54;
        PlayersProfile.Name = "Maren";
        PlayersProfile.AvatarId = "PILOT_14";
        PlayerRecord.CountChoice(ItemId.SHIP_09, WeaponType.MISSILE);
        PlayerRecord.TotalWeaponsFired = 412;
        PlayerRecord.MetresRaced = 936_000;
    }
}
