/*
 * Builds the backs and faces of prize cards and the effects around them, each as a separate
 * element that the caller places; turning a card over isn't done here. The prize picks its face:
 * with a rarity it stands on its own colour above the rarity's name, without one on pale paper
 * above its amount. Either way the prize puts its own picture into an element made for it. Faces
 * take most sizes from the card's width and height, while the back uses fixed ones and is scaled
 * as a whole when it must be small.
 */
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Objects;
using Quennarvolt.Game.Races.Results;
using Quennarvolt.Game.Tables;
using Quennarvolt.Platform.Animation;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Content.Ui;

/// <summary>Cards with a prize on one side, to be turned over.</summary>
public static class KitPlayingCards
{
    private static readonly ShapeStyle Back = ShapeStyle
        .Gradient(Color.Hex(0x3E6BFF), Color.Hex(0x2330A8), 16, 4, Color.White)
        .WithGloss(0.06f)
        .WithShadow(8, 0.5f, 6);

    private static readonly ShapeStyle InnerFrame = ShapeStyle.Gradient(Color.Clear, Color.Clear, 10, 2.5f, Color.White.WithAlpha(0.4f));

    /// <summary>
    /// The radius is half of the mark's 104 units, which makes it a circle; change both together.
    /// </summary>
    private static readonly ShapeStyle Mark = ShapeStyle.Gradient(Palette.HotTop, Palette.Hot, 52, 5, Color.White).WithShadow(8, 0.4f, 4);

    private static readonly ShapeStyle Front = ShapeStyle
        .Gradient(Palette.Paper, Color.Hex(0xC9D6F2), 16, 4, Color.White)
        .WithShadow(8, 0.5f, 6);

    private static readonly ShapeStyle Glow = ShapeStyle.Plain(Color.White, 16).WithGlow(Palette.Coin, 70);

    /// <summary>
    /// Clip and curve take their length from the same constant, so the glow reaches its full value
    /// just as the clip ends.
    /// </summary>
    private static readonly AnimationClip Shining = new AnimationClip("Shining", ScreenRewardBoardCard.GlowSeconds).With(
        "",
        ScreenRewardBoardCard.SetGlow,
        Curve.Linear(0, 0, ScreenRewardBoardCard.GlowSeconds, 1)
    );

    /// <summary>
    /// Fades from opaque to nothing; the end at 0 uncovers the window again.
    /// </summary>
    private static readonly AnimationClip Flash = new AnimationClip("Flash", 0.1f).With("", ObjectExtensions.SetAlpha, 1, 0);

    public static InterfaceRect PlayingCardBack(this InterfaceRect parent, string name, Place place)
    {
        var card = parent.Panel(name, place, Back);
        card.Decoration("Frame", Place.Fill(11), InnerFrame);
        var mark = card.Panel("Mark", Place.Centre(104, 104), Mark);
        mark.Icon("Flag", Place.Fill(20), "flag-checkered", shadow: 2);
        return card;
    }

    /// <summary>Small cards side by side, one for each that there is to win.</summary>
    public static void CardsToWin(this InterfaceRect parent, Place place, int count)
    {
        // The back's frame and mark have fixed sizes, so each card is built at this size and then
        // scaled to the row's height.
        const float size = 160;
        var row = parent.Element("Cards to win", place);
        float scale = row.Height / size;
        // Offsets are counted from the middle card, which keeps the row centred. Three cards in a
        // row 80 high get scale 0.5 and offsets of -92, 0 and 92, so 12 units stay free between
        // them. A count of 0 adds none.
        for (int i = 0; i < count; i++)
            row.PlayingCardBack($"Card {i + 1}", Place.Centre(size, size, (i - (count - 1) / 2f) * row.Height * 1.15f)).LocalScale = new(
                scale,
                scale,
                1
            );
    }

    public static InterfaceRect PlayingCard(this InterfaceRect parent, string name, Place place, Prize prize)
    {
        if (prize.Rarity is { } rarity)
            return parent.RarePlayingCard(name, place, prize, rarity);
        var card = parent.Panel(name, place, Front);
        // Room for the amount at the foot. On a card 200 high this is 50: the chip reaches from 10
        // to 52 above the foot, and the picture begins at 54.
        float text = card.Height * 0.25f;
        card.Light(Place.Fill(card.Width * 0.24f, 30, card.Width * 0.24f, text + 20), prize.Color.WithAlpha(0.5f), card.Width * 0.14f);
        prize.Thing(card.Element("Thing", Place.Fill(10, 6, 10, text + 4)));
        var ground = card.Decoration(
            "Ground",
            Place.Bottom(text * 0.84f, card.Height * 0.05f, card.Width * 0.1f, card.Width * 0.1f),
            Styles.SolidChip
        );
        ground.Label("Amount", Place.Fill(4, 0, 4, 0), prize.Amount, TextStyles.Number.Sized(MathF.Round(text * 0.72f)), align: 0.5f);
        return card;
    }

    /// <summary>Adds a light that shines up once behind a card when it comes.</summary>
    public static void PlayingCardGlow(this InterfaceRect room, Place place) =>
        room.Decoration("Glow", place, Glow).Object.PlaysWhenShown(Shining);

    /// <summary>Adds a flash and confetti from behind the card, for a prize that the player will talk about.</summary>
    public static void Cheer(this InterfaceRect room, Place place, Prize prize)
    {
        // A prize without a rarity fails the comparison too, so it also leaves here.
        if (prize.Rarity is not >= Rarity.EPIC)
            return;
        room.Element("Cheer", place).ThrowsConfetti();
        room.Decoration("Flash", Place.Fill().AcrossWindow(), ShapeStyle.Plain(Color.White)).Object.PlaysWhenShown(Flash);
    }

    private static InterfaceRect RarePlayingCard(this InterfaceRect parent, string name, Place place, Prize prize, Rarity rarity)
    {
        // A key has the colour of its rarity itself, so its ground is darker.
        var ground = prize.WeaponLevel is null ? prize.Ground.Darker(0.6f) : prize.Ground;
        var card = parent.Panel(name, place, Styles.Card(ground, 16));
        float text = card.Height * 0.2f;
        card.Light(Place.Fill(card.Width * 0.2f, 24, card.Width * 0.2f, text), Color.White.WithAlpha(0.35f), card.Width * 0.16f);
        prize.Thing(card.Element("Thing", Place.Fill(0, 0, 0, text - 8)));
        if (prize.WeaponLevel is { } level)
            card.WeaponLevel(Place.At(8, 8, card.Width * 0.24f, card.Width * 0.17f), level);
        var style = TextStyles.Tag.Sized(MathF.Round(text * 0.58f)).Shadowed(3);
        card.Label("Rarity", Place.Bottom(text, 6, 8, 8), rarity.ToStringPretty(), style, align: 0.5f);
        return card;
    }
}
