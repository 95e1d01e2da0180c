using Quennarvolt.Game.Actors.Moves;
using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Races;

/// <summary>Gives a boost to ships that are launched at the very end of the countdown.</summary>
public sealed partial class Round
{
    private const string PerfectStartLogTag = "ControllerPerfectStart - ";

    /// <summary>Whether boosts for a perfect start are still to be given. They are when both ships have left the grid.</summary>
    private bool _isPerfectStartArmed;

    /// <summary>Whether the player's launch was perfect.</summary>
    public bool PerfectPlayer { get; set; }

    /// <summary>Whether the rival's launch is to be perfect. Rivals never manage that by themselves.</summary>
    public bool PerfectOpponent { get; set; }

    private void ArmPerfectStart()
    {
        PerfectPlayer = PerfectOpponent = false;
        _isPerfectStartArmed = true;
        Log.Info($"{PerfectStartLogTag}race start informed with valid data.");
    }

    private void UpdatePerfectStart()
    {
        if (PlayerShip is not { MovementSystem: { } ours } player || OpponentShip is not { MovementSystem: { } theirs } opponent)
        {
            _isPerfectStartArmed = false;
            Log.Warning($"{PerfectStartLogTag}Ships have become invalid, stopping procedure.");
            return;
        }
        if (State != ChallengeState.Racing)
            return;
        if (!PerfectPlayer && !PerfectOpponent)
            Log.Info($"{PerfectStartLogTag}Race started, no perfect starts.");
        else if (ours.CurrentMove is MoveShipStartLine || theirs.CurrentMove is MoveShipStartLine)
            return;
        _isPerfectStartArmed = false;
        if (PerfectPlayer)
            StartPerfectly(player, "Player");
        if (PerfectOpponent)
            StartPerfectly(opponent, "Enemy");
    }

    private static void StartPerfectly(ActorLogicShip ship, string racer)
    {
        Log.Info($"{PerfectStartLogTag}{racer} Has Perfect Start.");
        ship.SpeedData?.ApplyModifier(SpeedModifierType.PerfectStart);
        ship.ActorVisualShip.OrNone()?.ShowPerfectStart();
        Sounds.Play(SoundGroups.PerfectStart, ship.TargetTrans);
    }
}
