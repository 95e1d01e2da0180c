using System.Collections;
using Quennarvolt.Platform.Audio;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.App.Audio;

/// <summary>The facade's own ears, which follow whatever the game looks from.</summary>
public sealed partial class SoundFacade
{
    private static Transform? _audioListenerFollowTransform;

    private AudioListener _listener = null!;

    public static Transform? _pAudioListenerFollowTransform => _audioListenerFollowTransform;

    /// <summary>None stops following.</summary>
    public static void MakeAudioListenerTrackTransform(Transform? followTarget) => _audioListenerFollowTransform = followTarget;

    private void CreateListener()
    {
        var ears = Transform.Find("Listener").OrNone()?.Object ?? new SceneObject("Listener", Transform);
        _listener = ears.GetOrAdd<AudioListener>();
        ears.GetOrAdd<AudioListenerPriority>();
    }

    private IEnumerator FollowWithListener()
    {
        while (true)
        {
            yield return Wait.EndOfFrame;
            if (_audioListenerFollowTransform)
                _listener.Transform.SetPose(_audioListenerFollowTransform!.Position, _audioListenerFollowTransform.Rotation);
        }
    }
}
