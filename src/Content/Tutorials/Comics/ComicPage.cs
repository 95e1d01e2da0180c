using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Content.Tutorials.Comics;

/// <summary>
/// A strip's page. Its rows of panels follow each other from top to bottom, and fill it when their heights and the gaps between them
/// are 1248 together.
/// </summary>
internal sealed class ComicPage(InterfaceRect paper)
{
    public const float Gap = 10;

    private const float Margin = 18;
    private const float TopMargin = 16;
    private const float Width = 684;

    private float _y = TopMargin;
    private int _count;

    public InterfaceRect Panel(float height, Color ground) => Row(height, ground)[0];

    /// <summary>Adds a row of panels side by side.</summary>
    public InterfaceRect[] Row(float height, params Color[] grounds)
    {
        float width = (Width - (grounds.Length - 1) * Gap) / grounds.Length;
        var panels = new InterfaceRect[grounds.Length];
        for (int i = 0; i < panels.Length; i++)
            panels[i] = paper.ComicPanel($"{++_count}", Place.At(Margin + i * (width + Gap), _y, width, height), grounds[i]);
        _y += height + Gap;
        return panels;
    }
}
