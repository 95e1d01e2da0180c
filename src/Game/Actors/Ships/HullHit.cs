using Quennarvolt.Game.Tracks.Cameras;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;
using Quennarvolt.Platform.Rendering.Effects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Actors.Ships;

/// <summary>
/// Shows a hit that reaches the hull: the ship flashes white and trails fire and soot for a moment, and the camera that watches it
/// shakes.
/// </summary>
public sealed class HullHit : Component
{
    private const float FlashSeconds = 0.08f;

    public MeshRenderer Hull = null!;
    public ParticleSystem Fire = null!;

    private float _flashLeft;

    public void Show()
    {
        var ship = GetInParents<ActorLogicShip>()!;
        float strength = ship.ActorDataShip.DamageEffectMultiplier;
        Fire.Restart();
        _flashLeft = FlashSeconds;
        Hull.Overrides.SetFloat(ShaderProperty.Flash, strength);
        GameCamera.ShakeWhereWatched(ship, decayLambda: 0.1f, 0.6f * strength, frequency: 9);
    }

    protected override void OnUpdate()
    {
        if (_flashLeft > 0 && (_flashLeft -= Clock.Delta) <= 0)
            Hull.Overrides.SetFloat(ShaderProperty.Flash, 0);
    }

    protected override void OnDisabled()
    {
        _flashLeft = 0;
        Hull.Overrides.SetFloat(ShaderProperty.Flash, 0);
    }
}
