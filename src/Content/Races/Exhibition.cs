using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Collections;
using Quennarvolt.Game.Framework.StartUp;
using Quennarvolt.Game.Races;
using Quennarvolt.Game.Tables;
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

    /// <summary>Who races next, if that is known already.</summary>
    [RuntimeState]
    public (Racer Left, Racer Right)? Next;

    private bool _isRaceDue = true;

    /// <summary>A racer in a ship. Better ships carry better weapons.</summary>
    internal static Racer RacerWith(ItemId ship, WeaponType weapon) => new(ship, 1, weapon, 1 + (int)ship / ShipsForWeaponLevel);

    /// <summary>Chooses two pilots of a cup with their ships, which other threads begin to make.</summary>
    internal static (Racer Left, Racer Right) ChooseRacers(Cup cup)
    {
        var left = (ItemId)SharedRandom.Range(WidestGap, (int)ItemId.NUM_ITEM_IDS - WidestGap);
        var right = left + SharedRandom.Range(1, WidestGap + 1);
        foreach (var ship in (ReadOnlySpan<ItemId>)[left, right])
            _ = GameData.Instance.GetShipData(ship)?.IsTemplateReady;
        var pilot = cup.Races.GetRandom()!.Opponent;
        var rival = cup.Races.GetRandom(race => race.Opponent != pilot)!.Opponent;
        return (RacerOf(pilot, left), RacerOf(rival, right));
    }

    /// <summary>Lets a computer pilot fly the player's ship, as nobody is there to fire its weapon.</summary>
    internal static void HandOverToComputer(Round round) => round.PlayerShip!.IsPlayer = false;

    protected override void OnCreated() => Round.ResultsDue += OnRaceOver;

    protected override void OnDestroyed() => Round.ResultsDue -= OnRaceOver;

    protected override void OnUpdate()
    {
        if (!_isRaceDue || !StartUpQueue.Instance.HasFinished)
            return;
        var round = Get<Round>()!;
        var (left, right) = Next ?? ChooseRacers(Cup);
        Next = null;
        if (!round.StartRound(left, right))
            return;
        _isRaceDue = false;
        HandOverToComputer(round);
    }

    private static Racer RacerOf(Opponent pilot, ItemId ship) =>
        RacerWith(ship, WeaponKind.OfPilots.GetRandom()) with
        {
            Pilot = PilotCard.Of(pilot),
        };

    private void OnRaceOver() => _isRaceDue = true;
}
