using System.Text.Json.Serialization;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Localisation;
using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Game.Tables;

/// <summary>What lies on a merge grid, and what becomes of two of them.</summary>
public abstract class MergeableObject
{
    public abstract MergeableType Type { get; }

    /// <summary>For developers; the player reads <see cref="DisplayName"/>.</summary>
    public string Name { get; init; } = "";

    [JsonPropertyName("_itemID")]
    public ItemId ItemId { get; init; } = ItemId.UNDEFINED;

    public bool UsedInGame { get; init; }

    /// <summary>1 is the first; always the id plus one.</summary>
    public int ItemLevel { get; init; }

    public MergeRule[] MergeData { get; init; } = [];

    public string DisplayName => LocalisationFacade.Instance.GetString($"Ships.{ItemId}.Name");

    public string Description => LocalisationFacade.Instance.GetString($"Ships.{ItemId}.Description");

    public Sprite? IconSprite => AssetLibrary.Find<Sprite>(AssetName);

    /// <summary>What is spawned into play.</summary>
    public SceneObject? Prefab => AssetLibrary.Find<SceneObject>(AssetName);

    /// <summary>False while <see cref="Prefab"/> would keep the player waiting. Whoever will need it soon asks until it's there.</summary>
    public bool IsPrefabReady => AssetLibrary.Prepare<SceneObject>(AssetName);

    public bool CanMerge(MergeableObject? destObject) => Merge(destObject) != ItemId.UNDEFINED;

    /// <summary>What comes of dropping the other one onto this one. Only things of the same type merge.</summary>
    public ItemId Merge(MergeableObject? destObject)
    {
        if (destObject?.Type != Type)
            return ItemId.UNDEFINED;
        foreach (var merge in MergeData)
            if (merge.MergesWith == destObject.ItemId)
                return merge.Creates;
        return ItemId.UNDEFINED;
    }

    /// <summary>Asked for in every frame, so it is made once.</summary>
    private string AssetName => field ??= ItemId.ToString();

    public readonly record struct MergeRule(ItemId MergesWith, ItemId Creates);
}
