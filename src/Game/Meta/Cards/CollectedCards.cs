using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.Merge.Money;
using Quennarvolt.Game.Tables;
using Quennarvolt.Platform.Diagnostics;

namespace Quennarvolt.Game.Meta.Cards;

/// <summary>The cards that the player has collected, and which of them were looked at.</summary>
public static class CollectedCards
{
    /// <summary>Each card is a reward of its own. A second one is worth nothing.</summary>
    public static readonly RewardKind[] Kinds = Array.ConvertAll(
        Enum.GetValues<CardId>(),
        static card => new RewardKind($"CARD_{card}", (_, _) => UnlockCard(card))
    );

    private static readonly SavedList<CardId> _unlocked = new("UNLOCKEDCARDS", TryRead);
    private static readonly SavedList<CardId> _viewed = new("VIEWEDCARDS", TryRead);

    /// <summary>The player has got another card.</summary>
    public static event Action? CardUnlocked;

    /// <summary>The player has looked at a card for the first time.</summary>
    public static event Action? CardViewed;

    public static int UnlockedCount => _unlocked.Values.Count;

    public static int TotalCards => GameData.Instance.CardData.Cards.Length;

    /// <summary>Share of all cards that the player has, from 0 to 1.</summary>
    public static float NormalisedUnlockPercentage => UnlockedCount / (float)TotalCards;

    public static bool HasUnlockedCard(CardId card) => _unlocked.Contains(card);

    public static bool IsNew(CardId card) => HasUnlockedCard(card) && !_viewed.Contains(card);

    public static int GetNumUnlockedUnviewedCards() => UnlockedCount - _viewed.Values.Count;

    /// <returns>False when the player has it already.</returns>
    public static bool UnlockCard(CardId card)
    {
        if (!_unlocked.Add(card))
            return false;
        CardUnlocked.Raise();
        return true;
    }

    /// <summary>Notes that the player looks at a card. The collection shows only cards that the player has.</summary>
    /// <returns>False when the card was looked at before.</returns>
    public static bool ViewCard(CardId card)
    {
        if (!_viewed.Add(card))
            return false;
        CardViewed.Raise();
        return true;
    }

    private static bool TryRead(string name, out CardId card) => Enum.TryParse(name, out card) && Enum.IsDefined(card);
}
