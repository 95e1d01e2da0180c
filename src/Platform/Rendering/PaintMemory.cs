/*
 * Narrows a repaint to the parts of the window where the interface differs from the last painting.
 * Update compares the new list with private copies of the previous commands and vertices, then
 * replaces those copies. Commands are first matched from both ends, then the triangles within each
 * matched pair, and differences go to the WindowTiles with their clip.
 */
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Quennarvolt.Platform.Rendering;

/// <summary>Remembers how the interface was painted, and finds where the next painting looks different.</summary>
internal sealed class PaintMemory
{
    private readonly List<PaintCommand> _commands = [];
    private PaintVertex[] _vertices = [];
    /// <summary>
    /// A list's version starts at 0, so the first call gets past the check and marks every command
    /// as new.
    /// </summary>
    private int _version = -1;

    /// <summary>
    /// Marks where the interface has changed since the last call: the areas that changed parts had, and those that they have now.
    /// </summary>
    public void Update(PaintList list, WindowTiles changes)
    {
        if (list.Version == _version)
            return;
        // Has to run before the copies below are overwritten, because it reads the old vertices
        // from them.
        Compare(list, changes);
        _version = list.Version;
        _commands.Clear();
        _commands.AddRange(list.Commands);
        if (_vertices.Length < list.VertexCount)
            _vertices = new PaintVertex[list.VertexCount * 2];
        list.Vertices.CopyTo(_vertices);
    }

    /// <summary>Compares commands from the back and from the front up to where they differ. All between was added or has gone.</summary>
    private void Compare(PaintList list, WindowTiles changes)
    {
        var commands = list.Commands;
        int fewer = Math.Min(_commands.Count, commands.Count);
        int added = commands.Count - _commands.Count;
        int back = 0;
        while (back < fewer && IsSameKind(_commands[back], commands[back]))
            back++;
        // Stops at fewer - back so that no command is matched from both ends. With A B C before
        // and A X B C now, back is 1, front is 2 and only X is marked.
        int front = 0;
        while (front < fewer - back && IsSameKind(_commands[^(front + 1)], commands[^(front + 1)]))
            front++;

        for (int i = 0; i < commands.Count; i++)
            if (i < back)
                Compare(_commands[i], list, commands[i], changes);
            else if (i >= commands.Count - front)
                Compare(_commands[i - added], list, commands[i], changes);
            else
                changes.Mark(list.VerticesOf(commands[i]), commands[i].Clip);
        // Commands without a counterpart: what they covered must be marked too, or their old image
        // would stay.
        for (int i = back; i < _commands.Count - front; i++)
            changes.Mark(VerticesOf(_commands[i]), _commands[i].Clip);
    }

    private void Compare(in PaintCommand last, PaintList list, in PaintCommand command, WindowTiles changes)
    {
        var before = MemoryMarshal.Cast<PaintVertex, Triangle>(VerticesOf(last));
        var now = MemoryMarshal.Cast<PaintVertex, Triangle>(list.VerticesOf(command));
        // The division rounds down to whole triangles: at 168 bytes each, 400 equal bytes give 2,
        // and the third counts as changed.
        int same = MemoryMarshal.AsBytes(before).CommonPrefixLength(MemoryMarshal.AsBytes(now)) / Unsafe.SizeOf<Triangle>();
        before = before[same..];
        now = now[same..];
        while (!before.IsEmpty && !now.IsEmpty && AreSame(before[^1..], now[^1..]))
        {
            before = before[..^1];
            now = now[..^1];
        }

        // With unequal counts the rest can't be paired by index, so both remainders are marked
        // whole.
        if (before.Length != now.Length)
        {
            changes.Mark(MemoryMarshal.Cast<Triangle, PaintVertex>(before), command.Clip);
            changes.Mark(MemoryMarshal.Cast<Triangle, PaintVertex>(now), command.Clip);
            return;
        }
        for (int i = 0; i < now.Length; i++)
        {
            var old = before.Slice(i, 1);
            var changed = now.Slice(i, 1);
            if (AreSame(old, changed))
                continue;
            changes.Mark(MemoryMarshal.Cast<Triangle, PaintVertex>(old), command.Clip);
            changes.Mark(MemoryMarshal.Cast<Triangle, PaintVertex>(changed), command.Clip);
        }
    }

    private static bool AreSame(ReadOnlySpan<Triangle> before, ReadOnlySpan<Triangle> now) =>
        MemoryMarshal.AsBytes(before).SequenceEqual(MemoryMarshal.AsBytes(now));

    /// <summary>
    /// Vertices aren't compared here; equal clips let the triangle comparison use the new command's
    /// clip for old triangles as well.
    /// </summary>
    private static bool IsSameKind(in PaintCommand before, in PaintCommand now) =>
        ReferenceEquals(before.Picture, now.Picture) && before.Clip == now.Clip;

    private ReadOnlySpan<PaintVertex> VerticesOf(in PaintCommand command) => _vertices.AsSpan(command.FirstVertex, command.VertexCount);

    [StructLayout(LayoutKind.Sequential)]
    private struct Triangle
    {
        public PaintVertex A;
        public PaintVertex B;
        public PaintVertex C;
    }
}
