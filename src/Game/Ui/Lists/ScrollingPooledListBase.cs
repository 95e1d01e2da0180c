using Quennarvolt.Game.Framework.Pools;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Ui.Lists;

/// <summary>
/// A scrolling list of any length. Only the elements in view, and a few beyond, have a view object; the owner fills it
/// when it appears and gets it back when it leaves.
/// </summary>
public abstract partial class ScrollingPooledListBase : InterfacePart
{
    /// <summary>Implements <see cref="IOwner"/>, or is an object with a component that does.</summary>
    public PlatformObject? Owner;

    /// <summary>The template of the elements. Its size along the axis is that of every element.</summary>
    public SceneObject? ListElementTemplate;

    /// <summary>Number of elements that are made ahead of time. A larger window gets more.</summary>
    public int ListElementUIPoolSize = 16;
    public Padding ListPadding;
    public float ListElementSpacing;

    /// <summary>Elements kept beyond each end of the view.</summary>
    public int ListElementAllocPadding = 1;

    /// <summary>Width of the soft edge at both ends of the view.</summary>
    public int MaskSoftness;

    public InterfaceRect? Viewport;
    public InterfaceRect? Content;
    public ScrollView? GivenScrollView;

    private readonly List<ActiveElementUI> _activeElementUIs = [];
    private TemplatePool? _listElementUIPool;
    private IOwner? _owner;
    private float _viewportSize;
    private float _listElementSize;
    private int _activeElementFirst;
    private int _activeElementCountTarget;

    public interface IOwner
    {
        int ElementCount { get; }

        void InitialiseElementUI(SceneObject elementUI, int elementIdx);

        void UninitialiseElementUI(SceneObject elementUI, int elementIdx);
    }

    public abstract Axis ScrollAxis { get; }

    /// <summary>
    /// Number of rows in a list that moves sideways, or of columns in any other list. If the first one has room for all elements,
    /// only that one is filled. The elements have to stretch from side to side.
    /// </summary>
    public int Lanes
    {
        get;
        set
        {
            field = value;
            ManualRefresh();
        }
    } = 1;

    public ScrollView ScrollView => GivenScrollView!;

    public float ListElementSize => _listElementSize;

    private bool IsVertical => ScrollAxis == Axis.Vertical;

    private float PaddingBefore => IsVertical ? ListPadding.Top : ListPadding.Left;

    private float PaddingAfter => IsVertical ? ListPadding.Bottom : ListPadding.Right;

    private float ElementStep => _listElementSize + ListElementSpacing;

    private int FilledLanes => Lanes > 1 && SizeOf(_owner.OrNone()?.ElementCount ?? 0) > _viewportSize ? Lanes : 1;

    /// <summary>
    /// False before the list is created. Changes are only noted then, because everything is refreshed when it is switched on.
    /// </summary>
    private bool IsBuilt => _listElementUIPool;

    /// <summary>Where the element begins in the content. Positions below the top are negative.</summary>
    public float GetElementPosition(int elementIdx)
    {
        float inset = InsetOf(elementIdx);
        return IsVertical ? -inset : inset;
    }

    /// <summary>How far the list is scrolled when the element stands in its middle, or as near to it as the ends allow.</summary>
    public float GetScrollToCentre(int elementIdx)
    {
        float view = SizeAlongAxis(Viewport!);
        return Math.Clamp(InsetOf(elementIdx) - (view - _listElementSize) / 2, 0, Math.Max(0, SizeAlongAxis(Content!) - view));
    }

    public void ManualRefresh()
    {
        if (!IsBuilt)
            return;
        RefreshViewportSize();
        RefreshPlaces();
        RefreshActiveFirst();
        RefreshActiveCountTarget();
        RefreshActiveAllocation();
    }

    /// <summary>Fills all elements anew. To be called when the owner's data has changed.</summary>
    public void FullReset()
    {
        DestroyAllActiveElementUIs();
        ManualRefresh();
    }

    public void DestroyAllActiveElementUIs() => KeepOnly(0, 0);

    public void OnElementCountChanged() => ManualRefresh();

    public void ForEachActiveElement(Action<SceneObject, int> action)
    {
        foreach (var active in _activeElementUIs)
            action(active.Go, active.Idx);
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
        RefreshPlaces();
        RefreshActiveCountTarget();
    }

    public void SetActiveFirst(int newActiveFirst)
    {
        newActiveFirst = Math.Min(Math.Max(newActiveFirst, 0), (_owner.OrNone()?.ElementCount ?? 0) - 1);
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

    protected override void OnEnabled() => ManualRefresh();

    protected override void OnUpdate()
    {
        RefreshViewportSize();
        RefreshActiveFirst();
    }

    private float InsetOf(int element) => PaddingBefore + element / FilledLanes * ElementStep;

    /// <summary>Length of a lane with so many elements, padding included.</summary>
    private float SizeOf(int elements) => ElementStep * elements + PaddingBefore + PaddingAfter - ListElementSpacing;

    private float SizeAlongAxis(InterfaceRect rect) => IsVertical ? rect.Height : rect.Width;

    private void RefreshViewportSize() => SetViewportSize(SizeAlongAxis(Viewport!));

    private void RefreshPlaces()
    {
        if (!_owner.Exists() || _listElementSize <= 0)
            return;
        foreach (var (view, index) in _activeElementUIs)
            PlaceView(view, index);
        float size = SizeOf((_owner.ElementCount + FilledLanes - 1) / FilledLanes);
        if (IsVertical)
            Content!.Height = size;
        else
            Content!.Width = size;
    }

    private void RefreshActiveFirst()
    {
        if (ElementStep <= 0)
            return;
        float scrolled = IsVertical ? Content!.AnchoredPosition.Y : -Content!.AnchoredPosition.X;
        SetActiveFirst(((int)(scrolled / ElementStep) - ListElementAllocPadding) * FilledLanes);
    }

    private void RefreshActiveCountTarget()
    {
        if (_listElementSize > 0 && _viewportSize > 0)
            SetActiveCountTarget(((int)MathF.Ceiling(_viewportSize / ElementStep) + 2 * ListElementAllocPadding + 1) * FilledLanes);
    }

    /// <summary>Releases the views that left the window and makes those that are missing.</summary>
    private void RefreshActiveAllocation()
    {
        if (!_owner.Exists())
            return;
        int first = Math.Max(_activeElementFirst, 0);
        int end = Math.Min(_activeElementFirst + _activeElementCountTarget, _owner.ElementCount);
        KeepOnly(first, end);
        // The player may make the window larger than the pool was made for.
        _listElementUIPool!.MakeAtLeast(end - first);
        for (int index = first; index < end; index++)
            if (!HasView(index))
                Create(index);
    }

    private void KeepOnly(int first, int end)
    {
        for (int i = 0; i < _activeElementUIs.Count; )
            if (_activeElementUIs[i].Idx >= first && _activeElementUIs[i].Idx < end)
                i++;
            else
                Release(i);
    }

    private bool HasView(int index)
    {
        foreach (var active in _activeElementUIs)
            if (active.Idx == index)
                return true;
        return false;
    }

    private void Release(int place)
    {
        var (view, index) = _activeElementUIs[place];
        _activeElementUIs.RemoveAt(place);
        _owner!.UninitialiseElementUI(view, index);
        _listElementUIPool!.ReturnToPool(view);
    }

    private void Create(int index)
    {
        var view = _listElementUIPool!.AllocateFromPool()!;
        PlaceView(view, index);
        _owner!.InitialiseElementUI(view, index);
        _activeElementUIs.Add(new ActiveElementUI(view, index));
    }

    private void PlaceView(SceneObject view, int index)
    {
        var rect = view.Rect;
        rect.PlaceAtEdge(IsVertical ? Edge.Top : Edge.Left, InsetOf(index), _listElementSize);
        float lane = index % FilledLanes;
        var (min, max) = (rect.AnchorMin, rect.AnchorMax);
        if (IsVertical && min.X < max.X)
            (rect.AnchorMin, rect.AnchorMax) = (min with { X = lane / Lanes }, max with { X = (lane + 1) / Lanes });
        else if (!IsVertical && min.Y < max.Y)
            (rect.AnchorMin, rect.AnchorMax) = (min with { Y = 1 - (lane + 1) / Lanes }, max with { Y = 1 - lane / Lanes });
    }

    private readonly record struct ActiveElementUI(SceneObject Go, int Idx);
}
