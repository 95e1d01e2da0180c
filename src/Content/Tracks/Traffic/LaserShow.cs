using System.Numerics;
using Quennarvolt.Content.Art.Ships;
using Quennarvolt.Game.Weapons.Laser;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Content.Tracks.Traffic;

/// <summary>Shows the laser's shot at the golden ship: the sky darkens, the beam strikes, and the ship breaks apart.</summary>
internal sealed class LaserShow : Component
{
    private const float Darkening = 0.55f;

    /// <summary>Length of the show. The ship's pieces fly on when the shot is over.</summary>
    private const float Seconds = OrbitalLaser.HitTime + ShipBreakUp.Seconds;

    public GoldenShip Golden = null!;

    private OrbitalBeam _beam = null!;
    private ShipBreakUp? _wreck;
    private float _vignette;
    private bool _isOver = true;

    protected override void OnStart() => _beam = OrbitalBeam.Create();

    protected override void OnLateUpdate()
    {
        // The wreck needs the ship's model, which is there as soon as the ship is.
        if (!_wreck && Golden.Progress is not null)
        {
            _wreck = ShipBreakUp.Create(ShipModels.Of(TeamShips.Golden), hasCoins: true);
            _wreck.ShipSpeed = 0;
        }
        float time = Golden.Laser.ShotTime ?? Seconds;
        if (!_wreck || (_isOver && time >= Seconds))
            return;
        if (_isOver)
            _vignette = ViewEffects.Vignette;
        _isOver = time >= Seconds;
        var place = Golden.Laser.Transform;
        _beam.Transform.SetPose(place.Position, Rotations.FromTo(Vector3.UnitY, place.Up));
        _beam.Show(time);
        _wreck.Transform.SetPose(place.Position, place.Rotation);
        _wreck.Show(time - OrbitalLaser.HitTime);
        ViewEffects.Vignette = _vignette + (_isOver ? 0 : _beam.Darkness * Darkening);
    }
}
