using Quennarvolt.Content.Ui.Screens;
using Quennarvolt.Game.Ui.Animations;
using Quennarvolt.Game.Ui.Guide;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Content.Ui.Guide;

/// <summary>Darkness with a hole that has round corners and a white ring. Only the middle of the hole lets touches through.</summary>
internal static class SpotlightLayout
{
    private const float Beyond = 4000;
    private const float Radius = 24;
    private const float Darkness = 0.62f;

    public static void Build(InterfaceRect page, ScreenLayerSpotlight screen)
    {
        screen.IsLayer = true;
        ScreenMotion.AddFade(screen, ScreenLayerSpotlight.SecondsIn, ScreenLayerSpotlight.SecondsOut);
        var light = screen.Light = page.Element("Light", Place.Centre(200, 200));
        // One shape whose border is wide enough to cover the window.
        var dark = ShapeStyle.Gradient(Color.Clear, Color.Clear, Radius + Beyond, Beyond, Pal.Ink.WithAlpha(Darkness));
        light.Decoration("Dark", Place.Fill(-Beyond), dark);
        var ring = ShapeStyle.Gradient(Color.Clear, Color.Clear, Radius + 4, 5, Color.White);
        light.Decoration("Ring", Place.Fill(-4), ring);
        light.Decoration("Pulse", Place.Fill(-4), ring).Object.Add<UIAnimScale>().Curve = Motion.Pulse;
        var hole = screen.Hole = page.Element("Hole", Place.Centre(200, 200));
        Shut("Above", Place.Top(Beyond, -Beyond, -Beyond, -Beyond));
        Shut("Below", Place.Bottom(Beyond, -Beyond, -Beyond, -Beyond));
        Shut("Left", Place.Left(Beyond, -Beyond));
        Shut("Right", Place.Right(Beyond, -Beyond));

        void Shut(string name, Place place) => hole.Panel(name, place, ShapeStyle.Plain(Color.Clear));
    }
}
