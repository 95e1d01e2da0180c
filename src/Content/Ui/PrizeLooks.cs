/*
 * Maps each kind of reward to its look: a way to make its prize, a name, and for money a unit
 * colour and perhaps a heap. All lists the looks once, and the dictionary built from them serves
 * every lookup. Of turns a reward into a prize to draw, NameOf into words. A new kind of reward
 * needs an entry in All before either can be asked about it.
 */
using Quennarvolt.Content.Art.Props;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Merge.Armoury;
using Quennarvolt.Game.Merge.Economy;
using Quennarvolt.Game.Merge.Money;
using Quennarvolt.Game.Meta.Cards;
using Quennarvolt.Game.Races.Championship;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Weapons;

namespace Quennarvolt.Content.Ui;

/// <summary>How everything that the player can be given looks, and what it is called.</summary>
internal static class PrizeLooks
{
    /// <summary>
    /// Built once, when the class is first used. ToDictionary throws on a repeated kind, so each
    /// kind may be listed only once.
    /// </summary>
    private static readonly Dictionary<RewardKind, Look> Looks = All().ToDictionary(static look => look.Kind);

    public static IEnumerable<RewardKind> Kinds => Looks.Keys;

    /// <param name="hasColoredUnit">Shows the unit of a large amount of money in the colour of its currency.</param>
    public static Prize Of(RewardAmount reward, bool hasColoredUnit = true)
    {
        // Throws for a kind that All doesn't list.
        var look = Looks[reward.Kind];
        // The amount is formatted for every kind, but only the money looks use it; the others
        // ignore their argument.
        var prize = look.Prize(NumberTexts.Short(reward.Amount, hasColoredUnit ? look.UnitColor : ""));
        // Swaps only the picture; amount and colours stay. Shards have no heap, so even a large
        // icon keeps their usual picture.
        return reward.IconSize == RewardIconSize.LARGE && look.Heap is { } heap ? prize with { Thing = Prize.PictureOf(heap) } : prize;
    }

    /// <summary>Name of a reward, such as "Printer key" or "Wren · Missile". Money has none: its card says all.</summary>
    public static string NameOf(RewardAmount reward)
    {
        var look = Looks[reward.Kind];
        if (look.Name is not { } name)
            return "";
        return look.Weapon is { } weapon ? $"{KitTexts.Filled(name)} · {weapon.ToStringPretty()}" : KitTexts.Filled(name);
    }

    private static IEnumerable<Look> All()
    {
        yield return new(
            RewardKind.Coins,
            null,
            static amount => Prize.Coins(amount),
            Heap: "COINS_MEDIUM",
            UnitColor: NumberTexts.CoinTag
        );
        yield return new(RewardKind.Gems, null, static amount => Prize.Gems(amount), Heap: "GEMS_2", UnitColor: NumberTexts.GemTag);
        yield return new(RewardKind.Shards, null, static amount => Prize.Shards(amount), UnitColor: NumberTexts.ShardTag);
        // The rarity's number is the index into the keys, so the two must stay in the same order.
        foreach (var rarity in Enum.GetValues<Rarity>())
            yield return new(RewardKind.PrinterKeys[(int)rarity], "STORE.PRINTER_KEY.TITLE", _ => Prize.Key(rarity));
        foreach (var weapon in WeaponKind.All)
            for (int level = 1; level <= WeaponKind.HighestLevel; level++)
            {
                // The lambda runs long after the loop. It would see the shared loop variable at
                // its final value, HighestLevel + 1, so each round keeps a copy.
                int weaponLevel = level;
                yield return new(
                    WeaponRewards.KindOf(weapon, level),
                    $"WEAPONS.{weapon}.{KitWeapons.RarityOf(level)}.NAME",
                    _ => Prize.Weapon(weapon, weaponLevel),
                    Weapon: weapon
                );
            }
        foreach (var card in Enum.GetValues<CardId>())
            yield return new(CollectedCards.Kinds[(int)card], $"CARDS.{card}.NAME", _ => Prize.Card(card));
        // Tiers count from 0 in the arrays but from 1 in the text names: tier 0 is called
        // STORE.EARN_BOOST_1.TITLE.
        for (int tier = 0; tier < EarningBoosts.Kinds.Length; tier++)
            yield return new(EarningBoosts.Kinds[tier], $"STORE.EARN_BOOST_{tier + 1}.TITLE", BoostOf(ThingPictures.CheerOf(tier), tier));
        for (int tier = 0; tier < RaceBoosts.Kinds.Length; tier++)
            yield return new(RaceBoosts.Kinds[tier], $"STORE.STAT_BOOST_{tier + 1}.TITLE", BoostOf(ThingPictures.EngineOf(tier), tier));
    }

    private static Func<string, Prize> BoostOf(string picture, int tier)
    {
        var color = ThingPictures.ColorOf(tier);
        return _ => new Prize(Prize.PictureOf(picture), "", color, Palette.ThingGround);
    }

    private sealed record Look(
        RewardKind Kind,
        string? Name,
        Func<string, Prize> Prize,
        WeaponType? Weapon = null,
        string? Heap = null,
        string UnitColor = ""
    );
}
