using GameDefines;
using OrvikEngine;
using Quennarvolt.Game.Data;
using Quennarvolt.Game.Ui.Localisation;
using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Game.Races.Championship;

/// <summary>Five races on one track; the fifth is against the cup's boss.</summary>
public sealed class Cup
{
    public eCupID _pId { get; init; }

    public string _pNameNode { get; init; } = "";

    public string _pName => LocalisationFacade.Instance.GetString(_pNameNode);

    public eTrackID _pTrackId { get; init; }

    public Track? _pTrack => GameData._pInstance._pTrackData.GetTrack(_pTrackId);

    public Race[] _pRaces { get; init; } = [];

    /// <summary>For winning the cup.</summary>
    public eCardID _pCardReward { get; init; }

    /// <summary>The best ships that may race here.</summary>
    public eShipClass _pMaxShipClass { get; init; }

    public int _pIndexInChampionship { get; internal set; }

    public Opponent _pBoss => _pRaces[^1]._pOpponent;

    public eItemID _pBossShip => _pBoss._pShipIDsForChallenges[0];

    public Sprite? _pSpriteChampionshipCupSelect => AssetLibrary.Find<Sprite>(_pId.ToString());

    /// <summary>-1 when no race up to that index fits.</summary>
    public int GetIndexOfRandomRace(bool nonBoss, int maxIndex)
    {
        var race = _pRaces.GetRandom(candidate => candidate._pIndexInCup <= maxIndex && !(nonBoss && candidate._pIsBoss));
        if (race is not null)
            return race._pIndexInCup;
        Log.Error($"Cup.GetIndexOfRandomRace() [{_pId}]: No race up to index {maxIndex}, nonBoss = {nonBoss}");
        return GlobalDefines.INVALID_INDEX;
    }
}
