using Quennarvolt.Content.Ui.Screens;
using Quennarvolt.Game.Ui.Animations;
using Quennarvolt.Game.Ui.Guide;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Content.Ui.Guide;

/// <summary>Darkness around a light with soft edges, in whose middle a white ring shows what lets touches through.</summary>
internal static class SpotlightLayout
{
    private const float Beyond = 4000;
    private const float Radius = 24;
    private const float Darkness = 0.62f;

    /// <summary>Number of shades that lie one over the other, from the light into the darkness.</summary>
    private const int Shades = 4;
    private const float ShadeWidth = 8;

    public static void Build(InterfaceRect page, ScreenLayerSpotlight screen)
    {
        screen.IsLayer = true;
        ScreenMotion.AddFade(screen, ScreenLayerSpotlight.SecondsIn, ScreenLayerSpotlight.SecondsOut);
        var light = screen.Light = page.Element("Light", Place.Centre(200, 200));
        // Each shade is a single shape whose border is wide enough to cover the window.
        var shade = Pal.Ink.WithAlpha(1 - MathF.Pow(1 - Darkness, 1f / Shades));
        var dark = ShapeStyle.Gradient(Color.Clear, Color.Clear, Radius + Beyond, Beyond, shade);
        for (int i = 0; i < Shades; i++)
            light.Decoration($"Dark {i + 1}", Place.Fill(i * ShadeWidth - Beyond), dark);
        var hole = screen.Hole = page.Element("Hole", Place.Centre(200, 200));
        var ring = ShapeStyle.Gradient(Color.Clear, Color.Clear, Radius + 4, 5, Color.White);
        hole.Decoration("Ring", Place.Fill(-4), ring);
        hole.Decoration("Pulse", Place.Fill(-4), ring).Object.Add<UIAnimScale>().Curve = Motion.Pulse;
        Shut("Above", Place.Top(Beyond, -Beyond, -Beyond, -Beyond));
        Shut("Below", Place.Bottom(Beyond, -Beyond, -Beyond, -Beyond));
        Shut("Left", Place.Left(Beyond, -Beyond));
        Shut("Right", Place.Right(Beyond, -Beyond));

        void Shut(string name, Place place) => hole.Panel(name, place, ShapeStyle.Plain(Color.Clear));
    }
}
