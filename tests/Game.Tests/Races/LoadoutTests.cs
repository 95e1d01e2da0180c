/*
 * Drives the choice of ships, weapons and boosts before a race directly, without any menu. A
 * RoundChoice assigns options to rounds, and a Loadout leads through the phases, offering the
 * RoundChoice of the current one as Choice until the boosts. Tests that need the game's tables or
 * the player's weapons start a HeadlessHost, while the others build their ships and weapons by
 * hand.
 */
using Quennarvolt.Content;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Merge.Armoury;
using Quennarvolt.Game.Races.Championship;
using Quennarvolt.Game.Races.Menus;
using Quennarvolt.Game.Tables;
using Quennarvolt.Platform.Hosting;

namespace Quennarvolt.Game.Tests.Races;

public sealed class LoadoutTests
{
    private const int Rounds = 3;

    [Fact]
    public void What_flies_in_one_round_is_missing_in_the_others()
    {
        var choice = new RoundChoice(count: 4, Rounds);
        choice.Put(option: 0, round: 0);
        choice.Put(option: 1, round: 1);
        choice.Put(option: 0, round: 1);
        // The last Put moves option 0 out of round 0 and pushes option 1 out of round 1. So only
        // round 1 is filled, option 1 is free again, and round 0 is the next to fill.
        Assert.Equal((null, 0, null), (choice.OptionOf(0), choice.OptionOf(1), choice.OptionOf(2)));
        Assert.False(choice.IsTaken(1));
        Assert.Equal(0, choice.NextRound);
    }

    [Theory]
    [InlineData(0, "Ship Boosts")]
    [InlineData(1, "Ship Weapon Boosts")]
    [InlineData(5, "Ship Weapon Boosts")]
    public void The_player_arms_as_many_rounds_as_there_are_weapons_and_the_way_back_leads_to_them_if_that_were_all(
        int weapons,
        string phases
    )
    {
        var loadout = new Loadout(
            Rounds,
            [.. Enumerable.Range(0, 6).Select(_ => new Ship())],
            [.. Enumerable.Repeat(new OwnedWeapon(WeaponType.BOMB, 1), weapons)]
        );
        var visited = new List<SelectionPhase> { loadout.Phase };
        while (loadout.Phase != SelectionPhase.Boosts)
        {
            int choices = 0;
            // The counter also serves as the option, so each round gets a different one, and
            // confirming stays impossible until no round is left to fill.
            for (; loadout.NextRound is { } round; choices++)
            {
                Assert.False(loadout.CanConfirm);
                loadout.Choice!.Put(choices, round);
            }
            // One weapon fills one round, five fill three. With none the phase of the weapons is
            // skipped, as the expected phases show.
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
        Assert.True(loadout.Ships.IsEmpty);
        // Going back empties the ships, but weapons too few for all rounds stay assigned: one
        // weapon is kept, five are cleared, and with none there is nothing to keep.
        Assert.Equal(weapons is > 0 and < Rounds, !loadout.Weapons.IsEmpty);
    }

    [Fact]
    public void Each_weapon_that_the_player_owns_can_be_chosen_the_best_first()
    {
        using var host = new HeadlessHost(GameContent.Register);
        OwnedWeapons.AddOwnedWeapons(WeaponType.MISSILE, 1, 1);
        OwnedWeapons.AddOwnedWeapons(WeaponType.MINES, 2, 4);
        var weapons = Loadout.For(GameData.Instance.GetCup(CupId.VEXHOLT_1)!.Races[0], RaceCriterion.Open).Weapons;
        // The level decides the order, not the order of adding: four mines of level 2 come before
        // the missile of level 1.
        Assert.Equal([.. Enumerable.Repeat(new OwnedWeapon(WeaponType.MINES, 2), 4), new(WeaponType.MISSILE, 1)], weapons.Options);
    }

    [Fact]
    public void A_quick_start_takes_another_type_for_each_round_and_the_best_weapon_of_it()
    {
        using var host = new HeadlessHost(GameContent.Register);
        var race = GameData.Instance.GetCup(CupId.VEXHOLT_1)!.Races[0];
        OwnedWeapon[] weapons = [new(WeaponType.QUAKE, 3), new(WeaponType.MISSILE, 2), new(WeaponType.QUAKE, 1), new(WeaponType.LEECH, 1)];
        var taken = new HashSet<string>();
        for (int i = 0; i < 40; i++)
        {
            var loadout = new Loadout(2, [.. GameData.Instance.ShipData.Ships.Take(2)], weapons);
            loadout.Fill(race);
            taken.Add($"{loadout.Weapons[0]!.Type} {loadout.Weapons[0]!.Level}, {loadout.Weapons[1]!.Type} {loadout.Weapons[1]!.Level}");
        }
        // Three types give 3 * 2 = 6 ordered pairs without repetition. The picks vary, and 40
        // fills make it very likely that each pair turns up.
        Assert.Equal(6, taken.Count);
        Assert.DoesNotContain(taken, static pair => pair.Contains("QUAKE 1", StringComparison.Ordinal));
    }

    [Fact]
    public void A_race_can_not_begin_with_a_round_without_a_ship()
    {
        // Two ships can't fill three rounds, so the last one stays empty.
        var loadout = new Loadout(Rounds, [new Ship(), new Ship()], []);
        loadout.Ships.Put(0, 0);
        loadout.Ships.Put(1, 1);
        Assert.False(loadout.CanConfirm);
    }
}
