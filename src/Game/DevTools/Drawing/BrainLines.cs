using Quennarvolt.Game.Actors.Ai;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.DevTools.Drawing;

/// <summary>Shows what a brain is doing, how much waits until that is done, and whom it is after.</summary>
internal static class BrainLines
{
    private const float BelowActor = 4;

    private static readonly Color Thought = Color.Hex(0xB99CFF);

    public static void Draw(BrainActorBase brain)
    {
        var actor = brain.OwnerActor;
        var lines = new List<string>();
        for (var type = BehaviourKind.Move; type < BehaviourKind.All; type++)
            if (brain.GetBehaviour(type) is { } top)
                lines.Add(brain.GetBehaviourStackSize(type) is > 1 and var size ? $"{top.BehaviourType}, {size - 1} waiting" : $"{top.BehaviourType}");
        if (brain.Target.OrNone() is { } target)
        {
            lines.Add($"after {target.Object.Name} for {brain.TimeSinceTargetAssigned:0} s");
            DebugDraw.DrawLine(actor.LookOrigin, target.TargetPos, Thought);
        }
        DebugDraw.DrawText(actor.Position - actor.Up * BelowActor, string.Join("   ", lines), Thought);
    }
}
