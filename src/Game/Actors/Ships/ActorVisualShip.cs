using System.Numerics;
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Pools;
using Quennarvolt.Game.Tracks;
using Quennarvolt.Game.Tracks.Cameras;
using Quennarvolt.Platform.Audio;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;
using Quennarvolt.Platform.Rendering.Effects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Actors.Ships;

/// <summary>Shows what the ship's flags say: flames, trails, cloak and shield, and the colour that its owner chose.</summary>
public sealed class ActorVisualShip : ActorVisualBase
{
    /// <summary>Seconds from one comic word to the next, and from the ship's start to its first.</summary>
    private const float SecondsBetweenWords = 5;

    private const float TrailWhite = 0.15f;
    private const float FlameWhite = 0.45f;

    public SceneObject? Thrusters;
    public SceneObject? Shield;
    public SceneObject? Cloak;
    public SceneObject? Engines;
    public SceneObject? HeatHaze;
    public SceneObject? Shockwave;
    public SceneObject? Hull;

    /// <summary>The ship's shadow and light on the road.</summary>
    public SceneObject? Ground;

    public HullHit? HullHit;
    public ParticleSystem? ShieldShards;

    /// <summary>What a ship drags behind it once its shield is gone.</summary>
    public SceneObject? Smoke;

    public MagEffect? MagEffect;
    public ParticleSystem? StartBlast;

    public ParticleSystem? BoostFlame;

    /// <summary>Sparks from a wing that touches a wall.</summary>
    public ParticleSystem? ScrapeSparks;

    private ShieldGlow? _shieldGlow;
    private MeshRenderer[] _modelRenderers = [];
    private AudioSource? _audioShockDrain;
    private bool _isBoosted;
    private bool _isHazy;
    private float _untilNextWord = SecondsBetweenWords;

    /// <summary>What the effects show. Null: they have to be set anew.</summary>
    private (ShipFlags Flags, bool HasModel, bool IsBare)? _shown;

    private ActorLogicShip Ship => (ActorLogicShip)ActorLogic;

    /// <param name="shieldStrengthNormalised">What is left of the shield, 0 to 1.</param>
    public void OnShieldHit(float shieldStrengthNormalised) => _shieldGlow?.Show(shieldStrengthNormalised);

    public void OnShieldBroken()
    {
        if (ShieldShards)
            ShieldShards.Restart();
    }

    /// <summary>Lets a comic word burst out of the ship for a hit, once for a whole volley.</summary>
    public void ShowHitWord() => ShowWord(PooledObjectType.WORD_HIT);

    /// <param name="hue0to1">The hue; 0 leaves the team's colours.</param>
    public void SetHue(float hue0to1)
    {
        foreach (var renderer in _modelRenderers)
            renderer.Overrides.SetHue(hue0to1);
    }

    /// <summary>Colours trail and flames, so that racers can be told apart from far away.</summary>
    public void SetEngineColor(Color color)
    {
        foreach (var engines in (SceneObject?[])[Thrusters, Engines])
        {
            if (!engines)
                continue;
            foreach (var trail in engines.GetAllInChildren<Trail>(includeInactive: true))
                trail.Color = Color.Lerp(color, Color.White, TrailWhite);
            foreach (var flame in engines.GetAllInChildren<ParticleSystem>(includeInactive: true))
                flame.StartColor = Color.Lerp(color, Color.White, FlameWhite);
        }
    }

    public void ShowPerfectStart()
    {
        if (StartBlast)
            StartBlast.Restart();
    }

    /// <param name="side">-1 for the left wing, 1 for the right one.</param>
    public void ShowScrape(int side)
    {
        if (!ScrapeSparks)
            return;
        ScrapeSparks.Transform.LocalPosition = Vector3.UnitX * (side * Ship.HalfSpan);
        ScrapeSparks.Restart();
        GameCamera.ShakeWhereWatched(Ship, decayLambda: 0.1f, intensity: 0.3f, frequency: 9);
    }

    /// <summary>Thanks for the victory with a bow, unless the ship is in the middle of another move.</summary>
    public void TakeBow()
    {
        if (MovementSystem is { AnimatorOwner: { } animator } moves && moves.IsBlendingIntoOrInAnimatorState("Flying"))
            animator.SetTrigger("Bow");
    }

    public override void ShowHit(Impact hit)
    {
        ShowHitWord();
        if (hit.Amount > 0)
            HullHit.OrNone()?.Show();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        if (Shield && Shield.GetInChildren<MeshRenderer>(includeInactive: true) is { } shieldRenderer)
            _shieldGlow = new ShieldGlow(Shield, shieldRenderer);
        _modelRenderers = Hull.OrNone()?.GetAllInChildren<MeshRenderer>(includeInactive: true) ?? [];
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        _shieldGlow?.Update();
        _untilNextWord -= Clock.UnscaledDelta;
        var data = Ship.ActorDataShip;
        bool isOverMagnets =
            Ship is { HasExploded: false, TrackData.WayPointCurrent: { } place } && place.Has(WayPoint.WayPointFlags.Maglock);
        data.SetFlagShip(ShipFlags.MagneticFxOn, isOverMagnets);
        var wanted = (Flags: data.FlagsShip, HasModel: Ship.Model is { Object.IsActive: true }, IsBare: Ship.IsShieldBroken);
        if (wanted != _shown)
            ShowEffects(wanted.Flags, wanted.HasModel, wanted.IsBare);
        _shown = wanted;
        if (!data.CheckFlagShip(ShipFlags.OnomatTrigger))
            return;
        data.SetFlagShip(ShipFlags.OnomatTrigger, false);
        ShowWord(PooledObjectType.WORD_SPEED);
    }

    /// <summary>Ends the shockwave with its sound, a loop that would go on without the ship.</summary>
    protected override void OnDisabled()
    {
        ShowShockwave(false);
        _shown = null;
    }

    private void ShowEffects(ShipFlags flags, bool hasModel, bool isBare)
    {
        bool isCloaked = Has(ShipFlags.CloakOn);
        Show(Cloak, isCloaked);
        if (Cloak)
            Show(Hull, !isCloaked);
        Show(Ground, !isCloaked && hasModel && !Has(ShipFlags.AboutToSpawn));
        Show(Smoke, isBare && hasModel && !isCloaked);
        Show(Thrusters, Has(ShipFlags.ThrustersOn));
        ShowHeatHaze(Has(ShipFlags.HeatHazeOn));
        if (Show(Engines, Has(ShipFlags.EnginesOn)) && Engines!.IsActive)
            Ship.Wobbler.OrNone()?.EngineIgnitionJolt();
        if (MagEffect)
            MagEffect.IsVisible = Has(ShipFlags.MagneticFxOn);
        ShowShockwave(Has(ShipFlags.Shockwaved));
        ShowBoost(Has(ShipFlags.HasSpeedBoost));

        bool Has(ShipFlags flag) => (flags & flag) != 0;
    }

    /// <summary>Shows or hides an effect. True if that changed anything.</summary>
    private static bool Show(SceneObject? effect, bool isShown)
    {
        if (!effect || effect.IsActive == isShown)
            return false;
        effect.SetActive(isShown);
        return true;
    }

    private void ShowWord(PooledObjectType word)
    {
        if (_untilNextWord > 0)
            return;
        _untilNextWord = SecondsBetweenWords;
        ComicWord.Burst(word, Ship);
    }

    /// <summary>Lets hot air rise, or no more of it. What has risen fades by itself.</summary>
    private void ShowHeatHaze(bool isShown)
    {
        if (!HeatHaze || isShown == _isHazy)
            return;
        _isHazy = isShown;
        HeatHaze.SetActive(true);
        foreach (var air in HeatHaze.GetAllInChildren<ParticleSystem>())
            if (isShown)
                air.Restart();
            else
                air.Stop();
    }

    private void ShowBoost(bool isShown)
    {
        if (!BoostFlame || isShown == _isBoosted)
            return;
        _isBoosted = isShown;
        if (isShown)
            BoostFlame.Restart();
        else
            BoostFlame.Stop();
    }

    private void ShowShockwave(bool isShown)
    {
        if (!Show(Shockwave, isShown))
            return;
        if (isShown)
            _audioShockDrain = Sounds.PlayLoop(SoundGroups.ShockLoop, Transform);
        else
            Sounds.StopLoop(_audioShockDrain);
    }
}
