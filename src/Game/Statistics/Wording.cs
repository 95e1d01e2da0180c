using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Collections;
using Quennarvolt.Game.Merge.Money;
using Quennarvolt.Game.Tables;

namespace Quennarvolt.Game.Statistics;

/// <summary>The names of things in the statistics, which don't depend on the player's language.</summary>
internal static class Wording
{
    public static string Of(ItemId ship) => GameData.Instance.GetShipData(ship)?.Name ?? "";

    /// <summary>Such as "Offline Earnings".</summary>
    public static string Of(Enum value) =>
        string.Join(' ', $"{value}".Split('_').Select(static word => word[..1] + word[1..].ToLowerInvariant()));

    public static string Of(CurrencyUnit currency) => $"{Of((Enum)currency)}s";

    /// <summary>The readers of the statistics know the purchase of a ship with a small letter.</summary>
    public static string Of(Wallet.CurrencySpendReason reason) =>
        reason == Wallet.CurrencySpendReason.PURCHASE_SHIP ? "purchase Ship" : Of((Enum)reason);

    /// <summary>Such as "02_Quormant".</summary>
    public static string NumberAndName(TrackId track) => $"{(int)track + 1:00}_{Of(track)}";

    /// <summary>Such as "06_Vexholt_Beta" for the second cup of the first track.</summary>
    public static string NumberAndName(CupId cup)
    {
        string[] nameAndRound = $"{cup}".Split('_');
        string round = nameAndRound[1] switch
        {
            "1" => "",
            "2" => "_Beta",
            _ => "_Gamma",
        };
        return $"{(int)cup + 1:00}_{Of(EnumValues.Parse<TrackId>(nameAndRound[0]))}{round}";
    }
}
