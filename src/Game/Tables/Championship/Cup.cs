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
    public const int RaceCount = 5;
    public const int RoundCount = (RaceCount - 1) * Race.UsualRoundCount + Race.BossRoundCount;

    public CupId Id { get; init; }

    public string NameNode { get; init; } = "";

    public string Name => LocalisedTexts.Instance.GetString(NameNode);

    public TrackId TrackId { get; init; }

    public Track? Track => GameData.Instance.TrackData.GetTrack(TrackId);

    public Race[] Races { get; init; } = [];

    /// <summary>Number of cups that come before this one.</summary>
    public int IndexInChampionship { get; internal set; }

    /// <summary>The best class of ships that may race here.</summary>
    public ShipClass MaxShipClass { get; init; }

    /// <summary>The card for beating the boss.</summary>
    public CardId CardReward { get; init; }

    public Opponent Boss => Races[^1].Opponent;

    public ItemId BossShip => Boss.ShipIdsForChallenges[0];

    /// <summary>Draws any race, or one up to the given index. If none is left, this returns -1 and logs an error.</summary>
    public int GetIndexOfRandomRace(bool nonBoss, int? maxIndex = null)
    {
        int last = Math.Clamp(maxIndex ?? int.MaxValue, -1, Races.Length - 1);
        int[] options = [.. Enumerable.Range(0, last + 1).Where(index => !nonBoss || !Races[index].IsBoss)];
        if (options.Length > 0)
            return options.GetRandom();
        Log.Error(
            $"{nameof(Cup)}.{nameof(GetIndexOfRandomRace)}() [{Id}, {nameof(Races)}.Length == {Races.Length}]: No races options matching criteria: {nameof(nonBoss)} = {nonBoss}, {nameof(maxIndex)} = {maxIndex}"
        );
        return -1;
    }

    public Sprite? SpriteChampionshipCupSelect => AssetLibrary.Find<Sprite>(Id.ToString());
}
