/*
 * Gives ships their crash tumbles and the winner's bow through one state machine, which is built
 * once and shared by the animators that AddTo sets up. The machine rests in Flying. The crash
 * trigger goes with a number that picks one of the crash clips, the "Bow" trigger plays the bow,
 * and each clip leads back to Flying when it ends.
 */
using Quennarvolt.Game.Actors.Moves;
using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Platform.Animation;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Content.Actors;

/// <summary>Five ways in which a ship tumbles and finds its balance again, and the bow of a winner.</summary>
internal static class CrashAnimations
{
    private const string Flying = "Flying";

    /// <summary>The nose goes down, then the ship rolls once.</summary>
    private static readonly AnimationClip Bow = new AnimationClip("Bow", 2)
        .With("", Animated.TurnX, new Curve(new(0, 0), new(0.35f, 24), new(0.8f, -8), new(1.2f, 0)))
        .With("", Animated.TurnZ, new Curve(new(0, 0), new(0.7f, 0), new(1.9f, 360)))
        .With("", Animated.Y, new Curve(new(0, 0), new(0.7f, 0), new(1.2f, 4), new(1.9f, 0)));

    /// <summary>
    /// Static fields are set in the order of the text, and Build reads Bow. This line must stay
    /// below it, or Bow would still be null here.
    /// </summary>
    private static readonly StateMachine Machine = Build();

    public static void AddTo(SceneObject ship) => ship.Add<StateAnimator>().Machine = Machine;

    private static StateMachine Build()
    {
        // A clip's index is the number that its transition waits for, so 2 plays "Spin" and a new
        // order changes what a number means. Turns end on whole multiples of 360 or on 0, so the
        // ship is level again when Flying takes over. Crash raises CrashDone at 98% of the clip,
        // for 1.6 seconds at 1.568, just before the end.
        AnimationClip[] crashes =
        [
            Crash("Roll left", 1.6f).With("", Animated.TurnZ, 0, 720),
            Crash("Roll right", 1.6f).With("", Animated.TurnZ, 0, -720),
            Crash("Spin", 1.9f).With("", Animated.TurnY, 0, 720),
            Crash("Somersault", 1.5f).With("", Animated.TurnX, 0, -360),
            Crash("Stagger", 1.4f).With("", Animated.TurnZ, new Curve(new(0, 0), new(0.25f, 55), new(0.6f, -40), new(1, 18), new(1.4f, 0))),
        ];
        var machine = new StateMachine("Ship")
            .State(Flying)
            .State(Bow.Name, Bow)
            .OnTrigger("Bow", null, Bow.Name)
            .AfterEnd(Bow.Name, Flying);
        for (int i = 0; i < crashes.Length; i++)
            machine
                .State(crashes[i].Name, crashes[i])
                .OnTrigger(
                    MoveShipCrashAnim.Trigger,
                    null,
                    crashes[i].Name,
                    0,
                    new AnimationCondition(MoveShipCrashAnim.NumberParameter, i)
                )
                .AfterEnd(crashes[i].Name, Flying);
        return machine;
    }

    /// <summary>The ship hops before it comes back to its place.</summary>
    private static AnimationClip Crash(string name, float seconds) =>
        new AnimationClip(name, seconds)
            .With("", Animated.Y, new Curve(new(0, 0), new(seconds * 0.35f, 3), new(seconds, 0)))
            .Event(seconds * 0.98f, AnimEventsShip.CrashDone);
}
