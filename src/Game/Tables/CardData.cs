using GameDefines;
using Quennarvolt.Game.Ui.Localisation;
using Quennarvolt.Platform.Assets;

namespace Quennarvolt.Game.Meta.Cards;

/// <summary>The cards that can be collected, and the pages on which they are shown.</summary>
public sealed class CardData : DataAsset
{
    public Card[] _pCards { get; init; } = [];

    public CardCollectionGroup[] _pCardCollectionGroups { get; init; } = [];

    public Card? GetCard(eCardID id) => Array.Find(_pCards, card => card._pId == id);
}

public sealed class Card
{
    public eCardID _pId { get; init; }

    public eCardRarity _pRarity { get; init; }

    public string _pName => LocalisationFacade.Instance.GetString($"CARDS.{_pId}.NAME");

    public string _pSubtitle => LocalisationFacade.Instance.GetString($"CARDS.{_pId}.SUB");

    public string _pDescription => LocalisationFacade.Instance.GetString($"CARDS.{_pId}.DESC");
}

public sealed class CardCollectionGroup
{
    public string _pNameNode { get; init; } = "";

    public string _pName => LocalisationFacade.Instance.GetString(_pNameNode);

    public eCardID[] _pCardsInGroup { get; init; } = [];
}
