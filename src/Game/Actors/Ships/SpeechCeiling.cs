using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Game.Actors.Ships;

/// <summary>Lies over the top of the view. What pilots say stays below it, where it can be read.</summary>
public sealed class SpeechCeiling : InterfacePart
{
    private static readonly List<SpeechCeiling> _all = [];

    /// <summary>Height of the lowest one in the camera's picture, as a share of that.</summary>
    internal static float HeightIn(Camera camera)
    {
        float height = 1;
        var picture = camera.WindowArea;
        foreach (var ceiling in _all)
            height = MathF.Min(height, (ceiling.Rect.GetScreenArea().Y / Screen.Height - picture.Y) / picture.Height);
        return height;
    }

    protected override void OnEnabled() => _all.Add(this);

    protected override void OnDisabled() => _all.Remove(this);
}
