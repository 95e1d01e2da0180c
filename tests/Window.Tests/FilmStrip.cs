namespace Quennarvolt.Window.Tests;

/// <summary>Small pictures side by side, row after row, for people who want to see at a glance how something moved.</summary>
internal sealed class FilmStrip
{
    public static readonly TimeSpan BetweenPictures = TimeSpan.FromSeconds(0.4);

    private const int Columns = 16;
    private const int Shrink = 5;

    private readonly List<Picture> _pictures = [];

    public int Count => _pictures.Count;

    public void Add(Picture picture) => _pictures.Add(picture.Shrunk(Shrink));

    public void Save(string file)
    {
        var (width, height) = (_pictures[0].Width, _pictures[0].Height);
        var strip = new Picture(width * Columns, height * ((_pictures.Count + Columns - 1) / Columns));
        for (int i = 0; i < _pictures.Count; i++)
        for (int y = 0; y < height; y++)
        for (int x = 0; x < width; x++)
            strip[i % Columns * width + x, i / Columns * height + y] = _pictures[i][x, y];
        strip.Save(file);
    }
}
