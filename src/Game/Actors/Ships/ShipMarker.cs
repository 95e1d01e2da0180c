using System.Numerics;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Objects;
using Quennarvolt.Game.Framework.Pools;
using Quennarvolt.Game.Tracks.Cameras;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Actors.Ships;

/// <summary>The name plate that floats over a racer.</summary>
public sealed class ShipMarker : Component
{
    private const float FadeDuration = 0.5f;

    /// <summary>Half the height of the view at the ship's distance, in units, for which the plate has its full size.</summary>
    private const float HalfViewOfFullSize = 46;
    private const float HalfTurn = 180;

    public FadeGroup? Fade;
    public Graphic? ArrowPicture;
    public Graphic? Ground;
    public Label? NameText;
    public Image? ProfilePicture;

    public Canvas? Canvas;

    private ActorLogicShip? _ship;
    private Camera? _seenBy;

    /// <summary>The only camera that sees the plate. Null: the camera that shows the game.</summary>
    public Camera? SeenBy
    {
        get => _seenBy.OrNone();
        set
        {
            _seenBy = value;
            if (Canvas)
                Canvas.Camera = value;
        }
    }

    /// <summary>Whether the plate is to be seen. It fades in and out.</summary>
    public bool IsShown { get; set; }

    /// <summary>
    /// Whether the plate turns with the ship, as on the starting grid, where it can be read from before and from behind. Otherwise it
    /// faces the camera.
    /// </summary>
    public bool RotatesWithShip { get; set; }

    public bool IsVisible => Fade.OrNone() is { Alpha: > 0 };

    public void SetUpForUse(ActorLogicShip ship, PilotCard pilot)
    {
        _ship = ship;
        (IsShown, RotatesWithShip) = (false, true);
        var color = GameColors.OfSide(ship.IsPlayer);
        if (ArrowPicture)
            ArrowPicture.Color = color;
        if (Ground)
            Ground.Color = color;
        if (NameText)
            NameText.Text = pilot.Name;
        if (ProfilePicture)
            ProfilePicture.Sprite = pilot.Avatar;
        if (Fade)
            Fade.Alpha = 0;
    }

    /// <summary>Returns the plate to its pool.</summary>
    public void Finish()
    {
        _ship = null;
        if (PoolHubLocal.Instance?.ReturnInstance(Object.InstanceId, PooledObjectType.SHIP_MARKER) != true)
            Object.Destroy();
    }

    protected override void OnLateUpdate()
    {
        if (!_ship)
        {
            Finish();
            return;
        }
        Transform.Position = _ship.Position;
        if ((SeenBy ?? SceneCameras.ActiveCamera.OrNone()) is { } camera)
        {
            var way = Transform.Position - camera.Transform.Position;
            Transform.Rotation = RotatesWithShip ? RotationOnShip(camera) : Rotations.Look(way, _ship.Up);
            float tangent = Camera.SlopeOf(camera.FieldOfView);
            Transform.LocalScale = new Vector3(MathF.Max(0.5f, way.Length() * tangent / HalfViewOfFullSize));
        }
        if (Fade)
            Fade.Alpha = Scalars.MoveTowards(Fade.Alpha, IsShown ? 1 : 0, Clock.UnscaledDelta / FadeDuration);
    }

    /// <summary>The ship's rotation, or half a turn from it where the camera would see the words mirrored.</summary>
    private Quaternion RotationOnShip(Camera camera) =>
        camera.Transform.IsInFrontOf(_ship!.Transform) ? _ship.Rotation * Rotations.AroundAxis(Vector3.UnitY, HalfTurn) : _ship.Rotation;
}
