using GameDefines;
using Quennarvolt.Platform.Assets;

namespace Quennarvolt.Game.Races.Championship;

/// <summary>All cups, in the order in which they are won.</summary>
public sealed class ChampionshipData : DataAsset
{
    public Cup[] _pCups { get; init; } = [];

    public int _pTotalRaces => _pCups.Length * GlobalDefines.RACES_PER_CUP;

    public Cup? GetCup(eCupID id) => Array.Find(_pCups, cup => cup._pId == id);

    public Cup? GetFirstCupOnTrack(eTrackID track) => Array.Find(_pCups, cup => cup._pTrackId == track);

    /// <summary>Everything learns its place.</summary>
    protected override void OnEnabled()
    {
        for (int cup = 0; cup < _pCups.Length; cup++)
        {
            _pCups[cup]._pIndexInChampionship = cup;
            var races = _pCups[cup]._pRaces;
            for (int race = 0; race < races.Length; race++)
            {
                races[race]._pIndexInCup = race;
                for (int challenge = 0; challenge < races[race]._pChallenges.Length; challenge++)
                    races[race]._pChallenges[challenge]._pIndexInRace = challenge;
            }
        }
    }
}
