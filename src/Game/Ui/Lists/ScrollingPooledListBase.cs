using System.Numerics;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;

namespace OrvikEngine;

/// <summary>
/// A scrolling list of any length. Only the elements in view, and a few beyond, have a view object; the owner fills it
/// when it appears and gets it back when it leaves.
/// </summary>
public abstract class ScrollingPooledListBase : Component
{
    /// <summary>Implements <see cref="IOwner"/>, or is an object with a component that does.</summary>
    public PlatformObject? _owner;

    /// <summary>Its size along the axis is the size of every element.</summary>
    public SceneObject? _listElementUIPrefab;

    public int _listElementUIPoolSize = 16;
    public Padding _listPadding;
    public float _listElementSpacing;

    /// <summary>Elements kept beyond each end of the view.</summary>
    public int _listElementAllocPadding = 1;

    /// <summary>Soft edge of the view along the axis.</summary>
    public int _maskSoftness;

    public InterfaceRect? _scrollRectTrans;
    public InterfaceRect? _contentTrans;
    public ScrollView? _scrollRect;

    private static readonly ActiveElementUI NULL_ACTIVE_ELEMENT_UI = new(null, -1);

    private readonly List<ActiveElementUI> _activeElementUIs = [];
    private PrefabPool _listElementUIPool = null!;
    private IOwner? _ownerInt;
    private float _viewportSize;
    private float _listElementSize;
    private int _activeElementFirst;
    private int _activeElementCountTarget;

    public interface IOwner
    {
        int _pElementCount { get; }

        void InitialiseElementUI(SceneObject elementUI, int elementIdx);

        void UninitialiseElementUI(SceneObject elementUI, int elementIdx);
    }

    public abstract Axis _pScrollAxis { get; }

    public ScrollView _pScrollRect => _scrollRect!;

    public float _pListElementSize => _listElementSize;

    private bool IsVertical => _pScrollAxis == Axis.Vertical;

    private float PaddingBefore => IsVertical ? _listPadding.Top : _listPadding.Left;

    private float PaddingAfter => IsVertical ? _listPadding.Bottom : _listPadding.Right;

    private float ElementStep => _listElementSize + _listElementSpacing;

    /// <summary>Where the element begins in the content; below the top is negative.</summary>
    public float GetElementPosition(int elementIdx)
    {
        float inset = PaddingBefore + elementIdx * ElementStep;
        return IsVertical ? -inset : inset;
    }

    public void ManualRefresh()
    {
        RefreshViewportSize();
        RefreshContentSize();
        RefreshActiveFirst();
        RefreshActiveCountTarget();
        RefreshActiveAllocation();
    }

    /// <summary>Fills all views anew: for an owner whose elements have changed.</summary>
    public void FullReset()
    {
        DestroyAllActiveElementUIs();
        ManualRefresh();
    }

    public void DestroyAllActiveElementUIs()
    {
        for (int i = 0; i < _activeElementUIs.Count; i++)
            Release(i);
        _activeElementUIs.Clear();
    }

    public void OnElementCountChanged()
    {
        RefreshContentSize();
        RefreshActiveFirst();
        RefreshActiveAllocation();
    }

    public void ForEachActiveElement(Action<SceneObject, int> action)
    {
        foreach (var active in _activeElementUIs)
            action(active._go!, active._idx);
    }

    public void SetListElementSize(float newSize)
    {
        if (_listElementSize == newSize)
            return;
        _listElementSize = newSize;
        ManualRefresh();
    }

    public void SetViewportSize(float newSize)
    {
        if (_viewportSize == newSize)
            return;
        _viewportSize = newSize;
        RefreshActiveCountTarget();
    }

    public void SetActiveFirst(int newActiveFirst)
    {
        newActiveFirst = Math.Min(Math.Max(newActiveFirst, 0), (_ownerInt?._pElementCount ?? 0) - 1);
        if (_activeElementFirst == newActiveFirst)
            return;
        _activeElementFirst = newActiveFirst;
        RefreshActiveAllocation();
    }

    public void SetActiveCountTarget(int newActiveCount)
    {
        newActiveCount = Math.Max(newActiveCount, 0);
        if (_activeElementCountTarget == newActiveCount)
            return;
        _activeElementCountTarget = newActiveCount;
        RefreshActiveAllocation();
    }

    protected override void OnCreated()
    {
        _ownerInt = (_owner as IOwner).OrNone() ?? (_owner as SceneObject)?.Get<IOwner>();
        MakeStructure();
        MakePool();
        SetListElementSize(SizeAlongAxis((InterfaceRect)_listElementUIPrefab!.Transform));
    }

    protected override void OnEnabled() => ManualRefresh();

    protected override void OnUpdate()
    {
        RefreshViewportSize();
        RefreshActiveFirst();
    }

    private void MakeStructure()
    {
        if (!_scrollRectTrans)
            _scrollRectTrans = ((InterfaceRect)Transform).Element("ScrollRect", Place.Fill());
        if (!_contentTrans)
        {
            _contentTrans = _scrollRectTrans.TouchArea("Content", IsVertical ? Place.Top(0) : Place.Left(0)).Rect;
            _contentTrans.Pivot = IsVertical ? new Vector2(0.5f, 1) : new Vector2(0, 0.5f);
        }
        if (!_scrollRect)
        {
            _scrollRect = _scrollRectTrans.Object.Add<ScrollView>();
            _scrollRect.IsVertical = IsVertical;
            _scrollRect.IsHorizontal = !IsVertical;
        }
        _scrollRect.Viewport = _scrollRectTrans;
        _scrollRect.Content = _contentTrans;
        var mask = _scrollRectTrans.Object.GetOrAdd<Mask>();
        if (_maskSoftness > 0)
            mask.Softness = IsVertical ? new Vector2(0, _maskSoftness) : new Vector2(_maskSoftness, 0);
    }

    private void MakePool()
    {
        _listElementUIPool = ((InterfaceRect)Transform).Element<PrefabPool>("ElementPool", Place.Fill());
        _listElementUIPool._prefabs = [new PrefabPool.PrefabInfo(_listElementUIPrefab!, _listElementUIPoolSize)];
        _listElementUIPool._instanceName = "Element";
        _listElementUIPool._instanceContainerOverride = _contentTrans;
        _listElementUIPool._isEnableDefaultInstanceStateSetting = false;
        _listElementUIPool._OnSetInstanceStateAllocated += static view => Show(view, true);
        _listElementUIPool._OnSetInstanceStateFree += static view => Show(view, false);
        _listElementUIPool.Initialize();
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

    private float SizeAlongAxis(InterfaceRect rect) => IsVertical ? rect.Height : rect.Width;

    private void RefreshViewportSize() => SetViewportSize(SizeAlongAxis(_scrollRectTrans!));

    private void RefreshContentSize()
    {
        if (_ownerInt is null || _listElementSize <= 0)
            return;
        float size = ElementStep * _ownerInt._pElementCount + PaddingBefore + PaddingAfter - _listElementSpacing;
        if (IsVertical)
            _contentTrans!.Height = size;
        else
            _contentTrans!.Width = size;
    }

    private void RefreshActiveFirst()
    {
        if (ElementStep <= 0)
            return;
        float scrolled = IsVertical ? _contentTrans!.AnchoredPosition.Y : -_contentTrans!.AnchoredPosition.X;
        SetActiveFirst((int)(scrolled / ElementStep) - _listElementAllocPadding);
    }

    private void RefreshActiveCountTarget()
    {
        if (_listElementSize > 0 && _viewportSize > 0)
            SetActiveCountTarget((int)MathF.Ceiling(_viewportSize / ElementStep) + 2 * _listElementAllocPadding + 1);
    }

    /// <summary>Releases the views that left the window and makes those that are missing; a moving window keeps one stretch of views.</summary>
    private void RefreshActiveAllocation()
    {
        if (_ownerInt is null)
            return;
        int first = _activeElementFirst;
        int last = first + Math.Min(_activeElementCountTarget, _ownerInt._pElementCount - first) - 1;

        int keptFirst = int.MaxValue;
        int keptLast = int.MinValue;
        for (int i = 0; i < _activeElementUIs.Count; i++)
        {
            int index = _activeElementUIs[i]._idx;
            if (index < first || index > last)
            {
                Release(i);
                continue;
            }
            keptFirst = Math.Min(keptFirst, index);
            keptLast = Math.Max(keptLast, index);
        }

        for (int index = Math.Max(first, 0); index <= last; index++)
            if (index < keptFirst || index > keptLast)
                Create(index);

        for (int i = _activeElementUIs.Count - 1; i >= 0; i--)
            if (_activeElementUIs[i]._idx < 0)
                _activeElementUIs.RemoveAt(i);
    }

    private void Release(int slot)
    {
        var (view, index) = _activeElementUIs[slot];
        _ownerInt!.UninitialiseElementUI(view!, index);
        _activeElementUIs[slot] = NULL_ACTIVE_ELEMENT_UI;
        _listElementUIPool.ReturnToPool(view!);
    }

    private void Create(int index)
    {
        if (_listElementUIPool.AllocateFromPool().OrNone() is not { } view)
            return;
        float inset = PaddingBefore + index * ElementStep;
        ((InterfaceRect)view.Transform).PlaceAtEdge(IsVertical ? Edge.Top : Edge.Left, inset, _listElementSize);
        _ownerInt!.InitialiseElementUI(view, index);

        int free = _activeElementUIs.IndexOf(NULL_ACTIVE_ELEMENT_UI);
        if (free < 0)
            _activeElementUIs.Add(new ActiveElementUI(view, index));
        else
            _activeElementUIs[free] = new ActiveElementUI(view, index);
    }

    private readonly record struct ActiveElementUI(SceneObject? _go, int _idx);
}

public sealed class HorizontalScrollingPooledList : ScrollingPooledListBase
{
    public override Axis _pScrollAxis => Axis.Horizontal;
}

public sealed class VerticalScrollingPooledList : ScrollingPooledListBase
{
    public override Axis _pScrollAxis => Axis.Vertical;
}
