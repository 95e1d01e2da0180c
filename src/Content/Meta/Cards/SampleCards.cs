using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Meta.Cards;
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Content.Meta.Cards;

/// <summary>Cards of made-up players, for the samples of screens.</summary>
internal static class SampleCards
{
    /// <summary>Where a card may have been before it was opened.</summary>
    public static readonly Rect Area = new(20, 600, 160, 224);

    public static void Collect()
    {
        foreach (
            var card in (CardId[])
                [
                    CardId.TRACK_VEXHOLT,
                    CardId.VORTAN_SHIP_1,
                    CardId.VORTAN_SHIP_2,
                    CardId.VORTAN_SHIP_3,
                    CardId.VORTAN_SHIP_5,
                    CardId.TEAM_VORTAN,
                    CardId.KALDOR_SHIP_1,
                ]
        )
            CollectedCards.UnlockCard(card);
        CollectedCards.ViewCard(CardId.TRACK_VEXHOLT);
        CollectedCards.ViewCard(CardId.VORTAN_SHIP_1);
    }
}
