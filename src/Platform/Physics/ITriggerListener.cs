namespace Quennarvolt.Platform.Physics;

/// <summary>A component that wants to know what the collider on its object meets. Both sides are told.</summary>
public interface ITriggerListener
{
    void OnTriggerEntered(Collider other);
}
