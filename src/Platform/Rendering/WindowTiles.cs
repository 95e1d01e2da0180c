using System.Numerics;
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Platform.Rendering;

/// <summary>Marks areas of the window, y down, by the tiles in which they lie, so that many small ones make a few areas.</summary>
internal sealed class WindowTiles
{
    public const int Side = 32;

    private const int UsualMost = 16;

    private readonly List<Rect> _areas = [];
    private bool[] _marked = [];
    private Vector2 _window;
    private int _columns;
    private int _rows;

    public void Clear(int width, int height)
    {
        _window = new Vector2(width, height);
        (_columns, _rows) = ((width + Side - 1) / Side, (height + Side - 1) / Side);
        if (_marked.Length == _columns * _rows)
            Array.Clear(_marked);
        else
            _marked = new bool[_columns * _rows];
    }

    public void Mark(Vector2 min, Vector2 max)
    {
        min = Vector2.Max(min, Vector2.Zero);
        max = Vector2.Min(max, _window);
        if (!(min.X < max.X && min.Y < max.Y))
            return;
        var (left, right) = ((int)min.X / Side, Math.Min(_columns - 1, (int)max.X / Side));
        int bottom = Math.Min(_rows - 1, (int)max.Y / Side);
        for (int row = (int)min.Y / Side; row <= bottom; row++)
            _marked.AsSpan(row * _columns + left, right - left + 1).Fill(true);
    }

    /// <summary>Marks the tiles that the triangles cover.</summary>
    public void Mark(ReadOnlySpan<PaintVertex> vertices, PaintClip? clip)
    {
        for (int i = 0; i < vertices.Length; i += 3)
        {
            var (a, b, c) = (vertices[i].Position, vertices[i + 1].Position, vertices[i + 2].Position);
            var (min, max) = (Vector2.Min(a, Vector2.Min(b, c)), Vector2.Max(a, Vector2.Max(b, c)));
            if (clip is { Area: var area })
                (min, max) = (Vector2.Max(min, area.Min), Vector2.Min(max, area.Max));
            Mark(min, max);
        }
    }

    public void Mark(WindowTiles others)
    {
        for (int i = 0; i < _marked.Length; i++)
            _marked[i] |= others._marked[i];
    }

    /// <summary>
    /// Returns areas that cover all marked tiles and don't overlap, and takes the marks away. The list is good until the next call.
    /// </summary>
    /// <param name="most">Each area costs something by itself. Instead of more than these, a single one around them all is returned.</param>
    public List<Rect> TakeAreas(int most = UsualMost)
    {
        _areas.Clear();
        for (int row = 0; row < _rows; row++)
        for (int column = 0; column < _columns; column++)
            if (_marked[row * _columns + column])
                _areas.Add(TakeArea(column, row));
        if (_areas.Count <= most)
            return _areas;
        var (min, max) = (_areas[0].Min, _areas[0].Max);
        foreach (var area in _areas)
            (min, max) = (Vector2.Min(min, area.Min), Vector2.Max(max, area.Max));
        _areas.Clear();
        _areas.Add(Rect.FromCorners(min, max));
        return _areas;
    }

    /// <summary>Takes the largest area of marked tiles that begins at a tile: as far as possible to the right, and then down.</summary>
    private Rect TakeArea(int left, int top)
    {
        int width = 1;
        while (left + width < _columns && _marked[top * _columns + left + width])
            width++;
        int height = 0;
        for (; top + height < _rows && Row(top + height) is var row && !row.Contains(false); height++)
            row.Clear();
        return Rect.FromCorners(new Vector2(left, top) * Side, Vector2.Min(_window, new Vector2(left + width, top + height) * Side));

        Span<bool> Row(int number) => _marked.AsSpan(number * _columns + left, width);
    }
}
