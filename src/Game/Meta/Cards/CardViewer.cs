using System.Numerics;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Mathematics;
using Quennarvolt.Game.Ui.Widgets;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Meta.Cards;

/// <summary>
/// A large card. It comes flying from where it was small and turns on for a moment; then the player turns it with a finger, the wheel
/// brings it nearer, and the mouse's other button moves it a little. It stays as it was left.
/// </summary>
public sealed class CardViewer() : Turnable(dragSensitivity: new(200, 300)), IScroll
{
    private const float SecondsOfTurn = 0.5f;
    private const float DriftDecayLambda = 0.8f;

    /// <summary>It comes to stand like this, and turns on at 10 degrees per second.</summary>
    private static readonly Vector2 StartAngles = new(0, 25);
    private static readonly Vector2 IdleRotationSpeed = new(0, 10);

    /// <summary>How far it can be moved, in design units.</summary>
    private static readonly Vector2 LeastOffset = new(-60, -60);
    private static readonly Vector2 MostOffset = new(60, 15);

    private const float SteepestView = 50;
    private const float Nearest = 1.25f;
    private const float WheelStep = 0.05f;

    /// <summary>Degrees from the front, where the light is seen no more.</summary>
    private const float LastGlint = 40;

    /// <summary>Moves within the viewer.</summary>
    public InterfaceRect Card = null!;
    public DrawnElement Picture = null!;
    public SceneObject Front = null!;
    public SceneObject Back = null!;

    /// <summary>Turn together: both sides, and the paper between them.</summary>
    public List<Perspective> Layers = [];

    /// <summary>The foil of the front catches the light as the card turns.</summary>
    public Graphic Glint = null!;

    private Vector2 _angles;
    private Vector2 _offset;
    private Vector2 _drift;
    private Vector2 _lastPlace;
    private float _nearness;
    private float _entrance;
    private Vector2 _from;
    private float _fromScale;
    private int _turns = 1;

    public CardId Id { get; private set; }

    /// <param name="small">Where the card was before, in window pixels.</param>
    /// <param name="turns">On the way.</param>
    public void Show(CardId card, Rect small, int turns)
    {
        (Id, _turns) = (card, turns);
        Picture.Redraw();
        Card.ParentRect!.ScreenToLocal(small.Centre, out _from);
        _fromScale = small.Height / Card.GetScreenArea().Height * Card.LocalScale.Y;
        (_angles, AngularVelocity) = (StartAngles, IdleRotationSpeed);
        _offset = _drift = default;
        (_entrance, _nearness) = (0, 1);
        Pose();
    }

    public void OnScroll(PointerEvent pointer) => _nearness = Scalars.Clamp(_nearness + Pointer.Scroll * WheelStep, 1, Nearest);

    protected override void OnUpdate()
    {
        _entrance = MathF.Min(1, _entrance + Clock.UnscaledDelta / (SecondsOfTurn * _turns));
        FollowPlayer(idleVelocity: default);
        // What is near moves more slowly.
        float pace = Scalars.Lerp(1, 0.5f, (_nearness - 1) / (Nearest - 1));
        _angles += AngularVelocity * pace * Clock.UnscaledDelta;
        Move(pace);
        _angles.X = Scalars.Clamp(_angles.X, -SteepestView, SteepestView);
        Pose();
    }

    private void Move(float pace)
    {
        Card.ParentRect!.ScreenToLocal(Pointer.Position, out var place);
        _drift = Pointer.IsSecondHeld ? (place - _lastPlace) / Clock.UnscaledDelta : MathHelper.LambdaApproach(_drift, default, DriftDecayLambda, Clock.UnscaledDelta);
        _lastPlace = place;
        _offset = Vector2.Clamp(_offset + _drift * pace * Clock.UnscaledDelta, LeastOffset, MostOffset);
    }

    /// <summary>It wanders from one side to the other, and is faint on a card that rests.</summary>
    private void ShowGlint(float angle)
    {
        float way = Scalars.Clamp(MathF.IEEERemainder(angle, 360) / LastGlint, -1, 1);
        Glint.Rect.AnchoredPosition = new Vector2(way * Card.Width / 5, 0);
        Glint.Alpha = Scalars.Clamp(3 * MathF.Abs(way), 0.15f, 1) * (1 - way * way);
    }

    private void Pose()
    {
        float way = 1 - MathF.Pow(1 - _entrance, 3);
        float turned = _angles.Y - 360 * _turns * (1 - way);
        Card.AnchoredPosition = Vector2.Lerp(_from, _offset, way);
        Card.LocalScale = new(Scalars.Lerp(_fromScale, _nearness, way));
        foreach (var layer in Layers)
            layer.Angles = new Vector2(_angles.X, turned);
        ShowGlint(turned + _angles.X);
        bool isFrontSeen = MathF.Cos(float.DegreesToRadians(turned)) >= 0;
        Front.SetActive(isFrontSeen);
        Back.SetActive(!isFrontSeen);
    }
}
