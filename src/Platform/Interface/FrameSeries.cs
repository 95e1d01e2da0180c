using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Platform.Interface;

/// <summary>
/// Shows a series of pictures in the image on its object, again and again. It starts with the first whenever it is switched on.
/// </summary>
public sealed class FrameSeries : Component
{
    public Sprite[] Frames = [];

    /// <summary>With 0 or less, the picture stands still.</summary>
    public float FramesPerSecond = 8;

    /// <summary>Share of the series that somebody else has played, from 0 to 1. Null: it runs by itself.</summary>
    public float? Progress
    {
        get;
        set
        {
            field = value;
            Show();
        }
    }

    private float _time;

    protected override void OnEnabled()
    {
        _time = 0;
        Show();
    }

    protected override void OnUpdate()
    {
        _time += Clock.UnscaledDelta;
        Show();
    }

    private void Show()
    {
        if (Frames.Length == 0 || Get<Image>() is not { } image)
            return;
        image.Sprite = Progress is { } progress
            ? Frames[Math.Clamp((int)(progress * Frames.Length), 0, Frames.Length - 1)]
            : Frames[(int)(_time * MathF.Max(0, FramesPerSecond)) % Frames.Length];
    }
}
