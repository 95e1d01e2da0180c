using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Localisation;
using Quennarvolt.Game.Framework.Collections;
using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Game.Tables.Championship;

/// <summary>Five races on one track; the fifth is against the cup's boss.</summary>
public sealed class Cup
{
    public CupId Id { get; init; }

    public string NameNode { get; init; } = "";

    public string Name => LocalisationFacade.Instance.GetString(NameNode);

    public TrackId TrackId { get; init; }

    public Track? Track => GameData.Instance.TrackData.GetTrack(TrackId);

    public Race[] Races { get; init; } = [];

    /// <summary>For winning the cup.</summary>
    public CardId CardReward { get; init; }

    /// <summary>The best ships that may race here.</summary>
    public ShipClass MaxShipClass { get; init; }

    public int IndexInChampionship { get; internal set; }

    public Opponent Boss => Races[^1].Opponent;

    public ItemId BossShip => Boss.ShipIdsForChallenges[0];

    public Sprite? SpriteChampionshipCupSelect => AssetLibrary.Find<Sprite>(Id.ToString());

    /// <summary>-1 when no race up to that index fits.</summary>
    public int GetIndexOfRandomRace(bool nonBoss, int maxIndex)
    {
        var race = Races.GetRandom(candidate => candidate.IndexInCup <= maxIndex && !(nonBoss && candidate.IsBoss));
        if (race is not null)
            return race.IndexInCup;
        Log.Error($"Cup.GetIndexOfRandomRace() [{Id}]: No race up to index {maxIndex}, nonBoss = {nonBoss}");
        return GlobalDefines.InvalidIndex;
    }
}
