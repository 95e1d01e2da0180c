using OrvikEngine;
using Quennarvolt.Game.Races;
using Quennarvolt.Game.Tracks.Cameras;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Actors;

/// <summary>The name plate that floats over a racer.</summary>
public sealed class ShipMarker : Component
{
    private const float FADE_DURATION = 0.5f;

    public FadeGroup? _cGProfile;
    public Label? _txtName;
    public Image? _imgProfile;

    private ActorLogicShip? _ship;

    public bool _pIsVisible => _cGProfile.OrNone() is { Alpha: > 0 };

    public void SetUpForUse(ActorLogicShip ship)
    {
        _ship = ship;
        var pilot = ship._pIsPlayer ? ControllerRace._pPlayer : ControllerRace._pOpponent;
        if (_txtName)
            _txtName!.Text = pilot.Name;
        if (_imgProfile)
            _imgProfile!.Sprite = pilot.Avatar;
        if (_cGProfile)
            _cGProfile!.Alpha = 0;
    }

    /// <summary>Back to the pool.</summary>
    public void Finish()
    {
        _ship = null;
        if (PoolHubLocal._pInstance.OrNone()?.ReturnInstance(Object.InstanceId, ePooledObjectType.SHIP_MARKER) != true)
            Object.Destroy();
    }

    protected override void OnLateUpdate()
    {
        if (!_ship)
        {
            Finish();
            return;
        }
        Transform.Position = _ship!._pPosition;
        if (GameCameraManager._pActiveCamera.OrNone() is { } camera)
            Transform.Rotation = Rotations.Look(Transform.Position - camera.Transform.Position, _ship._pUp);
        if (!_cGProfile)
            return;
        bool isShown = ControllerRace._pChallengeBehaviour is { _pShowAvatarsOnShipMarkers: true };
        _cGProfile!.Alpha = Scalars.MoveTowards(_cGProfile.Alpha, isShown ? 1 : 0, Clock.UnscaledDelta / FADE_DURATION);
    }
}
