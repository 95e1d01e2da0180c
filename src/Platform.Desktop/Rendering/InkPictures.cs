using System.Numerics;
using Quennarvolt.Platform.Rendering;
using Silk.NET.OpenGL;

namespace Quennarvolt.Platform.Desktop.Rendering;

/// <summary>
/// Draws still pictures in ink, some rows at a time: for smooth edges they are drawn larger than they are shown, and one of a comic would
/// need 40 MB at once.
/// </summary>
internal sealed class InkPictures(InkPass inkPass, ShrinkPass shrinkPass)
{
    private const int Oversize = 2;

    /// <summary>How many pixels are drawn at a time, beside those around them.</summary>
    private const int PixelsAtOnce = 1 << 19;

    public void Draw(DrawList models, in View view, InkStyle ink, RenderTarget picture)
    {
        int rows = Math.Max(1, PixelsAtOnce / (picture.Width * Oversize * Oversize));
        for (int first = 0; first < picture.Height; first += rows)
            DrawRows(models, view, ink, picture, first, Math.Min(first + rows, picture.Height));
    }

    private void DrawRows(DrawList models, in View view, InkStyle ink, RenderTarget picture, int first, int end)
    {
        // Lines and paper reach over from the rows beside them.
        int reach = (int)MathF.Max(ink.Line, ink.PaperEdge) + 2;
        int below = Math.Max(first - reach, 0);
        int above = Math.Min(end + reach, picture.Height);
        int height = above - below;
        using var large = new RenderTarget(picture.Width * Oversize, height * Oversize);
        inkPass.Draw(models, view.OfRows(below, above, picture.Height), ink, large, Oversize, below * Oversize);

        // The finished picture has its first row on top, and what is drawn at the bottom.
        picture.Use();
        Gl.Viewport(0, picture.Height - above, (uint)picture.Width, (uint)height);
        Gl.Enable(EnableCap.ScissorTest);
        Gl.Scissor(0, picture.Height - end, (uint)picture.Width, (uint)(end - first));
        // Ink has hard edges, which are softened.
        shrinkPass.Draw(large, new Vector2(0.4f / picture.Width, 0.4f / height));
        Gl.Disable(EnableCap.ScissorTest);
    }
}
