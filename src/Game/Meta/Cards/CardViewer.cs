using System.Numerics;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Mathematics;
using Quennarvolt.Game.Framework.Tweens;
using Quennarvolt.Game.Ui.Widgets;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Meta.Cards;

/// <summary>
/// Shows a large card as a model that first turns by itself. The player turns it with a finger, brings it nearer with the wheel
/// and moves it a little with the mouse's other button. It stays as it was left.
/// </summary>
public sealed class CardViewer() : Turnable(dragSensitivity: new(-200, -300), turnsOnInHand: true), IScroll
{
    private const int PictureSize = 1024;
    private const float SecondsOfFlight = 0.5f;
    private const float SecondsOfFall = 0.2f;
    private const float SecondsOfSpin = 1;

    /// <summary>Height at which the card is out of sight, in units of the picture.</summary>
    private const float HeightAbove = 150;

    private const float DriftDecayLambda = 0.8f;

    /// <summary>How long the card waits for its picture, in seconds.</summary>
    private const float LongestWait = 1;

    /// <summary>Range of the distance from the camera to the card, which is one unit thick.</summary>
    private const float Nearest = 440;
    private const float Farthest = 460;
    private const float WheelStep = 4;

    /// <summary>Height that the picture shows: the card with room around it.</summary>
    public const float HeightInPicture = 110;

    private static readonly Vector2 StartAngles = new(0, 25);
    private static readonly Vector2 IdleRotationSpeed = new(0, 10);

    /// <summary>How far the camera can be moved aside and up.</summary>
    private static readonly Vector2 LeastOffset = new(-20, -20);
    private static readonly Vector2 MostOffset = new(20, 5);

    /// <summary>The part of the viewer that moves.</summary>
    public InterfaceRect Card = null!;
    public Image CardPicture = null!;
    public Atmosphere Light = new();

    /// <summary>Makes the model of a card.</summary>
    public Func<CardId, SceneObject> MakeModel = null!;

    private ModelDrawer? _drawer;
    private RenderTexture? _picture;
    private Vector2 _angles;
    private Vector2 _offset;
    private Vector2 _drift;
    private Vector2 _lastPlace;
    private float _distance;
    private bool _isReady;
    private float _waited;
    private Action _enter = static () => { };

    /// <summary>Angle that is added to how the player has turned the card.</summary>
    private float _spin;

    public bool IsFrontSeen => MathF.Cos(float.DegreesToRadians(_angles.Y)) >= 0;

    /// <summary>The card flies in from its place and turns round once.</summary>
    /// <param name="small">Where the card was seen before, in window pixels.</param>
    public void Show(CardId card, Rect small)
    {
        Load(card, StartAngles, Enter);

        void Enter()
        {
            Card.ParentRect!.ScreenToLocal(small.Centre, out var from);
            float scale = small.Height / Card.GetScreenArea().Height * Card.LocalScale.Y;
            Animate(0, 1, SecondsOfFlight, Fly, Easing.EaseType.EaseOut);

            void Fly(float way)
            {
                Card.AnchoredPosition = Vector2.Lerp(from, Vector2.Zero, way);
                Card.LocalScale = new(Scalars.Lerp(scale, 1, way));
                _spin = 360 * way;
            }
        }
    }

    /// <summary>A new card drops in from above and spins.</summary>
    /// <param name="onComing">Called when the card comes into sight.</param>
    public void Present(CardId card, Action onComing) =>
        Load(
            card,
            angles: default,
            () =>
            {
                onComing();
                Animate(HeightAbove, 0, SecondsOfFall, Lift);
                Animate(0, 720, SecondsOfSpin, Spin, Easing.EaseType.EaseOutCircle);
            }
        );

    /// <summary>The card leaves upwards, where it came from.</summary>
    public void TakeAway()
    {
        Animate(_spin, _spin + 360, SecondsOfFall, Spin);
        Animate(0, HeightAbove, SecondsOfFall, Lift);
    }

    public void OnScroll(PointerEvent pointer) => _distance = Math.Clamp(_distance - Pointer.Scroll * WheelStep, Nearest, Farthest);

    protected override void OnDisabled()
    {
        base.OnDisabled();
        Clear();
    }

    protected override void OnUpdate()
    {
        _waited += Clock.UnscaledDelta;
        if (!_isReady && _waited < LongestWait)
            return;
        if (!CardPicture.Object.IsActive)
        {
            CardPicture.Object.SetActive(true);
            _enter();
        }
        FollowPlayer(idleVelocity: default);
        // A near card turns more slowly.
        float pace = Math.Clamp((_distance - Nearest) / (Farthest - Nearest), 0.5f, 1);
        _angles += AngularVelocity * pace * Clock.UnscaledDelta;
        Move(pace);
        Pose();
    }

    private void Load(CardId card, Vector2 angles, Action enter)
    {
        Clear();
        _enter = enter;
        (_angles, AngularVelocity) = (angles, IdleRotationSpeed);
        _offset = _drift = default;
        (_spin, _distance) = (0, Farthest);
        var model = MakeModel(card);
        _picture = new RenderTexture($"{card} in 3D", PictureSize, PictureSize);
        CardPicture.Sprite = new Sprite(_picture.Name, _picture);
        CardPicture.Object.SetActive(false);
        float fieldOfView = Camera.FieldOfViewFor(HeightInPicture, (Nearest + Farthest) / 2);
        _drawer = ModelDrawer.Create(
            model,
            _picture,
            length: null,
            new ModelView(Light) { FieldOfView = fieldOfView },
            onReady: () => _isReady = true
        );
        model.Destroy();
        Pose();
    }

    private void Animate(
        float from,
        float to,
        float seconds,
        Tweening.ValueSetter<float> set,
        Easing.EaseType easeType = Easing.EaseType.Linear
    ) => Tweening.Tween(from, to, seconds, set, new() { Ease = easeType, Owner = Object });

    private void Lift(float height) => Card.AnchoredPosition = new(0, height * CardPicture.Rect.Height / HeightInPicture);

    private void Spin(float angle) => _spin = angle;

    private void Move(float pace)
    {
        Card.ParentRect!.ScreenToLocal(Pointer.Position, out var place);
        // The camera moves against the finger, so that the card follows it.
        var way = (_lastPlace - place) * HeightInPicture / CardPicture.Rect.Height;
        _lastPlace = place;
        _drift = Pointer.IsSecondHeld && IsPointed ? way / Clock.UnscaledDelta : Maths.LambdaApproach(_drift, default, DriftDecayLambda);
        _offset = Vector2.Clamp(_offset + _drift * pace * Clock.UnscaledDelta, LeastOffset, MostOffset);
    }

    private void Pose()
    {
        if (_drawer.OrNone() is not { } drawer)
            return;
        drawer.CameraAngleX = _angles.X;
        drawer.CameraDistance = _distance;
        drawer.CameraOffset = new Vector3(_offset, 0);
        drawer.ModelAngles = new Vector3(0, _angles.Y + _spin, 0);
    }

    private void Clear()
    {
        (_isReady, _waited) = (false, 0);
        _drawer.OrNone()?.Object.Destroy();
        _picture?.Dispose();
        (_drawer, _picture) = (null, null);
    }
}
