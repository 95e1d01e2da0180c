/*
 * Looks up cups and, when enabled, numbers cups and races by position and has each race brought to
 * its required number of challenges.
 */
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Platform.Assets;

namespace Quennarvolt.Game.Tables.Championship;

/// <summary>All cups, in the order in which they are won.</summary>
public sealed class ChampionshipData : DataAsset
{
    public Cup[] Cups { get; init; } = [];

    public int TotalRaces => Cups.Length * Cup.RaceCount;

    public Cup? GetFirstCupOnTrack(TrackId track) => Array.Find(Cups, cup => cup.TrackId == track);

    public Cup? GetCup(CupId id) => Array.Find(Cups, cup => cup.Id == id);

    protected override void OnEnabled()
    {
        foreach (var (index, cup) in Cups.Index())
        {
            // Counts from 0: the third cup gets 2.
            cup.IndexInChampionship = index;
            for (int i = 0; i < cup.Races.Length; i++)
            {
                cup.Races[i].IndexInCup = i;
                // The slot takes whatever race comes back; boss races ask for a different count
                // than the others.
                cup.Races[i] = cup.Races[i].EnsureNumChallenges(cup.Races[i].IsBoss ? Race.BossRoundCount : Race.UsualRoundCount);
            }
        }
    }
}
