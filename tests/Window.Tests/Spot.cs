using Quennarvolt.Content;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Window.Tests;

/// <summary>A part of a screen where it stands in the window; pixels from the upper left.</summary>
internal readonly record struct Spot(int X, int Y, int Width, int Height)
{
    private const int Inside = 14;
    private const int Outside = 24;

    /// <summary>Finds a part of what a game without a window shows now. In a window of the same size it stands at the same place.</summary>
    public static Spot Of(string element)
    {
        var area = Elements.Find(element)?.GetScreenArea() ?? throw new InvalidOperationException($"Nobody sees \"{element}\"");
        return new((int)area.Centre.X, (int)(Screen.Height - area.Centre.Y), Math.Min((int)area.Width, Screen.Width), (int)area.Height);
    }

    /// <summary>Finds parts of a scene that the window shows alone.</summary>
    public static Spot[] AllOf(string scene, params string[] elements)
    {
        using var host = new HeadlessHost(GameContent.RegisterWithGalleries);
        Scenes.Load(scene);
        host.Advance(3);
        return Array.ConvertAll(elements, Of);
    }

    /// <summary>Whether its lower edge shows, in its colour. As long as the part moves, it doesn't.</summary>
    public bool IsShown(Picture picture, Color color) => IsEdge(picture, X - Width / 6, color) && IsEdge(picture, X + Width / 6, color);

    private bool IsEdge(Picture picture, int x, Color color)
    {
        int edge = Y + Height / 2;
        return picture.IsLike(x, edge - Inside, color) && !picture.IsLike(x, edge + Outside, color);
    }
}
