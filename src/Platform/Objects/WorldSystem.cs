namespace Quennarvolt.Platform.Objects;

/// <summary>A part of the platform that has its own work in each frame, such as physics or the interface.</summary>
public abstract class WorldSystem
{
    /// <summary>Before everything else: pointer and key events.</summary>
    protected internal virtual void OnInput() { }

    /// <summary>After the components' physics steps.</summary>
    protected internal virtual void OnPhysicsStep() { }

    /// <summary>After updates and routines, before the late updates.</summary>
    protected internal virtual void OnAnimate() { }

    /// <summary>After the late updates: the frame is complete and may be laid out and drawn.</summary>
    protected internal virtual void OnDraw() { }
}
