using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Members;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Weapons;

/// <summary>A weapon whose beam runs over the track to the pilot's target.</summary>
public abstract class WeaponBeam : WeaponBase
{
    private const float HeightBase = 4.5f;

    protected WeaponBeam(WeaponType type, ActorLogicShip owner, int level)
        : base(type, owner, owner.TargetTrans, level)
    {
        Chain = new KillChain(owner, HeightAt, RangeWp);
    }

    public override bool HasTarget => base.HasTarget && Chain.Links.Count > 0;

    /// <summary>A beam reaches ahead and behind alike.</summary>
    public override TargetPlace TargetPlace =>
        HasTarget ? TargetPlace.InReach
        : Target ? TargetPlace.TooFar
        : TargetPlace.Unknown;

    protected override string OwnReadings => $"Has Chain = {HasTarget}\n";

    protected KillChain Chain { get; }

    /// <summary>Waypoints that the beam reaches.</summary>
    [Expose]
    private int RangeWp { get; set; } = 50;

    /// <summary>How much higher the beam is half-way than at its ends.</summary>
    [Expose]
    private float ArcHeight { get; set; }

    public override void Update()
    {
        base.Update();
        Chain.Update(Muzzle.Position, Target.OrNone());
        if (!HasTarget)
            LoseLock();
    }

    /// <summary>Height of a point of the beam over the road: an arch.</summary>
    protected virtual float HeightAt(int link, int links) => HeightBase + MathF.Sin(link * MathF.PI / links) * ArcHeight;

    protected override void UpdateBestTarget() => Target = Owner.Brain?.Target as ActorLogicShip;
}
