using System.Text.Json.Serialization;
using Quennarvolt.Game.Framework.Services;

namespace Quennarvolt.Game.Tables.Store;

/// <summary>What a store behind the game may sell.</summary>
public sealed class ProductData : ScriptableSingleton<ProductData>
{
    public ProductInfo[] Products { get; init; } = [];

    /// <summary>Whoever has bought one of them sees no ads.</summary>
    [JsonPropertyName("_removeAdsPurchaseIDs")]
    public string[] RemoveAdsPurchaseIds { get; init; } = [];
}
