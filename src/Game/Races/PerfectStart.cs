using Quennarvolt.Game.Actors.Moves;
using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Races;

/// <summary>Gives a boost to ships that are launched at the very end of the countdown.</summary>
internal sealed class PerfectStart
{
    private const string LogTag = "ControllerPerfectStart - ";

    private readonly ActorLogicShip _player;
    private readonly ActorLogicShip _rival;

    /// <summary>Whether the boosts are still to be given. They are when both ships have left the grid.</summary>
    private bool _isArmed = true;

    public PerfectStart(ActorLogicShip player, ActorLogicShip rival)
    {
        (_player, _rival) = (player, rival);
        Log.Info($"{LogTag}race start informed with valid data.");
    }

    /// <summary>Whether the player's launch was perfect.</summary>
    public bool IsPlayers { get; set; }

    /// <summary>Whether the rival's launch is to be perfect. Rivals never manage that by themselves.</summary>
    public bool IsRivals { get; set; }

    public void Update(bool hasRaceBegun)
    {
        if (!_isArmed)
            return;
        if (_player.OrNone() is not { MovementSystem: { } ours } || _rival.OrNone() is not { MovementSystem: { } theirs })
        {
            _isArmed = false;
            Log.Warning($"{LogTag}Ships have become invalid, stopping procedure.");
            return;
        }
        if (!hasRaceBegun)
            return;
        if (!IsPlayers && !IsRivals)
            Log.Info($"{LogTag}Race started, no perfect starts.");
        else if (ours.CurrentMove is MoveShipStartLine || theirs.CurrentMove is MoveShipStartLine)
            return;
        _isArmed = false;
        if (IsPlayers)
            Boost(_player, "Player");
        if (IsRivals)
            Boost(_rival, "Enemy");
    }

    private static void Boost(ActorLogicShip ship, string racer)
    {
        Log.Info($"{LogTag}{racer} Has Perfect Start.");
        ship.SpeedData?.ApplyModifier(SpeedModifierType.PerfectStart);
        ship.ActorVisualShip.OrNone()?.ShowPerfectStart();
        Sounds.Play(SoundGroups.PerfectStart, ship.TargetTrans);
    }
}
