using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Platform.Assets;

namespace Quennarvolt.Game.Tables.Championship;

/// <summary>All cups, in the order in which they are won.</summary>
public sealed class ChampionshipData : DataAsset
{
    public Cup[] Cups { get; init; } = [];

    public int TotalRaces => Cups.Length * GlobalDefines.RacesPerCup;

    public Cup? GetCup(CupId id) => Array.Find(Cups, cup => cup.Id == id);

    /// <summary>Everything learns its place.</summary>
    protected override void OnEnabled()
    {
        for (int cup = 0; cup < Cups.Length; cup++)
        {
            Cups[cup].IndexInChampionship = cup;
            var races = Cups[cup].Races;
            for (int race = 0; race < races.Length; race++)
            {
                races[race].IndexInCup = race;
                for (int challenge = 0; challenge < races[race].Challenges.Length; challenge++)
                    races[race].Challenges[challenge].IndexInRace = challenge;
            }
        }
    }
}
