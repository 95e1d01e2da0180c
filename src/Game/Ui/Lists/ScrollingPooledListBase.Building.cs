using System.Numerics;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;

namespace OrvikEngine;

/// <summary>How a list comes to its owner, its view and its pool when it is created.</summary>
public abstract partial class ScrollingPooledListBase
{
    private static readonly Vector2 VECTOR2_LEFT = new(0, 0.5f);
    private static readonly Vector2 VECTOR2_TOP = new(0.5f, 1);

    protected override void OnCreated()
    {
        _ownerInt = (_owner as IOwner).OrNone() ?? (_owner as SceneObject).OrNone()?.Get<IOwner>();
        MakeStructure();
        _listElementUIPool = MakePool();
        _listElementSize = SizeAlongAxis((InterfaceRect)_listElementUIPrefab!.Transform);
    }

    private void MakeStructure()
    {
        if (!_scrollRectTrans)
            _scrollRectTrans = ((InterfaceRect)Transform).Element("ScrollRect", Place.Fill());
        if (!_contentTrans)
        {
            _contentTrans = _scrollRectTrans.TouchArea("Content", IsVertical ? Place.Top(0) : Place.Left(0)).Rect;
            _contentTrans.Pivot = IsVertical ? VECTOR2_TOP : VECTOR2_LEFT;
        }
        if (!_scrollRect)
        {
            _scrollRect = _scrollRectTrans.Object.Add<ScrollView>();
            (_scrollRect.IsVertical, _scrollRect.IsHorizontal) = (IsVertical, !IsVertical);
        }
        _scrollRect.Viewport = _scrollRectTrans;
        _scrollRect.Content = _contentTrans;
        var mask = _scrollRectTrans.Object.GetOrAdd<Mask>();
        if (_maskSoftness > 0)
            mask.Softness = IsVertical ? new Vector2(0, _maskSoftness) : new Vector2(_maskSoftness, 0);
    }

    private PrefabPool MakePool()
    {
        var pool = ((InterfaceRect)Transform).Element<PrefabPool>("ElementPool", Place.Fill());
        pool._prefabs = [new PrefabPool.PrefabInfo(_listElementUIPrefab!, _listElementUIPoolSize)];
        pool._instanceName = "Element";
        pool._instanceContainerOverride = _contentTrans;
        pool._isEnableDefaultInstanceStateSetting = false;
        // The player may pull the window to any size.
        pool._onInstantiateFailed = PrefabPool.EInstantiateFailedPolicy.GROW_BY_ONE;
        pool._isGrowOk = true;
        pool._OnSetInstanceStateAllocated += static view => Show(view, true);
        pool._OnSetInstanceStateFree += static view => Show(view, false);
        pool.Initialize();
        return pool;
    }

    /// <summary>Views with a canvas only stop drawing, which is quicker than switching a large subtree off.</summary>
    private static void Show(SceneObject view, bool isShown)
    {
        if (view.Get<Canvas>() is { } canvas)
        {
            view.SetActive(true);
            canvas.IsEnabled = isShown;
        }
        else
        {
            view.SetActive(isShown);
        }
    }
}
