using System.Numerics;
using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.Framework.Tweens;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Ui.Widgets;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Merge.Ships;

/// <summary>Shows a ship that turns slowly over its mirror image. The player can swing it by dragging on this element.</summary>
public sealed class ShipModelViewer() : Turnable(dragSensitivity: new(-200, -500))
{
    /// <summary>Angles at the beginning, in degrees: how far the camera looks down, and how the ship is turned.</summary>
    public static readonly Vector2 DefaultAngles = new(35, 120);

    public static readonly Vector2 DefaultIdleRotationSpeed = new(0, 10);

    private const float ShipLength = 10;

    /// <summary>Height of the ship's middle over the mirror, around which the camera circles.</summary>
    private const float HeightOverMirror = 1.5f;

    /// <summary>Least distance from the ship's lowest point to the mirror. A ship with a high fin pushes the mirror down, or it would stand in it.</summary>
    private const float LeastGap = 0.1f;
    private const float SteepestView = 90;

    public Image ShipPicture = null!;

    public Image ShipReflectionPicture = null!;

    public Atmosphere Light = new();

    /// <summary>Whether the engines burn.</summary>
    public bool ShowsThrusters;

    private readonly View _ship = new(isReflection: false);
    private readonly View _reflection = new(isReflection: true);
    private Ship? _data;
    private Vector2 _angles;

    public Vector2 IdleRotationSpeed { get; set; } = DefaultIdleRotationSpeed;

    public float AngleX
    {
        get => _angles.X;
        set => _angles.X = value;
    }

    public float AngleY
    {
        get => _angles.Y;
        set => _angles.Y = value;
    }

    /// <summary>How far the ship is above its usual place.</summary>
    public float ShipHeight { get; set; }

    public float Hue0to1 { get; set; }

    public void SetShip(Ship ship)
    {
        Clear();
        _data = ship;
        Hue0to1 = ShipHues.GetShipHue0to1(ship.ItemId);
    }

    public void TweenAngleY(float duration, float from, float to, Easing.EaseType ease = Easing.EaseType.Linear, float delay = 0) =>
        Tweening.Tween(
            from,
            to,
            duration,
            angle => AngleY = angle,
            new()
            {
                Ease = ease,
                Delay = delay,
                Owner = Object,
                ShowsStart = true,
            }
        );

    protected override void OnEnabled()
    {
        base.OnEnabled();
        _angles = DefaultAngles;
        AngularVelocity = IdleRotationSpeed;
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        Clear();
    }

    protected override void OnUpdate()
    {
        FollowPlayer(IdleRotationSpeed);
        _angles += AngularVelocity * Clock.UnscaledDelta;
        if (AngleX is < 0 or > SteepestView)
        {
            AngleX = Math.Clamp(AngleX, 0, SteepestView);
            AngularVelocity = AngularVelocity with { X = 0 };
        }
    }

    /// <summary>Draws the ship as soon as its model is loaded.</summary>
    protected override void OnLateUpdate()
    {
        if (_data is not { IsTemplateReady: true } data)
            return;
        _ship.Show(this, ShipPicture, data);
        _reflection.Show(this, ShipReflectionPicture, data);
    }

    private void Clear()
    {
        _ship.Clear();
        _reflection.Clear();
    }

    /// <summary>One of the two pictures, with what draws it.</summary>
    private sealed class View(bool isReflection)
    {
        private static readonly Rect WholePicture = new(0, 0, 1, 1);
        private static readonly Rect UpsideDown = new(0, 1, 1, -1);

        /// <summary>Width and height of the picture in pixels.</summary>
        private const int PictureSize = 1024;

        /// <summary>Width of the outline that sets the ship off from the colour behind it.</summary>
        private const float OutlineWidth = 600;

        private ModelDrawer? _drawer;
        private RenderTexture? _picture;

        public void Show(ShipModelViewer viewer, Image image, Ship ship)
        {
            var drawer = _drawer.OrNone() ?? Start(viewer, image, ship);
            float push = Math.Max(0, drawer.ModelHeight / 2 + LeastGap - HeightOverMirror);
            // A mirror shows what could be seen from behind it.
            drawer.CameraAngleX = isReflection ? -viewer.AngleX : viewer.AngleX;
            drawer.ModelAngles = new Vector3(0, viewer.AngleY, 0);
            drawer.ModelPosition = new Vector3(0, viewer.ShipHeight + (isReflection ? 2 * push : 0), 0);
            drawer.Values.SetHue(viewer.Hue0to1);
        }

        public void Clear()
        {
            _drawer.OrNone()?.Object.Destroy();
            _picture?.Dispose();
            (_drawer, _picture) = (null, null);
        }

        private ModelDrawer Start(ShipModelViewer viewer, Image image, Ship ship)
        {
            int size = Fidelity.IsSimple ? PictureSize / 2 : PictureSize;
            if (isReflection)
                size /= 2;
            _picture = new RenderTexture($"{ship.ItemId} in 3D", size, size);
            image.Sprite = new Sprite(_picture.Name, _picture, isReflection ? UpsideDown : WholePicture);
            var visual = ship.Template!.Get<ActorVisualShip>()!;
            var view = new ModelView(viewer.Light) { Pose = Matrix4x4.CreateTranslation(0, HeightOverMirror, 0) };
            _drawer = ModelDrawer.Create(
                visual.Hull!,
                _picture,
                ShipLength,
                view,
                thrusters: viewer.ShowsThrusters ? visual.Thrusters : null
            );
            _drawer.Values.SetFloat(ShaderProperty.Outline, OutlineWidth);
            return _drawer;
        }
    }
}
