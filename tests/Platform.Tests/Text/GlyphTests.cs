/*
 * Checks the way from SVG paths to glyphs: the area that a path encloses, the picture of
 * overlapping parts, and the letters and kerning of the named fonts.
 */
using Quennarvolt.Platform.Text;

namespace Quennarvolt.Platform.Tests.Text;

public sealed class GlyphTests
{
    [Theory]
    [InlineData("M0 0H4V3H0Z", 12)]
    [InlineData("m1,1 4-0 0 3-4 0z", 12)]
    [InlineData("M0 0L4 0 4 3 0 3ZM1 1V2H2V1Z", 11)]
    [InlineData("M-2 0A2 2 0 1 1 2 0 2 2 0 01-2 0Z", 12.57)]
    [InlineData("M0 0Q2 4 4 0Z", 5.33)]
    [InlineData("M0 0C0 4 4 4 4 0S8-4 8 0", 0)]
    public void Paths_enclose_the_area_that_they_draw(string path, double area)
    {
        // Each piece adds twice the signed area between itself and the origin. The 4 by 3
        // rectangle gives 24 and so 12; a hole drawn the other way round takes 1 off and leaves
        // 11. Abs makes the direction of the whole path irrelevant.
        float sum = SvgPath.Read(path).Pieces.Sum(piece => piece.From.X * piece.To.Y - piece.From.Y * piece.To.X);
        Assert.Equal(area, MathF.Abs(sum) / 2, 0.15);
    }

    [Fact]
    public void Parts_of_a_glyph_that_lie_over_each_other_leave_no_line_inside()
    {
        var cross = SvgPath.Read("M0 16H60V44H0ZM16 0H44V60H16Z").WithoutOverlaps();
        var pixels = new byte[60 * 60];
        DistanceField.Draw(cross, pixels, 60, 60, 60);
        // This pixel lies on the edge of the upright bar but inside the level one, and the next
        // the other way round. An edge left inside the cross would make them darker.
        Assert.Equal(255, pixels[30 * 60 + 16]);
        Assert.Equal(255, pixels[16 * 60 + 30]);
        Assert.Equal(0, pixels[4 * 60 + 4]);
    }

    [Theory]
    [InlineData("Display")]
    [InlineData("Bold")]
    [InlineData("Body")]
    public void Faces_have_all_letters_of_the_languages_and_kern_them(string name)
    {
        var font = Font.Named(name);
        Assert.Equal(name, font.Name);
        var unknown = font['?'];
        foreach (char c in "ÀÂÄÇÈÉÊËÎÏÔÖÙÛÜŒŸßàâäçèéêëîïôöùûüœÿ«»‘’‚“”„·–—…€×")
            Assert.NotEqual(unknown, font[c]);
        Assert.InRange(font.KerningBetween('A', 'V'), -0.2f, -0.01f);
        Assert.Equal(0, font.KerningBetween('H', 'H'));
    }
}
