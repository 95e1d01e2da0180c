using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Platform.Audio;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Actors.Ships;

/// <summary>The sound of a ship's engines: a hum at rest, wind and jets in flight, a blast when they ignite.</summary>
public sealed class ShipEngineAudio : Component
{
    private const float InitialMuteDuration = 0.1f;
    private const float RandomPitchVariation = 0.2f;

    /// <summary>Shares of the top speed between which the hum gives way to the wind.</summary>
    private static readonly Range FlyingSpeed = new(0.1f, 0.2f);

    private readonly Loop[] _loops =
    [
        new(SoundGroups.ShipEngineIdle, fullVolume: 0.3f, isOfFlight: false),
        new(SoundGroups.ShipEngineFlying, fullVolume: 0.5f, isOfFlight: true),
        new(SoundGroups.ShipEngineFlyingJets, fullVolume: 0.2f, isOfFlight: true),
    ];

    private ActorLogicShip _ship = null!;
    private float _creationTime;

    protected override void OnStart()
    {
        if (!SoundSystem.Exists || TrackRules.Instance is { HasEngineSound: false })
        {
            IsEnabled = false;
            return;
        }
        _ship = GetInParents<ActorLogicShip>()!;
        _creationTime = SoundSystem.RealTime;
        _ship.Died += _ => StopAll();
        _ship.ActorDataShip.FlagShipChanged.Add(OnFlagChanged);
    }

    protected override void OnLateUpdate()
    {
        if (SoundSystem.RealTime - _creationTime < InitialMuteDuration || _ship.IsDead)
            return;
        float flying = FlyingSpeed.InverseLerp(_ship.SpeedNormalised);
        foreach (var loop in _loops)
            loop.Play(loop.IsOfFlight ? flying : 1 - flying, _ship.TargetTrans);
    }

    protected override void OnDisabled() => StopAll();

    private void OnFlagChanged(ActorLogicShip ship, ShipFlags unset, ShipFlags set)
    {
        if (set.HasFlag(ShipFlags.EnginesOn))
            Sounds.Play(SoundGroups.EngineExplosion, Transform.Position);
    }

    private void StopAll()
    {
        foreach (var loop in _loops)
            loop.Stop();
    }

    /// <summary>A sound that goes on for as long as it has any volume.</summary>
    private sealed class Loop(string group, float fullVolume, bool isOfFlight)
    {
        private AudioSource? _source;

        /// <summary>Whether it belongs to a ship in flight. Otherwise it belongs to one at rest.</summary>
        public bool IsOfFlight => isOfFlight;

        /// <param name="share">Share of the full volume. At 0 the sound ends.</param>
        public void Play(float share, Transform place)
        {
            if (share <= 0)
            {
                Stop();
                return;
            }
            if (!_source)
            {
                _source = Sounds.PlayLoop(group, place);
                if (!_source)
                    return;
                _source.Time = SharedRandom.Range(0, _source.Clip?.Seconds ?? 0);
                _source.Pitch = 1 + SharedRandom.Range(-RandomPitchVariation, RandomPitchVariation);
            }
            _source.Volume = fullVolume * share;
        }

        public void Stop()
        {
            if (_source)
                Sounds.StopLoop(_source);
            _source = null;
        }
    }
}
