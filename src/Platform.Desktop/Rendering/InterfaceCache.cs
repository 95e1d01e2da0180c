using System.Numerics;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Rendering;
using Silk.NET.OpenGL;

namespace Quennarvolt.Platform.Desktop.Rendering;

/// <summary>
/// Keeps the interface as a picture of its own, in which only what has changed is drawn anew. Without a graphics card,
/// drawing all of it takes longer than the 3D view.
/// </summary>
internal sealed class InterfaceCache(InterfacePass pass)
{
    /// <summary>To lay a part over the view costs so little that many small ones are cheaper than all that lies between them.</summary>
    private const int MostShown = 100;

    private readonly ShaderProgram _program = new("full.vert", ["pixel-copy.frag"]);
    private readonly PaintMemory _memory = new();
    private readonly WindowTiles _changes = new();
    private readonly WindowTiles _covered = new();

    /// <summary>
    /// Tiles that may look different although they are painted as before: live pictures, and those that are still being made.
    /// </summary>
    private readonly WindowTiles _unsettled = new();

    private readonly List<Rect> _shown = [];
    private RenderTarget? _picture;

    /// <summary>Draws what has changed. To be called before anything is drawn into the window.</summary>
    public void Update(PaintList list)
    {
        bool isNew = _picture is null || _picture.Width != Screen.Width || _picture.Height != Screen.Height;
        if (isNew)
            MakePicture();
        _memory.Update(list, _changes);
        MarkUnsettled(list);
        if (isNew)
            _changes.Mark(Vector2.Zero, new Vector2(Screen.Width, Screen.Height));
        pass.KeepPictures(list);
        if (_changes.TakeAreas() is not { Count: > 0 } areas)
            return;
        Repaint(list, areas);
        FindShown(list);
    }

    /// <summary>Lays the interface over the window, which has to be in use.</summary>
    public void Show()
    {
        Blending.OverPremultiplied();
        _program.Use();
        _program.SetTexture("source", _picture!.Texture, 0);
        Gl.Enable(EnableCap.ScissorTest);
        foreach (var area in _shown)
        {
            Scissor(area);
            FullScreenPass.Draw();
        }
        Gl.Disable(EnableCap.ScissorTest);
    }

    private void MakePicture()
    {
        _picture?.Dispose();
        _picture = new RenderTarget(Screen.Width, Screen.Height);
        foreach (var tiles in (ReadOnlySpan<WindowTiles>)[_changes, _covered, _unsettled])
            tiles.Clear(Screen.Width, Screen.Height);
    }

    /// <summary>Marks what hasn't settled, and once more what has just settled.</summary>
    private void MarkUnsettled(PaintList list)
    {
        _changes.Mark(_unsettled);
        _unsettled.Clear(Screen.Width, Screen.Height);
        foreach (var command in list.Commands)
            if (command.Picture is RenderTexture or ModelPicture { IsFinished: false })
                _unsettled.Mark(list.VerticesOf(command), command.Clip);
        _changes.Mark(_unsettled);
    }

    private void Repaint(PaintList list, List<Rect> areas)
    {
        _picture!.Use();
        Gl.ClearColor(0, 0, 0, 0);
        Gl.Enable(EnableCap.ScissorTest);
        foreach (var area in areas)
        {
            Scissor(area);
            Gl.Clear(ClearBufferMask.ColorBufferBit);
        }
        pass.Draw(list, areas);
    }

    /// <summary>Finds the parts of the window that have some interface: only there it has to be laid over the view.</summary>
    private void FindShown(PaintList list)
    {
        foreach (var command in list.Commands)
            _covered.Mark(list.VerticesOf(command), command.Clip);
        _shown.Clear();
        _shown.AddRange(_covered.TakeAreas(MostShown));
    }

    private static void Scissor(Rect area) => Gl.Scissor((int)area.X, Screen.Height - (int)area.Max.Y, (uint)area.Width, (uint)area.Height);
}
