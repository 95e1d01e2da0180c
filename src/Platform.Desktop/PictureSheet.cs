using Quennarvolt.Platform.Interface;
using Raylib_cs;
using Image = Raylib_cs.Image;

namespace Quennarvolt.Platform.Desktop;

/// <summary>Pictures of the window in rows from the upper left, reduced to half the size of the design at most.</summary>
public sealed class PictureSheet
{
    private const int Gap = 8;
    private const int MaxWidth = 3000;

    private readonly List<Image> _pictures = [];

    public unsafe void Save(string file)
    {
        int width = _pictures.Max(picture => picture.Width) + Gap;
        int height = _pictures.Max(picture => picture.Height) + Gap;
        int columns = Math.Clamp(MaxWidth / width, 1, _pictures.Count);
        int rows = (_pictures.Count + columns - 1) / columns;
        var sheet = Raylib.GenImageColor(columns * width + Gap, rows * height + Gap, Raylib_cs.Color.White);
        for (int i = 0; i < _pictures.Count; i++)
        {
            var picture = _pictures[i];
            var place = new Rectangle(i % columns * width + Gap, i / columns * height + Gap, picture.Width, picture.Height);
            Raylib.ImageDraw(&sheet, picture, new Rectangle(0, 0, picture.Width, picture.Height), place, Raylib_cs.Color.White);
            Raylib.UnloadImage(picture);
        }
        _pictures.Clear();
        GameWindow.Save(sheet, file);
        Raylib.UnloadImage(sheet);
    }

    internal void Add(Image picture)
    {
        float scale = 0.5f / Math.Max(1, Canvas.WindowScale);
        Raylib.ImageResize(ref picture, (int)(picture.Width * scale), (int)(picture.Height * scale));
        _pictures.Add(picture);
    }
}
