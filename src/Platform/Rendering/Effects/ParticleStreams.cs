using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Statics;

namespace Quennarvolt.Platform.Rendering.Effects;

/// <summary>
/// Keeps particles that stay behind in the world up to date: they have to leave from where their object is in each frame, whether somebody
/// looks or not.
/// </summary>
internal sealed class ParticleStreams : WorldSystem
{
    private static readonly List<ParticleSystem> Streams = [];

    static ParticleStreams() => StaticState.OnReset(Streams.Clear);

    public static void Add(ParticleSystem stream)
    {
        if (!Streams.Contains(stream))
            Streams.Add(stream);
    }

    /// <summary>Asking a stream whether it plays also moves its particles on.</summary>
    protected internal override void OnDraw() => Streams.RemoveAll(static stream => !stream.IsPlaying);
}
