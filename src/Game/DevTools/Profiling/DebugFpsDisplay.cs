/*
 * Counts frames with a FrameRateTracker and writes the result into Text when a period ends.
 * Settings are read in each frame, so place, size and period change at once, but a new colour or
 * number of decimals waits for the next result. The place is a saved value, whereas Settings start
 * afresh when static state is reset.
 */
using System.Globalization;
using System.Numerics;
using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Statics;

namespace Quennarvolt.Game.DevTools.Profiling;

/// <summary>Shows the frame rate as a number at the edge of the window, unless the profiler's panel does.</summary>
public sealed class DebugFpsDisplay : InterfacePart
{
    private static readonly Saved<int> _textPosition = Saved.Int("FPS_POS", (int)Anchor.UpperCentre).In("DEV");

    private const int MostDecimals = 6;

    /// <summary>Written in the usual size.</summary>
    public Label Text = null!;

    private FrameRateTracker _frameRateTracker = new();
    private float _measurePeriod;

    static DebugFpsDisplay() => StaticState.OnReset(static () => Settings = new FpsSettings());

    /// <summary>
    /// The order matters: the number is saved, and OnUpdate computes column and row from it.
    /// </summary>
    public enum Anchor
    {
        UpperLeft,
        UpperCentre,
        UpperRight,
        MiddleLeft,
        MiddleCentre,
        MiddleRight,
        LowerLeft,
        LowerCentre,
        LowerRight,
    }

    public static FpsSettings Settings { get; private set; } = new();

    /// <summary>The frame rate as it is shown.</summary>
    public string CurrentFpsString =>
        _frameRateTracker.CurrentFps.ToString($"F{Math.Clamp(Settings.DecimalPlaces, 0, MostDecimals)}", CultureInfo.InvariantCulture);

    public static Anchor TextPosition
    {
        get => (Anchor)_textPosition.Value;
        set => _textPosition.Value = (int)value;
    }

    protected override void OnUpdate()
    {
        if (_measurePeriod != Settings.MeasurePeriod)
        {
            _frameRateTracker = new FrameRateTracker(_measurePeriod = Settings.MeasurePeriod);
            // Sets the end of the first period. Otherwise the first Update would end it at once,
            // and 1 frame in 0.5 s would show as 2.
            _frameRateTracker.Reset();
        }
        if (_frameRateTracker.Update())
            Text.Text = $"<color={Settings.Color}>{CurrentFpsString}</color>";
        Text.Object.SetActive(!Profiler.IsOn);
        // Column and row, halved: LowerCentre is 7, so 7 % 3 = 1 and 2 - 7 / 3 = 0 give (0.5, 0).
        var place = new Vector2((int)TextPosition % 3, 2 - (int)TextPosition / 3) / 2;
        Text.Rect.SetAnchors(place, place);
        Text.Rect.Pivot = place;
        var window = Rect.Area;
        Text.Rect.AnchoredPosition = new Vector2(Settings.MoveRight * window.Width, -Settings.MoveDown * window.Height);
        Text.Transform.LocalScale = new Vector3(Settings.FontSize / FpsSettings.UsualFontSize);
        Text.AlignX = place.X;
    }
}
