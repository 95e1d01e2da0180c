/*
 * Fills a page of the widget kit with samples of prizes, so that each look can be judged beside
 * the others. AddTo makes one element or panel after another and hands three of them to the
 * helpers, which place their samples by hand inside it. The values are made up here and nothing is
 * read from the player's data, so a changed number alters only the picture.
 */
using Quennarvolt.Content.Ui;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Merge.Money;
using Quennarvolt.Platform.Interface;

namespace Quennarvolt.Content.Galleries;

/// <summary>Parts of the kit for everything that the player can win, buy or collect.</summary>
internal static class PrizeParts
{
    public static void AddTo(InterfaceRect page)
    {
        page.SectionTitle("Prizes", Place.Sized(KitMenus.Width, 44), "UI.SHOP.DAILY")
            .Row.Note("Time left", Place.Fill(300, 0, 0, 0), "06:12:40");
        Tiles(page.Element("Prize tiles", Place.Sized(KitMenus.Width, 126)));
        Cards(page.Element("Prize cards", Place.Sized(KitMenus.Width, 150)));
        var goals = page.Panel("Goals", Place.Sized(KitMenus.Width, 130), Styles.Panel);
        // The margins split the panel between the two goals: this one keeps 350 free on its right,
        // the next one 350 on its left.
        goals.Goal(Place.Fill(20, 12, 350, 12), "Merge 30 ships", 12, 30, PrizeState.Coming);
        goals.Goal(Place.Fill(350, 12, 20, 12), "Fly 8 races", 8, 8, PrizeState.Ready);
        Collection(page.Element("Collection", Place.Sized(KitMenus.Width, 186)));
    }

    private static void Tiles(InterfaceRect row)
    {
        (Prize Prize, PrizeState State)[] tiles =
        [
            (Prize.Coins("12.4M"), PrizeState.Claimed),
            (Prize.Gems("10"), PrizeState.Ready),
            (Prize.Shards("20"), PrizeState.Coming),
            (Prize.Key(Rarity.EPIC), PrizeState.Coming),
            (Prize.Weapon(WeaponType.PLASMA, 3), PrizeState.Locked),
        ];
        // A step of 139 is a tile of 124 and a gap of 15, so the fifth tile begins at 556 and ends
        // at 680.
        for (int i = 0; i < tiles.Length; i++)
            row.PrizeTile($"Tile {i}", Place.At(i * 139, 0, 124, 124), tiles[i].Prize, tiles[i].State);
    }

    private static void Cards(InterfaceRect row)
    {
        Prize[] prizes = [Prize.Coins("530M", "COINS_LARGE"), Prize.Gems("x200", "GEMS_3"), Prize.Hours("4h"), Prize.Box(Rarity.LEGENDARY)];
        for (int i = 0; i < prizes.Length; i++)
            row.PrizeCard($"Card {i}", Place.At(i * 139, 0, 124, 150), prizes[i]);
        // The loop fills places 0 to 3 and this card takes place 4. A fifth entry in the array
        // would land on top of it.
        row.PrizeCard("Taken", Place.At(4 * 139, 0, 124, 150), Prize.Weapon(WeaponType.BOMB, 1)).ShowTaken();
    }

    private static void Collection(InterfaceRect row)
    {
        row.CollectorCard(Place.At(0, 0, 130, 182), CardId.VORTAN_SHIP_5, 5);
        row.CardBack(Place.At(144, 0, 130, 182), 6);
        row.PlayingCard("Board front", Place.At(300, 0, 160, 162), PrizeLooks.Of(new(RewardKind.Coins, 274_500_000)));
        row.PlayingCardBack("Board back", Place.At(480, 0, 160, 162));
    }
}
