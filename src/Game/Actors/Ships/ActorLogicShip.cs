/*
 * Runs a ship from frame to frame and ties its data, visuals, brain, weapon and banking together.
 * OnInitialised resets the state of a life and prepares the banking; physics steps then sample the
 * road ahead, and OnUpdate uses those samples to lean the model before it updates the weapon and
 * the base. Once the ship is dead and no move plays, OnUpdate only counts down to its return.
 * Identity and level feed GetStat, from which the shield is filled, so changing either refills the
 * shield. Weapon, flags and marker are given up when the ship is disposed of.
 */
using System.Numerics;
using Quennarvolt.Game.Actors.Ai;
using Quennarvolt.Game.Actors.Projectiles;
using Quennarvolt.Game.Actors.Squads;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Pools;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Tracks;
using Quennarvolt.Game.Tracks.Cameras;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Actors.Ships;

/// <summary>The logic part of a ship: which ship it is, its shield and hull, its weapon and the laps that it completes.</summary>
public sealed partial class ActorLogicShip : ActorLogicSpliner, IFlyingShip, IWatchable
{
    private const float TimeDeath = 3;
    private const float TimeRevealShowcase = 8;
    /// <summary>
    /// Runs on unscaled time, whereas the two durations above are measured with TrackClock.
    /// </summary>
    private const float TimeBetweenSpeech = 5;

    public Transform? NoseMarker;
    public Transform? TailMarker;
    public Transform? TokenMarker;
    public Transform[] MuzzleMarkers = [];

    private ActorDataShip? _actorDataShip;
    private ActorVisualShip? _visual;
    private ShipBanking? _banking;
    private Wobbler? _wobbler;
    private ShipMarker? _marker;
    /// <summary>
    /// Counts up to TimeDeath, unlike the two timers below, which count down to 0.
    /// </summary>
    private float _timerDeath;
    private float _timerRevealShowcase;
    private float _timerSpeech;

    /// <summary>Raised when the ship has flown a whole lap of a merge track.</summary>
    public event Action<ActorLogicShip>? MergeModeLapCompleted;

    public ActorDataShip ActorDataShip => _actorDataShip ??= Get<ActorDataShip>()!;

    public ActorVisualShip? ActorVisualShip => _visual ??= Get<ActorVisualShip>();

    /// <summary>
    /// Null without a brain or with one of another type; the ship then counts as being in no pack,
    /// and Carry and RemoveWeapon set no attack behaviour.
    /// </summary>
    public BrainShip? BrainShip => Brain as BrainShip;

    public Wobbler? Wobbler => _wobbler ??= GetInChildren<Wobbler>(includeInactive: true);

    public ShipMarker? Marker => _marker.OrNone();

    public IWeapon? Weapon { get; private set; }

    public bool HasWeaponValid => Weapon is not null;

    public FightState Fight { get; } = new();

    public override bool IsHeld => !Fight.MayFly;

    public override bool IsInPack => BrainShip is { PackSize: > 1 };

    /// <summary>
    /// The allegiance is tested first, so only a player's ship needs TrackRules to exist here.
    /// </summary>
    public bool IsAllowedToCollectPickups => Allegiance == Allegiance.Player && TrackRules.Instance!.HasPickups;

    public override bool IsTargetable => true;

    public override bool IsCloaked => ActorDataShip.CheckFlagShip(ShipFlags.CloakOn);

    /// <summary>The ship's definition, which gives its stats.</summary>
    public Ship? ShipData { get; private set; }

    /// <summary>Which ship it is. Undefined for freight, which thus has the lowest rank of all.</summary>
    public ItemId ShipId
    {
        get;
        // ShipData must change before the refill, which reads the shield stat through it. The
        // initial UNDEFINED goes straight to the backing field without running this setter, so
        // ShipData stays null and stats read 0 until an id is assigned.
        set
        {
            field = value;
            ShipData = GameData.Instance.GetShipData(value);
            RefillShield();
        }
    } = ItemId.UNDEFINED;

    public int ShipLevel
    {
        get;
        set
        {
            field = value;
            RefillShield();
        }
    } = 1;

    public Transform Nose => NoseMarker.OrNone() ?? TargetTrans;

    public Transform Tail => TailMarker.OrNone() ?? Transform;

    /// <summary>Where things that the ship picks up fly to.</summary>
    public Transform TokenTarget => TokenMarker.OrNone() ?? Transform;

    /// <summary>
    /// Without muzzle markers the nose is stored as the only one, so a NoseMarker assigned after
    /// the first read no longer changes the result.
    /// </summary>
    public Transform[] Muzzles => MuzzleMarkers.Length > 0 ? MuzzleMarkers : MuzzleMarkers = [Nose];

    public float AngleBetweenTurnAndLookAt => _banking?.AngleBetweenTurnAndLookAt ?? 0;

    /// <summary>How sharp the next bend is, from -1 (left) to 1 (right).</summary>
    public float TurnAheadSeverity => _banking?.TurnAheadSeverity ?? 0;

    public float BankAmountNormalised => _banking?.BankAmountNormalised ?? 0;

    /// <summary>Degrees between the way that the ship flies and where its model points.</summary>
    public float AngleBetweenMoveAndFace => _banking?.AngleBetweenMoveAndFace ?? 0;

    public float StatBasedSpeedOnTurnProportion => ActorDataShip.StatBasedSpeedOnTurnProportion;

    /// <summary>Velocity as it is seen: cameras also watch wrecks, whose logic stands still.</summary>
    Vector3 IWatchable.Velocity => ActorVisualShip.OrNone()?.Velocity ?? Velocity;

    bool IWatchable.IsPlayers => Allegiance == Allegiance.Player;

    IWatchable? IWatchable.FiredBy => null;

    IWatchable? IWatchable.AboutToBeHitBy => ActorDataProjectile.FindProjectileAboutToHitShip(this);

    /// <summary>
    /// Gives 0 without ShipData. The shield is then empty, yet IsShieldBroken stays false because
    /// it also asks for a stat above 0.
    /// </summary>
    public int GetStat(ShipStat stat) => ShipData?.GetStat(stat, ShipLevel) ?? 0;

    /// <param name="attackBehaviour">How a computer pilot uses the weapon; none if somebody else fires it.</param>
    public void Carry(IWeapon weapon, BehaviourName attackBehaviour)
    {
        Weapon = weapon;
        // NONE leaves the pilot's present behaviour alone; RemoveWeapon is what resets it.
        if (attackBehaviour != BehaviourName.NONE)
            BrainShip?.Attack(attackBehaviour);
    }

    /// <summary>Takes the weapon off the ship, and its pilot's way to use it, which wouldn't suit the next one.</summary>
    public void RemoveWeapon()
    {
        // Disposal and destruction both come through here. A second call finds no weapon to shut
        // down and merely sets the behaviour to NONE again.
        Weapon?.ShutDown();
        Weapon = null;
        BrainShip?.Attack(BehaviourName.NONE);
    }

    public void BoostSpeed()
    {
        var tuning = GameData.Instance;
        // OnUpdate looks for a modifier of this type and keeps the HasSpeedBoost flag on for as
        // long as it finds one.
        SpeedData?.ApplyModifier(
            new SpeedModifier(SpeedModifierType.SpeedBoost) { Factor = tuning.SpeedBoostMultiplier, Seconds = tuning.SpeedBoostTime }
        );
    }

    public void CompleteMergeModeLap() => MergeModeLapCompleted.Raise(this);

    /// <summary>Makes the cameras prefer this ship for some seconds.</summary>
    public void OnShipRevealShowcase()
    {
        // A repeated call starts the full time again; UpdateShowcase withdraws the interest when
        // it runs out.
        _timerRevealShowcase = TimeRevealShowcase;
        SetPointOfInterest(PointOfInterestType.PlayerShipReveal, true);
    }

    public void AddShipMarker(PilotCard pilot)
    {
        if (PooledEffects.Show(PooledObjectType.SHIP_MARKER, Position, Quaternion.Identity).OrNone()?.Get<ShipMarker>() is not { } marker)
            return;
        _marker = marker;
        marker.SetUpForUse(this, pilot);
    }

    public void DropMarker()
    {
        Marker?.Finish();
        _marker = null;
    }

    /// <summary>Lets the pilot say something. When a race is over, the result has the word.</summary>
    public void ShowSpeechBubble(bool positive)
    {
        if (!Fight.MayFire || _timerSpeech > 0 || Marker is { IsVisible: true })
            return;
        if (
            PooledEffects.Show(PooledObjectType.SPEECH_BUBBLE, Position, Quaternion.Identity).OrNone()?.Get<SpeechBubble>()
            is not { } bubble
        )
            return;
        bubble.SetUpForUse(this, positive);
        // Set only once a bubble has been obtained, so a failed attempt doesn't hold up the next
        // one.
        _timerSpeech = TimeBetweenSpeech;
    }

    internal void SetPointOfInterest(PointOfInterestType type, bool isInteresting) =>
        PointsOfInterest.Instance?.SetPointOfInterestRegistered(this, type, isInteresting);

    protected override void OnInitialised()
    {
        ActorDataShip.ClearFlagsShip();
        _shipShieldMultiplier = 1;
        _timerRevealShowcase = 0;
        _timerDeath = 0;
        SquadShip.Instance?.AddMember(this);
        if (ShipPacks.Instance is null)
            Log.Error("PathManager is null!", this);
        // An existing ShipBanking is kept on a repeated initialisation; Initialise hands it the
        // model and clears its smoothed points, so it doesn't swing over from old places.
        _banking ??= new ShipBanking(this);
        if (Model is { } model)
            _banking.Initialise(model);
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        if (TrackRules.Instance is { StartsWithThrusters: true })
            ActorDataShip.SetFlagShip(ShipFlags.ThrustersOn, true);
    }

    protected override void OnUpdate()
    {
        // A dead ship whose move still plays, such as a tumble, is no wreck yet: it keeps banking
        // and updating, and the wait for its return starts only after the move.
        bool isWreck = IsDead && MovementSystem is not { IsPlayingAnyMove: true };
        if (isWreck)
        {
            WaitForReturn();
            return;
        }
        UpdateShowcase();
        Bank();
        Weapon?.Update();
        if (SpeedData is { } speed)
        {
            // Flags are derived anew each frame from the active modifiers, so they go off when the
            // modifiers end. SetFlagShip raises its event only when the state differs.
            ActorDataShip.SetFlagShip(ShipFlags.Shockwaved, speed.HasModifierOfType(SpeedModifierType.Shockwave));
            ActorDataShip.SetFlagShip(ShipFlags.HasSpeedBoost, speed.HasModifierOfType(SpeedModifierType.SpeedBoost));
        }
        base.OnUpdate();
        if (_timerSpeech > 0)
            _timerSpeech -= Clock.UnscaledDelta;
    }

    protected override void OnPhysicsStep()
    {
        base.OnPhysicsStep();
        // Picks the way points ahead that Bank needs; until both are found, ShipBanking.Update
        // returns without turning the model.
        _banking?.PhysicsStep();
    }

    protected override void OnLateUpdate()
    {
        base.OnLateUpdate();
        Weapon?.LateUpdate();
    }

    protected override void DisposeOfActorObject()
    {
        RemoveWeapon();
        ActorDataShip.ClearFlagsShip();
        DropMarker();
        base.DisposeOfActorObject();
    }

    protected override void OnDestroyed()
    {
        DropMarker();
        RemoveWeapon();
        base.OnDestroyed();
    }

    private void Bank()
    {
        if (_banking is not { } bank || SpeedData is not { } speed)
            return;
        // Read before the update so that the word is triggered only on the frame in which full
        // bank is reached. At 100 degrees a second, leaning from 0 to the full 35 takes 0.35
        // seconds; the ship must then drop below 35 before another word can come.
        bool wasFull = bank.BankAmountNormalised >= 1;
        bank.Update(speed.Speed, MovementSystem is { MoveControllingOrientation: true });
        if (!wasFull && bank.BankAmountNormalised >= 1 && TrackRules.Instance!.HasSpeedWords)
            ActorDataShip.SetFlagShip(ShipFlags.OnomatTrigger, true);
    }

    private void WaitForReturn()
    {
        // OnInitialised sets this timer back to 0. A quiet death skips the wait, as OnDeath
        // returns the actor at once.
        _timerDeath += TrackClock.Delta;
        if (_timerDeath < TimeDeath)
            return;
        SetPointOfInterest(PointOfInterestType.ShipAboutToExplode, false);
        ReturnActor();
    }

    private void UpdateShowcase()
    {
        if (_timerRevealShowcase <= 0)
            return;
        // The test above skips idle frames and the one below catches the moment of expiry, so the
        // interest is withdrawn once. With 0.01 left and a step of 0.02 the timer becomes -0.01
        // and the interest ends; the next frame stops at the first test.
        _timerRevealShowcase -= TrackClock.Delta;
        if (_timerRevealShowcase <= 0)
            SetPointOfInterest(PointOfInterestType.PlayerShipReveal, false);
    }
}
