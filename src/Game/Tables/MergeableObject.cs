using GameDefines;
using Quennarvolt.Game.Ui.Localisation;
using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Game.Merge.Ships;

/// <summary>What lies on a merge grid, and what becomes of two of them.</summary>
public abstract class MergableObject
{
    /// <summary>For developers; the player reads <see cref="_pDisplayName"/>.</summary>
    public string _pName { get; init; } = "";

    public eItemID _pItemID { get; init; } = eItemID.UNDEFINED;

    public bool _pUsedInGame { get; init; }

    /// <summary>1 is the first; always the id plus one.</summary>
    public int _pItemLevel { get; init; }

    public MergeData[] _pMergeData { get; init; } = [];

    public string _pDisplayName => LocalisationFacade.Instance.GetString($"Ships.{_pItemID}.Name");

    public string _pDescription => LocalisationFacade.Instance.GetString($"Ships.{_pItemID}.Description");

    public Sprite? _pIconSprite => AssetLibrary.Find<Sprite>(_pItemID.ToString());

    /// <summary>What is spawned into play.</summary>
    public SceneObject? _pPrefab => AssetLibrary.Find<SceneObject>(_pItemID.ToString());

    public bool CanMerge(MergableObject? destObject) => Merge(destObject) != eItemID.UNDEFINED;

    /// <summary>What comes of dropping the other one onto this one.</summary>
    public eItemID Merge(MergableObject? destObject)
    {
        foreach (var merge in _pMergeData)
            if (merge._mergesWith == destObject?._pItemID)
                return merge._creates;
        return eItemID.UNDEFINED;
    }

    public readonly record struct MergeData(eItemID _mergesWith, eItemID _creates);
}
