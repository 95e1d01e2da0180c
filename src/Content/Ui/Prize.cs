using Quennarvolt.Content.Art.Props;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Tables;
using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Content.Ui;

/// <summary>Puts what can be bought or won into the room that a tile keeps for it.</summary>
public delegate void Thing(InterfaceRect room);

/// <summary>An amount of a thing. It looks the same wherever it is sold, won or listed.</summary>
/// <param name="Amount">Empty for a single thing.</param>
/// <param name="Color">Colour of the amount, and of the light on dark ground.</param>
/// <param name="Ground">Colour of a card that the prize has for itself.</param>
public readonly record struct Prize(Thing Thing, string Amount, Color Color, Color Ground)
{
    /// <summary>Rarity of single things, which have no amount.</summary>
    public Rarity? Rarity { get; private init; }

    public int? WeaponLevel { get; private init; }

    /// <summary>Text above the thing, which only cards show.</summary>
    public string Title { get; init; } = "";

    /// <param name="picture">Picture of a heap. Without it, one coin stands for all.</param>
    public static Prize Coins(string amount, string? picture = null) =>
        new(PictureOf(picture ?? PropPictures.NameOf(CurrencyUnit.CREDIT)), amount, Palette.Coin, Palette.CoinGround);

    public static Prize Gems(string amount, string? picture = null) =>
        new(PictureOf(picture ?? PropPictures.NameOf(CurrencyUnit.GEM)), amount, Palette.Gem, Palette.GemGround);

    public static Prize Shards(string amount, string? picture = null) =>
        new(PictureOf(picture ?? PropPictures.NameOf(CurrencyUnit.SHARD)), amount, Palette.Shard, Palette.ShardGround);

    /// <summary>Hours that pass at once, with everything that ships and printers do in them.</summary>
    public static Prize Hours(string amount) => new(PictureOf(ThingPictures.Hours), amount, Palette.Cyan, Palette.ThingGround);

    public static Prize Key(Rarity rarity) => Rare(PropPictures.KeyOf(rarity), rarity);

    public static Prize Box(Rarity rarity) => Rare(PropPictures.BoxOf(rarity), rarity);

    public static Prize Weapon(WeaponType weapon, int level) =>
        Rare(WeaponPictures.NameOf(weapon), KitWeapons.RarityOf(level)) with
        {
            WeaponLevel = level,
        };

    /// <summary>A card to collect.</summary>
    public static Prize Card(CardId card) =>
        new(room => room.CollectorCard(card), "", KitCollection.ColorOf(card), KitCollection.ColorOf(card));

    public static Thing PictureOf(string name) => room => room.Standing("Picture", Place.Fill(), AssetLibrary.Find<Sprite>(name));

    private static Prize Rare(string picture, Rarity rarity) =>
        new(PictureOf(picture), "", rarity.GetColor(), rarity.GetColor()) { Rarity = rarity };
}
