/*
 * Sets up an armed race for the tests that derive from it. RaceWith loads the track, starts the
 * round and returns the player's ship; it has to run before Rival or Fired are of use, as it
 * creates the round and subscribes the list.
 */
using Quennarvolt.Content;
using Quennarvolt.Game.Actors.Projectiles;
using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Races;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Tests.Races;

/// <summary>The player's weapon in a race against a better ship, which soon flies ahead.</summary>
public abstract class ArmedRaceTest : IDisposable
{
    protected HeadlessHost Host { get; } = new(GameContent.Register);

    protected List<ActorLogicProjectile> Fired { get; } = [];

    protected static ActorLogicShip Rival => RaceSession.Round!.OpponentShip!;

    public void Dispose() => Host.Dispose();

    protected ActorLogicShip RaceWith(WeaponType weapon, Round.RoundState state = Round.RoundState.Racing)
    {
        Scenes.Load(SceneNames.Round(TrackId.VEXHOLT));
        Host.Advance(0.2);
        ActorLogicProjectile.ProjectileFired += Fired.Add;
        var round = World.FindFirst<Round>()!;
        round.StartRound(new Racer(ItemId.SHIP_20, 1, weapon), new Racer(ItemId.SHIP_27, 1));
        Host.AdvanceUntil(() => round.State == state);
        // Two more seconds let the ships get under way; for any other state the caller gets the
        // round just as it reaches that state.
        if (state == Round.RoundState.Racing)
            Host.Advance(2);
        return round.PlayerShip!;
    }

    protected void Hold(ActorLogicShip ship, float seconds)
    {
        // Counts 60 frames to the second, so 0.5 seconds press the trigger 30 times, each before
        // its frame is run.
        for (int frame = 0; frame < seconds * 60; frame++)
        {
            ship.Weapon?.FireHold();
            Host.Frame();
        }
    }
}
