using System.Numerics;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Content.Ui;

/// <summary>Shows every part of the kit, to look at and to try out.</summary>
internal static class Gallery
{
    public static void Build()
    {
        var canvas = Building.NewCanvas("Gallery");
        var page = (InterfaceRect)canvas.Transform;
        page.Panel("Background", Place.Fill(), Styles.MenuBackground);

        var header = page.Panel("Header", Place.Top(88), Styles.Header);
        header.Panel("Line", Place.Bottom(4, -4), ShapeStyle.Plain(Pal.Hot));
        header.Button("Back", Place.At(18, 14, 64, 54), Styles.Primary);

        var tabs = page.Element("Tabs", Place.Top(46, 106, 20, 20));
        tabs.Line(Axis.Horizontal, 7).FillsWidth = true;
        for (int i = 0; i < 4; i++)
            tabs.Button($"Tab{i}", Place.Sized(10, 46), i == 1 ? Styles.ActiveTab : Styles.Tab);

        page.Panel("Hero", Place.Top(200, 168, 20, 20), Styles.Card(Pal.Rarity[4], 22));

        var bars = page.Panel("Bars", Place.Top(120, 390, 20, 20), Styles.Panel);
        for (int i = 0; i < 4; i++)
            bars.Bar($"Bar{i}", Place.At(20 + i % 2 * 330, 30 + i / 2 * 40, 300, 16), Pal.PlayerTop, Pal.Player).Progress = 0.3f + i * 0.2f;

        var buttons = page.Element("Buttons", Place.Top(66, 530, 20, 20));
        buttons.Line(Axis.Horizontal, 10).FillsWidth = true;
        ShapeStyle[] looks = [Styles.Buy, Styles.Primary, Styles.Secondary, Styles.Light, Styles.Disabled];
        for (int i = 0; i < looks.Length; i++)
            buttons.Button($"Button{i}", Place.Sized(10, 66), looks[i]).IsInteractable = looks[i] != Styles.Disabled;

        var cards = page.ScrollList("Cards", Place.Top(190, 610), Axis.Horizontal, 10, new Padding(20, 20, 10, 10));
        for (int i = 0; i < 15; i++)
            cards.Content!.Panel($"Card{i}", Place.Sized(130, 170), Styles.Card(Pal.Rarity[i % 5]));

        var settings = page.Panel("Settings", Place.Top(110, 810, 20, 20), Styles.Panel);
        settings.Toggle("Toggle", Place.TopRight(16, 4, 80, 50));
        settings.Slider("Slider", Place.TopRight(100, 56, 270, 44)).Value = 0.62f;

        var list = page.ScrollList("List", Place.Fill(20, 940, 380, 20), spacing: 8, padding: Padding.All(10));
        list.Get<Mask>()!.Softness = new Vector2(0, 30);
        for (int i = 0; i < 30; i++)
            list.Content!.Panel($"Row{i}", Place.Sized(10, 60), Styles.Panel);

        var timers = page.Panel("Timers", Place.BottomRight(20, 20, 340, 200), Styles.Popup);
        var ring = timers.Element<Ring>("Ring", Place.At(20, 20, 90, 90));
        ring.Color = Pal.Amber;
        ring.Amount = 0.7f;
        for (int i = 0; i < 3; i++)
        {
            var fill = timers.Element<Image>($"Fill{i}", Place.At(130 + i * 65, 20, 55, 90));
            fill.Color = Pal.Player.WithAlpha(0.7f);
            fill.FillDirection = (FillDirection)i;
            fill.FillAmount = 0.65f;
        }
    }
}
