using System.Runtime.InteropServices;
using Quennarvolt.Platform.Rendering;
using Raylib_cs;

namespace Quennarvolt.Platform.Desktop.Rendering;

/// <summary>
/// Keeps a copy of what lies at the back of the interface and doesn't change, and draws only the rest anew. That helps
/// where there is no graphics card.
/// </summary>
internal sealed class StillInterface(InterfacePass pass)
{
    /// <summary>For so many frames something has to stay the same before it joins the copy.</summary>
    private const int FramesToJoin = 40;

    private readonly ShaderProgram _program = new("full.vert", ["still.frag"]);
    private readonly List<PaintCommand> _lastCommands = [];
    private PaintVertex[] _lastVertices = [];
    private int _lastVersion = -1;
    private RenderTarget? _copy;

    /// <summary>So many commands, from the back, are in the copy.</summary>
    private int _copied;
    private int _framesWithMore;

    /// <summary>Into the window.</summary>
    public void Draw(PaintList list)
    {
        int still = Screen.IsComplete ? CountStill(list) : 0;
        Remember(list);
        if (_copy is null || _copy.Width != Screen.Width || _copy.Height != Screen.Height)
            MakeCopy();
        _framesWithMore = still > _copied ? _framesWithMore + 1 : 0;
        if (still < _copied || _framesWithMore > FramesToJoin)
            Copy(list, still);

        RenderTarget.UseWindow(Screen.Width, Screen.Height);
        if (_copied > 0)
        {
            Blending.OverPremultiplied();
            _program.Use();
            _program.SetTexture("source", _copy!.Texture, 0);
            FullPass.Draw();
            pass.KeepPictures(list, 0, _copied);
        }
        pass.Draw(list, _copied, list.Commands.Count);
    }

    /// <summary>How many commands, from the back, are the same as in the last frame.</summary>
    private int CountStill(PaintList list)
    {
        int count = 0;
        while (count < list.Commands.Count && list.Commands[count].Picture is not RenderTexture && IsAsBefore(list, count))
            count++;
        return count;
    }

    private bool IsAsBefore(PaintList list, int index)
    {
        if (list.Version == _lastVersion)
            return true;
        var command = list.Commands[index];
        return index < _lastCommands.Count
            && command == _lastCommands[index]
            && MemoryMarshal
                .AsBytes(list.Vertices.Slice(command.FirstVertex, command.VertexCount))
                .SequenceEqual(MemoryMarshal.AsBytes(_lastVertices.AsSpan(command.FirstVertex, command.VertexCount)));
    }

    private void Remember(PaintList list)
    {
        if (list.Version == _lastVersion)
            return;
        _lastVersion = list.Version;
        _lastCommands.Clear();
        _lastCommands.AddRange(list.Commands);
        if (_lastVertices.Length < list.VertexCount)
            _lastVertices = new PaintVertex[list.VertexCount * 2];
        list.Vertices.CopyTo(_lastVertices);
    }

    private void MakeCopy()
    {
        _copy?.Dispose();
        _copy = new RenderTarget(Screen.Width, Screen.Height);
        _copied = 0;
    }

    /// <summary>More is drawn onto what is there; for less it has to begin anew.</summary>
    private void Copy(PaintList list, int count)
    {
        _copy!.Use();
        if (count < _copied || _copied == 0)
        {
            Rlgl.ClearColor(0, 0, 0, 0);
            Rlgl.ClearScreenBuffers();
            _copied = 0;
        }
        pass.Draw(list, _copied, count);
        _copied = count;
        _framesWithMore = 0;
    }
}
