using Quennarvolt.Platform.Assets;

namespace Quennarvolt.Game.Store.Catalogue;

/// <summary>Something that the store sells or gives away. Its name is how save data and other tables refer to it.</summary>
public abstract class PremiumStoreItem : DataAsset
{
    /// <summary>None unless it is sold for real money.</summary>
    public string? _pProductID { get; init; }

    /// <summary>Price in gems, and what it is worth as a part of something else.</summary>
    public int _pHCCost { get; init; }

    /// <summary>Whoever has bought one of these can't buy this one any more.</summary>
    public PremiumStoreItem[] _pLinkedItems { get; init; } = [];

    public string? _pTitleNode { get; init; }

    public string? _pDescriptionNode { get; init; }

    /// <summary>The lines of the item's popup.</summary>
    public string[] _pDescriptionNodes { get; init; } = [];
}
