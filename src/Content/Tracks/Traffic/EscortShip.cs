/*
 * Builds a guard fighter for a ship and runs its attack light. AddTo assembles the fighter as a
 * child of that ship and fills in Home and Light; OnStart then hands Home to the flyer's brain and
 * cuts the tie to the parent. From there the brain decides when to attack, and each update only
 * reads that state to switch the flare.
 */
using System.Numerics;
using Quennarvolt.Content.Art.Ships;
using Quennarvolt.Game.Actors.Ai;
using Quennarvolt.Game.Actors.Flyers;
using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.Actors.Squads;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering.Effects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Content.Tracks.Traffic;

/// <summary>A small fighter that guards another ship. It flashes its lights when it attacks.</summary>
internal sealed class EscortShip : Component
{
    private const float FlashesPerSecond = 5;

    public static readonly ShipDesign Design = new(Team.NUBRAK, 7)
    {
        Paint = new(0x2B2440, 0xFFC41A, 0x9A6020, PaintPattern.Arrow),
        Hull = new()
        {
            Length = 4.4f,
            HalfWidth = 0.6f,
            HalfHeight = 0.45f,
            Plan = [0.05f, 0.4f, 0.8f, 1, 0.9f, 0.6f],
        },
        Pods = new() { PerSide = 0 },
        Wings = new()
        {
            Span = 1.5f,
            Sweep = -0.9f,
            Z = -0.7f,
            Winglet = 0.6f,
        },
        Fins = new() { Count = 1, Height = 0.7f },
        Canopy = new()
        {
            Z = 0.3f,
            Length = 1.1f,
            HalfWidth = 0.26f,
        },
    };

    public Transform Home = null!;
    public Flare Light = null!;

    /// <summary>
    /// Looked up at the first use of Flyer and then kept.
    /// </summary>
    private ActorLogicFlyer? _flyer;

    private ActorLogicFlyer Flyer => _flyer ??= Get<ActorLogicFlyer>()!;

    /// <param name="comesClose">Whether it flies close to ships that it drives off, instead of shooting at them.</param>
    public static EscortShip AddTo(SceneObject ship, bool comesClose)
    {
        var model = ShipModels.Of(Design);
        var fighter = new SceneObject("Guard", ship.Transform);
        fighter.Add<ActorDataFlyer>().BlueprintName = comesClose ? "GUARD_CLOSE" : "GUARD";
        var logic = fighter.Add<ActorLogicFlyer>();
        // GetOrAdd makes further guards of the same ship join one squad.
        logic.InitialSquad = ship.GetOrAdd<SquadFlyer>();
        logic.LookOriginMarker = new SceneObject("Pilot", fighter.Transform).Transform;
        // Puts the look origin on top of the hull at the canopy, 0.45 up and 0.3 forward.
        logic.LookOriginMarker.LocalPosition = new Vector3(0, Design.Hull.HalfHeight, Design.Canopy.Z);
        model.AddTo(fighter);
        model.AddTrails(fighter, 0.3f);
        var guard = fighter.Add<EscortShip>();
        guard.Home = ship.Transform;
        guard.Light = fighter.Add<Flare>();
        guard.Light.Offset = new Vector3(0, 0, 2.2f);
        guard.Light.Size = 5;
        guard.Light.Color = Color.Hex(0xFF4A3A);
        guard.Light.IsEnabled = false;
        return guard;
    }

    public void Flee() => (Flyer.Brain as BrainGuard)?.Flee();

    /// <summary>Ties the guard to its ship, with which it comes and goes, but lets it fly by itself.</summary>
    protected override void OnStart()
    {
        // A Home without ship logic only skips the registration, but the next line throws unless
        // the brain already exists and is a BrainGuard.
        Home.Get<ActorLogicShip>()?.RegisterChildActor(Flyer);
        ((BrainGuard)Flyer.Brain!).Home = Home;
        Transform.SetParent(null);
    }

    /// <summary>
    /// One flash takes 0.2 seconds, lit for the first half: time 1.05 gives 5.25, remainder 0.25,
    /// lit; time 1.15 gives 5.75, dark.
    /// </summary>
    protected override void OnUpdate() =>
        Light.IsEnabled = Flyer.Brain is BrainGuard { IsAttacking: true } && Clock.Time * FlashesPerSecond % 1 < 0.5;
}
