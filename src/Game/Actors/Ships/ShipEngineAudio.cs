using Quennarvolt.Game.App;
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

    private readonly (string Group, float Volume, bool IsFlying)[] _loops =
    [
        (GlobalDefines.AudioGroupShipEngineIdle, 0.3f, false),
        (GlobalDefines.AudioGroupShipEngineFlying, 0.5f, true),
        (GlobalDefines.AudioGroupShipEngineFlyingJets, 0.2f, true),
    ];

    private readonly AudioSource?[] _sources = new AudioSource?[3];
    private ActorLogicShip _ship = null!;
    private float _creationTime;

    protected override void OnStart()
    {
        if (!SoundFacade.Exists || ControllerGameMode.Current == ControllerGameMode.GameMode.Dev)
        {
            IsEnabled = false;
            return;
        }
        _ship = GetInParents<ActorLogicShip>()!;
        _creationTime = SoundFacade.RealTime;
        _ship.Died += _ => StopAll();
        _ship.ActorDataShip.FlagShipChanged.Add(OnFlagChanged);
    }

    protected override void OnLateUpdate()
    {
        if (SoundFacade.RealTime - _creationTime < InitialMuteDuration || _ship.IsDead)
            return;
        float flying = FlyingSpeed.InverseLerp(_ship.SpeedNormalised);
        for (int i = 0; i < _loops.Length; i++)
            SetVolume(i, _loops[i].Volume * (_loops[i].IsFlying ? flying : 1 - flying));
    }

    protected override void OnDisabled() => StopAll();

    private void OnFlagChanged(ActorLogicShip ship, ShipFlags unset, ShipFlags set)
    {
        if (set.HasFlag(ShipFlags.EnginesOn))
            Sounds.Play(GlobalDefines.AudioGroupEngineExplosion, Transform.Position);
    }

    private void SetVolume(int index, float volume)
    {
        if (volume <= 0)
        {
            Stop(index);
            return;
        }
        if (_sources[index] == null)
        {
            var source = Sounds.PlayLoop(_loops[index].Group, _ship.TargetTrans);
            if (source == null)
                return;
            source.Time = SharedRandom.Range(0, source.Clip?.Seconds ?? 0);
            source.Pitch = 1 + SharedRandom.Range(-RandomPitchVariation, RandomPitchVariation);
            _sources[index] = source;
        }
        _sources[index]!.Volume = volume;
    }

    private void Stop(int index)
    {
        if (_sources[index].OrNone() is not { } source)
            return;
        Sounds.StopLoop(source);
        _sources[index] = null;
    }

    private void StopAll()
    {
        for (int i = 0; i < _sources.Length; i++)
            Stop(i);
    }
}
