using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Platform.Desktop.Rendering;

/// <summary>Keeps what cameras draw beside the window.</summary>
internal sealed class CameraPictures
{
    private readonly Dictionary<RenderTexture, RenderTarget> _targets = [];

    public CameraPictures(UseClock clock) => clock.CleaningTime += DropDisposed;

    /// <summary>The target that a camera draws into.</summary>
    public RenderTarget Get(RenderTexture texture)
    {
        if (!_targets.TryGetValue(texture, out var target))
            _targets[texture] = target = new RenderTarget(texture.Width, texture.Height, hasDepth: true);
        return target;
    }

    /// <summary>The texture that shows what a camera has drawn; null until there is something.</summary>
    public uint? Find(RenderTexture texture) => _targets.TryGetValue(texture, out var target) ? target.Texture : null;

    /// <summary>Gives back the targets whose owners don't need them any more.</summary>
    private void DropDisposed()
    {
        foreach (var (texture, target) in _targets)
            if (texture.IsDisposed)
            {
                target.Dispose();
                _targets.Remove(texture);
            }
    }
}
