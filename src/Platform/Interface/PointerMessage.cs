/*
 * Routes pointer events to the components of scene objects. Each static instance pairs an
 * interface with the delegate of PointerHandlers that serves the same event, so a component can
 * listen in either way. A caller picks the instance for its event, may look for the receiving
 * object with FindListener, and passes an object to Tell, which doesn't search upwards itself.
 * Both ask Listens about each component, so they agree on who counts as a listener.
 */
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Platform.Interface;

/// <summary>One kind of pointer event: who listens to it and how it is told.</summary>
internal abstract class PointerMessage
{
    public static readonly PointerMessage Down = new Kind<IPointerDown>((to, e) => to.OnPointerDown(e), handlers => handlers.Down);
    public static readonly PointerMessage Up = new Kind<IPointerUp>((to, e) => to.OnPointerUp(e), handlers => handlers.Up);
    public static readonly PointerMessage Click = new Kind<IPointerClick>((to, e) => to.OnPointerClick(e), handlers => handlers.Click);
    public static readonly PointerMessage Enter = new Kind<IPointerEnter>((to, e) => to.OnPointerEnter(e), handlers => handlers.Enter);
    public static readonly PointerMessage Exit = new Kind<IPointerExit>((to, e) => to.OnPointerExit(e), handlers => handlers.Exit);
    /// <summary>
    /// PointerHandlers has no delegate for this event, so the null keeps it from counting as a
    /// listener; only the interface does.
    /// </summary>
    public static readonly PointerMessage BeforeDrag = new Kind<IBeforeDrag>((to, e) => to.OnBeforeDrag(e), static _ => null);
    public static readonly PointerMessage BeginDrag = new Kind<IBeginDrag>((to, e) => to.OnBeginDrag(e), handlers => handlers.BeginDrag);
    public static readonly PointerMessage Drag = new Kind<IDrag>((to, e) => to.OnDrag(e), handlers => handlers.Drag);
    public static readonly PointerMessage EndDrag = new Kind<IEndDrag>((to, e) => to.OnEndDrag(e), handlers => handlers.EndDrag);
    public static readonly PointerMessage Drop = new Kind<IDrop>((to, e) => to.OnDrop(e), handlers => handlers.Drop);
    public static readonly PointerMessage Scroll = new Kind<IScroll>((to, e) => to.OnScroll(e), static _ => null);

    /// <summary>The nearest object that listens, from the given one upwards.</summary>
    public SceneObject? FindListener(SceneObject? from)
    {
        // The object itself comes first, then its parents. If a label without listeners lies in a
        // button with a Click handler, the button is returned. A null start gives null.
        for (var at = from.OrNone()?.Transform; at is not null; at = at.Parent)
        for (int i = 0; i < at.Object.Components.Count; i++)
            if (Listens(at.Object.Components[i]))
                return at.Object;
        return null;
    }

    /// <summary>Tells all components of the object that listen. One that fails is logged and stops nothing else.</summary>
    public void Tell(SceneObject? target, PointerEvent pointer)
    {
        if (target.OrNone() is not { } listener)
            return;
        for (int i = 0; i < listener.Components.Count; i++)
        {
            var component = listener.Components[i];
            // Asked right before each call, so a component that an earlier listener has just
            // disabled is passed over.
            if (!Listens(component))
                continue;
            try
            {
                Tell(component, pointer);
            }
            catch (Exception exception)
            {
                Log.Exception(exception, component);
            }
        }
    }

    protected abstract bool Listens(Component component);

    protected abstract void Tell(Component component, PointerEvent pointer);

    private sealed class Kind<T>(Action<T, PointerEvent> tell, Func<PointerHandlers, Action<PointerEvent>?> handler) : PointerMessage
        where T : class
    {
        /// <summary>
        /// A PointerHandlers whose delegate for this event is null doesn't listen, which lets
        /// FindListener go on to the parent.
        /// </summary>
        protected override bool Listens(Component component) =>
            component.IsEnabled
            && component.IsAlive
            && (component is T || (component is PointerHandlers handlers && handler(handlers) is not null));

        protected override void Tell(Component component, PointerEvent pointer)
        {
            // Call this only after Listens was true: what isn't a T must then be a
            // PointerHandlers, and the cast relies on that.
            if (component is T listener)
                tell(listener, pointer);
            else
                handler((PointerHandlers)component)?.Invoke(pointer);
        }
    }
}
