using GameDefines;
using Quennarvolt.Content;
using Quennarvolt.Content.Races;
using Quennarvolt.Content.Sound;
using Quennarvolt.Game.Actors;
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.Races;
using Quennarvolt.Game.Weapons;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Tests.Races;

/// <summary>The player's weapon in a race against a better ship, which soon flies ahead.</summary>
public sealed class WeaponTests : IDisposable
{
    private readonly HeadlessHost _host = new(GameContent.Register);
    private readonly List<ActorLogicProjectile> _fired = [];

    public void Dispose() => _host.Dispose();

    [Fact]
    public void A_burst_runs_to_its_end_and_refuses_another_tap()
    {
        var ship = RaceWith(eWeaponType.ROCKET);
        var rocket = (WeaponRocket)ship._pWeapon!;
        Assert.True(rocket.FireTap(null));
        _host.Advance(0.1);
        Assert.False(rocket.FireTap(null));
        Assert.Single(_fired);
        _host.Advance(0.5);
        Assert.Equal(3, _fired.Count);
        Assert.True(rocket.FireTap(null));
        _host.Advance(0.6);
        Assert.Equal(6, _fired.Count);
        Assert.Null(ship._pWeapon);
    }

    [Fact]
    public void Plasma_needs_fire_to_be_held_until_it_is_charged()
    {
        var ship = RaceWith(eWeaponType.PLASMA);
        Hold(ship, ship._pWeapon!._pTimeCharge * 0.7f);
        _host.Advance(3);
        Assert.Empty(_fired);
        Hold(ship, ship._pWeapon._pTimeCharge + 0.1f);
        Assert.Single(_fired);
        Assert.Null(ship._pWeapon);
    }

    [Fact]
    public void A_cloaked_ship_is_no_target_until_the_cloak_is_spent()
    {
        var ship = RaceWith(eWeaponType.CLOAK);
        var rival = ControllerRace._pChallengeBehaviour!._pOpponentShip!;
        Assert.True(rival._pHasTargetValid);
        var cloak = (WeaponCloak)ship._pWeapon!;
        Assert.True(cloak.FireTap(null));
        _host.Advance(0.3);
        Assert.False(rival._pHasTargetValid);
        Assert.False(cloak.FireTap(null));
        _host.Advance(cloak._pTimeActive);
        Assert.False(ship._pIsCloaked);
        Assert.Null(ship._pWeapon);
    }

    [Fact]
    public void Weapons_are_silent_until_the_race_begins()
    {
        var ship = RaceWith(eWeaponType.ROCKET, ChallengeBehaviour.eState.INTRO);
        Assert.False(ship._pWeapon!.FireTap(null));
        _host.Advance(0.5);
        Assert.Empty(_fired);
    }

    [Fact]
    public void Nothing_hums_on_when_the_race_is_left()
    {
        SoundFacadeContent.Build("SoundFacade");
        _host.AdvanceUntil(() => SoundFacade._pExists);
        var ship = RaceWith(eWeaponType.MISSILE);
        ship._pWeapon!.FireTap(null);
        ship.OnHitByShockwave(0.8f, 10);
        _host.Advance(0.1);
        Assert.Superset(new HashSet<string> { "MISSILE_FLIGHT", "SHOCK_LOOP" }, Loops());
        Scenes.Register("Empty", static () => { });
        Scenes.Load("Empty");
        _host.Advance(0.1);
        Assert.Empty(Loops());
    }

    [Fact]
    public void Cards_of_all_weapons_have_a_name_and_two_figures()
    {
        string unset = GlobalDefines.INVALID_FLOAT.ToString("0.##");
        for (var type = eWeaponType.MISSILE; type < eWeaponType.NUM_WEAPONS; type++)
        for (int level = 1; level <= 5; level++)
        {
            WeaponBase.GetStatsString(type, level, out string name1, out string value1, out string name2, out string value2);
            Assert.All(
                [WeaponBase.GetName(type, level), WeaponBase.GetDescription(type, level), name1, value1, name2, value2],
                text => Assert.True(text.Length > 0 && !text.Contains(unset) && !text.Contains("{0}"), $"{type} {level}: {text}")
            );
        }
        Assert.Empty(_host.Errors);
    }

    private ActorLogicShip RaceWith(eWeaponType weapon, ChallengeBehaviour.eState state = ChallengeBehaviour.eState.RACING)
    {
        Scenes.Load(DuelScene.NameFor("VEXHOLT"));
        _host.Advance(0.2);
        ActorLogicProjectile._OnProjectileFired += _fired.Add;
        var race = World.FindFirst<ChallengeBehaviour>()!;
        race.StartChallenge(new Racer(eItemID.SHIP_20, 1, weapon), new Racer(eItemID.SHIP_30, 1));
        _host.AdvanceUntil(() => race._pState == state);
        if (state == ChallengeBehaviour.eState.RACING)
            _host.Advance(2);
        return race._pPlayerShip!;
    }

    private static HashSet<string> Loops() =>
        [
            .. World.FindAll<SoundFacadePooledElement>()
                .Where(element => element._pAudioSource is { IsLooping: true, IsPlaying: true })
                .Select(element => element._pSoundEffectInfo!._pSoundGroupName),
        ];

    private void Hold(ActorLogicShip ship, float seconds)
    {
        for (int frame = 0; frame < seconds * 60; frame++)
        {
            ship._pWeapon?.FireHold();
            _host.Frame();
        }
    }
}
