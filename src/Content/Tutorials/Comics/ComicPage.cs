using System.Numerics;
using Quennarvolt.Content.Art.People;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Content.Tutorials.Comics;

/// <summary>A strip's page. Its rows of panels follow each other from top to bottom and fill it when their heights are 1228 for three of them.</summary>
internal sealed class ComicPage(InterfaceRect paper)
{
    private const float Margin = 18;
    public const float Gap = 10;
    private const float Width = 684;

    private float _y = 16;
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

/// <summary>Grounds that fill a whole panel, and words that make their own room.</summary>
internal static class ComicGrounds
{
    private const float LetterWidth = 12.4f;
    private const float CaptionLine = 30;
    private const int LettersInCaption = 50;

    /// <summary>Room beside a caption in the last panel, for the sign that leads on.</summary>
    private const float RoomForNext = 52;

    public static void Sky(this InterfaceRect panel, Color color, Color shade) =>
        panel.Fill("Sky", (width, height) => ComicShapes.Sky(width, height, color, shade));

    /// <param name="middle">Where the rays meet, from the panel's middle, y up.</param>
    public static void Rays(this InterfaceRect panel, Color color, Vector2 middle = default, int count = 16) =>
        panel.Fill("Rays", (width, height) => ComicShapes.Rays(width, height, middle, color, count));

    public static void Streaks(this InterfaceRect panel, Color color) => panel.Fill("Streaks", (width, height) => ComicShapes.Streaks(width, height, color));

    public static void Rain(this InterfaceRect panel, Color color) => panel.Fill("Rain", (width, height) => ComicShapes.Rain(width, height, color));

    /// <summary>Leaves only what somebody sees through binoculars.</summary>
    public static void ThroughGlasses(this InterfaceRect panel, float radius, float apart) =>
        panel.Fill("Glasses", (width, height) => ComicShapes.TwoCircles(width, height, radius, apart));

    /// <summary>Adds a star behind a loud word.</summary>
    public static void Burst(this InterfaceRect panel, string name, Place place, Color color, int spikes = 13)
    {
        var size = place.OffsetMax - place.OffsetMin;
        panel.Drawing(name, place, () => ComicShapes.Burst(size.X, size.Y, color, spikes));
    }

    public static Image Scene(this InterfaceRect panel, Func<ModelShot> takeShot, string name = "Scene") => panel.Fill(name, (_, _) => takeShot());

    /// <summary>Adds one person; see <see cref="ComicFigures.Shot"/>.</summary>
    public static Image Figure(this InterfaceRect panel, Place place, PersonDesign who, float middle, float height, string name = "Figure") =>
        panel.Drawing(name, place, () => ComicFigures.Shot(who, middle, height, new()));

    /// <summary>Adds a caption in the upper left corner, or in the lower one.</summary>
    public static void Tell(this InterfaceRect panel, string key, bool isBelow = false)
    {
        int letters = ScreenBase.Localise(key).Length;
        float room = panel.Width - 24 - (isBelow ? RoomForNext : 0);
        int lines = (int)MathF.Ceiling(letters / MathF.Min(LettersInCaption, room / LetterWidth));
        float width = MathF.Min(room, (letters / (float)lines + (lines > 1 ? 5 : 0)) * LetterWidth + 34);
        float height = lines * CaptionLine + 18;
        panel.Caption(isBelow ? Place.BottomLeft(12, 12, width, height) : Place.At(12, 12, width, height), key);
    }

    /// <summary>Adds a balloon as large as its words need.</summary>
    /// <param name="middle">Middle of the balloon, from the panel's upper left corner.</param>
    /// <param name="mouth">Mouth of the speaker, from the same corner.</param>
    public static void Says(this InterfaceRect panel, string key, Vector2 middle, Vector2 mouth, float size = 27)
    {
        int letters = ScreenBase.Localise(key).Length;
        int lines = letters switch
        {
            < 14 => 1,
            < 34 => 2,
            < 60 => 3,
            _ => 4,
        };
        float width = MathF.Max(130, (letters / (float)lines + 4) * size * 0.62f / 0.8f);
        float height = (lines * size * 1.15f + 14) / 0.74f;
        middle.X = Math.Clamp(middle.X, width / 2 + 6, MathF.Max(width / 2 + 6, panel.Width - width / 2 - 6));
        panel.Balloon(key, Place.At(middle.X - width / 2, middle.Y - height / 2, width, height), mouth - middle, key, size);
    }

    private static Image Fill(this InterfaceRect panel, string name, Func<float, float, ModelShot> takeShot)
    {
        var (width, height) = (panel.Width + 4, panel.Height + 4);
        return panel.Drawing(name, Place.At(-2, -2, width, height), () => takeShot(width, height));
    }
}
