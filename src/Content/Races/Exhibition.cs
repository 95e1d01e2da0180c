using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Collections;
using Quennarvolt.Game.Framework.StartUp;
using Quennarvolt.Game.Races;
using Quennarvolt.Game.Tables.Championship;
using Quennarvolt.Game.Weapons;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Content.Races;

/// <summary>Lets pilots of a cup race in ships that fit each other for whoever watches, again and again.</summary>
internal sealed class Exhibition : Component
{
    private const int WidestGap = 3;
    private const int ShipsForWeaponLevel = 12;

    /// <summary>Whose pilots race.</summary>
    [RuntimeState]
    public Cup Cup = null!;

    private bool _isRaceDue = true;

    /// <summary>A racer in a ship. Better ships carry better weapons.</summary>
    internal static Racer RacerWith(ItemId ship, WeaponType weapon) => new(ship, 1, weapon, 1 + (int)ship / ShipsForWeaponLevel);

    /// <summary>Lets a computer pilot fly the player's ship, as nobody is there to fire its weapon.</summary>
    internal static void HandOverToComputer(ChallengeBehaviour race) => race.PlayerShip!.IsPlayer = false;

    protected override void OnCreated() => ChallengeBehaviour.ResultsDue += OnRaceOver;

    protected override void OnDestroyed() => ChallengeBehaviour.ResultsDue -= OnRaceOver;

    protected override void OnUpdate()
    {
        if (!_isRaceDue || !InitialisationFacade.Instance.HasFinished)
            return;
        var race = Get<ChallengeBehaviour>()!;
        var ours = (ItemId)SharedRandom.Range(WidestGap, (int)ItemId.NUM_ITEM_IDS - WidestGap);
        var theirs = ours + SharedRandom.Range(1, WidestGap + 1);
        var pilot = Cup.Races.GetRandom()!.Opponent;
        var rival = Cup.Races.GetRandom(race => race.Opponent != pilot)!.Opponent;
        if (!race.StartChallenge(RacerOf(pilot, ours), RacerOf(rival, theirs)))
            return;
        _isRaceDue = false;
        HandOverToComputer(race);
    }

    private static Racer RacerOf(Opponent pilot, ItemId ship) => RacerWith(ship, WeaponKind.OfPilots.GetRandom()) with { Pilot = PilotCard.Of(pilot) };

    private void OnRaceOver() => _isRaceDue = true;
}
