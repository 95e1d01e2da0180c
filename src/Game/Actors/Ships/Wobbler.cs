using System.Numerics;
using Quennarvolt.Game.Actors.Moves;
using Quennarvolt.Game.Framework.Mathematics;
using Quennarvolt.Game.Framework.Tweens;
using Quennarvolt.Game.Tracks;
using Quennarvolt.Platform.Animation;
using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Actors.Ships;

/// <summary>Lets a ship's model float on its spot and shake when it is hit.</summary>
public sealed class Wobbler : Component
{
    private const float TweenToNewNoiseSettingsDuration = 2;
    private const float FrozenTimeScale = Shares.Quarter;
    private const int MostJolts = 4;

    /// <summary>Distance from the camera beyond which the ship would move by less than a pixel.</summary>
    private const float FarthestSeen = 200;

    /// <summary>Whether the ship is only on show. It floats like one that waits for its start.</summary>
    public bool IsOnShow;

    private readonly Jolt[] _jolts = new Jolt[MostJolts];
    private NoiseProfile? _idle;
    private NoiseProfile? _racing;
    private NoiseProfile? _profile;
    private ActorLogicShip? _ship;
    private Vector3 _initModelPos;
    private float _movementNoiseTimeOffset;
    private float _tweenFactor = 1;
    private SimpleTransform _before;
    private SimpleTransform _current = SimpleTransform.Identity;

    /// <summary>How the model is moved now, without its jolts. Null until it has begun to float.</summary>
    private SimpleTransform? _shown;
    private int _nextJolt;

    private record struct Jolt(float Time, float Duration, float Magnitude, float Frequency)
    {
        public readonly Vector3 Offset()
        {
            float left = 1 - Time / Duration;
            float strength = Magnitude * left * left;
            return Vector3.UnitZ * (MathF.Sin(MathF.Tau * Frequency * Time) * strength)
                + SharedRandom.OnUnitSphere * (MathF.Sin(MathF.Tau * Frequency * 4 * Time) * strength / 5);
        }
    }

    public void EngineIgnitionJolt() => Shake(1, 0.35f, 1.5f, variation: 0.25f);

    /// <summary>Jerks the ship back from a shot that it fires ahead.</summary>
    public void RecoilJolt() => Shake(0.33f, -1.5f, 1.5f, variation: 0.25f);

    public void ShieldHitJolt() => Shake(1, 0.5f, 2, variation: 0.5f);

    public void ShieldDestroyedJolt() => Shake(2, 0.65f, 2.5f, variation: 0.75f);

    /// <summary>Shakes a new ship together with the camera that shows it.</summary>
    public void CamShakeImpulse() => Shake(1.5f, 0.5f, 5, variation: 1.5f);

    protected override void OnCreated()
    {
        _ship = GetInParents<ActorLogicShip>(includeInactive: true);
        _initModelPos = Transform.LocalPosition;
        _movementNoiseTimeOffset = SharedRandom.Range(0f, 999f);
        _idle = AssetLibrary.Find<NoiseProfile>("ShipWobbleNoise_Idle");
        _racing = AssetLibrary.Find<NoiseProfile>("ShipWobbleNoise_RacingSmall");
    }

    protected override void OnLateUpdate()
    {
        ChooseProfile();
        // The ship's position is at hand. The model's would have to be worked out from all of its parents.
        var place = (_ship.OrNone()?.Transform ?? Transform).Position;
        if (_profile is not null && RenderList.IsNearCamera(place, FarthestSeen))
        {
            float time = _movementNoiseTimeOffset + (float)Clock.Time;
            var offset = _profile.PositionAt(time);
            // The model never dips below its rest height.
            _current = new SimpleTransform(offset with { Y = MathF.Max(0, offset.Y) }, _profile.RotationAt(time));
        }
        _tweenFactor = MathF.Min(1, _tweenFactor + Clock.Delta / TweenToNewNoiseSettingsDuration);
        var shown = _tweenFactor < 1 ? Blend() : _current;
        Transform.LocalPosition = _initModelPos + shown.Position + SumOfJolts();
        Transform.LocalRotation = shown.Rotation;
        _shown = shown;
    }

    private SimpleTransform Blend() =>
        new(
            Easing.Ease(Easing.EaseType.EaseInOut, _tweenFactor, 1, _before.Position, _current.Position),
            Easing.Ease(Easing.EaseType.EaseInOut, _tweenFactor, 1, _before.Rotation, _current.Rotation)
        );

    private void ChooseProfile()
    {
        bool isFrozen = _ship == null && !IsOnShow || TrackClock.Scale < FrozenTimeScale;
        bool isWaiting = IsOnShow || _ship.OrNone() is { MovementSystem.CurrentMove: MoveShipStartLine };
        var wanted =
            isFrozen ? null
            : isWaiting ? _idle
            : _racing;
        if (ReferenceEquals(wanted, _profile))
            return;
        if (_shown is { } shown)
            (_before, _tweenFactor) = (shown, 0);
        _profile = wanted;
    }

    /// <param name="variation">How far the frequency may differ, up or down.</param>
    private void Shake(float duration, float magnitude, float frequency, float variation)
    {
        _jolts[_nextJolt] = new Jolt(0, duration, magnitude, frequency + SharedRandom.Range(-variation, variation));
        _nextJolt = (_nextJolt + 1) % MostJolts;
    }

    private Vector3 SumOfJolts()
    {
        var sum = Vector3.Zero;
        for (int i = 0; i < MostJolts; i++)
        {
            ref var jolt = ref _jolts[i];
            if (jolt.Time >= jolt.Duration)
                continue;
            sum += jolt.Offset();
            jolt.Time += Clock.Delta;
        }
        return sum;
    }
}
