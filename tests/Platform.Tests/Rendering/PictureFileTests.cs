/*
 * Checks that PictureFile.Read judges a file before it asks the decoder, and that it returns null
 * when the decoder's answer doesn't fit. Each test puts its own delegate into the static
 * PictureFile.Decode before it calls Read, so no real decoding takes place.
 */
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Platform.Tests.Rendering;

public sealed class PictureFileTests : Objects.PlatformTest
{
    /// <summary>
    /// Spaces just group the digits; the tests strip them first, as Convert.FromHexString throws on
    /// white space.
    /// </summary>
    private const string Png = "89504E470D0A1A0A 0000000D 49484452 ";
    private const string Jpeg = "FFD8 FFE0 0004 0000 FFC4 0003 00";

    [Theory]
    [InlineData(".png", Png + "00000003 00000002 08")]
    [InlineData(".jpg", Jpeg + "FFC2 000B 08 0002 0003 00")]
    [InlineData(null, Png + "0000F000 0000F000 08")]
    [InlineData(null, Png + "FFFFFFFF 00000002 08")]
    [InlineData(null, Png + "00000003")]
    [InlineData(null, Jpeg + "FFC0 000B 08 F000 0003 00")]
    [InlineData(null, Jpeg + "FFC0 000B 08")]
    [InlineData(null, "474946383961 0300 0200 00000000000000000000000000000000")]
    [InlineData(null, "3C68746D6C3E")]
    [InlineData(null, "")]
    public void Only_pictures_of_known_kinds_and_sensible_sizes_reach_the_decoder(string? kind, string file)
    {
        // Stays null unless Read calls the decoder, so a null kind proves that the file was
        // refused before that.
        string? seen = null;
        PictureFile.Decode = (given, _) =>
        {
            seen = given;
            return new Texture("decoded", 3, 2, new byte[24]);
        };

        var picture = PictureFile.Read(Convert.FromHexString(file.Replace(" ", "")));

        Assert.Equal(kind, seen);
        Assert.Equal(kind is null, picture is null);
        // A refusal has to be reported once, and a good picture not at all.
        Assert.Equal(kind is null ? 1 : 0, Host.Problems.Count);
    }

    [Fact]
    public void A_damaged_picture_and_one_of_another_size_than_it_said_are_none()
    {
        byte[] file = Convert.FromHexString((Png + "00000003 00000002 08").Replace(" ", ""));
        PictureFile.Decode = static (_, _) => null;
        Assert.Null(PictureFile.Read(file));
        PictureFile.Decode = static (_, _) => new Texture("decoded", 300, 200, []);
        Assert.Null(PictureFile.Read(file));
    }
}
