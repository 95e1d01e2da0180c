using Quennarvolt.Game.Tracks.Cameras;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;
using Quennarvolt.Platform.Rendering.Effects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Actors.Ships;

/// <summary>
/// A hit that reaches the hull: it flashes white and drags fire and soot behind it for a moment. Who watches the ship feels it: the
/// camera shakes, and time all but stands still.
/// </summary>
public sealed class HullHit : Component
{
    private const float FlashSeconds = 0.08f;
    private const float StandstillSeconds = 0.07f;
    private const float StandstillTimeScale = 0.05f;

    /// <summary>Hits that follow each other would make it stutter.</summary>
    private const float SecondsBetweenStandstills = 1.5f;

    private static readonly int Flash = ShaderProperty.Id("_ShieldFlash");

    public MeshRenderer Hull = null!;
    public ParticleSystem Fire = null!;

    private float _flashLeft;
    private bool _isStandstill;
    private float _sinceStandstill = SecondsBetweenStandstills;

    public void Show()
    {
        Fire.Restart();
        _flashLeft = FlashSeconds;
        Hull.Overrides.SetFloat(Flash, 1);
        bool isWatched = GetInParents<IWatchable>() is { } ship && GameCamera.ShakeWhereWatched(ship, decayLambda: 0.1f, intensity: 0.6f, frequency: 9);
        if (!isWatched || _sinceStandstill < SecondsBetweenStandstills)
            return;
        _sinceStandstill = 0;
        _isStandstill = true;
        Clock.RequestTimeScale(this, StandstillTimeScale);
    }

    protected override void OnUpdate()
    {
        _sinceStandstill += Clock.UnscaledDelta;
        if (_isStandstill && _sinceStandstill > StandstillSeconds)
            EndStandstill();
        if (_flashLeft > 0 && (_flashLeft -= Clock.Delta) <= 0)
            Hull.Overrides.SetFloat(Flash, 0);
    }

    protected override void OnDisabled()
    {
        EndStandstill();
        _flashLeft = 0;
        Hull.Overrides.SetFloat(Flash, 0);
    }

    private void EndStandstill()
    {
        _isStandstill = false;
        Clock.ReleaseTimeScale(this);
    }
}
