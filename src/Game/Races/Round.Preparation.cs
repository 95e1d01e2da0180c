/*
 * Turns two racers into a round that is ready to fly. StartRound plots the way with
 * TryGeneratePath, clears what a former round left behind, spawns and equips both ships, and ties
 * them together in a new Contest before the intro begins. Each step that can fail logs its reason
 * and makes StartRound return false. The way has to be stored in TrackRoads.RacePath before
 * AwaitFinish runs, because the finish callbacks are placed along it.
 */
using System.Diagnostics.CodeAnalysis;
using Quennarvolt.Game.Actors;
using Quennarvolt.Game.Actors.Moves;
using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.Actors.Squads;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Merge.Ships;
using Quennarvolt.Game.Races.Filming;
using Quennarvolt.Game.Races.Gates;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Tracks;
using Quennarvolt.Game.Tracks.Cameras;
using Quennarvolt.Game.Weapons;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Races;

/// <summary>Plots the way of the race, and brings both ships to the grid.</summary>
public sealed partial class Round
{
    /// <summary>Height above its place on the grid at which a ship appears.</summary>
    private const float StartHeight = 0.15f;

    private const int MostPlotterSteps = 10000;

    /// <summary>
    /// Prepares the race. False, with an error in the log, if no way leads from the grid to the finish line or a ship can't be
    /// created.
    /// </summary>
    public bool StartRound(Racer player, Racer opponent)
    {
        // Failing here or at the path leaves State and _contest as they were, while a failed spawn
        // comes after the clean-up and so ends in Inactive.
        if (!StartingGrid || !FinishLine)
            return CannotStart($"ChallengeBehaviour does not have a child {(StartingGrid ? nameof(FinishLine) : nameof(StartingGrid))}");
        if (!TryGeneratePath(out var path))
            return CannotStart("Failed to generate path");
        TrackRoads.RacePath = path;
        RaceSession.Round = this;
        // ShowFinish of a former round may still be waiting. Left running, it would stop the end
        // sequence and raise ResultsDue in the middle of the new race.
        _finish?.Stop();
        // Has to come before SendFormerRacersHome, which sets _contest to null and would leave
        // nothing to end the slow motion on.
        _contest?.SlowFinish.End();
        SendFormerRacersHome();
        FinishLine.Prepare();
        if (SpawnRacer(player, isPlayer: true) is not { } ours)
            return CannotSpawn("player");
        if (SpawnRacer(opponent, isPlayer: false) is not { } theirs)
            return CannotSpawn("opponent");
        // Needed before SwitchToState, which passes the new state on to _contest, and before
        // anything reads PlayerShip or OpponentShip, which are null without it.
        _contest = new Contest(ours, theirs, CountingStat, RaceSession.Current is { Challenge.ForcePlayerWin: true });
        _contest.Won += winner => FinishLine.Celebrate(isPlayer: winner == ours);
        AwaitFinish(_contest, ours);
        AwaitFinish(_contest, theirs);
        SwitchToState(RoundState.Intro);
        ShowRace(ours.Ship, theirs.Ship);
        // Comes after SwitchToState has set the time to 0, and puts _intro back to Racers, as it
        // may still stand at Countdown from the last round.
        BeginIntro();
        return true;
    }

    /// <summary>Plots the way of the race from the grid to the finish line. False, with an error in the log, if there is none.</summary>
    /// <param name="host">The object that gets the way, in place of the one that it had; by default this one.</param>
    public bool TryGeneratePath([NotNullWhen(true)] out TrackPath? path, SceneObject? host = null)
    {
        path = null;
        // Once this finds no fault, both lines and their paths exist, which the null-forgiving
        // operators below rely on. On a fault the host keeps its former way.
        if (FindPathFault() is { } fault)
        {
            Log.Error($"{LogTag}Can't generate path: {fault}", this);
            return false;
        }
        // A host that is missing or already destroyed is replaced by the round's own object.
        host = host.OrNone() ?? Object;
        host.Get<TrackPath>()?.Destroy();
        Log.Info($"{LogTag}Generating path...");
        var closed = GetAllInChildren<PathExcluder>().Select(static excluder => excluder.Path);
        var plotter = new RaceRoutePlotter(
            host,
            StartingGrid!.Path,
            StartingGrid.WaypointIndex,
            FinishLine!.Path,
            FinishLine.WaypointIndex,
            closed
        );
        plotter.RunSync(MostPlotterSteps);
        if (plotter.IsInError)
        {
            Log.Error($"{LogTag}...Path generation failed: {plotter.ErrorMessage}", this);
            return false;
        }
        Log.Info($"{LogTag}...Path generated");
        path = plotter.Path!;
        return true;
    }

    /// <summary>
    /// Names only the first fault. Each line is checked before its path, since the path is read
    /// from it.
    /// </summary>
    private string? FindPathFault() =>
        !StartingGrid ? $"{nameof(StartingGrid)} is null"
        : !FinishLine ? $"{nameof(FinishLine)} is null"
        : !StartingGrid.Path ? $"Starting grid is not on a path ({nameof(StartingGrid)}.{nameof(RaceLine.Path)} is null)"
        : !FinishLine.Path ? $"Finish line is not on a path ({nameof(FinishLine)}.{nameof(RaceLine.Path)} is null)"
        : null;

    /// <summary>
    /// The player takes grid position 0 and the rival position 1. Null means that the ship's data
    /// or the ship itself couldn't be had; the caller then clears away whatever was spawned.
    /// </summary>
    private Contender? SpawnRacer(Racer racer, bool isPlayer)
    {
        var place = StartingGrid!.Positions[isPlayer ? 0 : 1];
        if (GameData.Instance.GetShipData(racer.Ship) is not { } data)
        {
            Log.Error($"{LogTag}{nameof(SpawnRacer)}(): Couldn't get ship data for ship ID \"{racer.Ship}\"", this);
            return null;
        }
        // The lift follows the grid position's own up direction, so it also fits a tilted track.
        // The pattern rejects null as well as an actor that isn't a ship.
        if (ActorRegister.Create(data.Template, place.Position + place.Up * StartHeight, place.Rotation) is not ActorLogicShip ship)
        {
            Log.Error($"{LogTag}{nameof(SpawnRacer)}(): Couldn't instantiate ship with ID \"{racer.Ship}\"", this);
            return null;
        }
        ship.Object.Name = $"{data.Template!.Name} {(isPlayer ? Allegiance.Player : Allegiance.Enemy)}";
        Equip(ship, racer, isPlayer);
        return new Contender(racer, ship);
    }

    private static void Equip(ActorLogicShip ship, Racer racer, bool isPlayer)
    {
        ship.IsPlayer = isPlayer;
        ship.ShipId = racer.Ship;
        ship.ShipLevel = racer.ShipLevel;
        if (ship.Brain is { } brain)
            brain.Allegiance = isPlayer ? Allegiance.Player : Allegiance.Enemy;
        // A racer without a weapon is valid and simply gets none attached.
        if (racer.Weapon != WeaponType.NONE)
            ship.AttachWeapon(racer.Weapon, racer.WeaponLevel);
        ship.Play<MoveShipStartLine>(interrupts: true, waits: true);
        // SwitchToThrusters clears this flag again when the race starts.
        ship.ActorDataShip.SetFlagShip(ShipFlags.HeatHazeOn, true);
        ship.ActorVisualShip.OrNone()?.SetEngineColor(GameColors.OfSide(isPlayer));
        if (isPlayer)
            PlayersPaint.AddTo(ship);
        else
            ship.ActorVisualShip.OrNone()?.SetHue(racer.Hue);
        if (racer.Pilot is { } pilot)
            ship.AddShipMarker(pilot);
    }

    private void ShowRace(ActorLogicShip ours, ActorLogicShip theirs)
    {
        if (SceneCameras.Instance is not { } cameras)
            return;
        cameras.Mode = SceneCameras.CameraMode.Race;
        cameras.Target = ours;
        cameras.RaceModeCam.OrNone()?.Get<RaceGaze>()?.Follow(ours, theirs);
    }

    /// <summary>
    /// Clears the squad rather than just the two ships of _contest, because after a failed spawn
    /// the player's ship can exist while no contest does.
    /// </summary>
    private void SendFormerRacersHome()
    {
        SquadShip.Instance?.ClearAllMembers(freeAsWell: true);
        _contest = null;
    }

    /// <summary>
    /// With _contest already null, the switch to Inactive only resets State and its time.
    /// </summary>
    private bool CannotSpawn(string racer)
    {
        SendFormerRacersHome();
        SwitchToState(RoundState.Inactive);
        return CannotStart($"couldn't spawn {racer}'s ship");
    }

    /// <summary>
    /// The result is always false, so that callers can log and leave in one statement.
    /// </summary>
    private bool CannotStart(string reason)
    {
        Log.Error($"{LogTag}Can't start challenge: {reason}", this);
        return false;
    }
}
