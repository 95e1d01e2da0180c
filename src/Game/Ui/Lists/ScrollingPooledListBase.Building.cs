/*
 * Prepares, once at creation, what the list's refreshes rely on. It resolves the owner, completes
 * the viewport, content and scroll view, then measures the template. The pool comes last because
 * it needs the content as its container, and until it is assigned refreshes return at once.
 */
using System.Numerics;
using Quennarvolt.Game.Framework.Pools;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Ui.Lists;

/// <summary>Finds the list's owner and view and makes its pool when it is created.</summary>
public abstract partial class ScrollingPooledListBase
{
    private static readonly Vector2 MiddleOfLeft = new(0, 0.5f);
    private static readonly Vector2 MiddleOfTop = new(0.5f, 1);

    protected override void OnCreated()
    {
        _owner = (Owner as IOwner).OrNone() ?? (Owner as SceneObject).OrNone()?.Get<IOwner>();
        MakeStructure();
        _listElementSize = SizeAlongAxis(ListElementTemplate!.Rect);
        _listElementUIPool = MakePool();
    }

    private void MakeStructure()
    {
        if (!Viewport)
            Viewport = Rect.Element("ScrollRect", Place.Fill());
        if (!Content)
        {
            Content = Viewport.TouchArea("Content", IsVertical ? Place.Top(0) : Place.Left(0)).Rect;
            // With the pivot on the starting edge, the content grows away from it and its anchored
            // position tells how far the list is scrolled.
            Content.Pivot = IsVertical ? MiddleOfTop : MiddleOfLeft;
        }
        GivenScrollView =
            GivenScrollView.OrNone()
            ?? Viewport.Object.GetOrAdd<ScrollView>(view => (view.IsVertical, view.IsHorizontal) = (IsVertical, !IsVertical));
        GivenScrollView.Viewport = Viewport;
        GivenScrollView.Content = Content;
        var mask = Viewport.Object.GetOrAdd<Mask>();
        // Softens only the scrolling axis: 20 gives (0, 20) in a vertical list and (20, 0) in a
        // sideways one. At zero, an existing mask keeps its softness.
        if (MaskSoftness > 0)
            mask.Softness = IsVertical ? new Vector2(0, MaskSoftness) : new Vector2(MaskSoftness, 0);
    }

    /// <summary>A view with a canvas only stops drawing, which is quicker than switching off all that is below it.</summary>
    private static void Show(SceneObject view, bool isShown)
    {
        var canvas = view.Get<Canvas>();
        // With a canvas this is true even when hiding, so the canvas alone decides what is seen.
        view.SetActive(isShown || canvas is not null);
        if (canvas is not null)
            canvas.IsEnabled = isShown;
    }

    private TemplatePool MakePool()
    {
        var pool = Rect.Element<TemplatePool>("ElementPool", Place.Fill());
        pool.Templates = [new TemplatePool.TemplateInfo(ListElementTemplate!, ListElementUIPoolSize)];
        pool.InstanceName = "Element";
        pool.InstanceContainerOverride = Content;
        // Off because the two handlers below switch the views.
        pool.IsEnableDefaultInstanceStateSetting = false;
        pool.InstanceAllocated += static view => Show(view, true);
        pool.InstanceFreed += static view => Show(view, false);
        pool.Initialize();
        return pool;
    }
}
