using System.Numerics;

namespace Quennarvolt.Platform.Physics;

/// <summary>A component that wants to know what enters and leaves the trigger on its object. Two triggers tell each other.</summary>
public interface ITriggerListener
{
    void OnTriggerEntered(Collider other);

    void OnTriggerLeft(Collider other) { }
}

/// <summary>Where two solid colliders met. The normal points from the other one to the one that is told.</summary>
public readonly record struct Contact(Collider Other, Vector3 Point, Vector3 Normal);

/// <summary>A component that wants to know when something solid starts to touch its object's collider.</summary>
public interface IContactListener
{
    void OnContactStarted(Contact contact);
}
