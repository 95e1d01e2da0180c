/*
 * Compares each picture in the icon file, pixel by pixel, with what AppIcon paints at that size.
 */
using Quennarvolt.Content.App;
using Quennarvolt.Tests;

namespace Quennarvolt.Game.Tests.Content;

public sealed class AppIconTests
{
    /// <summary>If it doesn't: <c>dotnet run --project tools/IconFile</c></summary>
    [Fact]
    public void The_programs_file_on_Windows_shows_the_games_icon()
    {
        using var file = new BinaryReader(File.OpenRead(Path.Combine(Checkout.Folder, "src/Desktop/quennarvolt.ico")));
        file.BaseStream.Position = 4;
        int pictures = file.ReadInt16();
        Assert.NotEqual(0, pictures);
        for (int picture = 0; picture < pictures; picture++)
        {
            file.BaseStream.Position = 6 + picture * 16;
            // An entry has 16 bytes: the width comes first, the picture's offset at byte 12. The
            // 40 bytes skipped there are the bitmap header.
            int size = file.ReadByte();
            file.BaseStream.Position += 11;
            file.BaseStream.Position = file.ReadInt32() + 40;
            // Bitmap rows run from bottom to top, with blue before red.
            var pixels = AppIcon.Paint(size).Pixels!.Chunk(4).Chunk(size).Reverse().SelectMany(static row => row);
            Assert.All(pixels, pixel => Assert.Equal([pixel[2], pixel[1], pixel[0], pixel[3]], file.ReadBytes(4)));
        }
    }
}
