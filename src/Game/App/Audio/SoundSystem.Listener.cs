using System.Collections;
using System.Numerics;
using Quennarvolt.Platform.Audio;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.App.Audio;

/// <summary>The listener of the sounds, which follows the camera or whatever the game chooses.</summary>
public sealed partial class SoundSystem
{
    /// <summary>In units a second. A listener that moves faster was put elsewhere, as by a cut to another camera.</summary>
    private const float Fastest = 600;

    private const float ShortestFrame = 0.001f;

    private AudioListener _listener = null!;

    /// <summary>
    /// Where the player hears from. Null: the camera, as in each new scene. When the target is destroyed, the listener stays where it was.
    /// </summary>
    public static Transform? ListenerTarget { get; set; }

    public Vector3 ListenerPosition => _listener.Transform.Position;

    public Vector3 ListenerVelocity => _listener.Velocity;

    /// <param name="way">How far the listener has moved in this frame.</param>
    internal static Vector3 VelocityOf(Vector3 way)
    {
        var velocity = way / MathF.Max(Clock.Delta, ShortestFrame);
        return velocity.Length() < Fastest ? velocity : Vector3.Zero;
    }

    private void CreateListener()
    {
        var ears = Transform.Find("Listener")?.Object ?? new SceneObject("Listener", Transform);
        _listener = ears.GetOrAdd<AudioListener>();
        ears.GetOrAdd<AudioListenerPriority>();
    }

    private IEnumerator FollowWithListener()
    {
        while (true)
        {
            yield return Wait.EndOfFrame;
            var followed = ReferenceEquals(ListenerTarget, null) ? RenderList.MainCamera?.Transform : ListenerTarget.OrNone();
            _listener.Velocity = followed is null ? Vector3.Zero : VelocityOf(followed.Position - ListenerPosition);
            if (followed is not null)
                _listener.Transform.SetPose(followed.Position, followed.Rotation);
        }
    }
}
