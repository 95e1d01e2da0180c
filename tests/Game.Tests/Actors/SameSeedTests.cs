using Quennarvolt.Game.Data.Defines;

namespace Quennarvolt.Game.Tests.Actors;

/// <summary>
/// Nothing but the random numbers decides how ships fly and fight. If these fail, something is left over from the first run, or
/// depends on the order in which memory or threads happen to be used.
/// </summary>
public sealed class SameSeedTests
{
    [Fact]
    public void A_merge_track_full_of_ships_goes_the_same_way_again() =>
        Assert.Equal(FlightTrace.OfMergeTrack(seconds: 40), FlightTrace.OfMergeTrack(seconds: 40));

    [Fact]
    public void A_race_with_weapons_goes_the_same_way_again() =>
        Assert.Equal(
            FlightTrace.OfRace(WeaponType.CANNON, WeaponType.MISSILE, seconds: 20),
            FlightTrace.OfRace(WeaponType.CANNON, WeaponType.MISSILE, seconds: 20)
        );
}
