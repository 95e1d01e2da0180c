namespace Quennarvolt.Platform.Objects;

/// <summary>A part of the platform that has its own work in each frame, such as physics or the interface.</summary>
public abstract class WorldSystem
{
    /// <summary>Called before everything else in a frame: the moment for pointer and key events.</summary>
    protected internal virtual void OnInput() { }

    /// <summary>Called after the components' physics steps.</summary>
    protected internal virtual void OnPhysicsStep() { }

    /// <summary>Called after updates and routines, before the late updates.</summary>
    protected internal virtual void OnAnimate() { }

    /// <summary>Called after the late updates, when the frame is complete and can be laid out and drawn.</summary>
    protected internal virtual void OnDraw() { }
}
