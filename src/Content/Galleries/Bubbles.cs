/*
 * Shows a pool at work: bubbles are created at a steady pace, rise, and go back to be used again.
 * OnInitialize makes the template and the pool, and OnInitialized starts the repeated creation.
 * Each bubble moves itself and, at the top, asks its destroyer to take it back. The changes of
 * state that follow update the count and choose the next starting place.
 */
using System.Numerics;
using Quennarvolt.Content.Ui;
using Quennarvolt.Game.Framework.Pools;
using Quennarvolt.Game.Framework.Timing;
using Quennarvolt.Game.Ui.Widgets;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Content.Galleries;

/// <summary>Bubbles rise and burst. There are never more than the pool has.</summary>
internal sealed class Bubbles : ActiveCopies<Bubbles.Bubble>
{
    /// <summary>
    /// A bubble needs 62 / 34, about 1.8 seconds, to reach the top. With a new one each 0.3
    /// seconds, about six are under way, so the pool is used right up to its limit.
    /// </summary>
    private const int Most = 6;
    private const float Size = 18;
    private const float HalfWidth = 42;
    private const float SecondsBetween = 0.3f;

    /// <summary>Tells how many bubbles there are.</summary>
    public Label Count = null!;

    protected override void OnInitialize()
    {
        var room = this.Rect;
        var template = room.Panel("Bubble", Place.BottomCentre(0, Size, Size), Styles.Card(Palette.Cyan, Size / 2)).Object;
        template.Add<Bubble>();
        // Switched off before the pool gets it, so the template itself does not rise.
        template.SetActive(false);
        var pool = Object.Add<TemplatePool>();
        pool.Templates = [new TemplatePool.TemplateInfo(template, Most)];
        // Comes last, when the pool has its templates.
        UsePool(pool);
    }

    protected override void OnInitialized() => this.InvokeRepeating(() => CreateInstance(), SecondsBetween);

    protected override void OnInstanceCreated(Bubble instance) => ShowCount();

    protected override void OnSetInstanceStateAllocated(Bubble instance)
    {
        base.OnSetInstanceStateAllocated(instance);
        // Makes the bubble pop at each reuse, not just when its object is first made.
        ScalePopper.Pop(instance.Object, popScale: 1.6f);
    }

    /// <summary>A bubble that is free waits at the bottom, each time somewhere else.</summary>
    protected override void OnSetInstanceStateFree(Bubble instance)
    {
        base.OnSetInstanceStateFree(instance);
        ShowCount();
        // Allocation sets no position. Without this line a reused bubble would still be above the
        // top and would be handed back at its next update.
        instance.Rect.AnchoredPosition = new Vector2(SharedRandom.Range(-HalfWidth, HalfWidth), 0);
    }

    private void ShowCount() => Count.Text = $"{Instances.Count()} of {Most}";

    internal sealed class Bubble : InterfacePart, IManagedInstance<Bubble>
    {
        private const float Speed = 34;
        private const float Top = 62;

        /// <summary>
        /// Set through the interface by whoever manages the bubble. Without one the bubble simply
        /// goes on rising.
        /// </summary>
        private IObjectDestroyer<Bubble>? _destroyer;

        /// <summary>
        /// The node has to hold the bubble itself, and a property initializer cannot refer to this.
        /// </summary>
        public Bubble() => InstanceListNode = new LinkedListNode<Bubble>(this);

        public LinkedListNode<Bubble> InstanceListNode { get; }

        IObjectDestroyer<Bubble>? IManagedInstance<Bubble>.InstanceDestroyer
        {
            set => _destroyer = value;
        }

        /// <summary>
        /// Scales the step by the time passed, so the speed does not depend on the frame rate: 0.02
        /// seconds move it by 0.68.
        /// </summary>
        protected override void OnUpdate()
        {
            var rect = Rect;
            rect.AnchoredPosition += new Vector2(0, Speed * Clock.Delta);
            if (rect.AnchoredPosition.Y > Top)
                _destroyer.OrNone()?.DestroyObject(this);
        }
    }
}
