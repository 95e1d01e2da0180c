using Quennarvolt.Game.Framework.Pools;
using Quennarvolt.Game.Races;
using Quennarvolt.Game.Tracks.Cameras;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Actors.Ships;

/// <summary>The name plate that floats over a racer.</summary>
public sealed class ShipMarker : Component
{
    private const float FadeDuration = 0.5f;

    public FadeGroup? CGProfile;
    public Label? TxtName;
    public Image? ImgProfile;

    private ActorLogicShip? _ship;

    public bool IsVisible => CGProfile.OrNone() is { Alpha: > 0 };

    public void SetUpForUse(ActorLogicShip ship)
    {
        _ship = ship;
        var pilot = ship.IsPlayer ? ControllerRace.Player : ControllerRace.Opponent;
        if (TxtName)
            TxtName!.Text = pilot.Name;
        if (ImgProfile)
            ImgProfile!.Sprite = pilot.Avatar;
        if (CGProfile)
            CGProfile!.Alpha = 0;
    }

    /// <summary>Back to the pool.</summary>
    public void Finish()
    {
        _ship = null;
        if (PoolHubLocal.Instance.OrNone()?.ReturnInstance(Object.InstanceId, PooledObjectType.SHIP_MARKER) != true)
            Object.Destroy();
    }

    protected override void OnLateUpdate()
    {
        if (!_ship)
        {
            Finish();
            return;
        }
        Transform.Position = _ship!.Position;
        if (GameCameraManager.ActiveCamera.OrNone() is { } camera)
            Transform.Rotation = Rotations.Look(Transform.Position - camera.Transform.Position, _ship.Up);
        if (!CGProfile)
            return;
        bool isShown = ControllerRace.ChallengeBehaviour is { ShowAvatarsOnShipMarkers: true };
        CGProfile!.Alpha = Scalars.MoveTowards(CGProfile.Alpha, isShown ? 1 : 0, Clock.UnscaledDelta / FadeDuration);
    }
}
