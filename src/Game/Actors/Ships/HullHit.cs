using Quennarvolt.Game.Tracks.Cameras;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;
using Quennarvolt.Platform.Rendering.Effects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Actors.Ships;

/// <summary>
/// A hit that reaches the hull: it flashes white and drags fire and soot behind it for a moment. Who watches the ship feels it in
/// the camera.
/// </summary>
public sealed class HullHit : Component
{
    private const float FlashSeconds = 0.08f;

    private static readonly int Flash = ShaderProperty.Id("_ShieldFlash");

    public MeshRenderer Hull = null!;
    public ParticleSystem Fire = null!;

    private float _flashLeft;

    public void Show()
    {
        var ship = GetInParents<ActorLogicShip>()!;
        float strength = ship.ActorDataShip.DamageEffectMultiplier;
        Fire.Restart();
        _flashLeft = FlashSeconds;
        Hull.Overrides.SetFloat(Flash, strength);
        GameCamera.ShakeWhereWatched(ship, decayLambda: 0.1f, 0.6f * strength, frequency: 9);
    }

    protected override void OnUpdate()
    {
        if (_flashLeft > 0 && (_flashLeft -= Clock.Delta) <= 0)
            Hull.Overrides.SetFloat(Flash, 0);
    }

    protected override void OnDisabled()
    {
        _flashLeft = 0;
        Hull.Overrides.SetFloat(Flash, 0);
    }
}
