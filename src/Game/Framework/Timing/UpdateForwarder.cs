using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Framework.Timing;

/// <summary>Gives a plain object a step in each frame, across scene loads.</summary>
public sealed class UpdateForwarder : Component
{
    [RuntimeState]
    public Action? OnUpdateFunction;

    protected override void OnCreated() => Object.KeepAcrossScenes();

    protected override void OnUpdate() => OnUpdateFunction?.Invoke();
}
