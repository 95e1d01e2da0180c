using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Localisation;
using Quennarvolt.Platform.Assets;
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

    /// <summary>The best ships that may race here.</summary>
    public ShipClass MaxShipClass { get; init; }

    public Opponent Boss => Races[^1].Opponent;

    public ItemId BossShip => Boss.ShipIdsForChallenges[0];

    public Sprite? SpriteChampionshipCupSelect => AssetLibrary.Find<Sprite>(Id.ToString());
}
