using Quennarvolt.Game.Meta.Career;

namespace Quennarvolt.Content.Meta.Career;

/// <summary>A made-up player's season, for the samples of screens.</summary>
internal static class SampleSeason
{
    /// <summary>Packs what the player has reached with so many points.</summary>
    public static void Leave(int points, bool hasPass = false)
    {
        if (hasPass)
            PilotCareer.UnlockVip();
        PilotCareer.Road!.AddPoints(points);
        SeasonParcel.Pack(PilotCareer.CareerSeasonIdx, PilotCareer.Road.HandOver());
    }
}
