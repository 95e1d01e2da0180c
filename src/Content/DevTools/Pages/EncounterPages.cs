/*
 * Offers rows that bring on events of the merge track at once: the golden ship, a rival, boosts
 * that are taken or refused, damage, moves and duels. Most presses look up the current instance of
 * a squad, duel, camera or golden ship and do nothing if there is none. Calling the golden ship
 * and beginning a duel write a warning instead when their conditions aren't met. The one lasting
 * state is the wish for a shot: WantShot keeps it together with a handler on the duel's state,
 * which fires once and then takes the wish back.
 */
using System.Numerics;
using Quennarvolt.Content.Store;
using Quennarvolt.Game.Actors;
using Quennarvolt.Game.Actors.Moves;
using Quennarvolt.Game.Actors.Pickups;
using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.Actors.Squads;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.DevTools.Menu;
using Quennarvolt.Game.Hub;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Tracks.Cameras;
using Quennarvolt.Game.Weapons;
using Quennarvolt.Game.Weapons.Duels;
using Quennarvolt.Game.Weapons.Laser;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Statics;

namespace Quennarvolt.Content.DevTools.Pages;

/// <summary>Brings at once what the player otherwise has to wait for on the merge track.</summary>
internal static class EncounterPages
{
    /// <summary>Damage that is enough for most shields.</summary>
    private const float Hit = 100;

    /// <summary>
    /// Tells the row whether a shot is still awaited. Static, as is the event that the wait hangs
    /// on.
    /// </summary>
    private static bool _isShotWanted;

    /// <summary>
    /// Runs before the first use of the class, so the reset is registered once, however often the
    /// page is made.
    /// </summary>
    static EncounterPages() => StaticState.OnReset(static () => _isShotWanted = false);

    /// <summary>
    /// Instances are looked up inside the lambdas and not kept, because ships, duels and cameras
    /// come and go while the page exists. Flags read as off without an instance, and setting them
    /// then has no effect. A rival gets the number of the player's best ship, or 0 if there is
    /// none. LeavesMenu stands on rows whose effect is to be watched on the track.
    /// </summary>
    public static DeveloperPage Make() =>
        new(
            "sword-cross",
            "Encounters",
            static () =>
                [
                    new(
                        "Now",
                        new ActionRow("Golden ship", static () => CallGoldenShip(withWarning: false)) { LeavesMenu = true },
                        new ActionRow("Golden ship after its warning", static () => CallGoldenShip(withWarning: true))
                        {
                            LeavesMenu = true,
                        },
                        new ActionRow(
                            "A rival in the player's best ship",
                            static () => ShipLaunches.ScheduleShipSpawn(KnownShips.GetBestShip()?.Number ?? 0, Allegiance.Enemy)
                        )
                        {
                            LeavesMenu = true,
                        },
                        new ActionRow("The boosts on the road are taken", TakeBoosts) { LeavesMenu = true },
                        new ActionRow("The boosts on the road refuse a ship", RefuseBoosts) { LeavesMenu = true },
                        new ActionRow("Offers of three days", SampleShop.BeginOffers) { LeavesMenu = true }
                    ),
                    new(
                        "The laser",
                        new FlagRow(
                            "Hold it while it aims",
                            static () => GoldenShip.Instance.OrNone()?.Laser.IsHeld == true,
                            static isHeld => GoldenShip.Instance.OrNone()?.Laser.IsHeld = isHeld
                        )
                    ),
                    new(
                        "All ships",
                        new ActionRow("Hit them", static () => SquadShip.Instance.OrNone()?.DamageAllMembers(Hit, DamageType.Impact))
                        {
                            State = DescribeSquad,
                            LeavesMenu = true,
                        },
                        new ActionRow("Repair them", static () => SquadShip.Instance.OrNone()?.RestoreAllMemberHealth()),
                        new FlagRow(
                            "Hits spare their hulls",
                            static () => SquadShip.Instance.OrNone()?.IsUnbreakable == true,
                            static isOn => SquadShip.Instance.OrNone()?.IsUnbreakable = isOn
                        ),
                        new PageRow(OneByOne())
                    ),
                    new(
                        "The ship in the picture",
                        new FactRow(
                            "Player's ships there",
                            static () => $"{SceneCameras.Instance.OrNone()?.ActiveCinematicModeCamera.OrNone()?.NumPlayerShipsInView ?? 0}"
                        ),
                        new ActionRow(
                            "Another zoom, if its camera drifts",
                            static () => SceneCameras.Instance.OrNone()?.ActiveCinematicModeCamera.OrNone()?.DoRandomZoomAdjustment()
                        )
                        {
                            LeavesMenu = true,
                        },
                        MoveRow<MoveShipSpinOut>("Spins"),
                        MoveRow<MoveShipCrashAnim>("Crashes"),
                        MoveRow<MoveShipRollOut>("Rolls off the road")
                    ),
                    new(
                        "The next duel",
                        new FlagRow(
                            "Begins at once",
                            static () => Duel.Instance.OrNone()?.PromptsSlowMo == true,
                            static isOn => Duel.Instance.OrNone()?.PromptsSlowMo = isOn
                        ),
                        new FlagRow("Fires at once", static () => _isShotWanted, WantShot)
                    ),
                    new(
                        "Duel with",
                        [
                            .. WeaponKind.OfDuels.Select(static weapon => new ActionRow($"{weapon}", () => BeginDuel(weapon))
                            {
                                LeavesMenu = true,
                            }),
                        ]
                    ),
                ]
        );

    /// <summary>
    /// Lists the members the squad has when the rows are made; without a squad the group is empty.
    /// </summary>
    private static DeveloperPage OneByOne() =>
        new(
            "sword-cross",
            "One by one",
            static () =>
                [
                    new(
                        "Hit",
                        [
                            .. (SquadShip.Instance.OrNone()?.Members ?? []).Select(static ship =>
                                HitRow(ship.ActorData.DisplayName, ship.IdActor)
                            ),
                        ]
                    ),
                ]
        );

    /// <summary>
    /// Keeps the id and not the ship, and looks the member up on each press. If it has left the
    /// squad by then, the press does nothing.
    /// </summary>
    private static ActionRow HitRow(string name, int id) =>
        new($"{name} {id}", () => SquadShip.Instance.OrNone()?.GetSquadMemberActor(id).OrNone()?.TakeDamage(new Impact(Hit, Vector3.Zero)))
        {
            // Two steps lead to the target: the squad first tells what the member with this id
            // aims at, and that answer then finds the actor. If the squad or the target is
            // missing, the state is empty; otherwise it reads like "aims at 7".
            State = () =>
                SquadShip.Instance.OrNone() is { } squad && squad.GetSquadTargetActor(squad.IsMemberTargeting(id)).OrNone() is { } target
                    ? $"aims at {target.IdActor}"
                    : "",
        };

    /// <summary>
    /// Plays the move on the ship that the scene cameras have as their target. If the target is
    /// missing or something other than an ActorLogicShip, the cast gives null and nothing is
    /// played.
    /// </summary>
    private static ActionRow MoveRow<T>(string name)
        where T : MoveBase =>
        new(name, static () => (SceneCameras.Instance.OrNone()?.Target as ActorLogicShip)?.Play<T>(interrupts: true, waits: true))
        {
            LeavesMenu = true,
        };

    /// <summary>
    /// Puts count, fullness and sight into one text: a full squad of 3 with one ship cut off by the
    /// edge reads "3, full, some cut off". Without a squad it is "0".
    /// </summary>
    private static string DescribeSquad() =>
        SquadShip.Instance.OrNone() is { } squad ? $"{squad.MemberCount}{(squad.IsFull ? ", full" : "")}{DescribeSight(squad)}" : "0";

    /// <summary>
    /// The first arm that fits wins, so they go from the best sight to the worst. With one ship
    /// fully in sight and another out of it, both tests for all members fail and the third arm
    /// gives "some out of sight". Moved to the top, that arm would also catch squads that are
    /// wholly in sight.
    /// </summary>
    private static string DescribeSight(SquadShip squad) =>
        squad switch
        {
            { AllMembersVisibleFull: true } => "",
            { AllMembersVisiblePart: true } => ", some cut off",
            { AnyMemberVisibleFull: true } => ", some out of sight",
            { AnyMemberVisiblePart: true } => ", none fully in sight",
            _ => ", out of sight",
        };

    /// <summary>Fires the shot as soon as it is the player's turn: before, the ships are still far from each other.</summary>
    private static void WantShot(bool isWanted)
    {
        _isShotWanted = isWanted;
        // Taking the handler off first keeps it from being there twice when the wish is set again.
        // Removing one that isn't there does nothing, so this also serves for switching off.
        Duel.StateChanged -= Fire;
        if (isWanted)
            Duel.StateChanged += Fire;

        // Uses no local variables, so each mention of it gives an equal delegate, and the removal
        // above finds the one added in an earlier call.
        static void Fire()
        {
            // Changes of state that come too early are passed over, and the handler stays for the
            // next one.
            if (Duel.Instance is not { IsReadyForInput: true } duel)
                return;
            // Gives the input first and then ends the wish, so one switch of the flag fires one
            // shot and the row shows it as off again. Removing a handler while its event is being
            // raised is allowed, since the running call works on its own list.
            duel.PromptsInput = true;
            WantShot(false);
        }
    }

    /// <summary>
    /// Collects each boost found in the world, near the player or not.
    /// </summary>
    private static void TakeBoosts()
    {
        foreach (var pickup in World.FindAll<ActorLogicPickup>())
            pickup.Collect();
    }

    /// <summary>
    /// Goes to the visual part of the boosts and not to the logic that TakeBoosts calls, so this
    /// method collects none of them.
    /// </summary>
    private static void RefuseBoosts()
    {
        foreach (var pickup in World.FindAll<ActorVisualPickup>())
            pickup.OnReject();
    }

    private static void CallGoldenShip(bool withWarning)
    {
        // The call goes through the main screen of the hub. Elsewhere there is none, and the log
        // tells why nothing comes.
        if (ScreenMainUI.Instance.OrNone() is { } hub)
            hub.CallGoldenShip(withWarning);
        else
            Log.Warning("A golden ship needs the hub");
    }

    private static void BeginDuel(WeaponType weapon)
    {
        // All three must hold: a pair of ships is found, a duel object exists and is idle, and a
        // golden ship object exists but isn't in play. A missing instance fails its pattern just
        // like a busy one, so the same warning comes in each of these cases. The pair is the one
        // found at the press, and the weapon comes from the row.
        if (DuelPair.Find() is { } pair && Duel.Instance is { IsActive: false } duel && GoldenShip.Instance is { IsInPlay: false })
            duel.Begin(pair, weapon);
        else
            Log.Warning("A duel needs two ships that fly near each other, and no golden ship");
    }
}
