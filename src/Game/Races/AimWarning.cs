using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Races;

/// <summary>The speaker warns the player when the rival takes aim.</summary>
internal sealed class AimWarning
{
    /// <summary>A rival that loses its target may aim again at once.</summary>
    private const double SecondsBetween = 4;

    private double _last = double.MinValue;

    private AimWarning() { }

    public static void For(ActorLogicShip player, ActorLogicShip rival)
    {
        var warning = new AimWarning();
        rival.ActorDataShip.FlagShipChanged += (_, _, set) =>
        {
            if (player.IsPlayer && set.HasFlag(ShipFlags.AboutToFire))
                warning.Sound();
        };
    }

    private void Sound()
    {
        if (Clock.Time - _last < SecondsBetween)
            return;
        _last = Clock.Time;
        SoundFacade.Instance.OrNone()?.PlayOneShotSFX(GlobalDefines.AudioGroupVoWarning);
    }
}
