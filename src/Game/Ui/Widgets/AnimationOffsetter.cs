using Quennarvolt.Platform.Animation;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Ui.Widgets;

/// <summary>Starts its animation part way through, so that several equal ones don't move in step.</summary>
public sealed class AnimationOffsetter : Component
{
    /// <summary>The part of the animation that is skipped, from 0 to 1.</summary>
    public float NormalizedTime;

    protected override void OnEnabled()
    {
        if (Get<ClipPlayer>() is { } player)
            player.SetProgress(NormalizedTime);
        else
            Log.Error("There is no animation attached!", this);
    }
}
