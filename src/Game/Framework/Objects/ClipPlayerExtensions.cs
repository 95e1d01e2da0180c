using Quennarvolt.Platform.Animation;

namespace Quennarvolt.Game.Framework.Objects;

/// <summary>Plays clips from their start, and poses objects as a clip shows them. Without a name the first clip is used.</summary>
public static class ClipPlayerExtensions
{
    public static void RewindAndPlay(this ClipPlayer animation, string? animName = null)
    {
        animation.Stop();
        animation.Rewind(animName);
        animation.Play(animName);
    }

    /// <summary>Poses the object without playing anything.</summary>
    public static void SetToFirstFrameOfAnim(this ClipPlayer animation, string? animName = null) =>
        Pose(animation, isAtEnd: false, animName);

    public static void SetToLastFrameOfAnim(this ClipPlayer animation, string? animName = null) => Pose(animation, isAtEnd: true, animName);

    private static void Pose(ClipPlayer animation, bool isAtEnd, string? animName)
    {
        animation.Rewind(animName);
        animation.Play(animName);
        animation.Sample(isAtEnd);
        animation.Stop();
    }
}
