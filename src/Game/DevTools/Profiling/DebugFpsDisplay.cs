using System.Numerics;
using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.DevTools.Profiling;

/// <summary>Shows the frame rate as a number at the edge of the window.</summary>
public sealed class DebugFpsDisplay : Component
{
    private static readonly Saved<int> _textPosition = Saved.Int("FPS_POS", (int)Anchor.UpperCentre).In("DEV");

    public Label Text = null!;

    private readonly FrameRateTracker _frameRateTracker = new();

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

    public static Anchor TextPosition
    {
        get => (Anchor)_textPosition.Value;
        set => _textPosition.Value = (int)value;
    }

    protected override void OnEnabled() => _frameRateTracker.Reset();

    protected override void OnUpdate()
    {
        if (_frameRateTracker.Update())
            Text.Text = $"{_frameRateTracker.CurrentFps:0}";
        var place = new Vector2((int)TextPosition % 3, 2 - (int)TextPosition / 3) / 2;
        Text.Rect.SetAnchors(place, place);
        Text.Rect.Pivot = place;
        Text.Rect.AnchoredPosition = Vector2.Zero;
        Text.AlignX = place.X;
    }
}
