/*
 * Checks that the atlas tells apart pictures made from the same source with different letters.
 * Draw builds a new atlas on each call under one source name, so that only the letters differ.
 */
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Text;

namespace Quennarvolt.Platform.Tests;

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
        // The first choice must get its own picture again after another was drawn in between.
        Assert.Equal(older, Draw("M0 0H1V1H0Z"));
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
