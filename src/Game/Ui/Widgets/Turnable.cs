using System.Numerics;
using Quennarvolt.Game.Framework.Mathematics;
using Quennarvolt.Game.Ui.Input;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Interface.Focusing;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Ui.Widgets;

/// <summary>Something that the player turns with a finger, or by keys while it has the focus.</summary>
/// <param name="dragSensitivity">Degrees around both axes for a drag over the whole width.</param>
/// <param name="turnsOnInHand">Whether it keeps turning while the finger rests or is beside it. Otherwise it stops when the finger does.</param>
public abstract class Turnable(Vector2 dragSensitivity, bool turnsOnInHand = false) : Control
{
    private const float VelocityDecayLambda = 0.15f;
    private const float DragHintDelay = 2;

    /// <summary>Degrees per second.</summary>
    private const float FastestByKeys = 260;

    public FadeGroup? DragHint;

    /// <summary>The left and the right key work like pedals, whose value rises and falls gradually.</summary>
    private AnalogButton _less = null!;
    private AnalogButton _more = null!;
    private Vector2 _lastDrag;
    private float _untilDragHint;

    /// <summary>Degrees per second.</summary>
    public Vector2 AngularVelocity { get; set; }

    /// <summary>The player is turning it.</summary>
    protected bool IsTurned => IsPressed || KeyValue != 0;

    /// <summary>The finger is within its bounds.</summary>
    protected bool IsPointed => Rect.ContainsScreenPoint(Pointer.Position);

    /// <summary>How strongly the keys turn it, from -1 to 1.</summary>
    private float KeyValue => _more.Value - _less.Value;

    public override void OnPointerDown(PointerEvent pointer)
    {
        base.OnPointerDown(pointer);
        _lastDrag = pointer.Position;
    }

    protected override void OnCreated()
    {
        (_less, _more) = (AddPedal(), AddPedal());
        (_less.OppositeButton, _more.OppositeButton) = (_more, _less);
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        _untilDragHint = DragHintDelay;
        if (DragHint)
            DragHint.Alpha = 0;
    }

    /// <summary>Left and right turn it. The other arrows move the focus.</summary>
    protected override bool OnArrow(Edge direction) => direction is Edge.Left or Edge.Right;

    /// <param name="idleVelocity">The velocity that it approaches when it is left alone.</param>
    protected void FollowPlayer(Vector2 idleVelocity)
    {
        FollowKey(_less, Key.Left);
        FollowKey(_more, Key.Right);
        if (IsPressed)
            FollowFinger();
        else
            AngularVelocity = Maths.LambdaApproach(AngularVelocity, idleVelocity + VelocityByKeys(), VelocityDecayLambda);
        _untilDragHint = IsTurned ? float.PositiveInfinity : _untilDragHint - Clock.UnscaledDelta;
        if (DragHint)
            DragHint.Alpha = Scalars.MoveTowards(DragHint.Alpha, _untilDragHint <= 0 ? 1 : 0, Clock.UnscaledDelta);
    }

    private AnalogButton AddPedal()
    {
        // A pedal has little effect at first.
        var way = new Curve(new(0, 0), new(1, 1, SlopeIn: 2));
        var pedal = Object.Add<AnalogButton>();
        pedal.Params = new AnalogButtonParams
        {
            DownTime = 0.4f,
            UpTime = 0.25f,
            DownCurve = way,
            UpCurve = way,
        };
        return pedal;
    }

    /// <summary>Moves the pedal with its key while this has the focus.</summary>
    private void FollowKey(AnalogButton pedal, Key key)
    {
        bool isHeld = InterfaceEvents.IsEnabled && Focus.IsShown && Focus.Current == this && Keys.IsHeld(key);
        if (isHeld && !pedal.IsDown)
            pedal.OnPressed();
        else if (!isHeld && pedal.IsDown)
            pedal.OnReleased();
    }

    private void FollowFinger()
    {
        if (turnsOnInHand && !IsPointed)
            return;
        var way = (Pointer.Position - _lastDrag) / Rect.GetScreenArea().Width;
        _lastDrag = Pointer.Position;
        if (turnsOnInHand && way == Vector2.Zero)
            return;
        AngularVelocity = new Vector2(way.Y, way.X) * dragSensitivity / Clock.UnscaledDelta;
    }

    /// <summary>Turns to the side to which a finger would drag it.</summary>
    private Vector2 VelocityByKeys() => new(0, KeyValue * FastestByKeys * MathF.Sign(dragSensitivity.Y));
}
