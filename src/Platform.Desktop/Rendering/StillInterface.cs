using Quennarvolt.Platform.Rendering;
using Raylib_cs;

namespace Quennarvolt.Platform.Desktop.Rendering;

/// <summary>
/// Keeps a copy of an interface that doesn't change and shows that instead of drawing it again, which helps where there is
/// no graphics card.
/// </summary>
internal sealed class StillInterface(InterfacePass pass)
{
    private readonly ShaderProgram _program = new("full.vert", ["still.frag"]);
    private RenderTarget? _copy;
    private int _copiedVersion = -1;
    private int _lastVersion = -1;

    /// <summary>Into the window.</summary>
    public void Draw(PaintList list, bool isComplete)
    {
        bool isStill = list.Version == _lastVersion && isComplete && !HasLivePictures(list);
        _lastVersion = list.Version;
        if (isStill && !IsCopied(list))
            Copy(list);
        RenderTarget.UseWindow(Screen.Width, Screen.Height);
        if (!isStill)
        {
            pass.Draw(list);
            return;
        }
        Blending.OverPremultiplied();
        _program.Use();
        _program.SetTexture("source", _copy!.Texture, 0);
        FullPass.Draw();
    }

    private static bool HasLivePictures(PaintList list)
    {
        foreach (var command in list.Commands)
            if (command.Picture is RenderTexture)
                return true;
        return false;
    }

    private bool IsCopied(PaintList list) =>
        _copiedVersion == list.Version && _copy is not null && _copy.Width == Screen.Width && _copy.Height == Screen.Height;

    private void Copy(PaintList list)
    {
        _copiedVersion = list.Version;
        _copy?.Dispose();
        _copy = new RenderTarget(Screen.Width, Screen.Height);
        _copy.Use();
        Rlgl.ClearColor(0, 0, 0, 0);
        Rlgl.ClearScreenBuffers();
        pass.Draw(list);
    }
}
