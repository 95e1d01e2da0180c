using Quennarvolt.Content;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Merge.Armoury;
using Quennarvolt.Game.Races.Championship;
using Quennarvolt.Game.Races.Menus;
using Quennarvolt.Game.Tables;
using Quennarvolt.Platform.Hosting;
using StatTier = Quennarvolt.Game.Races.Championship.ControllerRaceStatBoost.StatTier;

namespace Quennarvolt.Game.Tests.Races;

public sealed class LoadoutTests
{
    private const int Rounds = 3;

    [Fact]
    public void What_flies_in_one_round_is_missing_in_the_others()
    {
        var choice = new RoundChoice(options: 4, Rounds);
        choice.Put(option: 0, round: 0);
        choice.Put(option: 1, round: 1);
        choice.Put(option: 0, round: 1);
        Assert.Equal((null, 0, null), (choice.OptionOf(0), choice.OptionOf(1), choice.OptionOf(2)));
        Assert.False(choice.IsTaken(1));
        Assert.Equal(0, choice.NextRound);
    }

    [Theory]
    [InlineData(0, "Ship Boosts")]
    [InlineData(1, "Ship Weapon Boosts")]
    [InlineData(5, "Ship Weapon Boosts")]
    public void The_player_arms_as_many_rounds_as_there_are_weapons_and_can_go_back_all_the_way(int weapons, string phases)
    {
        var loadout = new Loadout(Rounds, [.. Enumerable.Range(0, 6).Select(_ => new Ship())], [.. Enumerable.Repeat(new OwnedWeapon(WeaponType.BOMB, 1), weapons)]);
        var visited = new List<SelectionPhase> { loadout.Phase };
        while (loadout.Phase != SelectionPhase.Boosts)
        {
            int choices = 0;
            for (; loadout.NextRound is { } round; choices++)
            {
                Assert.False(loadout.CanConfirm);
                loadout.Choice!.Put(choices, round);
            }
            Assert.Equal(loadout.Phase == SelectionPhase.Ship ? Rounds : Math.Min(weapons, Rounds), choices);
            Assert.True(loadout.CanConfirm);
            loadout.Confirm();
            visited.Add(loadout.Phase);
        }
        Assert.Equal(phases, string.Join(' ', visited));

        loadout.Toggle(StatTier.Tier2);
        while (loadout.CanUndo)
            loadout.Undo();
        Assert.Equal((SelectionPhase.Ship, null), (loadout.Phase, loadout.Boost));
        Assert.True(loadout.Ships.IsEmpty && loadout.Weapons.IsEmpty);
    }

    [Fact]
    public void The_only_weapon_comes_along_unasked_to_the_only_round()
    {
        var weapon = new OwnedWeapon(WeaponType.BOMB, 1);
        var loadout = new Loadout(1, [new Ship()], [weapon]);
        loadout.Ships.Put(0, 0);
        loadout.Confirm();
        Assert.Equal((SelectionPhase.Boosts, weapon), (loadout.Phase, loadout.Weapons[0]));
        loadout.Undo();
        Assert.Equal(SelectionPhase.Ship, loadout.Phase);
    }

    [Theory, InlineData(1), InlineData(3)]
    public void Of_weapons_that_are_alike_no_more_are_offered_than_can_be_used(int rounds)
    {
        using var host = new HeadlessHost(GameContent.Register);
        ControllerWeaponInventory.AddOwnedWeapons(WeaponType.MINES, 2, 4);
        var race = GameData.Instance.GetCup(CupId.VEXHOLT_1)!.Races[0];
        race = race with { Challenges = [.. Enumerable.Repeat(race.Challenges[0], rounds)] };
        Assert.Equal(rounds, Loadout.For(race, RaceCriterion.Open).Weapons.Count);
    }

    [Theory]
    [InlineData(WeaponType.CANNON, "MISSILE")]
    [InlineData(WeaponType.MINES, "LEECH")]
    public void A_quick_start_takes_the_weapon_that_does_best_against_the_rivals(WeaponType rivals, string taken)
    {
        using var host = new HeadlessHost(GameContent.Register);
        OwnedWeapon[] weapons = [new(WeaponType.MISSILE, 2), new(WeaponType.QUAKE, 1), new(WeaponType.LEECH, 1)];
        var race = GameData.Instance.GetCup(CupId.VEXHOLT_1)!.Races[0];
        var loadout = new Loadout(1, [GameData.Instance.GetShipData(1)!], weapons);
        loadout.Fill(race with { Opponent = race.Opponent with { WeaponsForChallenges = [rivals] } });
        Assert.Equal(taken, $"{loadout.Weapons[0]!.Type}");
    }

    [Fact]
    public void A_race_can_not_begin_with_a_round_without_a_ship()
    {
        var loadout = new Loadout(Rounds, [new Ship(), new Ship()], []);
        loadout.Ships.Put(0, 0);
        loadout.Ships.Put(1, 1);
        Assert.False(loadout.CanConfirm);
    }
}
