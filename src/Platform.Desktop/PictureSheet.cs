using Quennarvolt.Platform.Interface;

namespace Quennarvolt.Platform.Desktop;

/// <summary>Pictures of the window in rows from the upper left, reduced to half the size of the design at most.</summary>
public sealed class PictureSheet
{
    private const int Gap = 8;
    private const int MaxWidth = 3000;

    private readonly List<Snapshot> _pictures = [];

    public void Save(string file)
    {
        int width = _pictures.Max(static picture => picture.Width) + Gap;
        int height = _pictures.Max(static picture => picture.Height) + Gap;
        int columns = Math.Clamp(MaxWidth / width, 1, _pictures.Count);
        int rows = (_pictures.Count + columns - 1) / columns;
        using var sheet = Snapshot.White(columns * width + Gap, rows * height + Gap);
        for (int i = 0; i < _pictures.Count; i++)
        {
            sheet.Add(_pictures[i], i % columns * width + Gap, i / columns * height + Gap);
            _pictures[i].Dispose();
        }
        _pictures.Clear();
        sheet.Save(file);
    }

    /// <summary>Adds what was drawn last.</summary>
    internal void Add(Snapshot picture) => _pictures.Add(picture.ScaledBy(0.5f / Math.Max(1, Canvas.WindowScale)));
}
