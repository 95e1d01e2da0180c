/*
 * Draws a sine wave as a line of light and lets four sliders change its points, length, height and
 * tolerance. AddTo makes the line and its panel; each slider writes its field and calls Draw,
 * which computes the whole wave anew, thins it out and reports how many points were left. The
 * fields are the only state, and their first values are also where the sliders begin.
 */
using System.Numerics;
using Quennarvolt.Content.DevTools.Overlays;
using Quennarvolt.Content.Ui;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering.Effects;

namespace Quennarvolt.Content.Galleries;

/// <summary>A wave of light, to try out how many points such a line needs.</summary>
internal sealed class WavyLine : Component
{
    private const float LongestLine = 100;
    private const float HighestWave = 100;

    private int _pointCount = 1000;
    private float _length = 50;
    private float _waveHeight = 10;
    private float _tolerance = 0.1f;
    private Label _result = null!;

    public static void AddTo(InterfaceRect page, Vector3 place)
    {
        var line = new SceneObject("Wavy line").Add<LightLine>();
        line.Transform.Position = place;
        (line.IsLocal, line.Color, line.EndColor) = (true, Palette.Hot, Palette.Coin);
        // The controls come before the first Draw, which writes into the label that AddControls
        // makes.
        line.Object.Add<WavyLine>().AddControls(page);
    }

    protected override void OnStart() => Draw();

    private void AddControls(InterfaceRect page)
    {
        var panel = page.Panel("Wavy line", Place.Bottom(322, 12, 12, 12), DeveloperOverlays.Glass);
        panel.Label("Title", Place.Top(30, 10, 20, 20), "Line simplification", TextStyles.Title.Sized(24));
        _result = panel.Label("Result", Place.Top(30, 46, 20, 20), "", TextStyles.Label);
        Slide(0, "Number of Points", 1000, _pointCount, value => _pointCount = (int)value);
        Slide(1, "Length", LongestLine, _length, value => _length = value);
        Slide(2, "Wave Height", HighestWave, _waveHeight, value => _waveHeight = value);
        Slide(3, "Simplify Tolerance", 2, _tolerance, value => _tolerance = value);

        void Slide(int row, string name, float max, float value, Action<float> set) =>
            panel.NumberSlider(
                name,
                Place.Top(48, 88 + row * 56, 20, 20),
                nameWidth: 190,
                0,
                max,
                value,
                changed =>
                {
                    set(changed);
                    // The field must be set first, since Draw reads the fields and not the slider.
                    Draw();
                }
            );
    }

    private void Draw()
    {
        var line = Get<LightLine>()!;
        // Simplify thins out the line's own points, so each drawing starts from the full wave.
        // Otherwise a lower tolerance could not bring points back.
        line.Points = [.. Enumerable.Range(0, _pointCount).Select(PointAt)];
        if (_tolerance > 0)
            line.Simplify(_tolerance);
        // If 50 of 1000 points are left, this is 0.95, shown as 95%. With no points there is
        // nothing to divide by.
        float removed = _pointCount > 0 ? 1 - (float)line.Points.Count / _pointCount : 0;
        _result.Text = _tolerance > 0 ? $"Points after simplification: {line.Points.Count} (Removed {removed * 100:##.##}%)" : "";
    }

    private Vector3 PointAt(int number)
    {
        // The last point lies one step before the end: 1000 points over a length of 50 run from 0
        // to 49.95. The sine takes the same value, so a longer line has more waves, not wider
        // ones.
        float along = number * _length / _pointCount;
        return new Vector3(along - _length / 2, MathF.Sin(along) * _waveHeight / 2, 0);
    }
}
