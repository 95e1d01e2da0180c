/*
 * Checks how TextLayout measures, wraps, shrinks and places text, and how Painter draws it. Layout
 * builds one from a text and a style, which is Plain unless a test gives another; Wrapping differs
 * from it only in breaking lines. PreferredWidth needs no room, while Arrange, Place, PenBefore
 * and LinkAt are given one and fit the text to it. The last two tests send layouts through
 * Painter, to look at the vertices and at the memory taken.
 */
using System.Numerics;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Rendering;
using Quennarvolt.Platform.Text;

namespace Quennarvolt.Platform.Tests.Text;

public sealed class TextLayoutTests
{
    private static readonly TextStyle Plain = new(Font.Named("Body"), 20);
    private static readonly TextStyle Wrapping = Plain with { Wraps = true };

    private static TextLayout Layout(string text, TextStyle? style = null) => new() { Text = text, Style = style ?? Plain };

    [Theory]
    [InlineData("12.5<#FFFA53>K", "12.5K")]
    [InlineData("<color=#FF0000>re<color=black>d</color></color>", "red")]
    [InlineData("ab<alpha=#00>cd<alpha=#FF>", "abcd")]
    [InlineData("<link=\"terms\">terms</link>", "terms")]
    [InlineData("1 < 2 > 0 <#12> <3", "1 < 2 > 0 <#12> <3")]
    [InlineData("1 <= 2 >", "1 <= 2 >")]
    public void Tags_take_no_space_and_other_brackets_are_text(string tagged, string shown)
    {
        var expected = Layout(shown);
        // The shown text may hold brackets of its own, which must count as letters in the width to
        // compare with.
        expected.IsPlain = true;
        var layout = Layout(tagged);
        Assert.Equal(shown.Length, layout.CharacterCount);
        Assert.Equal(expected.PreferredWidth, layout.PreferredWidth, 0.5f);
    }

    [Fact]
    public void Sizes_scale_what_they_enclose()
    {
        float width = Layout("MM").PreferredWidth;
        // Plain has size 20. Two letters at 50% add half of the first width, 1.5 in all, and two
        // at size 40 add twice that width, 3 in all. The size tag in the second text is never
        // closed and holds to the end.
        Assert.Equal(width * 1.5f, Layout("MM<size=50%>MM</size>").PreferredWidth, 0.5f);
        Assert.Equal(width * 3, Layout("MM<size=40>MM").PreferredWidth, 0.5f);
    }

    [Fact]
    public void Letters_in_columns_keep_to_their_own()
    {
        var glyphs = new List<PlacedGlyph>();
        // A letter width of 0.5 at size 20 makes columns 10 wide, so the middles belong at 5, 15,
        // 25 and 35, however wide the letters are.
        Layout("MWil", Plain with { LetterWidth = 0.5f }).Place(new Rect(0, 0, 100, 30), glyphs);
        Assert.All(
            glyphs.Index(),
            static letter =>
            {
                float middle = letter.Item.Pen.X + letter.Item.Glyph.Area.Centre.X * letter.Item.Size;
                Assert.Equal((letter.Index + 0.5f) * 10, middle, 1f);
                Assert.InRange(letter.Item.Glyph.Advance, 0, 0.5f);
            }
        );
    }

    [Theory]
    [InlineData("Bold")]
    [InlineData("Display")]
    public void Hours_stand_close_to_their_number(string font)
    {
        var style = new TextStyle(Font.Named(font), 100);
        // The letters measured one by one know no kerning, so the pair may differ from their sum,
        // but only by 5 at a size of 100.
        Assert.Equal(Layout("8", style).PreferredWidth + Layout("h", style).PreferredWidth, Layout("8h", style).PreferredWidth, 5f);
    }

    [Fact]
    public void Long_texts_wrap_between_words_and_shrink_only_when_the_room_is_full()
    {
        const string text = "Anti-gravity ships collect coins while they fly their laps";
        var layout = Layout(text, Wrapping);
        layout.Arrange(new Vector2(200, 200));
        Assert.True(layout.Fits);
        Assert.Equal(20, layout.FontSize);
        Assert.InRange(layout.Size.X, 100, 200);

        // The same width with a quarter of the height: more lines no longer help, so the font has
        // to shrink, though not below MinSize.
        layout.Arrange(new Vector2(200, 50));
        Assert.True(layout.Fits);
        Assert.InRange(layout.FontSize, Plain.MinSize, 19);
        Assert.InRange(layout.Size.Y, 0, 50);
    }

    /// <summary>A short last line would catch the eye.</summary>
    [Fact]
    public void The_lines_of_a_text_are_about_equally_long()
    {
        const string text = "Pelkan keeps a flower pot on the dashboard and it falls";
        var layout = Layout(text, Wrapping);
        float width = layout.PreferredWidth;
        // At 0.9 of its full width the text needs two lines. Filling the first one up would make
        // it nearly 0.9 wide and leave a short rest, while even lines take about half each, which
        // the range from 0.45 to 0.6 asks for.
        layout.Arrange(new Vector2(width * 0.9f, 100));
        Assert.Equal(2 * Wrapping.LineHeight * Wrapping.Size, layout.Size.Y, 0.01f);
        Assert.InRange(layout.Size.X, width * 0.45f, width * 0.6f);
    }

    [Theory]
    [InlineData("Rennen verlassen? Das zählt als Niederlage.", "Das")]
    [InlineData("Gerade kein Video. Die Belohnung gibt es trotzdem.", "Die")]
    [InlineData("Merge two of this ship at Vexholt: Zephil Pan (6)", "Zephil")]
    [InlineData("Tu as donc encore un demi-temps de retard", "demi-temps")]
    public void Lines_end_rather_with_a_sentence_than_just_after_it_or_within_a_word(string text, string second)
    {
        var layout = Layout(text, Wrapping);
        // At 0.8 of the full width the text has to break once, and the tests below find out where.
        var area = new Rect(0, 0, layout.PreferredWidth * 0.8f, 100);
        int start = text.IndexOf(second, StringComparison.Ordinal);
        // An X of 0 means that the second part begins a line, and the same Y as at the end of the
        // text means that no other break follows.
        Assert.Equal(0, layout.PenBefore(start, area).X);
        Assert.Equal(layout.PenBefore(text.Length, area).Y, layout.PenBefore(start, area).Y);
        // Two characters back, before the space, the pen is still on the first line. Y grows
        // upwards, so that line has the greater one.
        Assert.True(layout.PenBefore(start - 2, area).Y > layout.PenBefore(start, area).Y);
    }

    [Fact]
    public void A_word_that_is_too_long_shrinks_before_it_is_cut()
    {
        var layout = Layout("Höchstgeschwindigkeit", Wrapping);
        // A single word offers no place to break, so it must shrink until it fits on one line.
        layout.Arrange(new Vector2(140, 100));
        Assert.True(layout.Fits);
        Assert.Equal(Plain.LineHeight * layout.FontSize, layout.Size.Y, 0.01f);

        // Here even shrinking is not enough: the layout reports that it does not fit, but still
        // keeps within the width.
        layout.Arrange(new Vector2(50, 100));
        Assert.False(layout.Fits);
        Assert.True(layout.Size.X <= 50);
    }

    [Fact]
    public void Links_are_found_where_their_letters_are()
    {
        var layout = Layout("Our <link=terms>terms</link> and <link=privacy>privacy</link>");
        var area = new Rect(-150, -20, 300, 40);
        // Tries every whole x from the left edge to the right one at middle height. Distinct keeps
        // the order of first sight, so null comes from the plain text before the first link.
        var found = Enumerable.Range(-150, 300).Select(x => layout.LinkAt(new Vector2(x, 0), area)).Distinct();
        Assert.Equal([null, "terms", "privacy"], found);
        // Inside the area but 19 away from its middle line, where there are no letters.
        Assert.Null(layout.LinkAt(new Vector2(-100, 19), area));
    }

    /// <summary>If a shadow reached the end of the picture, the letter would stand in a grey box.</summary>
    [Theory]
    [InlineData(14, 2)]
    [InlineData(26, 3)]
    [InlineData(96, 6)]
    public void Shadows_fade_out_within_the_pictures_of_letters(float size, float shadow)
    {
        var painter = new Painter();
        var picture = new PaintList();
        painter.Begin(picture);
        painter.Text(
            new Rect(0, 0, 500, 100),
            Layout("Shadow", Plain with { Size = size, Paint = new GlyphPaint(Color.White, Shadow: shadow) }),
            Color.White
        );
        painter.Finish();
        // A Shape.Y above zero marks the vertices of the shadow; those of the letters themselves
        // are left out.
        var behind = picture.Vertices.ToArray().Where(static vertex => vertex.Shape.Y > 0).ToArray();
        Assert.NotEmpty(behind);
        // Shape.Y and half of Shape.Z together may reach half of Shape.X but not pass it: with 8
        // for X, 2 and 4 for the others come to 4 and are just allowed. The 0.001 is for rounding.
        Assert.All(behind, static vertex => Assert.InRange(vertex.Shape.Y + vertex.Shape.Z / 2, 0, vertex.Shape.X / 2 + 0.001f));
    }

    [Fact]
    public void Changing_and_painting_a_text_allocates_nothing()
    {
        string[] texts = ["9,<#FFFA53>K", "1,240 of 2,000", "A longer sentence <b>with</b> two lines", ""];
        var layout = Layout("", Wrapping with { BoldFont = Font.Named("Bold"), Paint = new GlyphPaint(Color.White, Shadow: 2) });
        var painter = new Painter();
        var picture = new PaintList();
        // Called directly and never turned into a delegate, so that the test itself allocates
        // nothing either.
        void Show(string text)
        {
            painter.Begin(picture);
            layout.Text = text;
            painter.Text(new Rect(0, 0, 200, 80), layout, Color.White);
            painter.Finish();
        }

        // The first round lets the lists grow to what these texts need; only what comes after it
        // is measured.
        foreach (string text in texts)
            Show(text);
        long before = GC.GetAllocatedBytesForCurrentThread();
        // Each step shows another text than the one before, so the layout cannot keep its last
        // result.
        for (int i = 0; i < 100; i++)
            Show(texts[i % texts.Length]);
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
    }
}
