using System.Numerics;
using Quennarvolt.Content.Art.People;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Content.Tutorials.Comics;

/// <summary>What is drawn into panels: grounds that fill them, and people and stars on these.</summary>
internal static class ComicDrawings
{
    public static void Sky(this InterfaceRect panel, Color color, Color shade) =>
        panel.Fill("Sky", (width, height) => ComicShapes.Sky(width, height, color, shade));

    /// <param name="middle">Where the rays meet, from the panel's middle, y up.</param>
    public static void Rays(this InterfaceRect panel, Color color, Vector2 middle = default, int count = 16) =>
        panel.Fill("Rays", (width, height) => ComicShapes.Rays(width, height, middle, color, count));

    public static void Streaks(this InterfaceRect panel, Color color) =>
        panel.Fill("Streaks", (width, height) => ComicShapes.Streaks(width, height, color));

    public static void Rain(this InterfaceRect panel, Color color) =>
        panel.Fill("Rain", (width, height) => ComicShapes.Rain(width, height, color));

    /// <summary>Leaves only what somebody sees through binoculars.</summary>
    public static void ThroughGlasses(this InterfaceRect panel, float radius, float apart) =>
        panel.Fill("Glasses", (width, height) => ComicShapes.TwoCircles(width, height, radius, apart));

    /// <summary>Adds a star behind a loud word.</summary>
    public static void Burst(this InterfaceRect panel, string name, Place place, Color color, int spikes = 13)
    {
        var size = place.OffsetMax - place.OffsetMin;
        panel.Drawing(name, place, () => ComicShapes.Burst(size.X, size.Y, color, spikes));
    }

    public static Image Scene(this InterfaceRect panel, Func<ModelShot> takeShot, string name = "Scene") =>
        panel.Fill(name, (_, _) => takeShot());

    /// <summary>Fills the panel with a scene in which something happens once, and which stays as it is at the end.</summary>
    /// <param name="takeShot">Draws the scene when that share of it has happened.</param>
    public static void Scene(this InterfaceRect panel, int drawings, float seconds, Func<float, ModelShot> takeShot)
    {
        var (place, _) = panel.Whole();
        var image = panel.Image("Scene", place, null);
        var series = image.Object.Add<FrameSeries>();
        series.Frames =
        [
            .. Enumerable.Range(0, drawings).Select(i => panel.Draw($"Scene {i}", place, () => takeShot(i / (drawings - 1f)))),
        ];
        series.Progress = 1;
        image.PlayOnce(seconds);
    }

    /// <summary>Adds one person; see <see cref="ComicFigures.Shot"/>.</summary>
    public static Image Figure(
        this InterfaceRect panel,
        Place place,
        PersonDesign who,
        float middle,
        float height,
        string name = "Figure"
    ) => panel.Drawing(name, place, () => ComicFigures.Shot(who, middle, height, new()));

    private static Image Fill(this InterfaceRect panel, string name, Func<float, float, ModelShot> takeShot)
    {
        var (place, size) = panel.Whole();
        return panel.Drawing(name, place, () => takeShot(size.X, size.Y));
    }
}
