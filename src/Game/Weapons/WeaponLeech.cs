using System.Numerics;
using Quennarvolt.Game.Actors;
using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Members;
using Quennarvolt.Game.Framework.Collections;
using Quennarvolt.Game.Tracks;
using Quennarvolt.Platform.Audio;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Weapons;

/// <summary>A beam that takes speed from its target until the target gets away or the ship itself is hit.</summary>
public sealed class WeaponLeech(ActorLogicShip owner, int level) : WeaponBeam(WeaponType.LEECH, owner, level)
{
    private const float TimeFill = 0.75f;

    /// <summary>Number of points over the road that have a wave of their own.</summary>
    private const int PointsOfWave = 5;

    /// <summary>How quickly the beam follows the two ships. In each frame it covers this share of the way, times the frame's seconds.</summary>
    private const float LerpSpeed = 30;

    private readonly LeechBeam _beam = new();

    /// <summary>The chain without its leaps from waypoint to waypoint.</summary>
    private readonly List<Vector3> _smoothed = [];
    private AudioSource? _audioLoop;
    private float _fullVolume;
    private float _timerFill;

    public bool BeamActive { get; private set; }

    public override bool HasTarget => base.HasTarget && _smoothed.Count > 0;

    public override WeaponStatus Status => BeamActive ? new WeaponStatus(WeaponPhase.Firing) : base.Status;

    protected override string OwnReadings =>
        $"{base.OwnReadings}Speed Mult Owner = {SpeedMultiplierOwner:N2}\nSpeed Mult Target = {SpeedMultiplierTarget:N2}\n";

    [Expose]
    private float SpeedMultiplierTarget { get; set; } = 0.75f;

    [Expose]
    private float SpeedMultiplierOwner { get; set; } = 0.75f;

    /// <summary>Seconds for which both ships feel the beam after its end.</summary>
    [Expose]
    private float EffectLength { get; set; } = 0.5f;

    public override bool FireTap(ActorLogicSpliner? sureTarget)
    {
        if (!base.FireTap(sureTarget) || !IsLockedOn || !HasTarget || BeamActive)
            return false;
        BeamActive = true;
        _timerFill = TimeFill;
        Owner.Damaged += OnTakeDamage;
        _audioLoop = Sounds.PlayLoop(SoundGroups.LeechLoop);
        _fullVolume = _audioLoop.OrNone()?.Volume ?? 0;
        Hum(0);
        CountShot(hasHit: true);
        return true;
    }

    public override void Update()
    {
        base.Update();
        Smooth();
        if (!BeamActive)
            return;
        if (!HasTarget)
        {
            Stop();
            return;
        }
        LoseLock();
        bool wasOnItsWay = _timerFill > 0;
        _timerFill = MathF.Max(0, _timerFill - TrackClock.Delta);
        if (wasOnItsWay && _timerFill <= 0)
            Target!.WarnOfDrain();
        float share = 1 - _timerFill / TimeFill;
        Hum(share);
        _beam.Show(_smoothed, Target!.TargetPos, share);
        Target!.ChangeSpeed(SpeedModifierType.LeechDrain, SpeedMultiplierTarget, EffectLength);
        Owner.ChangeSpeed(SpeedModifierType.LeechBuff, SpeedMultiplierOwner, EffectLength);
    }

    public override void ShutDown() => SwitchOff();

    /// <summary>Places the beam's hum half-way to the target. It gets louder as the beam comes nearer.</summary>
    private void Hum(float share)
    {
        if (!_audioLoop)
            return;
        _audioLoop.Volume = _fullVolume * share;
        _audioLoop.Transform.Position = (Muzzle.Position + Target!.TargetPos) / 2;
    }

    private void OnTakeDamage(Impact hit)
    {
        Log.Info(LogLine($"Actor {Owner.IdActor} with beam active took damage, stopping beam"));
        Stop();
    }

    private void Stop()
    {
        SwitchOff();
        SpendAmmo();
    }

    private void SwitchOff()
    {
        if (!BeamActive)
            return;
        BeamActive = false;
        _smoothed.Clear();
        Owner.Damaged -= OnTakeDamage;
        Sounds.StopLoop(_audioLoop);
        _beam.End();
    }

    private void Smooth()
    {
        _smoothed.SetCountAtMost(Chain.Links.Count);
        for (int i = 0; i < Chain.Links.Count; i++)
        {
            var place = Chain.Links[i].Position;
            if (i == _smoothed.Count)
                _smoothed.Add(i > 0 ? _smoothed[i - 1] : place);
            else
                _smoothed[i] = Vector3.Lerp(_smoothed[i], place, Scalars.Clamp01(LerpSpeed * TrackClock.Delta));
        }
    }

    /// <summary>A long beam swings in waves: the more of them, the higher they are, and highest half-way.</summary>
    protected override float HeightAt(int link, int links)
    {
        float arch = base.HeightAt(link, links);
        if (links <= PointsOfWave)
            return arch;
        int wholeWaves = links / PointsOfWave;
        float waves = wholeWaves - 0.5f;
        float share = link / (float)links;
        return arch + waves * (1 - MathF.Abs(2 * share - 1)) * MathF.Sin(share * waves * MathF.Tau);
    }
}
