/*
 * Offers the named states from which a random life can start, from an untouched newcomer to a
 * player with everything won. Each entry holds a delegate that does nothing until it is called; it
 * then writes cups, weapons, ranks, money and ships into the game's shared state. The entries draw
 * from the generator they are given, so an equally seeded one leads to the same draws.
 */
using Quennarvolt.Content.Ui.Screens;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Merge.Armoury;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Game.Races.Championship;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Weapons;

namespace Quennarvolt.RandomPlay;

/// <summary>What a player has when a life begins.</summary>
/// <param name="Create">Gives it to the game, before that has started.</param>
internal sealed record Beginning(string Name, Action<Random> Create)
{
    /// <summary>
    /// Upper ends of Next are exclusive: the first ranks go from 2 to 14. Ships are drawn by number
    /// and lowered by one, because item ids count from 0.
    /// </summary>
    public static readonly Beginning[] All =
    [
        new("new player", static _ => { }),
        new(
            "first ranks",
            static random =>
                new SamplePlayer
                {
                    Rank = random.Next(2, 15),
                    BestShip = (ItemId)(random.Next(3, 13) - 1),
                    Coins = random.Next(100_000),
                    Gems = random.Next(100),
                    Shards = random.Next(50),
                }.Create()
        ),
        new(
            "in the middle",
            static random =>
            {
                // The upper end is exclusive, so at least one cup is left to win here.
                WinCups(random.Next((int)CupId.NUM_CUPS));
                ArmPlayer(random.Next(40), random);
                new SamplePlayer
                {
                    Rank = random.Next(13, 60),
                    BestShip = (ItemId)(random.Next(12, 60) - 1),
                    HasOffers = random.Next(2) == 0,
                }.Create();
            }
        ),
        new(
            "everything won",
            static random =>
            {
                WinCups((int)CupId.NUM_CUPS);
                // Exactly as many as the game allows, which leaves no room for another weapon.
                ArmPlayer(GameData.Instance.MaxAllowedWeaponsInInventory, random);
                SamplePlayer.Champion.Create();
                // Comes last and writes each slot, so nothing that was on the grids before
                // remains.
                FillGrids();
            }
        ),
        new(
            "full armoury",
            static random =>
            {
                ArmPlayer(GameData.Instance.MaxAllowedWeaponsInInventory, random);
                new SamplePlayer { Rank = random.Next(8, 20) }.Create();
            }
        ),
        new(
            "without money",
            static random =>
                new SamplePlayer
                {
                    Rank = random.Next(6, 40),
                    Coins = 0,
                    Gems = 0,
                    Shards = 0,
                }.Create()
        ),
    ];

    private static void WinCups(int count)
    {
        // Wins the cups in the order of their ids; a count of 0 wins none.
        for (int cup = 0; cup < count; cup++)
            CupProgress.SetAllRacesWon((CupId)cup, won: true);
    }

    private static void ArmPlayer(int weapons, Random random)
    {
        // Adds weapons one by one, with kind and level drawn separately, so duplicates can occur.
        // The + 1 lets the highest level be drawn too.
        for (int i = 0; i < weapons; i++)
            OwnedWeapons.AddOwnedWeapons(random.GetItems([.. WeaponKind.All], 1)[0], random.Next(1, WeaponKind.HighestLevel + 1), 1);
    }

    /// <summary>Fills each track with the best ship that is built there, besides one that can still be moved.</summary>
    private static void FillGrids()
    {
        foreach (var track in GameData.Instance.TrackData.Tracks)
        {
            var best = track.LastShip;
            // Slot 0 gets the ship one below the best. It is the only one of its kind there, so it
            // has no equal to merge with.
            for (int slot = 0; slot < MergeGrid.NumSlots; slot++)
                MergeGrid.Of(track.Id)[slot] = new(slot == 0 ? best.ItemId - 1 : best.ItemId, MergeSlotState.Full);
        }
    }
}
