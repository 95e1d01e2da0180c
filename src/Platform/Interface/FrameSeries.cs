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
        if (Frames.Length > 0 && Get<Image>() is { } image)
            image.Sprite = Frames[(int)(_time * MathF.Max(0, FramesPerSecond)) % Frames.Length];
    }
}
