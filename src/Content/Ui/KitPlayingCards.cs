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

    private static readonly ShapeStyle Mark = ShapeStyle.Gradient(Pal.HotTop, Pal.Hot, 52, 5, Color.White).WithShadow(8, 0.4f, 4);

    private static readonly ShapeStyle Front = ShapeStyle.Gradient(Pal.Paper, Color.Hex(0xC9D6F2), 16, 4, Color.White).WithShadow(8, 0.5f, 6);

    public static InterfaceRect PlayingCardBack(this InterfaceRect parent, string name, Place place)
    {
        var card = parent.Panel(name, place, Back);
        card.Decoration("Frame", Place.Fill(11), InnerFrame);
        var mark = card.Panel("Mark", Place.Centre(104, 104), Mark);
        mark.Icon("Flag", Place.Fill(20), "flag-checkered", shadow: 2);
        return card;
    }

    public static InterfaceRect PlayingCard(this InterfaceRect parent, string name, Place place, Prize prize)
    {
        var card = parent.Panel(name, place, Front);
        float text = card.Height * 0.25f;
        card.Light(Place.Fill(card.Width * 0.24f, 30, card.Width * 0.24f, text + 20), prize.Colour.WithAlpha(0.5f), card.Width * 0.14f);
        prize.Thing(card.Element("Thing", Place.Fill(10, 6, 10, text - 4)));
        card.Label("Amount", Place.Bottom(text, 8, 10, 10), prize.Amount, TextStyles.Number.Sized(MathF.Round(text * 0.86f)), align: 0.5f).Color = Pal.Ink;
        return card;
    }
}
