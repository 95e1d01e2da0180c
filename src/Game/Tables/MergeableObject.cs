using System.Text.Json.Serialization;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Localisation;
using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Game.Tables;

/// <summary>Something that lies on a merge grid and can be merged with another one.</summary>
public abstract class MergeableObject
{
    public abstract MergeableType Type { get; }

    /// <summary>The name for developers. The player reads <see cref="DisplayName"/>.</summary>
    public string Name { get; init; } = "";

    [JsonPropertyName("_itemID")]
    public ItemId ItemId { get; init; } = ItemId.UNDEFINED;

    public bool UsedInGame { get; init; }

    /// <summary>Counts from 1: it is always the id plus one.</summary>
    [JsonPropertyName("_itemLevel")]
    public int Number { get; init; }

    /// <summary>The colour that people name when they speak of the object. A dot in this colour stands for it where its picture has no room.</summary>
    public Color Color { get; init; }

    public MergeRule[] MergeData { get; init; } = [];

    public string DisplayName => LocalisedTexts.Instance.GetString($"Ships.{ItemId}.Name");

    public string Description => LocalisedTexts.Instance.GetString($"Ships.{ItemId}.Description");

    public Sprite? IconSprite => AssetLibrary.Find<Sprite>(AssetName);

    /// <summary>The template of what flies on the track.</summary>
    public SceneObject? Template => AssetLibrary.Find<SceneObject>(AssetName);

    /// <summary>
    /// False while <see cref="Template"/> would keep the player waiting. Asking prepares it, so whoever needs it soon asks until it
    /// is ready.
    /// </summary>
    public bool IsTemplateReady => AssetLibrary.Prepare<SceneObject>(AssetName);

    public bool CanMerge(MergeableObject? destObject) => Merge(destObject) != ItemId.UNDEFINED;

    /// <summary>The result of dropping the other object onto this one. Only objects of the same type merge.</summary>
    public ItemId Merge(MergeableObject? destObject)
    {
        if (destObject?.Type != Type)
            return ItemId.UNDEFINED;
        foreach (var merge in MergeData)
            if (merge.MergesWith == destObject.ItemId)
                return merge.Creates;
        return ItemId.UNDEFINED;
    }

    /// <summary>The name of its pictures and its template, which every frame asks for.</summary>
    private string AssetName => field ??= ItemId.ToString();

    public readonly record struct MergeRule(ItemId MergesWith, ItemId Creates);
}
