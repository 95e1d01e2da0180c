namespace Quennarvolt.Game.Data.Members;

/// <summary>A place inside a tree of objects, such as "ships[2].speed".</summary>
public interface IDataPathReadOnly
{
    /// <summary>From the root on.</summary>
    IReadOnlyList<string> Elements { get; }

    /// <summary>One for each element: its position in an array or list, if it is one.</summary>
    IReadOnlyList<int?> Indices { get; }

    string FullPath { get; }

    /// <summary>A negative length: up to the end.</summary>
    IDataPathReadOnly Subpath(int startIndex, int length = -1);
}
