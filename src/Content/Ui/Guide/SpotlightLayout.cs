using Quennarvolt.Content.Hub;
using Quennarvolt.Content.Hub.Ways;
using Quennarvolt.Content.Ui.Screens;
using Quennarvolt.Game.Ui.Animations;
using Quennarvolt.Game.Ui.Guide;
using Quennarvolt.Game.Ui.Widgets;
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

    private const float PulseWidth = 3;
    private static readonly Curve PulseAlpha = new(new CurveKey(0, 0), new CurveKey(0.45f, 0.9f), new CurveKey(0.9f, 0));

    public static void Build(InterfaceRect page, ScreenLayerSpotlight screen)
    {
        page.StaysOverTrack();
        screen.IsLayer = true;
        ScreenMotion.AddFade(screen, ScreenLayerSpotlight.SecondsIn, ScreenLayerSpotlight.SecondsOut);
        screen.Veil = page.Element("Veil", Place.Centre(200, 200));
        screen.Veil.Object.Add<Mask>();
        var light = screen.Light = screen.Veil.Element("Light", Place.Centre(200, 200));
        // Each shade is a single shape whose border is wide enough to cover the window.
        var shade = Palette.Ink.WithAlpha(1 - MathF.Pow(1 - Darkness, 1f / Shades));
        var dark = ShapeStyle.Gradient(Color.Clear, Color.Clear, Radius + Beyond, Beyond, shade);
        for (int i = 0; i < Shades; i++)
            light.Decoration($"Dark {i + 1}", Place.Fill(i * ShadeWidth - Beyond), dark);
        screen.Reminder = light.Element<DrawnElement>("Reminder", Place.Centre(HubLayout.TileSize, HubLayout.TileSize));
        screen.Reminder.Object.Add<FadeGroup>().TakesTouches = false;
        screen.Reminder.Draw = room =>
        {
            if (screen.Reminded is { } reminded)
                HubLayout.Tile(room, "Way", Place.Fill(), FeatureTable.Of(reminded));
        };
        var hole = screen.Hole = page.Element("Hole", Place.Centre(200, 200));
        var around = hole.Element("Around", Place.Fill());
        screen.Surroundings = around.Object;
        Shut("Above", Place.Top(Beyond, -Beyond, -Beyond, -Beyond));
        Shut("Below", Place.Bottom(Beyond, -Beyond, -Beyond, -Beyond));
        Shut("Left", Place.Left(Beyond, -Beyond));
        Shut("Right", Place.Right(Beyond, -Beyond));
        var frame = page.Decoration("Frame", Place.Centre(200, 200), Line(Radius, SpotlightFrame.LineWidth));
        screen.Frame = frame.Object.Add<SpotlightFrame>();
        // The line gets thicker again and again. A frame that grew would soon cross out what stands beside it.
        var pulse = frame
            .Decoration("Pulse", Place.Fill(-PulseWidth), Line(Radius + PulseWidth, 2 * PulseWidth))
            .Object.Add<UIAnimPulseFade>();
        pulse.AnimCurveAlpha = PulseAlpha;

        static ShapeStyle Line(float radius, float width) => ShapeStyle.Gradient(Color.Clear, Color.Clear, radius, width, Color.White);

        void Shut(string name, Place place) => around.Panel(name, place, ShapeStyle.Plain(Color.Clear));
    }
}
