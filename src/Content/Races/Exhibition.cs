using GameDefines;
using OrvikEngine;
using Quennarvolt.Content.Ships;
using Quennarvolt.Game.App;
using Quennarvolt.Game.Races;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Content.Races;

/// <summary>Lets ships that fit each other race for whoever watches, again and again.</summary>
internal sealed class Exhibition : Component
{
    private const float ResultSeconds = 4;
    private const int WidestGap = 3;
    private const int ShipsForWeaponLevel = 12;

    internal static readonly eWeaponType[] Weapons =
    [
        eWeaponType.MISSILE,
        eWeaponType.CANNON,
        eWeaponType.ROCKET,
        eWeaponType.PLASMA,
        eWeaponType.QUAKE,
        eWeaponType.MINES,
        eWeaponType.BOMB,
        eWeaponType.LEECH,
        eWeaponType.SHOCK,
    ];

    private float _untilNextRace = 0.5f;

    /// <summary>Better ships carry better weapons.</summary>
    internal static Racer RacerWith(eItemID ship, eWeaponType weapon) => new(ship, 1, weapon, 1 + (int)ship / ShipsForWeaponLevel);

    /// <summary>Nobody is there to fire the player's weapon.</summary>
    internal static void HandOverToComputer(ChallengeBehaviour race) => race._pPlayerShip!._pIsPlayer = false;

    protected override void OnUpdate()
    {
        if (!InitialisationFacade._pInstance._pHasFinished)
            return;
        var race = Get<ChallengeBehaviour>()!;
        if (race._pState is ChallengeBehaviour.eState.INTRO or ChallengeBehaviour.eState.RACING)
        {
            _untilNextRace = ResultSeconds;
            return;
        }
        _untilNextRace -= Clock.Delta;
        if (_untilNextRace > 0)
            return;
        var ours = (eItemID)SharedRandom.Range(WidestGap, (int)eItemID.NUM_ITEM_IDS - WidestGap);
        var theirs = ours + SharedRandom.Range(1, WidestGap + 1);
        ControllerRace._pPlayer = CardOf(ours);
        ControllerRace._pOpponent = CardOf(theirs);
        if (race.StartChallenge(RacerWith(ours, Weapons.GetRandom()), RacerWith(theirs, Weapons.GetRandom())))
            HandOverToComputer(race);
    }

    private static PilotCard CardOf(eItemID ship) => new(ShipModels.DesignOf(ship).Team, null);
}
