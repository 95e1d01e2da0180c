/*
 * Checks that the kept picture of an atlas belongs to its own choice of letters, and that rare
 * glyphs fill a texture of their own. Draw builds a small atlas from SVG paths and returns its
 * pixels, while KeepUsual makes the shared atlas of TypeCase load again and returns the file kept
 * for it. Both work in the cache folder of the HeadlessHost that each test gets.
 */
using System.Numerics;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Rendering;
using Quennarvolt.Platform.Storage;
using Quennarvolt.Platform.Text;

namespace Quennarvolt.Platform.Tests.Text;

public sealed class GlyphAtlasTests : IDisposable
{
    private readonly HeadlessHost _host = new(() => { });

    public void Dispose() => _host.Dispose();

    /// <summary>An update may add letters to the same fonts.</summary>
    [Fact]
    public void The_picture_that_an_older_version_has_kept_is_not_taken_for_another_choice_of_letters()
    {
        byte[] older = Draw("M0 0H1V1H0Z");
        Assert.NotEqual(older, Draw("M0 0H1V0.5H0Z", "M0 0H1V1H0Z"));
        Assert.Equal(older, Draw("M0 0H1V1H0Z"));
    }

    [Fact]
    public void Rare_letters_are_drawn_until_there_is_no_room_and_leave_the_usual_ones_alone()
    {
        var rare = new RareGlyphs();
        Assert.Null(rare.Pixels);
        var square = SvgPath.Read("M0 0H1V1H0Z");
        var glyphs = new List<Glyph>();
        // Add returns null once there is no room left, which ends the loop.
        while (rare.Add(square, new Rect(0, 0, 1, 1), pixelsPerEm: 64, advance: 1) is { } glyph)
            glyphs.Add(glyph);
        Assert.InRange(glyphs.Count, 250, 400);
        Assert.Equal(glyphs.Count, glyphs.Select(static glyph => glyph.Uv).Distinct().Count());
        // The centre of a filled square lies far enough from its edges to have the full value.
        Assert.All(glyphs, glyph => Assert.Equal(255, PixelAt(rare, glyph.Uv.Centre)));

        byte[] usual = KeepUsual();
        // Asks for a rare letter between the two pictures; the kept file must come out the same
        // before and after.
        Assert.NotEqual(Font.Named("Body")['?'], Font.Named("Body")['鬱']);
        Assert.Equal(usual, KeepUsual());
    }

    /// <summary>
    /// Scales uv from 0 to 1 up to whole pixels, one byte each and row after row. The cast drops
    /// the fraction: 0.505 in a width of 100 is column 50.
    /// </summary>
    private static byte PixelAt(Texture texture, Vector2 uv) =>
        texture.Pixels![(int)(uv.Y * texture.Height) * texture.Width + (int)(uv.X * texture.Width)];

    /// <summary>Lets the usual glyphs be drawn or read anew. Returns what is kept for the next start.</summary>
    private static byte[] KeepUsual()
    {
        // Without pixels, the next read of the property has to get them anew, and only after that
        // is the kept file sure to be there.
        TypeCase.Atlas.Pixels = null;
        Assert.NotNull(TypeCase.Atlas.Pixels);
        return File.ReadAllBytes(Path.Combine(Folders.Cache, "glyphs.bin"));
    }

    private static byte[] Draw(params string[] letters)
    {
        var atlas = new GlyphAtlas();
        atlas.AddSource("One font"u8);
        foreach (string path in letters)
            atlas.Add(() => SvgPath.Read(path), new Rect(0, 0, 1, 1), pixelsPerEm: 64, advance: 1);
        return atlas.Pixels!;
    }
}
