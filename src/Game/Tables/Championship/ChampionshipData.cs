using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Platform.Assets;

namespace Quennarvolt.Game.Tables.Championship;

/// <summary>All cups, in the order in which they are won.</summary>
public sealed class ChampionshipData : DataAsset
{
    public Cup[] Cups { get; init; } = [];

    public int TotalRaces => Cups.Length * GlobalDefines.RacesPerCup;

    public Cup? GetCup(CupId id) => Array.Find(Cups, cup => cup.Id == id);

    protected override void OnEnabled()
    {
        foreach (var cup in Cups)
            for (int race = 0; race < cup.Races.Length; race++)
                cup.Races[race].IndexInCup = race;
    }
}
