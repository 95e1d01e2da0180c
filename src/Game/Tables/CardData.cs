/*
 * Holds the card table and its pages; cards are looked up by id, and their texts are fetched from
 * LocalisedTexts at each read, not stored.
 */
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Localisation;
using Quennarvolt.Platform.Assets;

namespace Quennarvolt.Game.Tables;

/// <summary>The cards that can be collected, and the pages on which they are shown.</summary>
public sealed class CardData : DataAsset
{
    public Card[] Cards { get; init; } = [];

    public CardCollectionGroup[] CardCollectionGroups { get; init; } = [];

    /// <summary>
    /// Scans in table order: the first match wins, and an unknown id gives null.
    /// </summary>
    public Card? GetCard(CardId id) => Array.Find(Cards, card => card.Id == id);
}

public sealed class Card
{
    public CardId Id { get; init; }

    public CardRarity Rarity { get; init; }

    /// <summary>
    /// The keys are built from Id, so a card whose id changes needs its three texts renamed too.
    /// </summary>
    public string Name => LocalisedTexts.Instance.GetString($"CARDS.{Id}.NAME");

    public string Subtitle => LocalisedTexts.Instance.GetString($"CARDS.{Id}.SUB");

    public string Description => LocalisedTexts.Instance.GetString($"CARDS.{Id}.DESC");
}

public sealed class CardCollectionGroup
{
    public string NameNode { get; init; } = "";

    public string Name => LocalisedTexts.Instance.GetString(NameNode);

    public CardId[] CardsInGroup { get; init; } = [];
}
