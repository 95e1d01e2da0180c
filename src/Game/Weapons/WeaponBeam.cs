using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Weapons;

/// <summary>A weapon whose beam runs over the track to the pilot's target.</summary>
public abstract class WeaponBeam : WeaponBase
{
    private const int UsualRange = 50;
    private const float HeightBase = 4.5f;

    private readonly float _arcHeight;

    protected WeaponBeam(WeaponType type, ActorLogicShip owner, int level)
        : base(type, owner, owner.TargetTrans, level)
    {
        _arcHeight = Read("ArcHeight", 0f);
        Chain = new KillChain(owner, HeightAt, Read("RangeWp", UsualRange));
    }

    public override bool HasTarget => base.HasTarget && Chain.Links.Count > 0;

    /// <summary>A beam reaches ahead and behind alike.</summary>
    public override TargetPlace TargetPlace =>
        HasTarget ? TargetPlace.InReach
        : Target ? TargetPlace.TooFar
        : TargetPlace.Unknown;

    protected KillChain Chain { get; }

    public override void Update()
    {
        base.Update();
        Chain.Update(Muzzle.Position, Target.OrNone());
        if (!HasTarget)
            LoseLock();
    }

    /// <summary>Height of a point of the beam over the road: an arch.</summary>
    protected virtual float HeightAt(int link, int links) => HeightBase + MathF.Sin(link * MathF.PI / links) * _arcHeight;

    protected override void UpdateBestTarget() => Target = Owner.Brain?.Target as ActorLogicShip;
}
