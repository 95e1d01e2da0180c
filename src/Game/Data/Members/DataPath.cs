using System.Globalization;
using System.Text;

namespace Quennarvolt.Game.Data.Members;

/// <summary>A place inside a tree of objects: names of members and positions in arrays or lists, from the root on.</summary>
public sealed class DataPath : IDataPathReadOnly
{
    private readonly List<string> _elements = [];
    private readonly List<int?> _indices = [];

    public DataPath() { }

    /// <summary>From a text such as "ships[2].speed". Blanks don't count; an element that reads as a number is a position.</summary>
    public DataPath(string pathStr)
    {
        foreach (string piece in pathStr.Replace(" ", "").Split('.', '['))
            if (piece.Length > 0)
                Add(piece.EndsWith(']') ? piece[..^1] : piece);
    }

    public DataPath(int idx) => Add(idx);

    public DataPath(IDataPathReadOnly srcPath) => Add(srcPath);

    public IReadOnlyList<string> Elements => _elements;

    public IReadOnlyList<int?> Indices => _indices;

    public bool IsEmpty => _elements.Count == 0;

    public string FullPath
    {
        get
        {
            var text = new StringBuilder();
            for (int i = 0; i < _elements.Count; i++)
                if (_indices[i] is { } index)
                    text.Append('[').Append(index).Append(']');
                else
                    text.Append(text.Length == 0 ? "" : ".").Append(_elements[i]);
            return text.ToString();
        }
    }

    public static DataPath Combine(IDataPathReadOnly path, IDataPathReadOnly otherPath)
    {
        var combined = new DataPath(path);
        combined.Add(otherPath);
        return combined;
    }

    public static DataPath Combine(IDataPathReadOnly path, string newElements) => Combine(path, new DataPath(newElements));

    public static DataPath Combine(IDataPathReadOnly path, int newIndex) => Combine(path, new DataPath(newIndex));

    /// <summary>Without the last element. The empty path is its own parent.</summary>
    public static DataPath GetParent(IDataPathReadOnly path) => (DataPath)new DataPath(path).Subpath(0, Math.Max(0, path.Elements.Count - 1));

    public void Add(int index) => Add(index.ToString(CultureInfo.InvariantCulture), index);

    public void Add(string elem) =>
        Add(elem, int.TryParse(elem, NumberStyles.Integer, CultureInfo.InvariantCulture, out int index) ? index : null);

    public void Add(string elem, int? index)
    {
        _elements.Add(elem);
        _indices.Add(index);
    }

    public void Add(IDataPathReadOnly otherPath)
    {
        _elements.AddRange(otherPath.Elements);
        _indices.AddRange(otherPath.Indices);
    }

    public IDataPathReadOnly Subpath(int startIndex, int length = -1)
    {
        int end = length < 0 ? _elements.Count : Math.Min(startIndex + length, _elements.Count);
        var part = new DataPath();
        for (int i = startIndex; i < end; i++)
            part.Add(_elements[i], _indices[i]);
        return part;
    }

    public override string ToString() => FullPath;
}
