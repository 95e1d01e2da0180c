/*
 * Moves a child object with an AudioListener to the chosen transform or, without one, to the main
 * camera at the end of each frame. The target is static, so it can be set before a facade exists.
 */
using System.Collections;
using System.Numerics;
using Quennarvolt.Platform.Audio;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.App.Audio;

/// <summary>The facade's own ears, which follow whatever the game looks from.</summary>
public sealed partial class SoundFacade
{
    private static Transform? _audioListenerFollowTransform;

    private AudioListener _listener = null!;

    public static Transform? AudioListenerFollowTransform => _audioListenerFollowTransform;

    /// <summary>None leaves the ears where the player's eyes are.</summary>
    public static void MakeAudioListenerTrackTransform(Transform? followTarget) => _audioListenerFollowTransform = followTarget;

    public float GetDistanceFromListener(Vector3 place) => Vector3.Distance(place, _listener.Transform.Position);

    private void CreateListener()
    {
        var ears = Transform.Find("Listener").OrNone()?.Object ?? new SceneObject("Listener", Transform);
        _listener = ears.GetOrAdd<AudioListener>();
        // Comes after the AudioListener, because AudioListenerPriority looks for one when it is
        // created and destroys itself if there is none.
        ears.GetOrAdd<AudioListenerPriority>();
    }

    private IEnumerator FollowWithListener()
    {
        while (true)
        {
            // The wait comes first because the routine is started before CreateListener has set
            // _listener. With neither a target nor a camera the ears stay where they are.
            yield return Wait.EndOfFrame;
            if ((_audioListenerFollowTransform.OrNone() ?? RenderList.MainCamera.OrNone()?.Transform) is { } followed)
                _listener.Transform.SetPose(followed.Position, followed.Rotation);
        }
    }
}
