using Quennarvolt.Content.App;

// Writes the game's icon, in all sizes in which Windows shows it, to the file that the program is built with:
// a table of the pictures, and then each as a bitmap.
int[] sizes = [16, 24, 32, 48, 64, 128];
const int tableHead = 6;
const int tableRow = 16;
const int bitmapHead = 40;
const short pixelBits = 32;

string file = args is [var path] ? path : "src/Desktop/quennarvolt.ico";
using var icon = new BinaryWriter(File.Create(file));
WriteShorts(0, 1, (short)sizes.Length);
int place = tableHead + sizes.Length * tableRow;
foreach (int size in sizes)
{
    int length = bitmapHead + size * size * 4 + MaskRow(size) * size;
    icon.Write([(byte)size, (byte)size, 0, 0]);
    WriteShorts(1, pixelBits);
    WriteInts(length, place);
    place += length;
}
foreach (int size in sizes)
{
    // The height counts the mask, too.
    WriteInts(bitmapHead, size, size * 2);
    WriteShorts(1, pixelBits);
    WriteInts(0, 0, 0, 0, 0, 0);
    byte[] pixels = AppIcon.Paint(size).Pixels!;
    for (int y = size - 1; y >= 0; y--)
    for (int x = 0; x < size; x++)
    {
        var pixel = pixels.AsSpan((y * size + x) * 4, 4);
        icon.Write([pixel[2], pixel[1], pixel[0], pixel[3]]);
    }
    icon.Write(new byte[MaskRow(size) * size]);
}

void WriteShorts(params ReadOnlySpan<short> numbers)
{
    foreach (short number in numbers)
        icon.Write(number);
}

void WriteInts(params ReadOnlySpan<int> numbers)
{
    foreach (int number in numbers)
        icon.Write(number);
}

// A bit for each pixel, in whole groups of 32. Only old systems ask for it.
static int MaskRow(int size) => (size + 31) / 32 * 4;
