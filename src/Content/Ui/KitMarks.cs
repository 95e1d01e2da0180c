using System.Numerics;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Ui.Animations;
using Quennarvolt.Game.Ui.Texts;
using Quennarvolt.Game.Ui.Widgets;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Rendering;
using Quennarvolt.Platform.Text;

namespace Quennarvolt.Content.Ui;

/// <summary>Small marks that tell a number or a word about what they sit on.</summary>
public static class KitMarks
{
    /// <summary>
    /// Adds a badge on the corner of something that wants attention. It grows with its number; without one it shows an exclamation mark.
    /// </summary>
    public static GoldenTrailPip Badge(this InterfaceRect owner, int? number = null)
    {
        var badge = owner.Panel("Badge", Place.TopRight(-10, -12, 26, 26), Styles.Badge);
        badge.Pivot = new Vector2(1, 0.5f);
        var line = badge.Line(Axis.Horizontal, padding: new Padding(8, 8));
        line.GivesWidth = line.FillsHeight = true;
        line.AlignX = 0.5f;
        var fitter = badge.Object.Add<ContentFitter>();
        fitter.FitsWidth = true;
        fitter.FitsHeight = false;
        fitter.MinSize = new Vector2(26);
        var pip = badge.Object.Add<GoldenTrailPip>();
        pip.NumberText = badge.Label("Number", Place.Sized(10, 26), "", TextStyles.Badge);
        pip.ExclamationMark = badge.Label("Exclamation mark", Place.Sized(10, 26), "!", TextStyles.Badge).Object;
        pip.Number = number;
        return pip;
    }

    /// <summary>Keeps pictures and texts side by side in the middle of a place, each as wide as it needs.</summary>
    public static InterfaceRect CentredRow(this InterfaceRect parent, string name, Place place, float spacing)
    {
        var row = parent.Element(name, place);
        var line = row.Line(Axis.Horizontal, spacing);
        line.AlignX = line.AlignY = 0.5f;
        line.GivesWidth = line.FillsHeight = true;
        return row;
    }

    /// <summary>An amount on a dark plate with its currency's picture.</summary>
    public static Label Price(this InterfaceRect parent, string name, Place place, Sprite? currency, string amount, Color color)
    {
        var plate = parent.Panel(name, place, Styles.Plate);
        float size = plate.Height * 1.06f;
        var tag = plate.Object.Add<UITextIcon>();
        tag.Image = plate.Image("Currency", Place.At(2, (plate.Height - size) / 2, size, size));
        tag.Text = plate.Label("Amount", Place.Fill(currency is null ? 10 : size + 5, 0, 8, 0), "", TextStyles.Price);
        tag.Text.Color = color;
        tag.SetTextImage(amount, currency);
        return tag.Text;
    }

    /// <summary>A leaning number in the colour of what it belongs to.</summary>
    public static Sign NumberTag(this InterfaceRect parent, Place place, Color color, string number)
    {
        var badge = parent.Panel("Number tag", place, Styles.NumberTag(color));
        return new(
            badge.Get<Shape>()!,
            badge.Label("Number", Place.Fill(4, 0, 4, 0), number, TextStyles.Number.Sized(MathF.Round(badge.Height * 0.78f)), align: 0.5f)
        );
    }

    /// <summary>A pilot's rank.</summary>
    public static Sign RankTag(this InterfaceRect parent, Place place, int rank, Color color)
    {
        var tag = parent.NumberTag(place, color, NumberTexts.Rank(rank));
        tag.Ground.Object.Name = "Rank";
        return tag;
    }

    /// <summary>A balloon with what a pilot says. Its tip points at the mouth.</summary>
    /// <param name="tip">Place of the tip: 26 units on each side, half outside of the balloon.</param>
    public static InterfaceRect SpeechBubble(this InterfaceRect parent, string name, Place place, Place tip, string text)
    {
        var bubble = parent.Panel(name, place, Styles.Popup);
        var corner = bubble.Decoration("Tip", tip, ShapeStyle.Plain(Palette.Paper2.Lighter(0.4f), 3));
        corner.LocalRotation = Rotations.Euler(0, 0, 45);
        bubble.Label("Text", Place.Fill(16, 6, 16, 6), text, TextStyles.Body.Sized(24), align: 0.5f).Color = Palette.Ink;
        return bubble;
    }

    /// <summary>A word on dark ground, such as a rarity in its colour.</summary>
    public static Sign Tag(this InterfaceRect parent, string name, Place place, string key, Color color)
    {
        var tag = parent.Panel(name, place, Styles.Tag(color));
        var label = tag.Text("Text", Place.Fill(10, 0, 10, 0), key, TextStyles.Tag, align: 0.5f);
        label.Color = color;
        return new(tag.Get<Shape>()!, label);
    }

    /// <summary>A row of stars; the first ones shine. Returns them from left to right.</summary>
    public static IconMark[] Stars(this InterfaceRect parent, string name, Place place, int count, int shining)
    {
        var row = parent.Element(name, place);
        row.Line(Axis.Horizontal, (row.Width - count * row.Height) / (count - 1));
        var stars = new IconMark[count];
        for (int i = 0; i < count; i++)
        {
            stars[i] = row.Icon(
                $"Star{i}",
                Place.Sized(row.Height, row.Height),
                "star",
                i < shining ? Palette.Coin : Color.White.WithAlpha(0.2f)
            );
            stars[i].Look = new GlyphPaint(Color.White, Outline: 2, EdgeColor: Palette.Ink2);
        }
        return stars;
    }

    /// <summary>A ring that turns while something loads.</summary>
    public static Ring Spinner(this InterfaceRect parent, string name, Place place)
    {
        var ground = parent.Element<Ring>(name, place);
        ground.Color = Color.White.WithAlpha(0.12f);
        var turning = ground.Rect.Element<Ring>("Turning", Place.Fill());
        turning.Color = Palette.Cyan;
        turning.Amount = 0.3f;
        ground.TakesTouches = turning.TakesTouches = false;
        turning.Object.Add<UIAnimSpin>().Rps = 0.75f;
        return ground;
    }

    /// <summary>A hint that what stands there can be turned with a finger.</summary>
    public static FadeGroup DragHint(this InterfaceRect stage, float bottom)
    {
        var hint = stage.Decoration("Drag hint", Place.BottomCentre(bottom, 92, 44), Styles.Chip.Leaning(0));
        hint.Icon("Left", Place.At(10, 8, 28, 28), "chevron-left");
        hint.Icon("Right", Place.TopRight(10, 8, 28, 28), "chevron-right");
        hint.Icon("Turn", Place.Centre(26, 26), "rotate-right", Palette.Cyan);
        return hint.Object.Add<FadeGroup>();
    }

    /// <summary>A tag over something that can't be used yet.</summary>
    public static BriefSign BriefSign(this InterfaceRect parent, string name, Place place)
    {
        var tag = parent.Decoration(name, place, Styles.Tag(Palette.Coin));
        var sign = tag.Object.Add<BriefSign>();
        sign.Text = tag.Label("Text", Place.Fill(8, 0, 8, 0), "", TextStyles.Tag.Sized(20), align: 0.5f);
        tag.Object.SetActive(false);
        return sign;
    }
}
