using System.Numerics;
using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Ui.Widgets;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Game.Ui.Comics;

/// <summary>A ship in the image on its object, drawn anew in each frame as it flies and turns. <see cref="ComicElement"/> moves it.</summary>
public sealed class ComicShip : Component
{
    /// <summary>Every ship is drawn with this length.</summary>
    public const float Length = 10;

    public ItemId Ship;
    public float Hue0to1;

    /// <summary>Shows the ship in its whole length.</summary>
    public ModelView View = null!;

    public float CameraDistance;

    /// <summary>In pixels.</summary>
    public Vector2 PictureSize;

    private ModelDrawer? _drawer;
    private RenderTexture? _picture;
    private Vector3 _position;
    private Vector3 _angles;

    internal void Pose(ComicMotionType type, float value)
    {
        switch (type)
        {
            case ComicMotionType.ShipX:
                _position.X = value;
                break;
            case ComicMotionType.ShipY:
                _position.Y = value;
                break;
            case ComicMotionType.ShipZ:
                _position.Z = value;
                break;
            case ComicMotionType.ShipTurnX:
                _angles.X = value;
                break;
            case ComicMotionType.ShipTurnY:
                _angles.Y = value;
                break;
            case ComicMotionType.ShipTurnZ:
                _angles.Z = value;
                break;
        }
    }

    /// <summary>Draws the ship as soon as its model is made.</summary>
    protected override void OnLateUpdate()
    {
        if (!_drawer && GameData.Instance.GetShipData(Ship) is { IsTemplateReady: true } ship)
            Start(ship);
        if (_drawer)
            (_drawer.ModelPosition, _drawer.ModelAngles) = (_position, _angles);
    }

    protected override void OnDisabled()
    {
        _drawer.OrNone()?.Object.Destroy();
        _picture?.Dispose();
        (_drawer, _picture) = (null, null);
    }

    private void Start(Ship ship)
    {
        _picture = new RenderTexture($"{Ship} in a comic", (int)PictureSize.X, (int)PictureSize.Y);
        Get<Image>()!.Sprite = new Sprite(_picture.Name, _picture);
        _drawer = ModelDrawer.Create(ship.Template!.Get<ActorVisualShip>()!.Hull!, _picture, Length, View);
        _drawer.CameraDistance = CameraDistance;
        _drawer.Values.SetHue(Hue0to1);
    }
}
