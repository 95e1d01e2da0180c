using System.Numerics;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Mathematics;
using Quennarvolt.Game.Ui.Widgets;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Meta.Cards;

/// <summary>
/// A large card as a model. It comes flying from where it was small and turns on for a moment; then the player turns it with a finger,
/// the wheel brings it nearer, and the mouse's other button moves it a little. It stays as it was left.
/// </summary>
public sealed class CardViewer() : Turnable(dragSensitivity: new(-200, -300)), IScroll
{
    private const int PictureSize = 1024;
    private const float SecondsOfTurn = 0.5f;
    private const float DriftDecayLambda = 0.8f;

    /// <summary>For the picture on the card, in seconds.</summary>
    private const float LongestWait = 1;

    /// <summary>From the camera to the card, which is one unit thick.</summary>
    private const float Nearest = 440;
    private const float Farthest = 460;
    private const float WheelStep = 4;

    /// <summary>The picture shows so much height: the card with room around it.</summary>
    public const float HeightInPicture = 110;

    private static readonly Vector2 StartAngles = new(0, 25);
    private static readonly Vector2 IdleRotationSpeed = new(0, 10);

    /// <summary>How far the camera can be moved aside and up.</summary>
    private static readonly Vector2 LeastOffset = new(-20, -20);
    private static readonly Vector2 MostOffset = new(20, 5);

    /// <summary>Moves within the viewer.</summary>
    public InterfaceRect Card = null!;
    public Image ImgCard = null!;
    public Atmosphere Light = new();

    /// <summary>Makes a template for each.</summary>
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
    private float _entrance;
    private Vector2 _from;
    private float _fromScale;
    private int _turns = 1;

    public bool IsFrontSeen => MathF.Cos(float.DegreesToRadians(_angles.Y)) >= 0;

    /// <param name="small">Where the card was before, in window pixels.</param>
    /// <param name="turns">On the way.</param>
    public void Show(CardId card, Rect small, int turns)
    {
        Clear();
        _turns = turns;
        Card.ParentRect!.ScreenToLocal(small.Centre, out _from);
        _fromScale = small.Height / Card.GetScreenArea().Height * Card.LocalScale.Y;
        (_angles, AngularVelocity) = (StartAngles, IdleRotationSpeed);
        _offset = _drift = default;
        (_entrance, _distance) = (0, Farthest);
        var model = MakeModel(card);
        _picture = new RenderTexture($"{card} in 3D", PictureSize, PictureSize);
        ImgCard.Sprite = new Sprite(_picture.Name, _picture);
        ImgCard.Object.SetActive(false);
        float fieldOfView = Camera.FieldOfViewFor(HeightInPicture, (Nearest + Farthest) / 2);
        _drawer = ModelDrawer.Create(model, _picture, length: null, new ModelView(Light) { FieldOfView = fieldOfView }, onReady: () => _isReady = true);
        model.Destroy();
        Pose();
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
        ImgCard.Object.SetActive(true);
        _entrance = MathF.Min(1, _entrance + Clock.UnscaledDelta / (SecondsOfTurn * _turns));
        FollowPlayer(idleVelocity: default);
        // What is near moves more slowly.
        float pace = Math.Clamp((_distance - Nearest) / (Farthest - Nearest), 0.5f, 1);
        _angles += AngularVelocity * pace * Clock.UnscaledDelta;
        Move(pace);
        Pose();
    }

    private void Move(float pace)
    {
        Card.ParentRect!.ScreenToLocal(Pointer.Position, out var place);
        // The camera goes the other way.
        var way = (_lastPlace - place) * HeightInPicture / ImgCard.Rect.Height;
        _lastPlace = place;
        _drift = Pointer.IsSecondHeld ? way / Clock.UnscaledDelta : MathHelper.LambdaApproach(_drift, default, DriftDecayLambda, Clock.UnscaledDelta);
        _offset = Vector2.Clamp(_offset + _drift * pace * Clock.UnscaledDelta, LeastOffset, MostOffset);
    }

    private void Pose()
    {
        float way = 1 - MathF.Pow(1 - _entrance, 3);
        Card.AnchoredPosition = Vector2.Lerp(_from, Vector2.Zero, way);
        Card.LocalScale = new(Scalars.Lerp(_fromScale, 1, way));
        if (_drawer.OrNone() is not { } drawer)
            return;
        drawer.CameraAngleX = _angles.X;
        drawer.CameraDistance = _distance;
        drawer.CameraOffset = new Vector3(_offset, 0);
        drawer.ModelAngles = new Vector3(0, _angles.Y - 360 * _turns * (1 - way), 0);
    }

    private void Clear()
    {
        (_isReady, _waited) = (false, 0);
        _drawer.OrNone()?.Object.Destroy();
        _picture?.Dispose();
        (_drawer, _picture) = (null, null);
    }
}
