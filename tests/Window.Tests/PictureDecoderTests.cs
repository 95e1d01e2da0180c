/*
 * Decodes tiny pictures embedded as text, so that the sizes and pixels expected of PictureDecoder
 * are known exactly.
 */
using Quennarvolt.Platform.Desktop.Rendering;

namespace Quennarvolt.Window.Tests;

public sealed class PictureDecoderTests
{
    private const string Png =
        "iVBORw0KGgoAAAANSUhEUgAAAAIAAAADCAIAAAA2iEnWAAAAF0lEQVR4nGP4z8DAAMIM/4EARHNycgIASgEGFoa0bB8AAAAASUVORK5CYII=";

    private const string Jpeg =
        "/9j/4AAQSkZJRgABAQEASABIAAD/2wBDAP//////////////////////////////////////////////////////////////////////////////////////"
        + "wgALCAABAAEBAREA/8QAFBABAAAAAAAAAAAAAAAAAAAAAP/aAAgBAQABPxA=";

    [Fact]
    public void Png_and_jpeg_files_become_pixels_and_damaged_ones_nothing()
    {
        byte[] png = Convert.FromBase64String(Png);
        var picture = PictureDecoder.Decode(".png", png)!;
        Assert.Equal((2, 3), (picture.Width, picture.Height));
        // Four bytes a pixel, the last one opacity: the first row is a red and a green pixel.
        Assert.Equal([255, 0, 0, 255, 0, 255, 0, 255], picture.Pixels![..8]);
        // Four bytes are a single pixel.
        Assert.Equal(4, PictureDecoder.Decode(".jpg", Convert.FromBase64String(Jpeg))!.Pixels!.Length);
        // The file breaks off after 45 bytes, which has to give null and not an exception.
        Assert.Null(PictureDecoder.Decode(".png", png[..45]));
    }
}
